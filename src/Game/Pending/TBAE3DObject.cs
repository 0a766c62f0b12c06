namespace Longball.Game.Players;

public sealed partial class TBAE3DObject
{
    public void BuildEquip(TBAEPlayer tPlayer, PITCHER_HAND ePPHand) { }
    public void ActiveEquip(ATTACH_EQUIP eSlot, bool bActive) { }
    public SceneObject? GetAttachedEquip(ATTACH_EQUIP eSlot) => null;
    private void ForgetEquip() { }
}
