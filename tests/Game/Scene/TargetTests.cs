/*
 * Starts a home run derby in each listed area, waits until the batter is ready, and checks that
 * every active target can be seen from all batting cameras. Target positions, the board and the
 * score band are all brought into canvas coordinates, where the checks are plain comparisons of
 * circles and rectangles. The test needs the real screen size, because the visible window is the
 * canvas area.
 */
using View = Longball.Game.Tables.E_CAMERA_TYPE2;

namespace Longball.Game.Tests;

/// <summary>The targets as the batter sees them.</summary>
public sealed class TargetTests() : DerbyTest(realScreen: true)
{
    /// <summary>
    /// In the target's own units, so it counts only after multiplication by the target's scale.
    /// </summary>
    private const float Radius = 2.5f;
    private const float Bob = 0.3f;

    private static readonly View[] s_battingViews =
    [
        View.eCT_BATTER_R, View.eCT_BATTER_L, View.eCT_OLD_BATTER_R, View.eCT_OLD_BATTER_L, View.eCT_HDERBY_FEVER_BATTER_R,
        View.eCT_HDERBY_FEVER_BATTER_L, View.eCT_OLD_FEVER_R, View.eCT_OLD_FEVER_L, View.eCT_HDERBY_POWER_MODE,
    ];

    /// <summary>Tests one area for each set of targets in the game.</summary>
    [Theory]
    [InlineData(1, 2)]
    [InlineData(3, 3)]
    [InlineData(5, 4)]
    [InlineData(7, 5)]
    [InlineData(10, 6)]
    public void EveryTargetIsFullyVisibleInEveryBattingView(int area, int count)
    {
        Start(area, stage: 1);
        PlayUntil(TMATCHPLAYER_STATE.eTPS_QRZ7_HDERBY_BATTING_READY);
        SceneObject missions = KOV.UI_MANAGER.FindUI(TPUI2_GROUP.eT2G_HDERBY_INGAME)!.Root.FindDeep("DMissionClearGroup")!;
        Canvas canvas = Canvas.Of(missions)!;
        // Canvas Y grows upwards, so the lower edge of the band is the highest point a target may
        // reach.
        float scores = ((RectTransform)missions.Find("Band")!.Transform).AreaSeenFrom(canvas.Rect).Min.Y;
        Area window = canvas.Rect.Area;
        Transform board = KOV.GROUND_MANAGER.GetGroundObject(E_GROUND_OBJECT_TYPE.eGOT_SCORE_BOARD)!.Transform;
        // Inactive targets are left out, so the count covers only those in play at this stage.
        Transform[] targets =
        [
            .. World.Roots.SelectMany(root => root.GetAllInChildren<VexilPoint>())
                .Where(target => target.Owner.ActiveInHierarchy).Select(target => target.Transform),
        ];
        Assert.Equal(count, targets.Length);

        foreach (View view in s_battingViews)
        {
            KOV.GAME_CAMERA.ActiveCamera(view);
            Vector2 OnCanvas(Vector3 place) =>
                canvas.ViewportToCanvas(KOV.GAME_CAMERA.MAIN_CAMERA.WorldToViewport(place).AsVector2());
            Vector3 corner = new(ParkPlan.BoardHalfSize, 0);
            Area screen = new(OnCanvas(board.Position - corner), OnCanvas(board.Position + corner));
            (Vector2 Center, float Radius)[] seen = Array.ConvertAll(targets, target =>
            {
                Vector2 center = OnCanvas(target.Position);
                // Projects a point on the rim and takes its horizontal distance from the centre,
                // which gives the radius in canvas units for this camera.
                return (center, OnCanvas(target.Position + Vector3.UnitX * Radius * target.LocalScale.X).X - center.X);
            });
            foreach ((int i, (Vector2 center, float radius)) in seen.Index())
            {
                string which = $"target {i + 1} at {center:0} in {view}";
                // The first factor is canvas units per world unit: a radius of 50 at scale 1 gives
                // 50 / 2.5 = 20, so the bob is 6.
                float bob = radius / (Radius * targets[i].LocalScale.X) * Bob;
                Assert.True(center.X - radius >= window.Min.X && center.X + radius <= window.Max.X, $"{which} is cut by a side");
                Assert.True(center.Y + radius + bob <= scores, $"{which} hangs behind the scores");
                // Clamping finds the point of the board nearest to the centre. A centre over the
                // board has distance 0 and fails.
                float besideBoard = Vector2.Distance(center, Vector2.Clamp(center, screen.Min, screen.Max));
                Assert.True(besideBoard >= radius, $"{which} hides the board");
                // Looking only at earlier targets compares each pair once and no target with
                // itself.
                Assert.DoesNotContain(seen[..i], other => Vector2.Distance(center, other.Center) < radius + other.Radius);
            }
        }
    }
}
