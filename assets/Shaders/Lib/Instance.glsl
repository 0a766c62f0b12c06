// For a mesh that one call draws many times: what the copy at hand was given.
#ifdef VERTEX
layout(location = 5) in vec4 iPlace; // w: its turn about y
layout(location = 6) in vec4 iColor;
layout(location = 7) in vec4 iExtra;

vec3 placed(vec3 p)
{
    float c = cos(iPlace.w);
    float s = sin(iPlace.w);
    return iPlace.xyz + vec3(c * p.x + s * p.z, p.y, c * p.z - s * p.x);
}
#endif
