namespace Longball.Game.Screens.Versus;

/// <summary>
/// The stage of the versus lobby. Each team stands on its side: its own player with his bat, or its first pitcher.
/// </summary>
public sealed class TPU2_VSPlayLobby_3D
{
    private const float OpenStance = 40;

    private SceneObject? m_Root;
    private SceneObject? m_Lobby_BackObject;
    private PlayerCard3D? m_WalkingIn;

    /// <summary>The user's figure.</summary>
    public PlayerCard3D? m_MyPlayer { get; private set; }

    /// <summary>None before <see cref="AttachVSTeamInfo"/>.</summary>
    public PlayerCard3D? m_VSPlayer { get; private set; }

    private static VEXIL_TEAM_INFO Opponent => KOV.VSPLAY.VSTEAM_INFO;

    /// <summary>How far from the middle the stands are, in metres. A narrow window brings them closer.</summary>
    public static float CalcXPos(float screenHeightToWidth) =>
        float.Lerp(1, 0.4f, Math.Clamp((screenHeightToWidth - 1) * 0.5f, 0, 1));

    public void Initialize(float screenHeightToWidth)
    {
        m_Root = HDATA.IF.LoadObject("_NR/Field/Prefabs/VSPlayLobby");
        m_Lobby_BackObject = HDATA.IF.LoadObject("Field/Object/VSPlayLobby_Back");
        if (m_Root?.Get<RefObjectList>() is { m_ObjectList: [var left, var right] })
        {
            float x = CalcXPos(screenHeightToWidth);
            left.Transform.LocalPosition = left.Transform.LocalPosition with { X = -x };
            right.Transform.LocalPosition = right.Transform.LocalPosition with { X = x };
        }

        m_MyPlayer = KOV.PLAY_CACHE.PopCache<PlayerCard3D>();
    }

    public void AttachVSTeamInfo() => m_VSPlayer ??= KOV.PLAY_CACHE.PopCache<PlayerCard3D>();

    public void BuildMyBatter() =>
        BuildMine(KOV.PLAYERCARD_MANAGER.GetAcePlayerCard(), E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT);

    public void BuildMyPitcher() =>
        BuildMine(KOV.PLAYERCARD_MANAGER.GetEquipPitcherCard(0), E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_WITH_GLOVE);

    public void BuildVSBatter() => BuildTheirs(Opponent.FindAcePlayerCard(), E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT);

    public void BuildVSPitcher() => BuildTheirs(Opponent.FindPitcherCard(0), E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_WITH_GLOVE);

    /// <summary>Comes to the stage with empty hands. The bat follows once he stands.</summary>
    public void WalkIn(PlayerCard3D? figure)
    {
        figure?.SetActiveBat(false);
        figure?.PlayAnimation("Gesture_WalkToIdle_Stand");
        m_WalkingIn = figure;
    }

    public void Update()
    {
        if (m_WalkingIn?.m_SelectPlayer is { HasPlayedOut: true })
        {
            m_WalkingIn.SetActiveBat(true);
            m_WalkingIn.PlayBatterWait(OpenStance);
            m_WalkingIn = null;
        }
    }

    public void ClearVSTeam()
    {
        Return(m_VSPlayer);
        m_VSPlayer = null;
    }

    public void Destroy()
    {
        ClearVSTeam();
        Return(m_MyPlayer);
        m_MyPlayer = null;
        m_Root?.Destroy();
        m_Lobby_BackObject?.Destroy();
    }

    private void Return(PlayerCard3D? figure)
    {
        m_WalkingIn = m_WalkingIn == figure ? null : m_WalkingIn;
        figure?.Destroy();
        KOV.PLAY_CACHE.PushCache(figure);
    }

    private void Present(PlayerCard3D? figure, E_UIPLAYER_BUILD_TYPE type)
    {
        m_WalkingIn = m_WalkingIn == figure ? null : m_WalkingIn;
        figure?.SetActiveSpiner(true);
        if (type == E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT)
        {
            figure?.PlayBatterWait(OpenStance);
        }
        else
        {
            figure?.PlayAnimation(BBMath.CalcRandomPer100(50) ? "Gesture_StandIdle_2" : "Gesture_StandIdle_1");
        }
    }

    private void BuildMine(PlayerCard? card, E_UIPLAYER_BUILD_TYPE type)
    {
        if (card is not null)
        {
            m_MyPlayer?.RefreshModel(card, TEAM_TYPE.eTM_HOME, m_Root?.Find("Left/MyPlayer"), type);
            Present(m_MyPlayer, type);
        }
    }

    private void BuildTheirs(PlayerCard? card, E_UIPLAYER_BUILD_TYPE type)
    {
        if (card is not null)
        {
            m_VSPlayer?.RefreshModel(Opponent, card, m_Root?.Find("Right/VSPlayer"), type);
            Present(m_VSPlayer, type);
        }
    }
}
