using Command = Longball.Game.Ui.TPUI2_COMMAND;

namespace Longball.Game.Screens.Team;

/// <summary>The figure in the middle of a screen about a team. It shows one card at a time.</summary>
public abstract class CardModel : ILookModel
{
    protected const string WithGlove = "Gesture_StandIdle_2";
    protected const string WithBat = "Gesture_Freebatting";

    private static readonly Quaternion s_front = Maths.Euler(0, 180, 0);

    protected readonly PlayerCard3D m_Holder = new();
    protected E_UIPLAYER_BUILD_TYPE m_ePlayerBuildType;
    protected string m_Motion = "";
    private bool m_InStance;

    /// <summary>The card that the figure shows, unless the player book shows another one.</summary>
    public PlayerCard m_CurrentPlayer { get; protected set; } = new();

    public TBAEUIPlayer? m_SelectPlayer => m_Holder.m_SelectPlayer;

    public PlayerCostumeData Look => LookCard.m_CostumeInfo;

    public (E_CAMERA_TYPE2 Body, E_CAMERA_TYPE2 Face) Cameras =>
        (E_CAMERA_TYPE2.eCT_TEAM_EQUIP, E_CAMERA_TYPE2.eCT_TEAM_CUSTOMIZE_FACE);

    /// <summary>The card whose look the sliders show.</summary>
    protected abstract PlayerCard LookCard { get; }

    /// <summary>The figure's idle motion.</summary>
    protected abstract string RestMotion { get; }

    protected bool IsAce => m_CurrentPlayer.IS_ACE_PLAYER;

    protected E_UIPLAYER_BUILD_TYPE BareHanded =>
        IsAce ? E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_NO_BAT : E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_NO_GLOVE;

    protected string BattingWait => m_CurrentPlayer.IS_LEFTHITTER ? "B_L_wait" : "B_R_wait";

    /// <summary>Rebuilds the figure from a card.</summary>
    /// <param name="card">The new current card.</param>
    /// <param name="bSaveAnimation">
    /// Whether the new figure takes over the motion, position and direction of the previous one.
    /// </param>
    public void RefreshModel(PlayerCard card, bool bSaveAnimation)
    {
        m_CurrentPlayer = card;
        Replace(bSaveAnimation, () => Build(card));
    }

    /// <summary>Shows another card. The subclass decides whether its player holds his bat or glove.</summary>
    public abstract void ShowCard(PlayerCard card);

    public void FaceCamera() => Turn(0);

    public void Turn(int degrees) => Stand(degrees, aside: 0);

    public void DestroyPlayer() => m_Holder.Destroy();

    public void Redress(bool keepMotion) => RefreshModel(LookCard, keepMotion);

    public void ApplyHeight() => m_SelectPlayer?.ApplyHeight(LookCard);

    public void ApplyBodyData() => m_SelectPlayer?.ApplyBodyData(LookCard);

    public void ApplyFaceData() => m_SelectPlayer?.ApplyFaceCostumeData(LookCard);

    /// <summary>Handles commands that the pages send to the figure. Ignores all others.</summary>
    public virtual void Execute(Command command, int param = 0)
    {
        switch (command)
        {
            case Command.eTU2C_PLAYER_MOTION_1 or Command.eTU2C_PLAYER_EQUIP_GLOVE: ShowGear(); break;
            case >= Command.eTU2C_PLAYER_MOTION_2 and <= Command.eTU2C_PLAYER_MOTION_4: ShowClothes(); break;
        }
    }

    protected abstract void Build(PlayerCard card);

    protected void Equip(E_UIPLAYER_BUILD_TYPE type, bool always = false)
    {
        if (always || type != m_ePlayerBuildType)
        {
            m_ePlayerBuildType = type;
            RefreshModel(m_CurrentPlayer, bSaveAnimation: true);
        }
    }

    /// <summary>
    /// Plays the batting stance, turned so that the body does not hide the bat. A right-hander is moved aside, or the screen's
    /// title would cover his bat. The camera stays further away until the next motion.
    /// </summary>
    protected void TakeStance()
    {
        const int open = 40;
        Play(BattingWait);
        m_InStance = true;
        KOV.GAME_CAMERA.ActiveCamera(E_CAMERA_TYPE2.eCT_TEAM_EQUIP2);
        if (m_CurrentPlayer.IS_LEFTHITTER)
        {
            Stand(open, aside: 0);
        }
        else
        {
            Stand(-open, aside: 0.2f);
        }
    }

    protected void Play(string motion, float fade = 0)
    {
        if (m_InStance)
        {
            m_InStance = false;
            KOV.GAME_CAMERA.ActiveCamera(Cameras.Body);
            FaceCamera();
        }

        m_SelectPlayer?.PlayAnimationString(motion, fade);
        m_Motion = motion;
    }

    protected void Replace(bool keepMotion, Action build)
    {
        int motion = 0;
        float time = 0;
        (Vector3 place, Quaternion facing) = (Vector3.Zero, s_front);
        if (keepMotion && m_SelectPlayer is { OBJECT: { } old } before)
        {
            before.SaveAnimation(out motion, out time);
            (place, facing) = (old.Transform.LocalPosition, old.Transform.LocalRotation);
        }

        build();
        m_SelectPlayer?.SetPosition(place);
        m_SelectPlayer?.SetRotate(facing);
        if (motion != 0)
        {
            m_SelectPlayer?.PlayAnimationID(motion, time);
        }
        else
        {
            Play(RestMotion);
        }

        m_SelectPlayer?.UpdateAnimation(0);
    }

    private void Stand(int degrees, float aside)
    {
        m_SelectPlayer?.SetPosition(new Vector3(aside, 0, 0));
        m_SelectPlayer?.SetRotate(s_front * Maths.Euler(0, degrees, 0));
    }

    private void ShowGear()
    {
        Equip(IsAce ? E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT : E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_WITH_GLOVE);
        Play(IsAce ? WithBat : WithGlove);
    }

    private void ShowClothes()
    {
        Equip(BareHanded);
        Play("Gesture_LookCloth");
    }
}
