namespace Longball.Game.Match;

/// <summary>The progress of one achievement during a game.</summary>
public sealed class TURN_ARCHIEVEMENT
{
    public E_ACHIEVEMENT_CONDITION_TYPE m_Type;
    public uint m_UID;
    public int m_AddCount;
}
