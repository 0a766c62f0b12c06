namespace Longball.Game.Tables;

/// <summary>
/// One band of the bat. In automatic swings without a planned outcome, the band that meets the ball decides launch angle and
/// force. In a derby, only the two bands next to the centre line change the force.
/// </summary>
public struct SI_AUTO_CONTACT_DATA : ITableRow
{
    public byte btUID;
    public float fSize;
    public float fAngle;
    public float fDerbyAngle;
    public float fAtten;

    public void Define(Columns c)
    {
        c.Add("band", ref btUID);
        c.Add("size", ref fSize);
        c.Add("angle", ref fAngle);
        c.Add("derby_angle", ref fDerbyAngle);
        c.Add("force", ref fAtten);
    }
}

/// <summary>The ten contact bands, five on each side of the bat's centre line.</summary>
public sealed class SI2AutoContactTBL() : SlotTable<SI_AUTO_CONTACT_DATA>((int)E_AUTO_CONTACT.eMax, row => row.btUID)
{
    public SI_AUTO_CONTACT_DATA GetData(E_AUTO_CONTACT eContact) => Slot((int)eContact);

    public SI_AUTO_CONTACT_DATA[] GetAllData() => Slots;
}
