using System.Xml.Linq;

namespace Longball.Content.Figures;

/// <summary>
/// Computes how much each bone of the players' skeleton moves a point of the body. Points are in millimetres, at rest.
/// </summary>
internal sealed class Skinner
{
    public const string Skeleton = "Player/Prefabs/Skeleton.xml";
    public const string Prefix = "Bip001 ";

    private const float FingerTip = 34;

    private static readonly string[] s_trunkBones = ["Pelvis", "Spine", "Spine1", "Spine2", "Neck", "Head"];
    private static readonly string[] s_armBones = ["Clavicle", "UpperArm", "UpArmTwist", "Forearm", "ForeTwist", "Hand"];
    private static readonly string[] s_legBones = ["Thigh", "Calf", "Foot", "Toe0"];

    private readonly Func<Vector3, double[]> _shares;

    public Skinner(ShapeBook book)
    {
        _shares = book.Values(string.Join(' ', [.. s_trunkBones, .. s_armBones, .. s_legBones, "left"]));
    }

    /// <summary>
    /// The rest position of each bone, by its name without the prefix. All meshes number the bones in this order.
    /// </summary>
    public static Dictionary<string, Vector3> Rest { get; } =
        BonesOf(XElement.Load(Path.Combine(Assets.SourceFolder, Skeleton)), Vector3.Zero).ToDictionary();

    public static string Opposite(string bone) => bone[1] != ' ' ? bone : (bone[0] == 'R' ? "L" : "R") + bone[1..];

    /// <summary>The strongest bones, at most four; their weights add up to 1.</summary>
    public (string Bone, float Weight)[] WeightsAt(Vector3 point)
    {
        var values = new Queue<float>(_shares(point).Select(share => (float)share));
        string side = point.X < 0 ? "L " : "R ";
        List<(string Bone, float Weight)> all = [.. s_trunkBones.Select(bone => (bone, values.Dequeue()))];
        all.AddRange(s_armBones.Select(bone => (side + bone, values.Dequeue())));
        if (all[^1].Weight > 0)
        {
            ShareWithFinger(all, point, side);
        }

        float left = values.Last();
        foreach (string bone in s_legBones)
        {
            float share = values.Dequeue();
            all.AddRange([("L " + bone, share * left), ("R " + bone, share * (1 - left))]);
        }

        (string Bone, float Weight)[] strongest = [.. all.Where(w => w.Weight > .004f).OrderByDescending(w => w.Weight).Take(4)];
        float sum = strongest.Sum(w => w.Weight);
        return [.. strongest.Select(w => (w.Bone, w.Weight / sum))];
    }

    private static float Past(float beyond, float width) => (float)ShapeMaths.Ramp(-width, width, beyond);

    private static IEnumerable<(string, Vector3)> BonesOf(XElement node, Vector3 parent)
    {
        Vector3 place = parent + (1000 * new Vector3(Fmt.Floats(node.Attribute("position")!.Value)));
        string name = node.Attribute("name")!.Value;
        return name.StartsWith(Prefix, StringComparison.Ordinal)
            ? [(name[Prefix.Length..], place), .. node.Elements().SelectMany(child => BonesOf(child, place))]
            : [];
    }

    // Shares the weight of the hand, the last in the list, with the bones of the nearest finger.
    private static void ShareWithFinger(List<(string Bone, float Weight)> weights, Vector3 point, string side)
    {
        string finger = Enumerable.Range(0, 5).Select(i => $"{side}Finger{i}").MinBy(name => OnFinger(name, point).Distance)!;
        (float along, float distance) = OnFinger(finger, point);
        float first = finger[^1] == '0' ? Past(along, 13) * Past(23 - distance, 7) : Past(along - 3, 9);
        float second = Past(along - Vector3.Distance(Rest[finger], Rest[finger + "1"]), 8.5f);
        float third = Past(along - Vector3.Distance(Rest[finger], Rest[finger + "2"]), 7.5f);
        (string hand, float share) = weights[^1];
        weights[^1] = (hand, share * (1 - first));
        weights.Add((finger, share * first * (1 - second)));
        weights.Add((finger + "1", share * first * second * (1 - third)));
        weights.Add((finger + "2", share * first * second * third));
    }

    private static (float Along, float Distance) OnFinger(string finger, Vector3 point)
    {
        Vector3 line = Rest[finger + "2"] - Rest[finger];
        float along = Vector3.Dot(point - Rest[finger], line.Normalized());
        Vector3 nearest = Rest[finger] + (line.Normalized() * Math.Clamp(along, 0, line.Length() + FingerTip));
        return (along, Vector3.Distance(point, nearest));
    }
}
