namespace Longball.Game.Core;

// Marks texts, turns an angle towards a target, and reads and changes single bits.
public static partial class Utilities
{
    private const string CheckMark = "♨";

    /// <summary>Puts ♨ around each text in a branch, to show which labels no code fills. Skips texts that contain ♡.</summary>
    public static void CheckText(SceneObject root_obj)
    {
        foreach (Text text in root_obj.GetAllInChildren<Text>())
        {
            if (!text.Value.Contains('♡') && !text.Value.Contains(CheckMark, StringComparison.Ordinal))
            {
                text.Value = CheckMark + text.Value + CheckMark;
            }
        }
    }

    /// <summary>Moves an angle towards the target by this many degrees, the shorter way round, but not past the target.</summary>
    public static float MoveToTargetAngle(float current, float target, float amount) =>
        Maths.Repeat(current + Maths.MoveTowards(0, Maths.DeltaAngle(current, target), MathF.Abs(amount)), 360);

    public static bool BIT_Check(uint _data, int loc) => (_data & (1u << loc)) != 0;

    /// <summary>Only the first eight bits can be set.</summary>
    public static uint BIT_Set(uint _data, int _loc) => _data | ((1u << _loc) & byte.MaxValue);

    public static uint BIT_Clear(uint _data, int loc) => _data & ~(1u << loc);
}
