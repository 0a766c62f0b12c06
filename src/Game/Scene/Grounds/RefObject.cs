namespace Longball.Game.Scene;

/// <summary>Objects of a stadium's template that the match looks up.</summary>
public sealed class RefObject : Component
{
    public SceneObject? ScoreBoardPos;
}
