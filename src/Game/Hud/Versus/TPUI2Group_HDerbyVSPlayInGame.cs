using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Hud;

/// <summary>The screen of a versus match, in which the user bats in one half and pitches in the other.</summary>
[Screen(TPUI2_GROUP.eT2G_HDERBY_VSPLAY_INGAME, "_NR/UI/Prefabs/UIGroup/UIGroup_HDerbyVSPlayInGame")]
public sealed class TPUI2Group_HDerbyVSPlayInGame : DerbyScreen
{
    /// <summary>Offset of the Skip button from the top of the window in the batter's close-up.</summary>
    private const float SkipWithoutBar = -24;

    private readonly UICVSPlay_InGame_ScoreResult m_ScoreResult = new();
    [At("UISkipGroup")] private readonly HorizontalLayout m_SkipRow = null!;
    [At("TimeMenuGroup")] private readonly UICVSPlay_InGame_TimeMenuGroup m_TimeMenuGroup = new();
    private float m_SkipBelowBar;

    [field: At("ActionGroup")] protected override TPU2_IGVSPlayInput m_GameInput { get; } = new();

    protected override BTC_TYPE2 ExitControl => BTC_TYPE2.eBTC_VSPLAY_TIME_MENU;

    protected override bool ShowsResult => m_ScoreResult.GetActive();

    public override void OnEnterModule(State eState)
    {
        base.OnEnterModule(eState);
        switch (eState)
        {
            case State.eTPS_QRZ7_HDERBY_OPEN_APP:
                PlaceSkip();
                break;
            case State.eTPS_QRZ7_HDERBY_PITCHER_APP:
                PlaceSkip();
                ShowTopBar();
                break;
            case State.eTPS_QRZ7_HDERBY_BATTER_APP:
                // The button moves up in place of the hidden top bar: the bat may reach the button's usual position.
                PlaceSkip(SkipWithoutBar);
                break;
            case State.eTPS_QRZ7_VXVSPLAY_CHANGE_INNING_START_1:
                HidePanels();
                m_ScoreResult.FillInningChangeData();
                break;
            case State.eTPS_QRZ7_VXVSPLAY_CHANGE_INNING_START_2:
                m_ScoreResult.FillInningChangeEndData();
                break;
            case State.eTPS_QRZ7_VXVSPLAY_CHANGE_INNING_END:
                m_ScoreResult.SetActive(false);
                m_DerbyTimer.ResetStep();
                break;
            case State.eTPS_QRZ7_VXVSPLAY_GAME_END_READY:
                HidePanels();
                break;
        }
    }

    public override void OnUIEvent(UI2_EVENT eUIEvent, uint evParam = 0)
    {
        if (eUIEvent == UI2_EVENT.eUE_VSPLAY_BATTLE_END_RECV)
        {
            m_ScoreResult.FillData();
        }
        else
        {
            base.OnUIEvent(eUIEvent, evParam);
        }
    }

    public override void OnClick(BTC_TYPE2 iButton)
    {
        if (iButton == BTC_TYPE2.eBTC_VSPLAY_TIME_MENU)
        {
            Open(m_TimeMenuGroup);
        }
        else
        {
            base.OnClick(iButton);
        }
    }

    protected override void OnBind()
    {
        base.OnBind();
        Load(m_ScoreResult, Root);
        m_SkipBelowBar = ((RectTransform)m_SkipRow.Transform).OffsetMax.Y;
    }

    /// <summary>Sets the Skip button's vertical position, and its side: left for a left-handed batter, else right.</summary>
    private void PlaceSkip(float? top = null)
    {
        m_SkipRow.Align = BatterCard.IS_LEFTHITTER ? Align.Left : Align.Right;
        var row = (RectTransform)m_SkipRow.Transform;
        float rise = (top ?? m_SkipBelowBar) - row.OffsetMax.Y;
        row.OffsetMax += new Vector2(0, rise);
        row.OffsetMin += new Vector2(0, rise);
    }
}
