using System.Collections;

namespace Longball.Game.Scene;

/// <summary>Owns the ground behind the current screen or match, and passes commands on to it.</summary>
public sealed partial class HGroundManager
{
    private const string TeamBackdrop = "UIPrefabs/UIPlayerGroup";

    private HGround? m_pGround;

    public enum enumLightType
    {
        day,
        night,
        after,
    }

    public enum E_HGROUND_TYPE
    {
        eGRT_NORMAL,
        eGRT_PRACTICE,
        eGRT_PATCH_PRACTICE,
        eGRT_HDERBY,
    }

    /// <summary>Number of the stadium built last; 0 after <see cref="Destroy"/>.</summary>
    public uint GroundNo { get; private set; }

    public E_GROUND_TYPE GroundType => m_pGround?.GetGroundType() ?? E_GROUND_TYPE.eGT_NONE;

    /// <summary>The effect around the figure in the backdrop of the team and ranking screens; null for other grounds.</summary>
    public AcePlayerGroup? AcePlayerGroup => (m_pGround as HGround_Backdrop)?.m_AcePlayerGroup;

    /// <summary>Loads a new screen's ground, unless it is loaded already. A screen without a ground keeps the old one.</summary>
    public void SetGroundStatus(TPUI2_GROUP eGroup)
    {
        (E_GROUND_TYPE eType, string path) = eGroup switch
        {
            TPUI2_GROUP.eT2G_CREATE_TEAM =>
                (E_GROUND_TYPE.eGT_CREATE_TEAM, "3DBackground/Prefabs/CreatePlayer/3DCreatePlayerGroup"),
            TPUI2_GROUP.eT2G_MAIN_NETWORK or TPUI2_GROUP.eT2G_VSPLAY_CHANEL =>
                (E_GROUND_TYPE.eGT_MAIN_LOBBY, "Field/10003/Prefabs/MainLobby"),
            TPUI2_GROUP.eT2G_PLAYER_MAN => (E_GROUND_TYPE.eGT_PLAYER_MANAGE, TeamBackdrop),
            TPUI2_GROUP.eT2G_RANKING => (E_GROUND_TYPE.eGT_RANKING, TeamBackdrop),
            _ => (GroundType, ""),
        };
        if (eType != GroundType)
        {
            Replace(eType, path);
        }
    }

    /// <summary>Routine that builds a stadium's park on a worker thread, ahead of a match or behind its loading screen.</summary>
    public static IEnumerator Prepare(uint groundNo, enumLightType eLight)
    {
        SceneObject shelf = new("Prepared");
        shelf.SetActive(false);
        ParkSheet? sheet = HDATA.IF.LoadObject(PathOf(groundNo), shelf)?.Get<Park>()?.Sheet;
        shelf.DestroyNow();
        return sheet is null
            ? Enumerable.Empty<object>().GetEnumerator()
            : Park.Prepare(sheet, LightOf(groundNo, eLight)?.m_Material);
    }

    /// <summary>Builds a stadium. Ignores <paramref name="eType"/>.</summary>
    public void InitializeFromHomeTeamUID2(uint groundNo, E_HGROUND_TYPE eType, enumLightType eLight)
    {
        GroundNo = groundNo;
        Replace(E_GROUND_TYPE.eGT_VX_PRACTICE, PathOf(groundNo));
        Execute(E_GROUND_COMMAND.eGC_BUILD_CROWD, (int)groundNo);
        Execute(E_GROUND_COMMAND.eGC_BUILD_SCREEN_CRASH_EFFECT);
        ApplyRenderEnv(groundNo, eLight);
    }

    /// <summary>Sets the park's mood and the ambient colours, both from the stadium's table row.</summary>
    public void ApplyRenderEnv(uint groundNo, enumLightType eLight)
    {
        if (LightOf(groundNo, eLight) is not { } light)
        {
            Log.Error($"groundData == null {groundNo}");
            return;
        }

        (m_pGround as HGround_VXPractice)?.Park?.SetMood(light.m_Material);
        Lighting.Current.SkyColor = light.m_SkyColor;
        Lighting.Current.EquatorColor = light.m_EQuatorColor;
        Lighting.Current.GroundColor = light.m_GroundColor;
    }

    public SceneObject? GetGroundObject(E_GROUND_OBJECT_TYPE eType) => m_pGround?.GetGroundObject(eType);

    public void Execute(E_GROUND_COMMAND eCommand) => m_pGround?.Execute(eCommand);

    public void Execute(E_GROUND_COMMAND eCommand, int param) => m_pGround?.Execute(eCommand, param);

    public void Execute(E_GROUND_COMMAND eCommand, Vector3 position) => m_pGround?.Execute(eCommand, position);

    public void Execute(E_GROUND_COMMAND eCommand, PlayerCard card) => m_pGround?.Execute(eCommand, card);

    public void OnUIEvent(UI2_EVENT eEvent, uint param = 0) => m_pGround?.OnUIEvent(eEvent, param);

    public void AddHDerbyPoint()
    {
        Execute(E_GROUND_COMMAND.eGC_BUILD_POINT_TARGET, (int)GroundNo);
        Execute(E_GROUND_COMMAND.eGC_BUILD_FEVER_EFFECT, (int)GroundNo);
    }

    public void ShowPointTarget() => Execute(E_GROUND_COMMAND.eGC_SHOW_POINT_TARGET, 0);

    public void ShowPointTarget2() => Execute(E_GROUND_COMMAND.eGC_SHOW_POINT_TARGET_2, 0);

    public void HidePointTarget() => Execute(E_GROUND_COMMAND.eGC_HIDE_POINT_TARGET, 0);

    public void RecoverPointTarget() => Execute(E_GROUND_COMMAND.eGC_RECOVER_ALL_OBJECT, 0);

    public void HDERBY_ClearCrashedObject() => Execute(E_GROUND_COMMAND.eGC_CLEAR_CRASHED_OBJECT);

    public void SetActiveEScreenCrashEffect(bool bActive, Vector3 position) => Execute(
        bActive ? E_GROUND_COMMAND.eGC_ACTIVE_SCREEN_CRASH_EFFECT : E_GROUND_COMMAND.eGC_DEACTIVE_SCREEN_CRASH_EFFECT, position);

    public void SetActiveBatterFeverEffect(bool bActive, Vector3 position) => Execute(
        bActive ? E_GROUND_COMMAND.eGC_ACTIVE_BATTER_FEVER_EFFECT : E_GROUND_COMMAND.eGC_DEACTIVE_BATTER_FEVER_EFFECT, position);

    public void MoveBatterFeverEffect(Vector3 position) => Execute(E_GROUND_COMMAND.eGC_MOVE_BATTER_FEVER_EFFECT, position);

    public void BAtterFeverAnim(E_GROUND_COMMAND eCommand) => Execute(eCommand);

    public void AddPitcherProtector(PITCHER_HAND hand) => Execute(E_GROUND_COMMAND.eGC_BUILD_PITCHER_PROTECTOR, (int)hand);

    public void BuildDugout()
    {
        if (GAME_OPTION_MANAGER.USE_DUGOUT)
        {
            Execute(E_GROUND_COMMAND.eGC_BUILD_DUGOUT, (int)GroundNo);
        }
    }

    /// <summary>Removes the ground. The next screen that has one loads it afresh.</summary>
    public void DestoryMainLobby3D()
    {
        LeaveLockerRoom();
        m_pGround?.Destroy();
        KOV.PLAY_CACHE.PushCache(m_pGround);
        m_pGround = null;
    }

    public void Destroy()
    {
        DestoryDugout();
        DestoryMainLobby3D();
        GroundNo = 0;
    }

    private static string PathOf(uint groundNo) => $"Field/{groundNo}/Prefabs/{groundNo}";

    private static LIGHT_MATERIAL? LightOf(uint groundNo, enumLightType eLight)
    {
        SIGroundData? row = KOV.TBL.Get<SI2GroundTBL>().GetGroundData((int)groundNo);
        return eLight switch
        {
            enumLightType.night => row?.m_NightLight,
            enumLightType.after => row?.m_AfterLight,
            _ => row?.m_DayLight,
        };
    }

    /// <summary>Returns null if the template is missing.</summary>
    private static HGround? BuildGround(E_GROUND_TYPE eType, string path)
    {
        HGround? ground = eType switch
        {
            E_GROUND_TYPE.eGT_MAIN_LOBBY => KOV.PLAY_CACHE.PopCache<HGround_Main>(),
            E_GROUND_TYPE.eGT_VX_PRACTICE => KOV.PLAY_CACHE.PopCache<HGround_VXPractice>(),
            E_GROUND_TYPE.eGT_PLAYER_MANAGE => KOV.PLAY_CACHE.PopCache<HGround_PlayerManage>(),
            E_GROUND_TYPE.eGT_RANKING => KOV.PLAY_CACHE.PopCache<HGround_Ranking>(),
            E_GROUND_TYPE.eGT_CREATE_TEAM => KOV.PLAY_CACHE.PopCache<HGround_CreateTeam>(),
            _ => null,
        };
        return ground?.LoadGround(path) == true ? ground : null;
    }

    private void Replace(E_GROUND_TYPE eType, string path)
    {
        DestoryMainLobby3D();
        m_pGround = BuildGround(eType, path);
    }
}
