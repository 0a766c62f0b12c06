// Sixteen fans on one quad. The left half of the picture has eight rows of seated fans, the right half the same ones
// cheering. Each has a number of his own: it says whether he has come at all, and gets up when the excitement passes it.
// aExtra.z numbers the row. Seen from above a row leans over, or its stand would look empty.
#include "Lib/Park"

uniform float uExcitement;
uniform float uFilled; // the share of the seats that are taken
uniform float uFlashes;
VARYING vec3 vLit;
VARYING vec2 vUv;
flat VARYING float vRow;

#ifdef VERTEX
void main()
{
    vLit = ambient(aNormal) * aColor.a + keyLight(aPosition, aNormal) * aExtra.x;
    vUv = aUv;
    vRow = aExtra.z;
    vec3 place = worldPosition();
    vec3 front = worldNormal();
    vec3 toEye = EYE - place;
    vec2 eye = vec2(dot(toEye, front), max(toEye.y, 0.));
    if (eye.x > 0.)
        eye.x = max(eye.x, 1.5 * eye.y); // further back they would sink into the row behind
    eye = normalize(eye);
    float height = 1.12 * (1. - aUv.y);
    place += height * (vec3(0., abs(eye.x) - 1., 0.) - front * eye.y * (eye.x < 0. ? -1. : 1.));
    gl_Position = toClip(place);
}
#else
void main()
{
    float own = fract(437.58 * sin(12.99 * floor(16. * vUv.x) + 7.23 * vRow));
    if (fract(61.7 * own) >= uFilled)
        discard;

    float up = own < uExcitement ? 1. : 0.;
    float hop = fract(TIME * (1.6 + own) + 13. * own);
    float v = clamp(vUv.y + 4. * hop * (1. - hop) * (.012 + .055 * up), 0., .999);

    // The level comes from the distance: the jumps in uv between fans would leave seams.
    float level = clamp(log2(eyeDistance() * 182.8 * HALF_VIEW.y / PICTURE_SIZE.y), 0., 5.);
    vec4 texel = textureLod(uTexture, vec2((vUv.x + up) / 2., (floor(8. * fract(.618 * vRow)) + v) / 8.), level);
    if (texel.a < .42 - .05 * level)
        discard;

    vec2 fromCamera = vec2(fract(16. * vUv.x) - .5, 2. * vUv.y - .84);
    bool flash = fract(91.7 * own + .37713 * floor(6. * mod(TIME, 600.) + 17. * own)) > .9985 - .006 * up * uExcitement;
    float light = flash && dot(fromCamera, fromCamera) < .03 ? uFlashes : 0.;
    fragColor = finish(texel.rgb * texel.rgb * vLit * (1.18 - .63 * vUv.y) + light);
}
#endif
