// Drawn at the far plane behind everything, in screen colours.
uniform vec4 uTop;
uniform vec4 uMiddle;
uniform vec4 uHorizon;
uniform vec4 uHills;
uniform vec4 uSun;     // w: brightness of its disc
uniform vec4 uSunGlow; // w: brightness of the stars
VARYING vec3 vDirection;

#ifdef VERTEX
void main()
{
    vec2 corner = aPosition.xy * 2.;
    vDirection = EYE_FORWARD + EYE_RIGHT * corner.x * HALF_VIEW.x + EYE_UP * corner.y * HALF_VIEW.y;
    gl_Position = vec4(corner.x, corner.y * CLIP_UP, 1., 1.);
}
#else
void main()
{
    vec3 d = normalize(vDirection);
    float angle = atan(d.x, d.z);
    vec3 c = mix(mix(uHorizon.rgb, uMiddle.rgb, ramp(0., .16, d.y)), uTop.rgb, ramp(.12, .65, d.y));
    float toSun = max(dot(d, uSun.xyz), 0.);
    float cubed = toSun * toSun * toSun;
    c += uSunGlow.rgb * (.35 * cubed * cubed * cubed * cubed + uSun.w * step(.9, toSun)
        * ramp(.035, .025, length(vDirection - uSun.xyz / dot(uSun.xyz, EYE_FORWARD))));

    vec2 cell = vec2(85. * angle, 90. * d.y);
    float own = fract(43758.5 * sin(dot(floor(cell), vec2(12.9, 78.2))));
    float star = step(.93, own) * ramp(.14, 0., length(fract(cell) - .5 - 6. * (own - .96)));
    c += uSunGlow.w * star * ramp(.08, .3, d.y);

    float hills = .018 + .012 * sin(5. * angle + 1.) + .007 * sin(13. * angle) + .004 * sin(31. * angle);
    fragColor = vec4(mix(c, uHills.rgb, clamp(.5 - (d.y - hills) / .003, 0., 1.)), 1.);
}
#endif
