/*
 * Each change goes through Set, which also assigns the sprite when the state is unchanged, and
 * looks up a missing image on its own object.
 */
namespace Longball.Game.Ui;

/// <summary>Swaps an image between two sprites.</summary>
public sealed class ToggleImage : Component
{
    public Sprite? m_On;
    public Sprite? m_Off;
    public Image? m_Image;
    public bool m_bOn = true;

    public void Set(bool bFlalg)
    {
        m_bOn = bFlalg;
        m_Image ??= Owner.Get<Image>();
        m_Image?.Sprite = m_bOn ? m_On : m_Off;
    }

    public void Toggle() => Set(!m_bOn);

    public void On() => Set(true);

    public void Off() => Set(false);
}
