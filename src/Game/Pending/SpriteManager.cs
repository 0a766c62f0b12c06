namespace Longball.Game.Ui;

public class SpriteManager
{
    public Sprite? GetSprite(SPRITE_PACK eSPack, string spriteName) => null;
}

public enum SPRITE_PACK { eSP_Q7_CTRL_A, eSP_Q7_FIXED_A = 2, eSP_Q7_FIXED2_A, eSP_Q7_FLAGS, eSP_Q7_DEFAULT_A = 7 }
