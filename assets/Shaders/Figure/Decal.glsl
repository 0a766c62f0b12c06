// A picture on cloth, in the tint of its material. Its frame is 0..1 before the offset that digits are shifted by.
#include "Lib/Figure"

#ifdef FRAGMENT
void main()
{
    vec4 picture = texture(uTexture, vUv) * uColor;
    vec2 frame = abs(vUv - uTiling.zw - .5);
    if (max(frame.x, frame.y) > .5 || picture.a < .02)
        discard;
    fragColor = vec4(cloth(picture.rgb).rgb, picture.a);
}
#endif
