// One colour; further pieces take the trim. Accent: cuff and bars of a batting glove. Style: skin, gloss, shine, rim light.
Coat plain(Kit kit)
{
    vec3 paint = piece(0.) ? kit.color : kit.trim;
    float hand = .70711 * (abs(REST.x) - REST.y + 1191.) - 500.;
    float back = step(8., .70711 * (abs(REST.x) + REST.y - 1579.));
    paint = mix(paint, kit.accent, rowValue1.a * (inside(hand - 10.) + back * (band(32., hand, 44.) + band(56., hand, 68.))));
    return Coat(paint * relief(1. - .5 * kit.style.x), OCCLUSION, kit.style.x, kit.style.y, kit.style.z, kit.style.w);
}
