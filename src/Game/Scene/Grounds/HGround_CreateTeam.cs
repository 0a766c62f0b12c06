namespace Longball.Game.Scene;

/// <summary>The team-creation scene: the user's own player gets up from a chair and is rebuilt as his look is chosen.</summary>
public sealed class HGround_CreateTeam : HGround
{
    private static readonly string[] s_gestures = ["Gesture_StandIdle_1", "Gesture_StandIdle_2", "Gesture_Idle"];

    private AcePlayerGroup? m_AcePlayerGroup;
    private DugoutSkinPlayer? m_AcePlayer;
    private PlayerCard? m_pAcePlayerCard;
    private int m_iSelectTeamID;

    public override E_GROUND_TYPE GetGroundType() => E_GROUND_TYPE.eGT_CREATE_TEAM;

    public override void OnUIEvent(UI2_EVENT eEvent, uint param)
    {
        switch (eEvent)
        {
            case UI2_EVENT.eUE_CREATETEAM_PLAYER_ACTION_WAIT_END_1: m_AcePlayerGroup?.PlayAnimation("Gesture_StandUpTurn"); break;
            case UI2_EVENT.eUE_CREATETEAM_PLAYER_ACTION_WAIT_END_2: m_AcePlayerGroup?.SetActiveChair(false); break;
        }
    }

    public override void Execute(E_GROUND_COMMAND eCommand, int param)
    {
        switch (eCommand)
        {
            case E_GROUND_COMMAND.eGC_CREATETEAM_SELECT_TEAM_ID:
                m_iSelectTeamID = param;
                break;
            case E_GROUND_COMMAND.eGC_CREATETEAM_REFRESH_MODEL:
                Dress();
                break;
            case E_GROUND_COMMAND.eGC_CREATETEAM_CHANGE_HEIGHT when m_pAcePlayerCard is not null:
                m_AcePlayer?.ApplyHeight(m_pAcePlayerCard);
                break;
            case E_GROUND_COMMAND.eGC_CREATETEAM_CHANGE_BODYFAT when m_pAcePlayerCard is not null:
                m_AcePlayer?.ApplyBodyData(m_pAcePlayerCard);
                break;
            case >= E_GROUND_COMMAND.eGC_CREATETEAM_CHANGE_FACE_VALUE1 and <= E_GROUND_COMMAND.eGC_CREATETEAM_CHANGE_FACE_VALUE5
                when m_pAcePlayerCard is not null:
                m_AcePlayer?.ApplyFaceCostumeData(m_pAcePlayerCard);
                break;
            case E_GROUND_COMMAND.eGC_CREATETEAM_CHANGE_ANIMATION when param is >= 2 and <= 4:
                m_AcePlayerGroup?.PlayAnimation(s_gestures[param - 2]);
                break;
            case E_GROUND_COMMAND.eGC_CREATETEAM_TURN_PLAYER:
                m_AcePlayer?.Transform.LocalRotation = Maths.Euler(0, 180 + param, 0);
                break;
        }
    }

    public override void Execute(E_GROUND_COMMAND eCommand, PlayerCard card)
    {
        if (eCommand == E_GROUND_COMMAND.eGC_CREATETEAM_ACEPLAYER_INITIALIZE)
        {
            m_pAcePlayerCard = card;
            m_AcePlayer = m_AcePlayerGroup?.m_CenterPlayer;
            m_AcePlayer?.Initialize();
            Dress();
            m_AcePlayer?.PlayAnimationForce("Gesture_SeatIdle");
        }
    }

    public override SceneObject? GetGroundObject(E_GROUND_OBJECT_TYPE eType) =>
        eType == E_GROUND_OBJECT_TYPE.eGOT_CREATE_PLAYER_HEAD ? m_AcePlayer?.GetObject("Bip001 Head") : null;

    public override void Destroy()
    {
        m_AcePlayerGroup = null;
        m_AcePlayer = null;
        m_pAcePlayerCard = null;
        base.Destroy();
    }

    protected override void OnLoaded(SceneObject root) => m_AcePlayerGroup = root.Get<AcePlayerGroup>();

    private void Dress()
    {
        if (m_AcePlayer is null || m_pAcePlayerCard is not { } card)
        {
            return;
        }

        if (KOV.TBL.Get<SI2SelectTeamTBL>().GetCreateTeamItems(m_iSelectTeamID) is not { } kit)
        {
            Log.Error("데이터가 없음!!");
            return;
        }

        m_AcePlayer.RemoveAttacedObject();
        m_AcePlayer.BuildPlayer(KOV.ITEM_MANAGER.GetPlayerPartsIDListForNewTeam(card, kit), null, card, TEAM_TYPE.eTM_AWAY);
    }
}
