VARYING vec2 vUv;
VARYING vec4 vColor;
#ifdef LIGHTMAP
uniform sampler2D uLightmap;
uniform vec4 uLightmapPlace;
VARYING vec2 vLight;
#endif

#ifdef VERTEX
void main()
{
    vUv = tiledUv();
    vColor = aColor * uColor;
#ifdef LIGHTMAP
    vLight = aUv * uLightmapPlace.xy + uLightmapPlace.zw;
#endif
    gl_Position = toClip(worldPosition());
}
#else
void main()
{
    fragColor = vColor * texture(uTexture, vUv);
#ifdef LIGHTMAP
    fragColor.rgb *= texture(uLightmap, vLight).rgb;
#endif
}
#endif
