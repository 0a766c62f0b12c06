namespace Longball.Game.Match;

/// <summary>The progress that one game adds to an achievement.</summary>
public sealed class TURN_ARCHIEVEMENT
{
    public E_ACHIEVEMENT_CONDITION_TYPE m_Type;
    public uint m_UID;
    public int m_AddCount;
}
