namespace Longball.Game.Ui;

/// <summary>Makes a method of the screen manager carry out a navigation event.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class WayAttribute(UI2_EVENT way) : Attribute
{
    public UI2_EVENT Way { get; } = way;
}
