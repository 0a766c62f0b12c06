/*
 * Finds one hand's finger bones when built and stores a loose and a closed local rotation for
 * each. The angles are worked out for the right hand and mirrored for the left. Close then blends
 * each bone between its two rotations and skips the work when the share is unchanged.
 */
namespace Longball.Engine;

/// <summary>The fingers of one hand of a <see cref="HumanRig"/>, between hanging loose and closed round a handle.</summary>
internal sealed class HumanHand
{
    private static readonly Vector3 s_palmNormal = Vector3.Normalize(new(-1, -1, 0));

    private readonly List<(Transform Bone, Quaternion Loose, Quaternion Closed)> _joints = [];
    /// <summary>
    /// Lies outside the shares from 0 to 1, so that the first call of Close writes the bones.
    /// </summary>
    private float _shown = -1;

    public HumanHand(BodySide side, Func<string, Transform> bone)
    {
        Vector3 thumb = (.74f * HumanRig.ArmAxis) + (.6f * Vector3.UnitZ) + (.3f * s_palmNormal);
        Vector3 thumbAxis = Vector3.Cross(thumb, (.75f * s_palmNormal) - (.65f * Vector3.UnitZ));
        Vector3 swingAxis = Vector3.Cross(Vector3.UnitZ, s_palmNormal);
        Vector3 fingerAxis = Vector3.Cross(HumanRig.ArmAxis, s_palmNormal);

        // The right-hand factor acts first: the closing thumb curls by 38°, then swings by 26°.
        Add("Finger0", About(thumbAxis, 12), About(swingAxis, 26) * About(thumbAxis, 38));
        Add("Finger01", About(thumbAxis, 18), About(thumbAxis, 48));
        Add("Finger02", About(thumbAxis, 18), About(thumbAxis, 48));
        for (int finger = 1; finger <= 4; finger++)
        {
            // A loose hand curls more towards the little finger.
            float curl = .75f + (.14f * finger);
            // The curl runs from .89 to 1.31, so this joint hangs at about 21° on finger 1 and 31°
            // on finger 4.
            Add($"Finger{finger}", About(fingerAxis, 24 * curl), About(fingerAxis, 62));
            Add($"Finger{finger}1", About(fingerAxis, 32 * curl), About(fingerAxis, 84));
            Add($"Finger{finger}2", About(fingerAxis, 22 * curl), About(fingerAxis, 52));
        }

        void Add(string name, Quaternion loose, Quaternion closed) =>
            _joints.Add((bone(name), side.Mirror(loose), side.Mirror(closed)));
    }

    public void Close(float share)
    {
        if (share == _shown)
        {
            return;
        }

        _shown = share;
        foreach ((Transform bone, Quaternion loose, Quaternion closed) in _joints)
        {
            bone.LocalRotation = Quaternion.Lerp(loose, closed, share);
        }
    }

    private static Quaternion About(Vector3 axis, float degrees) => Maths.AngleAxis(degrees, axis.Normalized());
}
