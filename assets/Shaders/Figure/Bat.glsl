// Wood with a wound grip. Trim: knob and rings. Detail: the grip.
Coat bat(Kit kit)
{
    float y = REST.y;
    float angle = atan(REST.z, REST.x);
    float grip = band(20., y, 260.);
    vec3 paint = kit.color * (1. - .08 * ramp(.55, .9, .5 + .5 * sin(3. * angle + 1.5 * sin(.007 * y) + .003 * y)));
    paint = mix(paint, kit.detail * (1. - .25 * ramp(.85, .95, fract((y + 2.865 * angle) / 18.))), grip);
    paint = mix(paint, kit.trim, inside(y - 20.) + band(262., y, 274.) + band(600., y, 612.));
    return Coat(paint, 1., 0., .6, mix(.35, .1, grip), 1.);
}
