// Pants, belt, socks. Trim: socks and stripes. Accent: the belt. Detail: rings on the socks. Style: pinstripes, side stripe.
Coat pants(Kit kit)
{
    vec3 p = vec3(abs(REST.x), REST.yz);
    float outer = step(.3, SIDEWAYS);
    vec2 pocket = vec2(p.x - 83., p.y - 915.);
    float back = line(max(abs(pocket.x) - 40., abs(pocket.y) - 42. + .22 * abs(pocket.x) * step(pocket.y, 0.)), .8);
    float front = line(p.x - 118. - .35 * (985. - p.y), .9) + line(REST.x - 6., .8);
    vec3 legs = mix(kit.color, kit.trim, .55 * kit.style.x * lines(p.x, 30., 1.1) * step(abs(SIDEWAYS), .9));
    legs *= 1. - .18 * ((p.z < 0. ? back : front * step(900., p.y)) + outer * line(p.z + 4., .7));

    // The side stripe runs a little ahead of the seam, so that it also shows from in front: an angle round the leg's middle.
    float turn = atan(p.z - .05 * (p.y - 487.), p.x - 110. + .045 * (p.y - 487.));
    legs = mix(legs, kit.trim, kit.style.y * outer * band(.35, turn, .85));

    float buckle = inside(max(p.x - 24., abs(p.y - 998.) - 14.5)) - inside(max(abs(REST.x - 2.) - 16., abs(p.y - 998.) - 8.5));
    vec3 belt = mix(kit.accent, vec3(.85, .83, .77), buckle * step(0., p.z));
    vec3 socks = mix(kit.trim, kit.detail, band(276., p.y, 282.) + band(300., p.y, 316.) + band(334., p.y, 340.));
    return cloth(piece(0.) ? legs : piece(1.) ? belt : socks);
}
