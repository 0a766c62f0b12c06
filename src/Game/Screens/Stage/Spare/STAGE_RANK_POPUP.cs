/*
 * Looks a stage up by its id and shows its name as the title and its stored rank list as the rows;
 * an id without a stage is logged as an error and leaves the popup's earlier contents in place.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Stage;

/// <summary>The best scores of one stage, as last received from the server.</summary>
[Layout("_NR/UI/Prefabs/Unit/StageRankPopup")]
public sealed class STAGE_RANK_POPUP() : Popup(Control.eBTC_SINGLE_STAGE_RANKLIST_CLOSE)
{
    [At("Panel/Title/Text")] private readonly Text m_Title = null!;
    [At("Panel/List")] private readonly StageRankItemContentFiller m_RankList = null!;

    public void FillData(uint stageUid)
    {
        if (Tour.Stages.GetStage(stageUid) is not { } stage)
        {
            Log.Error("스테이지를 찾을수 없습니다!!!!");
            return;
        }

        m_Title.Value = Texts.StageRanking.Format(Tour.NameOf(stage));
        m_RankList.SetDataList(stage.m_RankList);
    }
}
