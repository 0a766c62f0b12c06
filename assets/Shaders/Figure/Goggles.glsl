// A lens that brightens from the colour to the trim, in a dark frame.
#include "Lib/Figure"

#ifdef FRAGMENT
void main()
{
    float frame = max(inside(168. - REST.y), inside(REST.z - 45.));
    vec3 paint = mix(mix(uColor.rgb, uTrim.rgb, ramp(125., 172., REST.y)), vec3(.11, .13, .16), frame);
    fragColor = vec4(toon(paint, 1., 0., .9, 1.2, 1.), 1.);
}
#endif
