namespace Longball.Game.Screens.Versus;

/// <summary>The 3D scene of the versus lobby, with a figure for each team: its batter or its first pitcher.</summary>
public sealed class TPU2_VSPlayLobby_3D
{
    private const float Fade = 0.3f;
    private const float OpenStance = 40;

    private readonly Side m_My = new();
    private readonly Side m_VS = new();
    private SceneObject? m_Root;
    private SceneObject? m_Lobby_BackObject;

    private static VEXIL_TEAM_INFO Opponent => KOV.VSPLAY.VSTEAM_INFO;

    /// <summary>Returns the distance of each figure from the middle, in metres. It is smaller in a narrow window.</summary>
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

    /// <summary>Prepares the figure for the opponent's players.</summary>
    public void AttachVSTeamInfo() => m_VS.Take();

    public void BuildMyBatter() =>
        BuildMine(KOV.PLAYERCARD_MANAGER.GetAcePlayerCard(), E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT);

    public void BuildMyPitcher() =>
        BuildMine(KOV.PLAYERCARD_MANAGER.GetEquipPitcherCard(0), E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_WITH_GLOVE);

    public void BuildVSBatter() => BuildTheirs(Opponent.FindAcePlayerCard(), E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT);

    public void BuildVSPitcher() => BuildTheirs(Opponent.FindPitcherCard(0), E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_WITH_GLOVE);

    /// <summary>Makes the user's batter walk in without a bat, which appears once he stands.</summary>
    public void BringMyBatter() => m_My.WalkIn();

    public void BringVSBatter() => m_VS.WalkIn();

    /// <summary>Makes both batters react to the result.</summary>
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

    /// <summary>One side of the scene, with its figure.</summary>
    private sealed class Side
    {
        /// <summary>Called when the current motion has ended.</summary>
        private Action? m_Next;

        /// <summary>The figure, taken from a pool; null while this side is empty.</summary>
        public PlayerCard3D? Figure { get; private set; }

        public void Take() => Figure ??= KOV.PLAY_CACHE.PopCache<PlayerCard3D>();

        public void Return()
        {
            m_Next = null;
            Figure?.Destroy();
            KOV.PLAY_CACHE.PushCache(Figure);
            Figure = null;
        }

        /// <summary>Poses a player who has just been built.</summary>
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

        /// <summary>Returns the first argument with a chance of 50%, and each of the others with 25%.</summary>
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
