// One colour; further pieces take the trim. Style: skin, gloss, shine, rim light.
#include "Lib/Figure"

#ifdef FRAGMENT
void main()
{
    vec3 paint = (piece(0.) ? uColor : uTrim).rgb * relief(1. - .5 * uStyle.x);
    fragColor = vec4(toon(paint, OCCLUSION, uStyle.x, uStyle.y, uStyle.z, uStyle.w), 1.);
}
#endif
