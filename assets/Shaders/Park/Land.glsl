// The land and water round the park. uTexture is the field's noise.
#include "Lib/Park"

uniform vec4 uLand;  // w: how brightly the lamps burn
uniform vec4 uWater;
uniform vec4 uHorizon;
uniform vec4 uShore; // near and far shore of a sea; radius of an island
VARYING vec2 vPlace;

#ifdef VERTEX
void main()
{
    vPlace = aPosition.xz;
    gl_Position = toClip(worldPosition());
}
#else

vec3 land(vec2 p, vec4 broad)
{
    vec3 plain = uLand.rgb * (.75 + .5 * broad.b);
#if defined(ROADS)
    vec2 cell = abs(fract(p / 46.) - .5);
    float road = max(cell.x, cell.y);

    // A town fills the blocks: roofs with a light and a dark slope, and gardens between them.
    vec2 lot = (fract(p / 46.) - .1) / .8 * vec2(3., 4.);
    float own = fract(437.58 * sin(dot(floor(lot) + 11. * floor(p / 46.), vec2(12.9, 78.2))));
    vec2 wall = abs(fract(lot) - .5);
    vec3 garden = vec3(.55, .85, .45) * (.8 + .5 * broad.a);
    vec3 roof = (own < .4 ? vec3(1.25, .62, .42) : own < .7 ? vec3(1.45, .95, .68) : vec3(.95, .50, .40))
        * (fract(lot.x) < .5 ? 1.12 : .82);
    vec3 town = mix(garden, own < .78 ? roof : garden, ramp(.42, .38, max(wall.x, wall.y)));
    plain *= mix(town, vec3(.98, .80, .58), ramp(350., 1300., eyeDistance()));
    float lamps = ramp(.455, .49, road) * (.1 + .5 * broad.a * broad.a) * ramp(165., 210., length(p - vec2(0., 50.)));
    float paved = ramp(.40, .43, road) * ramp(2000., 500., eyeDistance());
    return mix(plain, uLand.rgb * vec3(.72, .70, .75), paved) + uLand.w * vec3(1., .6, .26) * lamps;
#elif defined(DUNES)
    return uLand.rgb * (.85 + .3 * broad.b + .13 * sin(.05 * p.y + 3. * sin(.008 * p.x) + 4. * broad.a));
#elif defined(FIELDS)
    vec2 along = vec2(.8 * p.x + .6 * p.y, .8 * p.y - .6 * p.x);
    vec2 cell = along / vec2(90., 60.);
    float own = fract(437.58 * sin(dot(floor(cell), vec2(12.9, 78.2))));
    vec3 crop = own < .25 ? vec3(1.5, 1.25, .55) : own < .5 ? vec3(.75, 1.05, .55)
        : own < .8 ? vec3(1.1, 1.15, .6) : vec3(1.15, .8, .5);
    float furrows = 1. + .12 * sin(1.1 * (fract(own * 7.) < .5 ? along.x : along.y)) * ramp(900., 300., eyeDistance());
    vec2 edge = abs(fract(cell) - .5);
    return uLand.rgb * mix(crop * furrows, vec3(.6, .75, .5), ramp(.47, .485, max(edge.x, edge.y)));
#else
    return plain;
#endif
}

void main()
{
    vec2 p = vPlace;
    vec4 broad = texture(uTexture, p * .006);
    vec3 color = land(p, broad);
#ifdef COURT
    vec3 court = uLand.rgb * vec3(1.9, 1.75, 1.6) * (.9 + .2 * broad.a) + uLand.w * vec3(.16, .10, .06) * (.4 + broad.b);
    color = mix(color, court, .8 * ramp(152., 148., length(p - vec2(0., 52.))));
#endif
#if defined(SEA) || defined(ISLAND)
    // Ripples are wide and shallow: only then does the water lie flat when it is seen from above.
    vec4 ripple = texture(uTexture, vec2(.005 * p.x + .002 * TIME, .03 * p.y + .004 * TIME));
    float grazing = 1. - min(EYE.y / eyeDistance(), 1.);
    vec3 water = mix(uWater.rgb, uHorizon.rgb, .16 * grazing * grazing * grazing) * (.8 + .2 * ripple.b + .2 * ripple.a);
#ifdef SEA
    float lamp = EYE.x + (p.x - EYE.x) * (uShore.y - EYE.z) / max(p.y - EYE.z, 1.); // its reflection runs towards the eye
    float streak = ramp(.5, .8, textureLod(uTexture, vec2(.007 * lamp + .02 * ripple.a, .37), 0.).g);
    float nearShore = exp(.016 * min(p.y - uShore.y, 0.)) * (uShore.y - uShore.x) / 270.;
    water += uLand.w * vec3(1., .58, .30) * .9 * streak * nearShore * ramp(.45, .65, ripple.a);
    float depth = min(p.y - uShore.x - 18. * sin(.012 * p.x) - 6. * sin(.05 * p.x), uShore.y + 22. * sin(.009 * p.x) - p.y);
#else
    float angle = atan(p.x, p.y - 50.);
    float depth = length(p - vec2(0., 50.)) - uShore.z - 14. * sin(5. * angle) - 6. * sin(13. * angle);
    water *= 1. + .7 * ramp(40., 0., depth);
#endif
    color = mix(color, water, ramp(-1., 1., depth));
#endif
    fragColor = finish(color);
}
#endif
