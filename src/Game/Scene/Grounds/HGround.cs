namespace Longball.Game.Scene;

/// <summary>The 3D scene behind a screen or a match. Each kind acts only on the commands that concern it.</summary>
public abstract class HGround : TPCacheObject
{
    protected SceneObject? m_Root;

    public abstract E_GROUND_TYPE GetGroundType();

    /// <summary>Returns false if the template is missing.</summary>
    public bool LoadGround(string path)
    {
        m_Root = HDATA.IF.LoadObject(path);
        if (m_Root is not null)
        {
            OnLoaded(m_Root);
        }

        return m_Root is not null;
    }

    public virtual void OnUIEvent(UI2_EVENT eEvent, uint param)
    {
    }

    public virtual void Execute(E_GROUND_COMMAND eCommand)
    {
    }

    public virtual void Execute(E_GROUND_COMMAND eCommand, int param)
    {
    }

    public virtual void Execute(E_GROUND_COMMAND eCommand, Vector3 position)
    {
    }

    public virtual void Execute(E_GROUND_COMMAND eCommand, PlayerCard card)
    {
    }

    public virtual SceneObject? GetGroundObject(E_GROUND_OBJECT_TYPE eType) => null;

    public virtual void Destroy()
    {
        // Hides the ground at once: its light and colliders must not affect the next one, which may be loaded in this frame.
        m_Root?.SetActive(false);
        m_Root?.Destroy();
        m_Root = null;
    }

    protected virtual void OnLoaded(SceneObject root)
    {
    }
}

/// <summary>A ground whose figure is added by the screen.</summary>
public abstract class HGround_Backdrop : HGround
{
    /// <summary>Holds the effect around the figure.</summary>
    public AcePlayerGroup? m_AcePlayerGroup { get; private set; }

    public override void Destroy()
    {
        m_AcePlayerGroup = null;
        base.Destroy();
    }

    protected override void OnLoaded(SceneObject root) => m_AcePlayerGroup = root.Get<AcePlayerGroup>();
}

/// <summary>The backdrop of the team screens.</summary>
public sealed class HGround_PlayerManage : HGround_Backdrop
{
    public override E_GROUND_TYPE GetGroundType() => E_GROUND_TYPE.eGT_PLAYER_MANAGE;
}

public sealed class HGround_Ranking : HGround_Backdrop
{
    public override E_GROUND_TYPE GetGroundType() => E_GROUND_TYPE.eGT_RANKING;
}
