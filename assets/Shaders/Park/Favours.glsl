// Flags, scarves and balloons. Each is folded into its fan's hand (aPosition) and comes out as the excitement passes
// his own number (aExtra.x): aUv is a corner's place across (along aNormal) and up.
#include "Lib/Park"

uniform float uExcitement;
VARYING vec3 vLit;

#ifdef VERTEX
void main()
{
    float own = aExtra.x;
    float raised = ramp(own - .1, own, uExcitement + .15);
    float lean = sin(TIME * (3. + 3. * own) + 40. * own) * (.15 + .4 * uExcitement);
    vec2 corner = mat2(cos(lean), sin(lean), -sin(lean), cos(lean)) * aUv * raised;
    vLit = aColor.rgb * aColor.rgb * (EQUATOR_COLOR + SUN_COLOR * .5);
    gl_Position = toClip(aPosition + aNormal * corner.x + vec3(0., corner.y, 0.));
}
#else
void main() { fragColor = finish(vLit); }
#endif
