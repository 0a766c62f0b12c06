namespace Longball.Game.Screens.Stage;

/// <summary>The plate on a stage that says who holds it, and with how many points.</summary>
public sealed class StageHolder : Component
{
    public Image m_Plate = null!;
    public Text m_Name = null!;
    public Text m_OccupyPoint = null!;

    public void SetActive(bool bActive) => Owner.SetActive(bActive);

    public void Fill(SI_SINGLE_STAGE stage, HPlayerProfile profile)
    {
        SD_GAME_ACCOUNT_INFO account = KOV.ACCOUNT.m_AccountInfo;
        VexilOccupyInfo? held = KOV.BATTLE_TEAM.GetOccupyInfo(stage.m_usTeamID);
        m_Plate.Sprite = Sprite.Find(held?.m_TeamDBKey == account.m_TeamDBKey ? "holder_mine" : "holder");
        m_OccupyPoint.Value = (held?.m_OccupyPoint ?? (uint)stage.m_OccupyPoint).Grouped();
        if (held is null)
        {
            m_Name.Value = Texts.FreeStage;
            profile.SetEmptyProfile();
        }
        else if (held.m_TeamDBKey == account.m_TeamDBKey)
        {
            m_Name.Value = account.m_TeamName;
            profile.SetMyBattleTeamInfo();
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
}
