namespace Longball.Game.Players;

/// <summary>A batter's own stance: the names of the motions that replace the standard ones.</summary>
public sealed class BatterAnimOverrider : Component
{
    public string m_B_Ready = "";
    public string m_B_Wait = "";
    public string m_B_Swing = "";
}
