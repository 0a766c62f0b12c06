namespace Longball.Game.Ui;

/// <summary>A text that pops up. The text is the child "txt", the movement is the object's clip.</summary>
public sealed class TextEffectData : Component
{
    private const float Depth = 50;

    private ClipPlayer? m_Ani;
    private Text? m_Text;
    private Vector3 m_OriginScaleText = Vector3.One;
    private double? m_fStartTime;

    /// <summary>Seconds since the effect was last shown or started; 0 after <see cref="Clear"/>.</summary>
    public float Age => (float)(Clock.ClipTime - (m_fStartTime ?? Clock.ClipTime));

    public void Init()
    {
        m_Ani = Owner.Get<ClipPlayer>();
        m_Text = Owner.Children.ToArray().LastOrDefault(child => child.Name == "txt")?.Get<Text>();
        m_OriginScaleText = m_Text?.Transform.LocalScale ?? Vector3.One;
        Transform.Position = new Vector3(0, 0, Depth);
    }

    public void OnEnabled(string strMsg)
    {
        m_Text?.Value = strMsg;
        OnEnabled();
    }

    /// <summary>Plays the effect with its current text.</summary>
    public void OnEnabled()
    {
        m_fStartTime = Clock.ClipTime;
        m_Ani?.Play(m_Ani.StartClip ?? "");
    }

    public void SetScale(float fMultipleTextScale)
    {
        if (fMultipleTextScale > 0)
        {
            m_Text?.Transform.LocalScale *= fMultipleTextScale;
        }
    }

    /// <summary>Resets the effect for the next text.</summary>
    public void Clear()
    {
        m_Text?.Transform.LocalScale = m_OriginScaleText;
        Transform.Position = Vector3.Zero;
        m_fStartTime = null;
    }

    protected override void Shown() => m_fStartTime = Clock.ClipTime;
}
