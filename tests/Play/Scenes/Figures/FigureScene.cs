using System.Diagnostics;

namespace Longball.Play;

/// <summary>The figure from all sides, its faces, builds and kits, and how long dressing takes.</summary>
[Long]
internal sealed class FigureScene : FigureStudio
{
    private const E_UIPLAYER_BUILD_TYPE Batter = E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT;
    private const E_UIPLAYER_BUILD_TYPE Pitcher = E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_WITH_GLOVE;

    private const uint NamePlate = 220000434;

    private static readonly Vector3 s_middle = new(0, 0.98f, 0);

    protected override void Photograph()
    {
        PlayerCard ace =
            Card(Ace, look => (look.m_BackNo, look.m_BackName, look.m_PantsType) = (27, "VESPER", CS_PANTS.eCP_SHORT1));
        TBAEUIPlayer figure = Stand(ace, 12, Batter, "B_Gesture_Normal");
        SceneObject? plate = figure.Outfit.Attach(NamePlate, ATTACH_EQUIP.eAE_BNAME);
        Texture? name = KOV.CUST_SYSTEM.GetPlayerImageData(CUST_PERSONAL_IMAGE_TYPE.E_BACKNAME, ace);
        Check("the jersey has a place for the name", plate is not null);
        Check("the jersey's name is not empty", name is not null && name.Pixels.Any(pixel => pixel.A > 0));
        CustUtil.ApplyCustomizingTexture(plate, name, Color.Hex(0xCC3A2C));
        figure.ApplyLook();
        foreach (float angle in (float[])[-10, -45, 90, 180])
        {
            Snap(420, 900, s_middle, 2.1f, angle);
        }

        Sheet("figure-turnaround", 4);
        Faces();
        Kits();
        TimeRebuild(QualityLevel.High);
        TimeRebuild(QualityLevel.Low);
    }

    private void Faces()
    {
        for (uint k = 0; k < 12; k++)
        {
            TBAEUIPlayer figure =
                Stand(Card(11101 + (k % 10 * 100) + (k * 3 % 10)), (byte)(k + 1), k % 4 == 3 ? Batter : Pitcher);
            Vector3 head = figure.FindBoneObject("Bip001 Head")!.Transform.Position;
            Snap(400, 440, head + new Vector3(0, 0.11f, 0), 0.5f, k % 6 == 5 ? 115 : k % 2 == 0 ? 24 : -28);
        }

        Sheet("figure-faces", 4);
        for (int shape = 0; shape < 20; shape++)
        {
            TBAEUIPlayer figure = Stand(Card(Ace, look => SetOnly(look, shape)), 12, Pitcher);
            Snap(240, 290, figure.FindBoneObject("Bip001 Head")!.Transform.Position + new Vector3(0, 0.1f, 0), 0.4f, 22);
        }

        Sheet("figure-shapes", 7);

        static void SetOnly(PlayerCostumeData look, int shape)
        {
            Array.Clear(look.m_BSFaceValue);
            look.m_BSFaceValue[shape] = 100;
        }
    }

    private void Kits()
    {
        for (uint k = 0; k < 12; k++)
        {
            PlayerCard card = Card(11102 + (k % 10 * 100), look => look.SetBodyData(CS_BODY.eCB_FAT, k % 3 / 2f));
            TBAEUIPlayer figure = Stand(card, (byte)(k + 1), k % 2 == 0 ? Pitcher : Batter, "Gesture_StandIdle_2");
            figure.Outfit.Attach(k % 5 == 1 ? HItemManager.GogglesParts + 2 : 0, ATTACH_EQUIP.eAE_GOGGLE);
            Snap(290, 580, s_middle, 2.15f, k % 4 == 3 ? 165 : -18);
        }

        Sheet("figure-kits", 6);
    }

    // Measures a rebuild of the figure, which the look editor does at every step of the hair slider.
    private void TimeRebuild(QualityLevel quality)
    {
        const int runs = 301;
        Quality.Level = quality;
        MeshDetail detail = quality == QualityLevel.Low ? MeshDetail.Medium : MeshDetail.Fine;
        PlayerCard card = Card(Ace, look => Array.Fill(look.m_BSFaceValue, (byte)30));
        List<double> dressing = [];
        List<double> skinning = [];
        int triangles = 0;
        for (int i = 0; i < runs; i++)
        {
            long start = Stopwatch.GetTimestamp();
            SceneObject rig = Stand(card, 12, Batter).OBJECT!;
            dressing.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            start = Stopwatch.GetTimestamp();
            triangles = rig.GetAllInChildren<SkinnedMeshRenderer>().Sum(part => part.Pose(detail)!.Indices.Length / 3);
            skinning.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            Frames();
        }

        Console.WriteLine($"{quality}, {triangles} triangles: rig and clothes {Median(dressing):0.0} ms, "
            + $"first shaping and skinning {Median(skinning):0.0} ms.");

        static double Median(List<double> times) => times.Order().ElementAt(runs / 2);
    }
}
