// The back faces, pushed out by some pixels of a picture 1280 high, in a deep shade of the material's colour.
#ifdef TABLE
#include "Lib/Table"
#define COLOR   rowColor
#define OUTLINE rowOutline
#define RECESS  rowRecess
#define FOLD    aColor.a
#else
#define COLOR   uColor
#define OUTLINE uColor.a
#define RECESS  0.
#define FOLD    0.
#endif

flat VARYING vec3 vInk;

#ifdef VERTEX
void main()
{
#ifdef TABLE
    readRow();
#endif
    vInk = sqrt(COLOR.rgb * COLOR.rgb * COLOR.rgb * .09 + vec3(.012, .008, .024));
    vec4 clip = toClip(worldPosition());
    vec2 outward = (uWorldToClip * vec4(worldNormal(), 0.)).xy * PICTURE_SIZE;
    float pixels = OUTLINE * PICTURE_SIZE.y / 1280.;
#ifdef ONE_SAMPLE
    pixels = max(pixels, 1.); // a thinner line would break into dots
#endif
    float thinning = min(1., 3. / (clip.w * HALF_VIEW.y)); // a far figure would drown in its line
    clip.xy += outward / max(length(outward), .0001) * pixels * thinning * 2. / PICTURE_SIZE * clip.w;
    vec3 sight = normalize(worldPosition() - EYE);
    float fold = FOLD * (.03 + .3 * max(0., -dot(worldNormal(), sight))); // a shallow one would get a broken line
    gl_Position = clip + uWorldToClip * vec4(sight * (.012 + RECESS + fold), 0.);
}
#else
void main() { fragColor = vec4(vInk, 1.); }
#endif
