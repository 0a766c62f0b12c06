// Crown, then brim and button in the trim. Style x: 1 for a lacquered helmet.
Coat cap(Kit kit)
{
    float sewn = 1. - kit.style.x;
    float outwards = 1. - abs(2. * vUv.y - 1.);
    vec3 crown = kit.color * (1. - .2 * sewn * lines(750. * vUv.x, 125., .8 / mix(1., .2, vUv.y)) * step(.1, vUv.y));
    vec3 brim = kit.trim * (1. - .08 * sewn * lines(outwards, .13, .008)) * (vUv.y > .52 && piece(1.) ? .85 : 1.);
    bool shell = piece(0.);
    float shine = kit.style.x * (shell ? .4 : .1);
    return Coat(shell ? crown : brim, mix(.4, 1., OCCLUSION), 0., shell ? .85 : .3, shine, shell ? 1. : .1);
}
