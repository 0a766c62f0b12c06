// One colour; further pieces take the trim. Style: skin, gloss, shine, rim light.
Coat plain(Kit kit)
{
    vec3 paint = (piece(0.) ? kit.color : kit.trim) * relief(1. - .5 * kit.style.x);
    return Coat(paint, OCCLUSION, kit.style.x, kit.style.y, kit.style.z, kit.style.w);
}
