// Jersey, collar, undershirt. Accent: the undershirt. Detail: buttons. Style: pinstripes, raglan sleeves.
Coat jersey(Kit kit)
{
    vec3 p = vec3(abs(REST.x), REST.yz);
    float sleeve = .70711 * (p.x - p.y + 1191.);
    float onArm = step(200., p.x);
    float overNeck = (p.y - 1443. + .13 * (p.z + 18.)) / 1.00841;
    float neck = length(vec3(p.x, p.y - 1443. - .99166 * overNeck, .96 * (p.z + 18. - .12892 * overNeck)));
    float front = step(0., p.z) * step(96.5, neck);

    float raglan = kit.style.y * inside(85. + .62 * (1440. - p.y) - p.x) * step(1180., p.y);
    vec3 paint = mix(kit.color, kit.trim, .55 * kit.style.x * lines(p.x, 30., 1.1) * max(onArm, step(SIDEWAYS, .93)));
    paint = mix(paint, kit.trim, raglan);
    paint = mix(paint, mix(kit.trim, kit.color, raglan), onArm * (band(140., sleeve, 152.) + band(126., sleeve, 132.)));
    paint = mix(paint, kit.trim, front * band(13.5, p.x, 17.5) + step(1400., p.y) * step(neck, 84.));

    float button = length(vec2(p.x, mod(p.y - 1000., 72.) - 36.)) - 5.2;
    paint = mix(paint, kit.detail, front * inside(button) * step(p.x, 8.) * step(abs(mod(p.y - 1000., 72.) - 36.), 9.));
    float seams = line(p.x - 172. - .16 * (1385. - p.y), .8) * step(1262., p.y) + onArm * line(sleeve - 159., .6)
        + line(p.z, .8) * step(120., p.x) * step(p.y, 1270.) + front * (band(8.5, REST.x, 10.) + line(button, .6));
    paint *= 1. - .17 * min(seams, 1.);
    return cloth(piece(0.) ? paint : piece(1.) ? kit.trim : kit.accent);
}
