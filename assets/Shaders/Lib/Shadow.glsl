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
    // Four samples on a ring, and four more inside it only where those disagree.
    float sum = 0.;
    float count = 4.;
    vec2 offset = vec2(2.2, .9) * SHADOW_TEXEL;
    for (float i = 0.; i < count; i += 4.)
    {
        vec2 across = vec2(-offset.y, offset.x);
        sum += textureLod(uShadowMap, at + vec3(offset, 0.), 0.) + textureLod(uShadowMap, at - vec3(offset, 0.), 0.)
            + textureLod(uShadowMap, at + vec3(across, 0.), 0.) + textureLod(uShadowMap, at - vec3(across, 0.), 0.);
        offset = (offset + across) * .35;
        if (abs(sum - 2.) < 1.99)
            count = 8.;
    }
    return sum / count;
#endif
}
#endif
