/*
 * Passes its bound images to PanelIcons, which fills the nation boost from the team and each
 * booster from the caller's item IDs.
 */
namespace Longball.Game.Hud;

/// <summary>A team's boosters and its nation boost.</summary>
public sealed class UICIGTopbarBuffBoosterGroup : TPUIObject
{
    [At("NationBuff/ImgNationBuff")] private readonly Image m_NationBuff = null!;
    [At("NationBuff/ImgLevel")] private readonly Image m_NationBuffLevel = null!;
    [At("Booster{1..3}/ImgBooster")] private readonly Image[] m_BoosterList = [];

    public void FillData(TBAETeam team, ReadOnlySpan<int> boosterIDs)
    {
        PanelIcons.FillNationBuff(team, m_NationBuff, m_NationBuffLevel);
        // The images set the count, so a boosterIDs span shorter than m_BoosterList throws; index
        // 0 goes to Booster1.
        for (int slot = 0; slot < m_BoosterList.Length; slot++)
        {
            PanelIcons.FillBooster(boosterIDs[slot], m_BoosterList[slot]);
        }
    }
}
