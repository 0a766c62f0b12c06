namespace Longball.Game.Hud;

public enum E_SZONE_OBJECT
{
    StrikeZone, PitcherBallPos, AimControl, BContact, BContact_Mid_Size, Bat = 10, Bat_Left, Bat_Right, PitcherAimPos,
}

public class PitchTrack
{
    public void SetActive(E_SZONE_OBJECT part, bool bActive) { }
    private readonly Dictionary<E_SZONE_OBJECT, Vector3> m_Positions = [];
    public void SetObjectPosition(E_SZONE_OBJECT part, Vector3 v3Pos) => m_Positions[part] = v3Pos;
    public Vector3 GetObjectPosition(E_SZONE_OBJECT part) => m_Positions.GetValueOrDefault(part);
    public void SetObjectScale(E_SZONE_OBJECT part, float fScale) { }
    public void ChangeContactSetProperty() { }
    public void ClearTrackDrawList() { }
    public void SetBatLocalRotateZero() { }
    public void PlayBallTypeAnimation(PITCHER_HAND eHand, PLAYER_PITCH ePitchBall, bool bAttack) { }
    public void AllClear() { }
    public void SetAimDirection(bool bBatter) { }
    public void PlayAnimation(E_SZONE_OBJECT part, string name) { }
    public void ApplyBatRotate(float x, float y, bool bLeft) { }
    public void AddTrackData(TEAM_TYPE eType, PLAYER_PITCH trackType, Vector3 v3Pos) { }
    public void UpdateAimImage(AIM_IMAGE eType) { }
    public void ForceUpdateBatterAim(float scale) { }
    public static PitchTrack? Load() => new(); // the template "PreFabs_P/PitchTrack", initialised
    public void Unload() { } // destroys its scene object
}

public enum AIM_IMAGE { eAI_NONE, eAI_BATTER, eAI_BATTER_HIT, eAI_PITCHER }
