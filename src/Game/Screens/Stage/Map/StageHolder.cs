namespace Longball.Game.Screens.Stage;

/// <summary>The plate that shows who holds a stage, and with how many points.</summary>
public sealed class StageHolder : Component
{
    public Image? m_Plate;
    public Text m_Name = null!;
    public Text? m_OccupyPoint;

    /// <summary>Only shown while somebody holds the stage.</summary>
    public SceneObject? m_Caption;

    /// <summary>
    /// Shows and returns the pitcher who defends a stage for its holder; null if there is no holder, or his team is not loaded.
    /// </summary>
    public static PlayerCard? ShowPitcher(SI_SINGLE_STAGE stage, HSingleCardProfile tile)
    {
        if (KOV.BATTLE_TEAM.GetOccupyInfo(stage.m_usTeamID) is not { } held)
        {
            return null;
        }

        if (held.m_TeamDBKey != KOV.ACCOUNT.m_AccountInfo.m_TeamDBKey)
        {
            return KOV.BATTLE_TEAM.GetTeamInfo(held.m_TeamDBKey) is { } team
                ? tile.SetBattleTeamPitcherInfo(team, held.m_btPitcherSlot)
                : null;
        }

        PlayerCard? mine = KOV.PLAYERCARD_MANAGER.GetEquipPitcherCard(held.m_btPitcherSlot);
        if (mine is not null)
        {
            tile.SetMyPitcherInfo(mine);
        }

        return mine;
    }

    public void SetActive(bool bActive) => Owner.SetActive(bActive);

    /// <param name="stage">A stage that can have a holder.</param>
    /// <param name="profile">Shows the holder's own player.</param>
    /// <param name="whenFree">Shown in place of the holder's name if there is no holder; null for the usual text.</param>
    public void Fill(SI_SINGLE_STAGE stage, HPlayerProfile profile, string? whenFree = null)
    {
        VexilOccupyInfo? held = KOV.BATTLE_TEAM.GetOccupyInfo(stage.m_usTeamID);
        if (held?.m_TeamDBKey == KOV.ACCOUNT.m_AccountInfo.m_TeamDBKey)
        {
            ShowMine((int)held.m_OccupyPoint, profile);
            return;
        }

        m_Plate?.Sprite = Sprite.Find("holder");
        m_Caption?.SetActive(held is not null);
        m_OccupyPoint?.Value = (held?.m_OccupyPoint ?? (uint)stage.m_OccupyPoint).Grouped();
        if (held is null)
        {
            m_Name.Value = whenFree ?? Texts.FreeStage;
            profile.SetEmptyProfile();
        }
        else if (KOV.BATTLE_TEAM.GetTeamInfo(held.m_TeamDBKey) is { } team)
        {
            m_Name.Value = team.m_TeamName;
            profile.SetBattleTeamInfo(team);
        }
        else
        {
            m_Name.Value = Tour.NameOf(stage);
            profile.SetCanNotOccupy();
            Log.Warning($"배틀팀 정보가 없습니다. m_TeamIndex = {held.m_TeamDBKey}");
        }
    }

    public void ShowMine(int points, HPlayerProfile profile)
    {
        m_Plate?.Sprite = Sprite.Find("holder_mine");
        m_Caption?.SetActive(true);
        m_OccupyPoint?.Value = points.Grouped();
        m_Name.Value = KOV.ACCOUNT.m_AccountInfo.m_TeamName;
        profile.SetMyBattleTeamInfo();
    }
}
