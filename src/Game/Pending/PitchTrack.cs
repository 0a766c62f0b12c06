namespace Longball.Game.Hud;

public enum E_SZONE_OBJECT
{
    StrikeZone, PitcherBallPos, AimControl, BContact, BContact_Mid_Size, Bat = 10, Bat_Left, Bat_Right, PitcherAimPos,
}

public class PitchTrack
{
    public void SetActive(E_SZONE_OBJECT part, bool bActive) { }
    public void SetObjectPosition(E_SZONE_OBJECT part, Vector3 v3Pos) { }
    public Vector3 GetObjectPosition(E_SZONE_OBJECT part) => default;
    public void SetObjectScale(E_SZONE_OBJECT part, float fScale) { }
    public void ChangeContactSetProperty() { }
    public void ClearTrackDrawList() { }
    public void SetBatLocalRotateZero() { }
    public void PlayBallTypeAnimation(PITCHER_HAND eHand, PLAYER_PITCH ePitchBall, bool bAttack) { }
}
