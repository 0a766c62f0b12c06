// Trim: the two stripes. Detail: sole and laces.
Coat shoe(Kit kit)
{
    vec3 p = vec3(abs(REST.x), REST.yz);
    float along = .11915 * (p.x - 124.) + .99288 * (p.z + 63.);
    float across = .99288 * (p.x - 124.) - .11915 * (p.z + 63.);
    float tongue = abs(across - 2.) - 21. + .25 * max(along - 150., 0.);
    float instep = step(90., along) * step(along, 205.);
    float slant = along - 78. - .75 * (p.y - 34.);

    vec3 paint = kit.color * (1. - .3 * instep * line(tongue, 1.2));
    paint = mix(paint, kit.detail, instep * step(along, 185.) * inside(tongue - 2.) * lines(along - 97.75, 19.5, 4.2));
    paint = mix(paint, kit.trim, (band(0., slant, 11.) + band(19., slant, 30.)) * step(p.y, 78.) * step(26., abs(across)));
    paint = mix(paint, kit.detail, inside(p.y - 33.5)) * (1. - .25 * band(32.5, p.y, 34.5));
    return Coat(paint * relief(1.), mix(.4, 1., OCCLUSION), 0., .35, .25, 1.);
}
