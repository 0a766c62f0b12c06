namespace Longball.Game.Match;

/// <summary>The big screen in the stadium. Without a layout, as in a park that has no screen, it ignores every call.</summary>
public sealed class EHomerunDerbyScoreBoard
{
    private const string LayoutPath = "PreFabs/Canvas_DerbyScore_new1";

    private SceneObject? m_Root;
    private ClipPlayer? m_HR_Ani;

    /// <summary>What the screen shows: the value of its animator's "state".</summary>
    public enum enumAniType
    {
        none,
        homerun,
        Fever,
        stat_info,
    }

    public void Initialize(SceneObject anchor)
    {
        m_Root = HDATA.IF.LoadObject(LayoutPath, anchor);
        m_HR_Ani = m_Root?.Get<ClipPlayer>();
    }

    /// <summary>The layout stays under the ground and goes with it.</summary>
    public void Release()
    {
        m_Root = null;
        m_HR_Ani = null;
    }

    /// <summary>
    /// Introduces a player. The pitcher comes first, and nobody is left from the first half of a versus match.
    /// </summary>
    public void SetPlayerInfo(CHANGE_PLAYER_TYPE eType, PlayerCard card)
    {
        if (m_Root?.Find("StatInfoGroup/BatterPlayer") is not { } batter
            || m_Root.Find("StatInfoGroup/DPlayerStatInfo") is not { } pitcher)
        {
            return;
        }

        SceneObject profile = eType == CHANGE_PLAYER_TYPE.E_BATTER ? batter : pitcher;
        profile.Find<Image>("BGGrade")?.Color = GameUtil.GetGradeColor(card.CUR_GRADE);
        profile.Find<Text>("BGGrade/LV")?.Value = $"Lv{card.CUR_LEVEL}";
        profile.Find<Text>("BGGrade/Name")?.Value = card.GetPlayerNameLocalization();
        profile.Find<RawImage>("Photo/RawImage")?.Texture = GameUtil.GetPlayerCardPhoto(card);
        pitcher.SetActive(true);
        batter.SetActive(profile == batter);
        m_HR_Ani?.SetBool("dim", false);
        SetHomerun(false);
        PlayAnimation(enumAniType.stat_info);
    }

    /// <summary>The screen stays bare until the logo has flown into its place there.</summary>
    public void AwaitLogo() => m_HR_Ani?.Play("LogoLands");

    public void PlayAnimation(enumAniType eType) => m_HR_Ani?.SetInteger("state", (int)eType);

    /// <summary>Turns the screen down until the next introduction, home runs apart: the eye belongs to the pitcher now.</summary>
    public void Dim() => m_HR_Ani?.SetBool("dim", true);

    public void SetAnimationFever(bool bOn) => SetShow("fever", "Fever", bOn);

    public void SetHomerun(bool bOn) => SetShow("homerun", "Homerun", bOn);

    private void SetShow(string flag, string state, bool bOn)
    {
        m_HR_Ani?.SetBool(flag, bOn);
        if (bOn)
        {
            m_HR_Ani?.Play(state);
        }
    }
}
