// Lays the finished 3D picture over the window. Where that has one sample a pixel, it smooths the edges;
// with POST it adds a glow round bright things and darkens the corners.
VARYING vec2 vUv;

#ifdef VERTEX
void main()
{
    vUv = aUv;
    gl_Position = toClip(aPosition * 2.);
}
#else
float luma(vec2 uv) { return dot(textureLod(uTexture, uv, 0.).rgb, vec3(.3, .59, .11)); }

// Finds the run of an edge from the brightness at the pixel's corners, and blends along it.
vec3 smoothed(vec2 uv)
{
    vec2 pixel = 1. / vec2(textureSize(uTexture, 0));
    float here = luma(uv + pixel * .5);
    float above = luma(uv + pixel * vec2(.5, -.5));
    float left = luma(uv + pixel * vec2(-.5, .5));
    float across = luma(uv - pixel * .5);
    vec2 run = vec2(here + left - above - across, left + across - here - above);
    float contrast = max(abs(run.x), abs(run.y));
    run = clamp(run / (min(abs(run.x), abs(run.y)) + .04), -3., 3.) * ramp(.05, .14, contrast) * .3 * pixel;
    return (textureLod(uTexture, uv + run, 0.).rgb + textureLod(uTexture, uv - run, 0.).rgb) / 2.;
}

void main()
{
#ifdef ONE_SAMPLE
    vec3 color = smoothed(vUv);
#else
    vec3 color = texture(uTexture, vUv).rgb;
#endif
#ifdef POST
    vec3 glow = vec3(0.);
    for (int i = 0; i < 16; i++)
    {
        float angle = float(i) * 2.39996;
        vec2 offset = vec2(cos(angle) * PICTURE_SIZE.y / PICTURE_SIZE.x, sin(angle)) * sqrt(float(i) + .5) * .002;
        glow += max(texture(uTexture, vUv + offset).rgb - .82, 0.);
    }
    vec2 corner = vUv - .5;
    color = (color + glow / 28.) * (1. - .42 * dot(corner, corner));
#endif
    fragColor = vec4(color, 1.);
}
#endif
