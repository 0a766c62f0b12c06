using System.Collections;

namespace Longball.Game.Scene;

/// <summary>
/// A ball park, made from its sheet: draws it, lights the scene while it is shown, and gives the ball its colliders.
/// </summary>
public sealed class Park : Renderer
{
    /// <summary>Width of the score board's layout in pixels.</summary>
    private const float BoardPixels = 1024;

    private ParkModel? m_Model;
    private ParkMood? m_Mood;
    private Lighting m_LightBefore = new();

    // Whether the park is only a backdrop, in the menus or when a new player is presented. Its stands are then always full.
    private bool m_IsBackdrop;

    public ParkSheet Sheet
    {
        get => field ?? throw Assets.Damage ?? Assets.Damaged("The sheet of a ball park is missing.");
        set;
    } = null!;

    /// <summary>
    /// An object placed just in front of the big screen, and scaled so that a layout of 1024 × 448 covers that screen.
    /// </summary>
    public Transform? BoardAnchor { get; set; }

    public ParkPlan Plan { get; private set; } = null!;

    public Lighting Lighting { get; private set; } = new();

    /// <summary>Used only for drawing, so a match without a window needs none.</summary>
    public ParkModel Model => m_Model ??=
        ParkModel.Get(Sheet, m_Mood ?? throw Assets.Damage ?? Assets.Damaged($"The light of {Sheet} is missing.")).Value;

    public override Bounds Bounds => Bounds.Everywhere;

    public override int Order => DrawOrder.Scenery;

    /// <summary>
    /// Routine that builds a park ahead of its use. Yields the worker's task until the park is built, then prepares one part per
    /// frame in the graphics driver.
    /// </summary>
    /// <param name="mood">As in <see cref="SetMood"/>.</param>
    public static IEnumerator Prepare(ParkSheet sheet, string? mood = null)
    {
        Lazy<ParkModel> park = ParkModel.Get(sheet, new ParkMood(sheet, mood));
        Task<ParkModel> building = Task.Run(() => park.Value);
        while (!building.IsCompleted)
        {
            yield return building;
        }

        foreach (ParkPart part in park.Value.Parts.Concat(park.Value.SkyParts))
        {
            Rendering.WarmUp(part.Material, part.Mesh);
            yield return null;
        }
    }

    /// <param name="name">"day", "night" or "evening"; null for the park's own mood.</param>
    public void SetMood(string? name)
    {
        m_Mood = new ParkMood(Sheet, name);
        m_Model = null;
        Lighting = m_Mood.MakeLighting();
        if (IsRunning)
        {
            Lighting.Current = Lighting;
        }
    }

    public override void Draw(View view)
    {
        CrowdGroupManager? crowd = KOV.CROWD_MANAGER;
        Model.Crowd.Set("uExcitement", crowd?.Excitement ?? CrowdExcitement.Idle);
        Model.Crowd.Set("uFilled", m_IsBackdrop ? 1 : crowd?.Filled ?? 1);
        Draw(view, Model.Parts);
    }

    protected override void Created()
    {
        Plan = new ParkPlan(Sheet);
        SetMood(null);
        if (BoardAnchor != null)
        {
            BoardAnchor.LocalPosition = Plan.BoardCenter - Vector3.UnitZ * 0.3f;
            BoardAnchor.LocalScale = new Vector3(ParkPlan.BoardHalfSize.X * 2 / BoardPixels);
        }

        m_IsBackdrop = Sheet.Has("clubhouse");
        if (!m_IsBackdrop)
        {
            ParkColliders.Add(Owner, Plan);
        }

        Owner.Add<SkyRenderer>().Park = this;
        Owner.Add<ParkBeams>().Park = this;
        Owner.Add<ParkGlows>().Park = this;
        if (Sheet.Has("snow") || Sheet.Has("lanterns"))
        {
            Owner.Add<ParkAir>().Sheet = Sheet;
        }
    }

    protected override void Shown()
    {
        base.Shown();
        m_LightBefore = Lighting.Current;
        Lighting.Current = Lighting;
    }

    protected override void Hidden()
    {
        base.Hidden();
        if (Lighting.Current == Lighting)
        {
            Lighting.Current = m_LightBefore;
        }
    }

    private void Draw(View view, List<ParkPart> parts)
    {
        foreach (ParkPart part in parts)
        {
            Matrix4x4 toWorld = (part.Motion?.Invoke(Clock.ShaderTime) ?? Matrix4x4.Identity) * Transform.LocalToWorld;
            if (view.Frustum.Meets(part.Bounds.Transformed(toWorld)))
            {
                view.Draw(part.Mesh, part.Material, toWorld);
            }
        }
    }

    private sealed class SkyRenderer : Renderer
    {
        public Park Park { get; set; } = null!;

        public override Bounds Bounds => Bounds.Everywhere;

        public override int Order => DrawOrder.Sky;

        public override void Draw(View view) => Park.Draw(view, Park.Model.SkyParts);
    }
}
