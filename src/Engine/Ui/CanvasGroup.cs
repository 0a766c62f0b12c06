namespace Longball.Engine;

/// <summary>Fades a node with everything below it, and can disable the controls there.</summary>
public sealed class CanvasGroup : UiComponent
{
    public float Alpha { get; set; } = 1;

    /// <summary>False: the controls in the group still stop the pointer, but cannot be used.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>False: the pointer passes through the node and everything in it.</summary>
    public bool BlocksRaycasts { get; set; } = true;
}
