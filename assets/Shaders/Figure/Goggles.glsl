// A lens that brightens from the colour to the trim, in a dark frame.
Coat goggles(Kit kit)
{
    float frame = max(inside(168. - REST.y), inside(REST.z - 45.));
    vec3 paint = mix(mix(kit.color, kit.trim, ramp(125., 172., REST.y)), vec3(.11, .13, .16), frame);
    return Coat(paint, 1., 0., .9, 1.2, 1.);
}
