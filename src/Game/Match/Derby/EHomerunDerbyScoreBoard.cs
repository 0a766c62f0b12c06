namespace Longball.Game.Match;

/// <summary>The big screen in the stadium. Without a layout, as in a park that has no screen, it ignores every call.</summary>
public sealed class EHomerunDerbyScoreBoard
{
    private const string LayoutPath = "PreFabs/Canvas_DerbyScore_new1";

    private SceneObject? m_Root;
    private ClipPlayer? m_HR_Ani;

    /// <summary>Values for the "state" of the screen's animator.</summary>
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

    /// <summary>Only drops the references: the layout is destroyed with the park.</summary>
    public void Release()
    {
        m_Root = null;
        m_HR_Ani = null;
    }

    /// <summary>Shows a player's profile: first the pitcher's alone, then the batter's beside it.</summary>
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

    /// <summary>Hides the logo on the screen for as long as the flying logo takes to land there.</summary>
    public void AwaitLogo() => m_HR_Ani?.Play("LogoLands");

    public void PlayAnimation(enumAniType eType) => m_HR_Ani?.SetInteger("state", (int)eType);

    /// <summary>
    /// Dims the players' profiles, so that the user watches the pitcher. <see cref="SetPlayerInfo"/> brightens them.
    /// </summary>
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
