// Reads the one shadow map.
vec3 toShadow(vec3 world) { return (uWorldToShadow * vec4(world, 1.)).xyz; }

#ifdef FRAGMENT
uniform sampler2DShadow uShadowMap;

// 1 in the sun, 0 in a shadow.
float sunlight(vec3 at)
{
    if (HAS_SHADOWS == 0. || max(abs(at.x - .5), abs(at.y - .5)) > .495)
        return 1.;
    at.z = min(at.z, .999);
#if QUALITY == 0
    return textureLod(uShadowMap, at, 0.);
#else
    float sum = 0.;
    for (int i = 0; i < 8; i++)
    {
        float angle = float(i) * 2.39996;
        vec2 offset = vec2(cos(angle), sin(angle)) * sqrt((float(i) + .5) / 8.) * 2.6 * SHADOW_TEXEL;
        sum += textureLod(uShadowMap, at + vec3(offset, 0.), 0.);
    }
    return sum / 8.;
#endif
}
#endif
