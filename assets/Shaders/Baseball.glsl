// White leather with a red seam, painted on any sphere.
#include "Lib/Toon"

#ifdef FRAGMENT
void main()
{
    vec3 p = normalize(transpose(mat3(uLocalToWorld)) * vNormal);

    // The seam is where a saddle cuts the sphere.
    const float saddle = .72;
    vec3 slope = vec3(2. * p.x, -saddle, -2. * p.z);
    slope -= p * dot(slope, p);
    vec3 offSeam = slope * (p.x * p.x - p.z * p.z - saddle * p.y) / dot(slope, slope);
    float across = length(offSeam);
    float blur = fwidth(across) + .004;

    // Stitches lie on it like chevrons, evenly spaced; from afar they merge into one band.
    float turn = atan(p.z - offSeam.z, p.x - offSeam.x);
    float along = (turn - .115 * sin(4. * turn)) * 64. / 6.2832 + across * 6.;
    float stitch = mix(ramp(.2, .3, abs(fract(along) - .5)), .7 - .55 * ramp(.15, .5, blur), ramp(.015, .05, blur));
    float thread = stitch * ramp(.075 + blur, .075 - blur, across);
    vec3 leather = uColor.rgb * (1. - .22 * ramp(.012 + blur, .012 - blur, across));
    vec3 paint = mix(leather, vec3(.86, .13, .14), thread);

    // Partly unlit: the batter must see the ball in any light.
    fragColor = vec4(mix(toon(paint, 1., 0.), paint, .68), 1.);
}
#endif
