// Smooths the edges of a picture that has one sample a pixel. Draw it into a target of the same size. Each pixel round the
// one at hand is read once: on a software renderer, bilinear reads between them cost twice as much.
uniform float uStrength; // how much of its neighbours an edge takes on; .33 at most
VARYING vec2 vUv;

#ifdef VERTEX
void main()
{
    vUv = aUv;
    gl_Position = toClip(aPosition * 2.);
}
#else
vec3 at(int x, int y) { return texelFetch(uTexture, ivec2(x, y), 0).rgb; }

// Finds the run of an edge from the brightness round the pixel, and blends along it.
void main()
{
    ivec2 size = textureSize(uTexture, 0);
    ivec2 p = ivec2(vUv * vec2(size));
    ivec2 low = max(p - 1, 0);
    ivec2 high = min(p + 1, size - 1);
    vec3 a = at(low.x, low.y), b = at(p.x, low.y), c = at(high.x, low.y);
    vec3 d = at(low.x, p.y), e = at(p.x, p.y), f = at(high.x, p.y);
    vec3 g = at(low.x, high.y), h = at(p.x, high.y), i = at(high.x, high.y);

    const vec3 luma = vec3(.3, .59, .11) / 4.;
    vec2 run = vec2(dot(g + i - a - c + 2. * (h - b), luma), dot(a + g - c - i + 2. * (d - f), luma));
    vec2 steep = abs(run);
    vec2 share = min(steep / (min(steep.x, steep.y) + .04), 3.) * uStrength * ramp(.05, .14, max(steep.x, steep.y));
    vec3 corners = run.x * run.y > 0. ? a + i : c + g;
    fragColor = vec4(mix(mix(e, (d + f) / 2., share.x), mix(b + h, corners, share.x) / 2., share.y), 1.);
}
#endif
