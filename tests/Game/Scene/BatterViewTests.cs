/*
 * Measures how the game camera frames the batter by projecting world points into the picture,
 * where X runs from 0 at the left edge to 1 at the right. One test switches between two views and
 * compares how large a metre looks; the other plays a derby up to the batter's announcement and
 * follows the bat through it.
 */
using View = Longball.Game.Tables.E_CAMERA_TYPE2;

namespace Longball.Game.Tests;

/// <summary>The batter as the game camera sees him.</summary>
public sealed class BatterViewTests : DerbyTest
{
    private static Camera Eye => KOV.GAME_CAMERA.MAIN_CAMERA;

    [Theory]
    [InlineData(View.eCT_BATTER_R, View.eCT_OLD_BATTER_R)]
    [InlineData(View.eCT_BATTER_L, View.eCT_OLD_BATTER_L)]
    public void TheWideViewShowsASmallerBatterAndMoreOfTheParkThanTheCloseOne(View close, View wide)
    {
        const float Wall = 120;

        // A camera further back shrinks near things more than far ones, so the batter at the plate
        // may lose more of his size than the wall does.
        Assert.InRange(MetreIn(wide, 0) / MetreIn(close, 0), 0.7f, 0.85f);
        Assert.InRange(MetreIn(wide, Wall) / MetreIn(close, Wall), 0.8f, 0.95f);
    }

    [Theory]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_B_APPEARANCE_1)]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_B_APPEARANCE_2)]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_B_APPEARANCE_3)]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_B_APPEARANCE_4)]
    public void TheBatIsNotCutOffAtTheSidesWhileTheBatterIsAnnounced(PLAYER_MOTION_TYPE motion)
    {
        const float Margin = 0.01f;
        Start(1, 1);
        PlayUntil(TMATCHPLAYER_STATE.eTPS_QRZ7_HDERBY_BATTER_APP);
        TBAEPlayer batter = KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!.ATTACK_TEAM.CURR_DERBY_BATTER!;
        SkinnedMeshRenderer bat = batter.GetBaseObject()!.GetAllInChildren<FigurePart>()
            .Single(part => part.Mesh.StartsWith("Bat", StringComparison.Ordinal)).Owner.Get<SkinnedMeshRenderer>()!;

        batter.PlayAnimationForce(motion);
        do
        {
            World.Step(0.05f);
            // The vertices are taken from the current pose, so the swing of the bat counts and not
            // just its place at rest.
            foreach (Vertex point in bat.Pose(MeshDetail.Rough)!.Vertices)
            {
                float across = Eye.WorldToViewport(bat.Transform.TransformPoint(point.Position)).X;
                Assert.InRange(across, Margin, 1 - Margin);
            }
        }
        while (Now == TMATCHPLAYER_STATE.eTPS_QRZ7_HDERBY_BATTER_APP);
    }

    /// <summary>Share of the picture's width that one metre fills at a distance from home plate.</summary>
    private static float MetreIn(View view, float distance)
    {
        KOV.GAME_CAMERA.ActiveCamera(view);
        return Eye.WorldToViewport(new(1, 1, distance)).X - Eye.WorldToViewport(new(0, 1, distance)).X;
    }
}
