// What all paints of the figure share. They paint by the rest position in millimetres, so lines stay sharp on any mesh.
#define TABLE
#include "Lib/Toon"

#ifdef FRAGMENT
// What a part was given; each paint says what it makes of it.
struct Kit { vec3 color; vec3 trim; vec3 accent; vec3 detail; vec4 style; };

// What a paint answers: the arguments of toon().
struct Coat { vec3 paint; float ao; float skin; float gloss; float shine; float rim; };

#define REST      vExtra.xyz
#define OCCLUSION vColor.r
#define SIDEWAYS  vColor.b // 1 on the outer side of the body or a leg

// Whether this is the n-th piece of the mesh.
bool piece(float n) { return abs(vExtra.w - n) < .5; }

// 1 where d is negative, with an edge one pixel soft.
float inside(float d) { return clamp(.5 - d / max(fwidth(d), .0001), 0., 1.); }

// A line of half width w along d = 0. Thinner than a pixel it fades, so that it never flickers.
float line(float d, float w)
{
    float pixel = max(fwidth(d), .0001);
    return clamp((min(abs(d) + pixel * .5, w) - max(abs(d) - pixel * .5, -w)) / pixel, 0., 1.);
}

float band(float from, float v, float to) { return line(v - (from + to) * .5, (to - from) * .5); }

// Lines of half width w at every multiple of the spacing.
float lines(float v, float spacing, float w)
{
    float pixel = max(fwidth(v), .0001);
    float d = abs(mod(v + spacing * .5, spacing) - spacing * .5);
    float near = clamp((min(d + pixel * .5, w) - max(d - pixel * .5, -w)) / pixel, 0., 1.);
    return mix(near, 2. * w / spacing, ramp(.3, .8, pixel / spacing));
}

// Grooves darken and ridges brighten.
float relief(float strength)
{
    float v = 2. * vColor.g - 1.;
    return 1. + strength * v * (v > 0. ? .05 : .24);
}

Coat cloth(vec3 paint) { return Coat(paint * relief(1.), OCCLUSION, 0., 0., 0., 1.); }

vec3 lit(Coat coat) { return toon(coat.paint, coat.ao, coat.skin, coat.gloss, coat.shine, coat.rim); }
#endif
