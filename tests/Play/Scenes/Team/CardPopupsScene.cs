using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>Everybody's cards, to look at, over any screen.</summary>
internal sealed class CardPopupsScene : PlayScene
{
    protected override void Run()
    {
        StartInLobby();
        PlayerCard pitcher = KOV.PLAYERCARD_MANAGER.GetEquipPitcherCardList()[0];
        PlayerCard ace = KOV.PLAYERCARD_MANAGER.GetAcePlayerCard()!;
        var own = new TPU2_PlayerDetailPopup(new STAT_REDIST());
        UI.CURR_UI!.Open(own).FillData(pitcher);
        Tap("BtnMaxLevel/Toggle");
        Seconds(0.5f);
        Shot("card-pitcher");
        Tap(Control.eBTC_DETAIL_BUY_POPUP_SKILL_DLG_OPEN, 0);
        Seconds(0.5f);
        Shot("card-talents");
        Tap(Control.eBTC_POTENTIAL_LIST_POPUP_OPEN);
        Seconds(0.5f);
        Shot("card-talent-list");
        Press(Keys.Escape);
        Tap(Control.eBTC_DETAIL_POPUP_SKILL_SLOT_ACTIVE);
        Seconds(0.5f);
        Shot("card-learn");
        Tap(Control.eBTC_DETAIL_BUY_POPUP_SKILL_BUY);
        Until("the answer", () => !UI.IsLocked, ServerPatience);
        Seconds(0.6f);
        Shot("card-learn-1");
        Seconds(0.6f);
        Shot("card-learn-2");
        Seconds(1.5f);
        Shot("card-learn-3");
        Press(Keys.Escape);
        Seconds(0.4f);
        Shot("card-talents-1");
        Press(Keys.Escape);
        Shot("card-pitcher-1");
        own.OnPlayUpgradeAniStart();
        Seconds(0.2f);
        Shot("card-up-1");
        Seconds(0.4f);
        Shot("card-up-2");
        own.Close();
        UI.CURR_UI!.Open(own).FillData(ace);
        foreach (Talent talent in Talent.Candidates(ace).Concat(Talent.Candidates(pitcher)).ToArray())
        {
            ace.SetSkill_ID(0, talent.Skill.m_Index);
            own.FillData(ace);
            Proofread();
        }

        ace.SetSkill_ID(0, 0);
        own.FillData(ace);
        Seconds(0.5f);
        Shot("card-ace");
        Tap(Control.eBTC_EQUIP_PLAYER_STAT_REDIST_START);
        Seconds(0.5f);
        Shot("card-points");
        own.Close();
        var view = new TPU2_PlayerDetailViewPopup();
        UI.CURR_UI!.Open(view).FillData(pitcher);
        Seconds(0.5f);
        Shot("card-view");
        Tap(Control.eBTC_DETAIL_BUY_POPUP_SKILL_DLG_OPEN, 0);
        Seconds(0.5f);
        Shot("card-view-talents");
        Press(Keys.Escape);
        view.Close();
        var min = new TPU2_PlayerDetailViewMinPopup();
        UI.CURR_UI!.Open(min).FillData(pitcher);
        Seconds(0.5f);
        Shot("card-view-min");
    }
}
