// All paints of a figure in one shader, so that one call draws him. The variants are those of FigurePaint, in order.
#include "Lib/Figure"

#ifdef FRAGMENT
#include "Figure/Plain"
#include "Figure/Face"
#include "Figure/Jersey"
#include "Figure/Pants"
#include "Figure/Shoe"
#include "Figure/Cap"
#include "Figure/Goggles"
#include "Figure/Bat"

void main()
{
    Kit kit = Kit(rowColor.rgb, rowValue0.rgb, rowValue1.rgb, rowValue2.rgb, rowValue3);
    Coat coat = plain(kit);
    if (VARIANT == 1) coat = face(kit);
    if (VARIANT == 2) coat = jersey(kit);
    if (VARIANT == 3) coat = pants(kit);
    if (VARIANT == 4) coat = shoe(kit);
    if (VARIANT == 5) coat = cap(kit);
    if (VARIANT == 6) coat = goggles(kit);
    if (VARIANT == 7) coat = bat(kit);
    fragColor = vec4(lit(coat), 1.);
}
#endif
