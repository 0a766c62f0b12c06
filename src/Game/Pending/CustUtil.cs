namespace Longball.Game.Players;

public static class CustUtil
{
    public static void LoadPitcherOverride(TBAEPlayer? tPlayer, Animator? animator, PITCHER_HAND hand, int formType) { }
    public static void LoadBatterOverride(TBAEPlayer? tPlayer, Animator? animator, int formType, bool bLeft) { }
    public static void AttachBacknameTexture(SceneObject plate, Texture? texture) { }
}
