VARYING vec2 vUv;
VARYING vec4 vColor;

#ifdef VERTEX
void main()
{
    vUv = tiledUv();
    vColor = aColor * uColor;
    gl_Position = toClip(worldPosition());
}
#else
void main()
{
    fragColor = vColor * texture(uTexture, vUv);
}
#endif
