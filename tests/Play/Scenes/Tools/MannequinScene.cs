using Longball.Game.Tools;

namespace Longball.Play;

/// <summary>The tool for figures that have no card: dresses a figure, lists its bones, and turns it with the mouse.</summary>
internal sealed class MannequinScene : TestScene
{
    private static readonly (ITEM_EQUIP Part, ATTACH_EQUIP Slot)[] s_clothes =
    [
        (ITEM_EQUIP.eIE_BODY_H, ATTACH_EQUIP.eAE_BODY), (ITEM_EQUIP.eIE_PANTS_H, ATTACH_EQUIP.eAE_PANTS),
        (ITEM_EQUIP.eIE_UNDER_SHIRTS, ATTACH_EQUIP.eAE_UNDER_SHIRTS), (ITEM_EQUIP.eIE_SHOSE, ATTACH_EQUIP.eAE_SHOSE),
        (ITEM_EQUIP.eIE_FACE, ATTACH_EQUIP.eAE_FACE), (ITEM_EQUIP.eIE_HAIR, ATTACH_EQUIP.eAE_HAIR),
        (ITEM_EQUIP.eIE_CAP, ATTACH_EQUIP.eAE_CAP), (ITEM_EQUIP.eIE_HAND_R, ATTACH_EQUIP.eAE_HAND),
        (ITEM_EQUIP.eIE_GLOVE_L, ATTACH_EQUIP.eAE_GLOVE),
    ];

    protected override void Run()
    {
        KOV.Initialize();
        Camera camera =
            new SceneObject("Camera").Add(new Camera { ClearColor = Color.Hex(0x4F9AA6), FieldOfView = 34, DrawsSky = false });
        camera.Transform.Position = new(0, 2.6f, -5);
        camera.Transform.LookAt(new(0, 0.9f, 0));
        SceneObject figure = Template.Load("Tools/Mannequin")!;
        var stand = figure.Get<ItemAutoAttach>()!;
        uint[] parts = KOV.ITEM_MANAGER.GetPlayerPartsIDListByTBL(Card(11101), TEAM_TYPE.eTM_HOME, SIPLAYER_ROLE.eSR_PITCHER, 1)!;
        foreach ((ITEM_EQUIP part, ATTACH_EQUIP slot) in s_clothes)
        {
            stand.m_EQUIP[(int)slot] = KOV.TBL.Get<SI2PlayerPartsItemTBL>().GetFolder(parts[(int)part]);
        }

        stand.m_PitcherHand = PITCHER_HAND.ePH_RP_UNDER;
        stand.BuildPlayer();
        Check("the figure wears every part", stand.BuildAttachList().Count == s_clothes.Length);
        Seconds(0.5f);
        Shot("mannequin");

        foreach (MeshInfo mesh in stand.DescribeMeshes())
        {
            Console.WriteLine($"{mesh.m_Name}: {string.Join(", ", mesh.m_BoneList)}");
        }

        Vector3 middle = camera.WorldToScreen(figure.Get<PlayerPos>()!.Standing);
        var foot = new Vector2(middle.X, Window.Size.Y - middle.Y);
        Drag(foot + new Vector2(60, -200), foot + new Vector2(-60, -200));
        Check("the figure turns with the pointer", MathF.Abs(Maths.DeltaAngle(0, figure.Transform.EulerAngles.Y)) > 20);
        figure.Get<Animator>()!.Play("P_RO_throw_1", 0.5f);
        Frames(2);
        Shot("mannequin-turned");

        figure.Get<Animator>()!.Play("P_RO_wait_1", 0);
        figure.Get<MouseSpinObject>()!.Remove();
        figure.Add(new SpinWithMouse { m_IsFree = true, m_Friction = 10 });
        Drag(foot - new Vector2(0, 150), foot - new Vector2(0, 200));
        Check("the figure tilts until its soles show", Maths.DeltaAngle(0, figure.Transform.EulerAngles.X) > 10);
        Shot("mannequin-tipped");
    }
}
