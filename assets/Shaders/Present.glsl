// Lays the finished 3D picture over the window. With POST it adds a glow round bright things and darkens the corners.
VARYING vec2 vUv;

#ifdef VERTEX
void main()
{
    vUv = aUv;
    gl_Position = toClip(aPosition * 2.);
}
#else
void main()
{
    vec3 color = texture(uTexture, vUv).rgb;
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
