// A picture on cloth, in the tint of its material. Its frame is 0..1 before the offset that digits are shifted by.
#include "Lib/Figure"

#ifdef FRAGMENT
void main()
{
    vec4 picture = rowTexture(vUv) * rowColor;
    vec2 frame = abs(vUv - rowTiling.zw - .5);
    if (max(frame.x, frame.y) > .5 || picture.a < .02)
        discard;
    fragColor = vec4(lit(cloth(picture.rgb)), picture.a);
}
#endif
