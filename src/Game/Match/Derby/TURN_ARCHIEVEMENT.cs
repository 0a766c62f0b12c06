namespace Longball.Game.Match;

/// <summary>What one game adds to the progress of an achievement.</summary>
public sealed class TURN_ARCHIEVEMENT
{
    public E_ACHIEVEMENT_CONDITION_TYPE m_Type;
    public uint m_UID;
    public int m_AddCount;
}
