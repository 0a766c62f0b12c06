// A ball whose back is drawn out to where it was a moment ago, and fades on the way.
uniform vec4 uMyPosition;
uniform vec4 uDelayPosition;
VARYING float vBehind;

#ifdef VERTEX
void main()
{
    vec3 way = uDelayPosition.xyz - uMyPosition.xyz;
    vBehind = max(dot(worldNormal(), normalize(way + vec3(0., 0., 1e-5))), 0.);
    gl_Position = toClip(worldPosition() + way * vBehind);
}
#else
void main() { fragColor = vec4(uColor.rgb, uColor.a * (1. - vBehind)); }
#endif
