namespace Longball.Game.Hud;

/// <summary>The boosters that a team has brought, and its country's boost.</summary>
public sealed class UICIGTopbarBuffBoosterGroup : TPUIObject
{
    private const int Slots = 3;

    private Image m_NationBuff = null!;
    private Image m_NationBuffLevel = null!;
    private Image[] m_BoosterList = [];

    public void FillData(TBAETeam team, ReadOnlySpan<int> boosterIDs)
    {
        PanelIcons.FillNationBuff(team, m_NationBuff, m_NationBuffLevel);
        for (int slot = 0; slot < Slots; slot++)
        {
            PanelIcons.FillBooster(boosterIDs[slot], m_BoosterList[slot]);
        }
    }

    protected override void OnBind()
    {
        Bind(out m_NationBuff, "NationBuff/ImgNationBuff");
        Bind(out m_NationBuffLevel, "NationBuff/ImgLevel");
        m_BoosterList = [.. Enumerable.Range(1, Slots).Select(slot => Find<Image>($"Booster{slot}/ImgBooster"))];
    }
}
