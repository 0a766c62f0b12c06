namespace Longball.Game.Screens.Versus;

/// <summary>
/// The stage of the versus lobby. Each team stands on its side: its own player with his bat, or its first pitcher.
/// </summary>
public sealed class TPU2_VSPlayLobby_3D
{
    private const float Fade = 0.3f;
    private const float OpenStance = 40;

    private readonly Side m_My = new();
    private readonly Side m_VS = new();
    private SceneObject? m_Root;
    private SceneObject? m_Lobby_BackObject;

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

        m_My.Take();
    }

    /// <summary>Makes room for the opponent's players.</summary>
    public void AttachVSTeamInfo() => m_VS.Take();

    public void BuildMyBatter() =>
        BuildMine(KOV.PLAYERCARD_MANAGER.GetAcePlayerCard(), E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT);

    public void BuildMyPitcher() =>
        BuildMine(KOV.PLAYERCARD_MANAGER.GetEquipPitcherCard(0), E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_WITH_GLOVE);

    public void BuildVSBatter() => BuildTheirs(Opponent.FindAcePlayerCard(), E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT);

    public void BuildVSPitcher() => BuildTheirs(Opponent.FindPitcherCard(0), E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_WITH_GLOVE);

    /// <summary>The user's batter comes to the stage with empty hands. The bat follows once he stands.</summary>
    public void BringMyBatter() => m_My.WalkIn();

    public void BringVSBatter() => m_VS.WalkIn();

    /// <summary>Both batters show how the game went.</summary>
    public void ShowResult(GAME_RESULT_TYPE result)
    {
        m_My.ShowResult(result);
        m_VS.ShowResult(HVSPlayManager.Opposite(result));
    }

    public void Update()
    {
        m_My.Update();
        m_VS.Update();
    }

    public void ClearVSTeam() => m_VS.Return();

    public void Destroy()
    {
        m_My.Return();
        m_VS.Return();
        m_Root?.Destroy();
        m_Lobby_BackObject?.Destroy();
    }

    private void BuildMine(PlayerCard? card, E_UIPLAYER_BUILD_TYPE type)
    {
        if (card is not null)
        {
            m_My.Figure?.RefreshModel(card, TEAM_TYPE.eTM_HOME, m_Root?.Find("Left/MyPlayer"), type);
            m_My.Present(type);
        }
    }

    private void BuildTheirs(PlayerCard? card, E_UIPLAYER_BUILD_TYPE type)
    {
        if (card is not null)
        {
            m_VS.Figure?.RefreshModel(Opponent, card, m_Root?.Find("Right/VSPlayer"), type);
            m_VS.Present(type);
        }
    }

    /// <summary>One of the two stands.</summary>
    private sealed class Side
    {
        /// <summary>What he does when his present motion is over.</summary>
        private Action? m_Next;

        /// <summary>From the pool; none while nobody stands there.</summary>
        public PlayerCard3D? Figure { get; private set; }

        public void Take() => Figure ??= KOV.PLAY_CACHE.PopCache<PlayerCard3D>();

        public void Return()
        {
            m_Next = null;
            Figure?.Destroy();
            KOV.PLAY_CACHE.PushCache(Figure);
            Figure = null;
        }

        /// <summary>A player who has just been built takes his pose.</summary>
        public void Present(E_UIPLAYER_BUILD_TYPE type)
        {
            m_Next = null;
            Figure?.SetActiveSpiner(true);
            if (type == E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT)
            {
                Figure?.PlayBatterWait(OpenStance);
            }
            else
            {
                Figure?.PlayAnimation(BBMath.CalcRandomPer100(50) ? "Gesture_StandIdle_2" : "Gesture_StandIdle_1");
            }
        }

        public void WalkIn()
        {
            PlayBareHanded("Gesture_WalkToIdle_Stand");
            m_Next = () =>
            {
                Figure?.SetActiveBat(true);
                Figure?.PlayBatterWait(OpenStance);
            };
        }

        public void ShowResult(GAME_RESULT_TYPE result)
        {
            const float BackHalf = -0.5f;
            ((string Motion, float Depth) gesture, string rest) = result switch
            {
                GAME_RESULT_TYPE.eGRT_WIN => (
                    Draw(("D_Gesture_Good", 0), ("D_Gesture_Dance", 0), ("B_Gesture_Good", BackHalf)), "Gesture_StandIdle_3"),
                GAME_RESULT_TYPE.eGRT_LOSE => (
                    Draw(("D_Gesture_Sigh", 0), ("D_Gesture_Bad_Loop", 0), ("B_Gesture_Bad", 0)), "D_Gesture_Bad_Loop"),
                _ => (
                    Draw(("B_Gesture_ShoulderRubbing", BackHalf), ("D_Gesture_Normal", 0), ("D_Gesture_Normal", 0)),
                    "Gesture_StandIdle_1"),
            };
            PlayBareHanded(gesture.Motion);
            Figure?.SetPositionZ(gesture.Depth);
            m_Next = () => Figure?.PlayAnimation(rest, Fade);
        }

        public void Update()
        {
            if (m_Next is { } next && Figure?.m_SelectPlayer is { HasPlayedOut: true })
            {
                m_Next = null;
                next();
            }
        }

        /// <summary>The first in half of all cases.</summary>
        private static T Draw<T>(T usual, T other, T third) =>
            BBMath.CalcRandomPer100(50) ? usual : BBMath.CalcRandomPer100(50) ? other : third;

        private void PlayBareHanded(string motion)
        {
            Figure?.SetActiveBat(false);
            Figure?.InitRotate();
            Figure?.PlayAnimation(motion);
        }
    }
}
