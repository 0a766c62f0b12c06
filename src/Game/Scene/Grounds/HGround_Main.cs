/*
 * Puts the user's own player and his pitcher into the lobby and turns ground commands into
 * showing, hiding and animating them. OnLoaded builds both figures on their anchors and starts
 * their gestures; Execute then acts on the figures that exist. Either one stays null if its anchor
 * or card is missing, so each use checks for null. Destroy gives the figures back to
 * KOV.PLAY_CACHE before the base class cleans up.
 */
namespace Longball.Game.Scene;

/// <summary>The main lobby: the clubhouse, with the user's own player on the rug and his first pitcher on the bench.</summary>
public sealed class HGround_Main : HGround
{
    private const float WalkAwayYaw = 114.2f;

    private PLAYER_SPINER? m_AcePlayer;
    private PLAYER_SPINER? m_PitcherPlayer;

    public override E_GROUND_TYPE GetGroundType() => E_GROUND_TYPE.eGT_MAIN_LOBBY;

    public override void Execute(E_GROUND_COMMAND eCommand)
    {
        switch (eCommand)
        {
            // The guard passes only a hidden ground, so showing a visible lobby again neither
            // restarts the gestures nor turns the player back.
            case E_GROUND_COMMAND.eGC_SHOW_GROUND when m_Root is { ActiveSelf: false }:
                m_Root.SetActive(true);
                StartIdling();
                break;
            case E_GROUND_COMMAND.eGC_HIDE_GROUND:
                m_Root?.SetActive(false);
                break;
            case E_GROUND_COMMAND.eGC_GAME_START when m_AcePlayer is { } ace:
                // Turns the anchor, not the figure. This direction remains until the next
                // StartIdling, which calls LookOrigin.
                ace.m_Root.Transform.EulerAngles = new Vector3(0, WalkAwayYaw, 0);
                ace.m_Player3D.InitRotate();
                ace.m_Player3D.PlayAnimation("Gesture_WalkInCircle");
                break;
        }
    }

    public override void Destroy()
    {
        m_AcePlayer?.Release();
        m_PitcherPlayer?.Release();
        // With the fields cleared, a second Destroy can't push the same figures into the cache
        // twice.
        m_AcePlayer = m_PitcherPlayer = null;
        base.Destroy();
    }

    protected override void OnLoaded(SceneObject root)
    {
        m_AcePlayer = PLAYER_SPINER.Build(root.Find("MyPlayer"), KOV.PLAYERCARD_MANAGER.GetAcePlayerCard(), isAce: true);
        m_PitcherPlayer =
            PLAYER_SPINER.Build(root.Find("PitcherPlayer"), KOV.PLAYERCARD_MANAGER.GetEquipPitcherCard(0), isAce: false);
        StartIdling();
    }

    private void StartIdling()
    {
        m_AcePlayer?.LookOrigin();
        m_AcePlayer?.m_Player3D.PlayAnimation("Gesture_StandIdle_3");
        m_PitcherPlayer?.m_Player3D.PlayAnimation("Gesture_SeatIdle2");
    }

    /// <summary>A figure and the anchor that it is attached to. Only the user's own player can be turned by dragging.</summary>
    private sealed record PLAYER_SPINER(SceneObject m_Root, PlayerCard3D m_Player3D)
    {
        /// <summary>
        /// Read while the record is constructed, so Build has to run before anything turns the
        /// anchor.
        /// </summary>
        private readonly Quaternion m_Origin = m_Root.Transform.Rotation;

        public static PLAYER_SPINER? Build(SceneObject? anchor, PlayerCard? card, bool isAce)
        {
            // Checked before PopCache, so that no figure leaves the cache without an owner to
            // return it.
            if (anchor is null || card is null)
            {
                return null;
            }

            PlayerCard3D figure = KOV.PLAY_CACHE.PopCache<PlayerCard3D>();
            figure.SetTargetPlayer(card, TEAM_TYPE.eTM_HOME, anchor);
            figure.SetActiveSpiner(isAce);
            return new PLAYER_SPINER(anchor, figure);
        }

        /// <summary>Turns the anchor back to its original direction.</summary>
        public void LookOrigin() => m_Root.Transform.Rotation = m_Origin;

        public void Release()
        {
            m_Player3D.Destroy();
            KOV.PLAY_CACHE.PushCache(m_Player3D);
        }
    }
}
