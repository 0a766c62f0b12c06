using View = Longball.Game.Tables.E_CAMERA_TYPE2;

namespace Longball.Game.Tests;

/// <summary>The targets as the batter sees them.</summary>
public sealed class TargetTests() : DerbyTest(realScreen: true)
{
    [Fact]
    public void NoneHangsBehindTheScores()
    {
        const int stageWithAll = 1;
        const float radius = 2.5f;
        const float bob = 0.3f;
        Start(SI2SingleStageTBL.LastLevel, stageWithAll);
        PlayUntil(TMATCHPLAYER_STATE.eTPS_QRZ7_HDERBY_BATTING_READY);
        SceneObject missions = KOV.UI_MANAGER.FindUI(TPUI2_GROUP.eT2G_HDERBY_INGAME)!.Root.FindDeep("DMissionClearGroup")!;
        Canvas canvas = Canvas.Of(missions)!;
        float scores = ((RectTransform)missions.Find("Band")!.Transform).AreaSeenFrom(canvas.Rect).Min.Y;
        float largest = KOV.TBL.Get<SI2SingleStageObjectDefineTBL>().Rows.Max(row => row.GetScale());
        VexilPoint[] targets =
        [
            .. World.Roots.SelectMany(root => root.GetAllInChildren<VexilPoint>())
                .Where(target => target.Owner.ActiveInHierarchy),
        ];
        Assert.Equal(6, targets.Length);

        foreach (View view in new[]
        {
            View.eCT_BATTER_R, View.eCT_BATTER_L, View.eCT_OLD_BATTER_R, View.eCT_OLD_BATTER_L, View.eCT_HDERBY_FEVER_BATTER_R,
            View.eCT_HDERBY_FEVER_BATTER_L, View.eCT_OLD_FEVER_R, View.eCT_OLD_FEVER_L, View.eCT_HDERBY_POWER_MODE,
        })
        {
            KOV.GAME_CAMERA.ActiveCamera(view);
            Assert.All(targets, target =>
            {
                Vector3 top = target.Transform.Position + Vector3.UnitY * (radius * largest + bob);
                float height = canvas.ViewportToCanvas(KOV.GAME_CAMERA.MAIN_CAMERA.WorldToViewport(top).AsVector2()).Y;
                Assert.True(height < scores, $"{target.Transform.Position} in {view}: {height:0} above {scores:0}");
            });
        }
    }
}
