using System.Xml.Linq;

namespace Longball.Content;

/// <summary>Every batting form that has a price has motions of its own, except the standard form.</summary>
public sealed class BattingFormCheck : TableCheck
{
    private static readonly string[] s_slots =
        [nameof(BatterAnimOverrider.m_B_Ready), nameof(BatterAnimOverrider.m_B_Wait), nameof(BatterAnimOverrider.m_B_Swing)];

    public override IEnumerable<string> Problems(TBLManager2 tables) =>
        from price in tables.Get<SI2MotionPriceTBL>().Rows
        from left in (bool[])[false, true]
        let path = CustUtil.BatterOverridePath(price.btMotionID, left)
        where path is not null && !IsComplete(path)
        select $"batting form {price.btMotionID} is for sale, but {path} does not name a ready, a wait and a swing that exist";

    // Reads the template without making an instance, since other checks run at the same time.
    private static bool IsComplete(string path)
    {
        var motions = MotionSet.Load("Player/Motions");
        string? text = Assets.ReadText(path, Template.Extension);
        XElement? set = text is null ? null : XElement.Parse(text).Element(nameof(BatterAnimOverrider));
        return s_slots.All(slot => set?.Attribute(slot) is { } name && motions.Find(name.Value) is not null);
    }
}
