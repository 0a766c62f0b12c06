namespace Longball.Game.Ui;

/// <summary>Lets its object grow to full size whenever it is shown.</summary>
public class UIPanelSizeing : Component
{
    public float m_fStartSize = 0.5f;

    /// <summary>Scale that is added per second. 1 is full size.</summary>
    public float m_fSmooth = 10;

    protected override void Shown() => Resize(m_fStartSize);

    protected override void Update()
    {
        if (Transform.LocalScale.X < 1)
        {
            Resize(MathF.Min(Transform.LocalScale.X + Clock.Delta * m_fSmooth, 1));
        }
    }

    protected void Resize(float scale) => Transform.LocalScale = new Vector3(scale, scale, 1);
}
