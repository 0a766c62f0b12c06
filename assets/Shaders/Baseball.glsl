// White leather with a red seam, painted on any sphere.
#include "Lib/Toon"

#ifdef FRAGMENT
void main()
{
    vec3 p = normalize(transpose(mat3(uLocalToWorld)) * vNormal);

    // The seam is where a saddle cuts the sphere.
    const float saddle = .72;
    vec3 slope = vec3(2. * p.x, -saddle, -2. * p.z);
    float across = abs(p.x * p.x - p.z * p.z - saddle * p.y) / length(slope - p * dot(slope, p));
    float blur = fwidth(across) + .004;

    // Stitches lie on it like chevrons; from afar they merge into one band.
    float along = atan(p.z, p.x) * 44. / 6.2832 + across * 7.;
    float stitch = mix(ramp(.12, .22, abs(fract(along) - .5)), .75, ramp(.015, .05, blur));
    float thread = stitch * ramp(.085 + blur, .085 - blur, across);
    vec3 leather = uColor.rgb * (1. - .22 * ramp(.012 + blur, .012 - blur, across));
    vec3 paint = mix(leather, vec3(.86, .13, .14), thread);

    // Partly unlit: the batter must see the ball in any light.
    fragColor = vec4(mix(toon(paint, 1., 0.), paint, .45), 1.);
}
#endif
