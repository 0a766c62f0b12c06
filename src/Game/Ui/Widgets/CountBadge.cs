namespace Longball.Game.Ui;

/// <summary>A badge that shows a count. It is hidden at 0.</summary>
public sealed class CountBadge : Component
{
    public Text Label = null!;

    public void Show(int count)
    {
        Label.Value = $"{count}";
        Owner.SetActive(count > 0);
    }
}
