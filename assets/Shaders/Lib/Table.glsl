// For parts that are drawn together: the values of their materials, a row each, and the row that a vertex belongs to.
// They are looked up for each vertex, which costs less than for each pixel.
flat VARYING vec4 rowColor;
flat VARYING vec4 rowTiling;
flat VARYING vec4 rowValue0, rowValue1, rowValue2, rowValue3;
flat VARYING float rowOutline, rowSlot, rowVariant, rowRecess;

// The engine defines it when it draws each variant by itself.
#ifndef VARIANT
#define VARIANT int(rowVariant)
#endif

#ifdef VERTEX
uniform vec4 uTable[32 * 7];
layout(location = 5) in float aRow;

void readRow()
{
    int row = int(aRow) * 7;
    rowColor = uTable[row];
    rowTiling = uTable[row + 1];
    rowOutline = uTable[row + 2].x;
    rowSlot = uTable[row + 2].y;
    rowVariant = uTable[row + 2].z;
    rowRecess = uTable[row + 2].w;
    rowValue0 = uTable[row + 3];
    rowValue1 = uTable[row + 4];
    rowValue2 = uTable[row + 5];
    rowValue3 = uTable[row + 6];
}
#else
uniform sampler2D uTextures[10];

// A sampler can only be chosen by a constant. A whole triangle takes one branch, so mip levels stay right.
#define TRY_SLOT(n) if (slot == n) texel = texture(uTextures[n], uv);
vec4 rowTexture(vec2 uv)
{
    int slot = int(rowSlot);
    vec4 texel = vec4(1.);
    TRY_SLOT(0) TRY_SLOT(1) TRY_SLOT(2) TRY_SLOT(3) TRY_SLOT(4) TRY_SLOT(5) TRY_SLOT(6) TRY_SLOT(7) TRY_SLOT(8) TRY_SLOT(9)
    return texel;
}
#endif
