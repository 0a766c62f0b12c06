// Draws shadow casters into the shadow map.
#ifdef VERTEX
void main() { gl_Position = toClip(worldPosition()); }
#else
void main() { fragColor = vec4(1.); }
#endif
