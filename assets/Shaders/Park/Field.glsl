// Grass, soil and chalk, all drawn from distances so that lines stay sharp at any zoom. uTexture is tiling noise
// (r fine, g grain, b broad, a medium); aUv.x is the distance to the wall.
#include "Lib/Park"
#include "Lib/Shadow"

uniform vec4 uGrassDark;
uniform vec4 uGrassLight;
uniform vec4 uSoil;
uniform sampler2D uStandShade;
VARYING vec3 vPlace;
VARYING vec3 vAmbient;
VARYING vec3 vKey;
VARYING vec3 vShadow;

#ifdef VERTEX
void main()
{
    vPlace = vec3(aPosition.xz, aUv.x);
    vAmbient = ambient(aNormal);
    vKey = keyLight(aPosition, aNormal);
    vShadow = toShadow(worldPosition());
    gl_Position = toClip(worldPosition());
}
#else

// -1 and 1 in turn, a unit of x each, fading out where the bands get finer than the pixels.
float band(float x, float width)
{
    float pixel = width * 3.14;
    float wave = (abs(fract(x * .5 - .25) - .5) - .25) * 6.28;
    return clamp(wave / max(pixel, .08), -1., 1.) * clamp(1.6 - pixel * .8, 0., 1.);
}

float box(vec2 p, vec2 size)
{
    p = abs(p) - size;
    return max(p.x, p.y);
}

// line: metres along the first-base and the third-base line.
vec2 outfieldBands(vec2 p, vec2 line, float fromHome)
{
    float ray = 12.9 * p.x / max(p.y, 8.);
#if defined(RINGS)
    return vec2((fromHome - 3.) / 7., .5);
#elif defined(STRIPES)
    return vec2(p.x / 5.5, .5);
#elif defined(RAYS)
    return vec2(ray, .5);
#elif defined(DIAMONDS)
    return line / 7.;
#else
    return vec2(ray, (fromHome - 3.) / 11.);
#endif
}

float chalkDistance(vec2 p, vec2 line, float fromHome)
{
    vec2 mirrored = vec2(abs(p.x), p.y);
    float battersBox = box(mirrored - vec2(.98, 0.), vec2(.6, .91));
    float foulLines = min(abs(line.x) - min(line.y, 0.) * 9., abs(line.y) - min(line.x, 0.) * 9.) - .05;
    float d = min(max(max(foulLines, .9 - fromHome), -battersBox), abs(battersBox) - .045);
    d = min(d, box(mirrored - vec2(.55, -1.75), vec2(.04, .85)));
    d = min(d, box(mirrored - vec2(0., -2.6), vec2(.59, .04)));
    d = min(d, max(box(p, vec2(.216)), (mirrored.x - p.y - .216) * .70711)); // home plate
    return min(d, box(line - vec2(20.5, -.95), vec2(6.9, .04)));
}

void main()
{
    vec2 p = vPlace.xy;
    vec2 line = vec2(p.y + p.x, p.y - p.x) * .70711;
    float fromHome = length(p);
    float fromMound = length(p - vec2(0., 18.));

    // Stretched along z, or low views blur the grass to plastic.
    vec4 near = texture(uTexture, p * vec2(.83, .15));
    vec4 broad = texture(uTexture, p * .021);
    float sun = sunlight(vShadow);
#if QUALITY == 0
    vec4 fine = near.gbra;
    float open = 1.;
#else
    vec4 fine = texture(uTexture, p * vec2(2.6, .42));
    float open = texture(uStandShade, p / 280. + vec2(.5, .3214)).r;
#endif

    float wobble = (broad.a - .5) * .35 + (near.a - .5) * .1;
    vec2 square = abs(line - 13.716);
    float infieldGrass = max(max(square.x, square.y) - 12.75, 3.2 - length(square - 13.716));
    float dirt = max(max(fromMound - 28.96, -infieldGrass), -min(line.x, line.y) - 1.);
    dirt = min(min(dirt, fromHome - 3.96), fromMound - 2.74);
    dirt = min(dirt + wobble * .5, vPlace.z - 4.6 + wobble);
    float dirtPixel = max(fwidth(dirt), .002);

    float outfield = step(42., fromHome) * step(0., infieldGrass);
    vec2 inner = vec2(p.x / 2.1, .5);
    vec2 outer = outfieldBands(p, line, fromHome);
    vec2 bands = mix(inner, outer, outfield);
    vec2 width = mix(fwidth(inner), fwidth(outer), outfield); // that of the mixture jumps where the two meet
    vec3 grass = mix(uGrassDark.rgb, uGrassLight.rgb, .5 + .5 * band(bands.x, width.x) * band(bands.y, width.y));
    grass *= .5 + .46 * near.r + .5 * fine.r + .34 * (broad.b - .5);
    vec3 soil = uSoil.rgb * (.62 + .34 * near.g + .3 * fine.g + .26 * (broad.a - .5)) * (vPlace.z < 4.7 ? .8 : 1.);
    vec3 color = mix(grass, soil, clamp(.5 - dirt / dirtPixel, 0., 1.));
    color *= 1. - .16 * clamp(.5 + (.1 - abs(dirt)) / dirtPixel, 0., 1.);

    float toChalk = chalkDistance(p, line, fromHome);
    float chalkPixel = max(fwidth(toChalk), .002);
    float chalk = clamp(.5 - toChalk / chalkPixel, 0., 1.) * min(1., .1 / chalkPixel);
    color = mix(color, vec3(.93, .92, .88), min(chalk * (.72 + .35 * near.g), 1.));
    fragColor = finish(color * (vAmbient * mix(.75, 1., sun) + vKey * min(open, mix(.3, 1., sun))));
}
#endif
