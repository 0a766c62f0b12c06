namespace Longball.Game.Ui;

/// <summary>Makes a badge count things that wait. With none it hides.</summary>
public sealed class CountBadge : Component
{
    public Text Label = null!;

    public void Show(int count)
    {
        Label.Value = $"{count}";
        Owner.SetActive(count > 0);
    }
}
