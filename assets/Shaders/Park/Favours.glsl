// Flags, scarves and the like, and the fans who leap up with them. Each comes out as the excitement passes the fan's own
// number (iExtra.w). aUv is a corner's place across and up from its pivot, aPosition. aExtra says whether a corner takes
// the fan's colour (x) or his skin (y, from iExtra.rgb), and whether it swings with his hands (z).
#include "Lib/Park"
#include "Lib/Instance"

uniform float uExcitement;
VARYING vec3 vLit;

#ifdef VERTEX
void main()
{
    float own = iExtra.w;
    float raised = ramp(own - .1, own, uExcitement + .15);
    float lean = sin(TIME * (3. + 3. * own) + 40. * own) * (.15 + .4 * uExcitement) * aExtra.z;
    vec3 corner = aPosition + vec3(mat2(cos(lean), sin(lean), -sin(lean), cos(lean)) * aUv * raised, 0.);
#if QUALITY > 0
    float hop = fract(TIME * (1.4 + own) + 13. * own);
    corner.y += 1.6 * hop * (1. - hop) * uExcitement * uExcitement - (1. - raised) * (aPosition.y - .3);
#endif
    vec3 paint = aColor.rgb * mix(vec3(1.), iColor.rgb, aExtra.x) * mix(vec3(1.), iExtra.rgb, aExtra.y);
    vLit = paint * paint * (EQUATOR_COLOR + SUN_COLOR * .75);
    gl_Position = toClip(placed(corner));
}
#else
void main() { fragColor = finish(vLit); }
#endif
