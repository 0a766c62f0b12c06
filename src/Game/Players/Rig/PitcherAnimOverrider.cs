namespace Longball.Game.Players;

/// <summary>A pitcher's own delivery: the names of the motions that replace the overhand ones.</summary>
public sealed class PitcherAnimOverrider : Component
{
    public string m_P_wait_1 = "";
    public string m_P_wait_2 = "";
    public string m_P_throw_1 = "";
    public string m_P_throw_2 = "";
    public string m_P_throw_end1 = "";
    public string m_P_throw_end2 = "";
    public string m_P_return1 = "";
    public string m_P_return2 = "";
    public string m_P_return_end1 = "";
    public string m_P_return_end2 = "";
    public string m_P_start1 = "";
    public string m_P_start2 = "";
    public string m_P_throw_end_wait = "";
}
