namespace Longball.Game.Tests;

/// <summary>The bat never passes through the batter's head or trunk.</summary>
public sealed class ClearanceTests : FigureTest
{
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void TheBatNeverGoesThroughHeadOrTrunk(float fat)
    {
        foreach (byte form in KOV.TBL.Get<SI2MotionPriceTBL>().Rows.Select(row => row.btMotionID).Prepend((byte)0).Distinct())
        {
            // Forms 11 to 19 are for left-handers, whose other motions are mirror images and need no check.
            PlayerCard card = Ace(form is >= 11 and <= 19 ? PLAYER_HAND.ePH_LTLH : PLAYER_HAND.ePH_RTRH);
            card.m_CostumeInfo.m_FormType = form;
            card.m_CostumeInfo.m_HelmetType = CS_HELMET.E_HELMET;
            card.m_CostumeInfo.SetBodyData(CS_BODY.eCB_FAT, fat);
            TBAEUIPlayer batter = Show(card);
            Animator animator = batter.OBJECT!.Get<Animator>()!;
            string own = card.IS_LEFTHITTER ? "B_L_" : "B_R_";
            IEnumerable<string> motions = form > 0
                ? [$"{own}wait", $"{own}ready", $"{own}hit"]
                : animator.Set.All.Select(motion => motion.Name)
                    .Where(name => name.AsSpan().StartsWith(own) || name.AsSpan().StartsWith("B_Gesture"));
            Assert.All(motions, motion =>
            {
                for (float share = 0; share < 1; share += 0.05f)
                {
                    animator.Play(motion, share);
                    animator.Evaluate(0);
                    Mesh[] body = [.. ((ATTACH_EQUIP[])[ATTACH_EQUIP.eAE_BODY, ATTACH_EQUIP.eAE_FACE])
                        .Select(part => Posed(batter, part))];
                    foreach (var ring in Posed(batter, ATTACH_EQUIP.eAE_BAT).Vertices.GroupBy(vertex => vertex.Extra.Y))
                    {
                        Vector3 core = ring.Aggregate(Vector3.Zero, (sum, vertex) => sum + vertex.Position) / ring.Count();
                        Assert.False(body.Any(part => Surrounds(part, core)), $"form {form}, {motion} at {share:0.00}");
                    }
                }
            });
            World.Clear();
        }
    }

    private static Mesh Posed(TBAEUIPlayer figure, ATTACH_EQUIP part) =>
        figure.Outfit[part]!.Get<SkinnedMeshRenderer>()!.Pose(MeshDetail.Rough)!;

    /// <summary>Whether the point is inside the mesh. Seen from inside, a mesh covers more than half of all directions.</summary>
    private static bool Surrounds(Mesh mesh, Vector3 point)
    {
        float sky = 0;
        foreach (int[] corners in mesh.Indices[mesh.Sections[0]].Chunk(3))
        {
            Vector3 a = mesh.Vertices[corners[0]].Position - point;
            Vector3 b = mesh.Vertices[corners[1]].Position - point;
            Vector3 c = mesh.Vertices[corners[2]].Position - point;
            (float la, float lb, float lc) = (a.Length(), b.Length(), c.Length());
            sky += 2 * MathF.Atan2(
                Vector3.Dot(a, Vector3.Cross(b, c)),
                (la * lb * lc) + (Vector3.Dot(a, b) * lc) + (Vector3.Dot(b, c) * la) + (Vector3.Dot(c, a) * lb));
        }

        return MathF.Abs(sky) > MathF.Tau;
    }
}
