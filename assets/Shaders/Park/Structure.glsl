// Stands, signs, buildings. A vertex's alpha is how open it lies, aExtra.x how much key light reaches it, aExtra.y
// its glow. In a PICTURE, clear texels are the ones that glow; in a CUTOUT they are holes.
#include "Lib/Park"
#include "Lib/Shadow"

uniform float uScroll;
VARYING vec3 vLit;
VARYING vec3 vGlow;
VARYING vec2 vUv;
#ifdef SHADOWS
VARYING vec3 vShadow;
#endif

#ifdef VERTEX
void main()
{
    vec3 albedo = aColor.rgb * aColor.rgb;
    vLit = albedo * (ambient(aNormal) * aColor.a + keyLight(aPosition, aNormal) * aExtra.x);
    vGlow = albedo * aExtra.y * uKeyColor.w;
    vUv = aUv + vec2(fract(uScroll * TIME), 0.);
#ifdef SHADOWS
    vShadow = toShadow(worldPosition());
#endif
    gl_Position = toClip(worldPosition());
}
#else
void main()
{
    vec3 lit = vLit;
#ifdef SHADOWS
    lit *= mix(.42, 1., sunlight(vShadow));
#endif
#if defined(PICTURE)
    vec4 texel = texture(uTexture, vUv);
    fragColor = finish(texel.rgb * texel.rgb * (lit + vGlow * (1. - texel.a)));
#elif defined(CUTOUT)
    vec4 texel = texture(uTexture, vUv);
    if (texel.a < .5)
        discard;
    fragColor = finish(texel.rgb * texel.rgb * lit);
#else
    fragColor = finish(lit + vGlow);
#endif
}
#endif
