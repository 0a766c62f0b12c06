namespace Longball.Game.Scene;

/// <summary>The places in a stadium's template that the match asks for.</summary>
public sealed class RefObject : Component
{
    public SceneObject? ScoreBoardPos;
}
