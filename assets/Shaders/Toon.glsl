#include "Lib/Toon"

#ifdef FRAGMENT
void main()
{
    vec4 paint = uColor * vColor * texture(uTexture, vUv);
    fragColor = vec4(toon(paint.rgb, 1., 0.), paint.a);
}
#endif
