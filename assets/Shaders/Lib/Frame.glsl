// Stands before every shader: what the engine gives to all of them.
uniform vec4 uFrame[12];
uniform mat4 uLocalToWorld;
uniform mat4 uWorldToClip;
uniform mat4 uWorldToShadow;
uniform vec4 uColor;
uniform vec4 uTiling;
uniform sampler2D uTexture;

#define EYE            uFrame[0].xyz
#define TIME           uFrame[0].w
#define EYE_RIGHT      uFrame[1].xyz
#define EYE_UP         uFrame[2].xyz
#define EYE_FORWARD    uFrame[3].xyz                  // towards the middle of the picture
#define HALF_VIEW      vec2(uFrame[1].w, uFrame[2].w) // tangents of half the field of view
#define CLIP_UP        uFrame[3].w                    // -1 while drawing into a texture
#define KEY            uFrame[4].xyz                  // towards the light on figures
#define SELF_SHADOWS   uFrame[4].w
#define SUN_COLOR      uFrame[5].rgb
#define EXPOSURE       uFrame[5].w
#define SKY_COLOR      uFrame[6].rgb
#define SATURATION     uFrame[6].w
#define EQUATOR_COLOR  uFrame[7].rgb
#define FIGURE_AMBIENT uFrame[7].w
#define GROUND_COLOR   uFrame[8].rgb
#define RIM_COLOR      uFrame[9].rgb
#define FOG_COLOR      uFrame[10].rgb
#define FOG_DENSITY    uFrame[10].w
#define PICTURE_SIZE   uFrame[11].xy
#define HAS_SHADOWS    uFrame[11].z
#define SHADOW_TEXEL   uFrame[11].w

#ifdef VERTEX
#define VARYING out
layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec3 aNormal;
layout(location = 2) in vec2 aUv;
layout(location = 3) in vec4 aColor;
layout(location = 4) in vec4 aExtra;

vec3 worldPosition() { return (uLocalToWorld * vec4(aPosition, 1.)).xyz; }
vec3 worldNormal() { return normalize(mat3(uLocalToWorld) * aNormal); }
vec4 toClip(vec3 world) { return uWorldToClip * vec4(world, 1.); }
vec2 tiledUv() { return aUv * uTiling.xy + uTiling.zw; }
#else
#define VARYING in
out vec4 fragColor;
#endif

// smoothstep whose first edge may be the larger
float ramp(float from, float to, float x)
{
    float t = clamp((x - from) / (to - from), 0., 1.);
    return t * t * (3. - 2. * t);
}

vec3 ambient(vec3 normal)
{
    return mix(EQUATOR_COLOR, normal.y > 0. ? SKY_COLOR : GROUND_COLOR, abs(normal.y));
}
