namespace Longball.Game.Hud;

/// <summary>The ring that closes on the ball's mark while the pitch flies.</summary>
public sealed class AimController : UiComponent
{
    /// <summary>The ring's diameter when the ball leaves the hand.</summary>
    public float Open { get; set; } = 240;

    /// <summary>Its diameter when the ball is over the plate.</summary>
    public float Closed { get; set; } = 40;

    /// <summary>1 is open, 0 closed.</summary>
    public float SCALE_TIME { get; private set; } = 1;

    public void ForceUpdate(float scale)
    {
        SCALE_TIME = scale;
        Rect.Size = new Vector2(float.Lerp(Closed, Open, scale));
    }

    protected override void Shown() => ForceUpdate(1);
}
