namespace Longball.Game.Inventory;

/// <summary>
/// Takes portraits on a transparent background. The figure is built, photographed and destroyed within one call, so no other
/// camera sees it, and photos cannot disturb each other.
/// </summary>
public sealed class PhotoStudio : Component
{
    private const int PhotoSize = 256;

    // A shader paints the faces, so multisampling does not smooth them. Drawing at twice the size does.
    private const int Oversampling = 2;
    private const float Distance = 2.6f;

    // Degrees by which a player may look past the camera.
    private const float WidestGaze = 15;

    private static readonly Vector3 s_keyLight = new(0.55f, 0.4f, 0.9f);
    private static readonly Framing s_closeUp = new(Metres: 0.49f, AboveNeck: 0.1f);
    private static readonly Framing s_bust = new(Metres: 0.62f, AboveNeck: 0.045f);
    private static readonly ATTACH_EQUIP[] s_belowThePicture =
        [ATTACH_EQUIP.eAE_PANTS, ATTACH_EQUIP.eAE_SHOSE, ATTACH_EQUIP.eAE_GUARD_FOOT];

    private readonly Lighting m_Light = new()
    {
        SkyColor = new Color(0.33f, 0.36f, 0.47f),
        EquatorColor = new Color(0.28f, 0.28f, 0.33f),
        GroundColor = new Color(0.24f, 0.19f, 0.19f),
    };

    private readonly RenderTexture m_Film = new(PhotoSize * Oversampling, PhotoSize * Oversampling) { Antialiased = false };

    [TemplateName("camera")]
    public Camera m_FaceCamera = null!;

    [TemplateName("backName")]
    public NameSystem m_BacknameSystem = null!;

    /// <summary>Indexed by <see cref="CUST_TYPE"/>.</summary>
    [TemplateName("emblems")]
    public NameSystem[] m_CustomSystem = [];

    /// <summary>Takes a photo of a card that wears these parts. Returns null if the figure has no skeleton.</summary>
    public Texture? Shoot(PlayerCard card, uint[] parts, PhotoPose pose)
    {
        TBAEUIPlayer figure = BuildPlayerFace(card, parts, pose);
        Texture? photo = null;
        if (figure.FindBoneObject("Bip001 Head") is { } head)
        {
            Frame(head.Transform, figure.OBJECT!.Transform.LocalScale.Y, pose.ShowsHeadOnly ? s_closeUp : s_bust);
            m_FaceCamera.Render(m_Film);
            photo = Develop();
        }

        // Destroys the figure at once, or a hundred photos in a row would keep a hundred figures for this frame.
        figure.OBJECT?.DestroyNow();
        figure.Destroy();
        return photo;
    }

    protected override void Created()
    {
        m_FaceCamera.LayerMask = 1 << (int)SCENE_LAYER.eSL_PHOTO;
        m_FaceCamera.Lighting = m_Light;
    }

    protected override void Destroyed() => m_Film.Release();

    private static TBAEUIPlayer BuildPlayerFace(PlayerCard card, uint[] parts, PhotoPose pose)
    {
        var figure = new TBAEUIPlayer();
        figure.SetPlayerCard(card);
        figure.BuildPlayerByFace2BuildPhoto();
        if (pose.IsFielding)
        {
            figure.AttachPhotoDefenderItem(parts, pose.Type == PLAYER_PHOTO_POSE_TYPE.E_PPP_PITCHER, SCENE_LAYER.eSL_PHOTO);
        }
        else
        {
            bool withBat = pose.BuildType == E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT;
            figure.AttachPhotoAttackerItem(parts, withBat, SCENE_LAYER.eSL_PHOTO);
        }

        Array.ForEach(s_belowThePicture, figure.Outfit.Detach);
        figure.ApplyLook();
        figure.PlayAnimationString(pose.MotionOf(card));
        figure.UpdateAnimation(0);
        return figure;
    }

    // Camera and light follow the head, so that tall and crouching players look equally large, and both eyes show.
    private void Frame(Transform head, float scale, Framing framing)
    {
        float gaze = MathF.Atan2(head.Forward.X, head.Forward.Z) * Maths.RadToDeg;
        Quaternion turn = Maths.Euler(0, gaze - Math.Clamp(gaze, -WidestGaze, WidestGaze), 0);
        Vector3 middle = head.Position + (Vector3.UnitY * framing.AboveNeck * scale);
        m_Light.SunDirection = turn.Rotate(s_keyLight);
        m_FaceCamera.Transform.Position = middle + turn.Rotate(Vector3.UnitZ * Distance);
        m_FaceCamera.Transform.LookAt(middle);
        m_FaceCamera.FieldOfView = 2 * MathF.Atan(framing.Metres * scale / 2 / Distance) * Maths.RadToDeg;
    }

    // Each pixel of the photo is the average of four pixels of the film, with their colours weighted by opacity.
    private Texture Develop()
    {
        ReadOnlySpan<Color32> film = m_Film.ReadPixels();
        var photo = new Color32[PhotoSize * PhotoSize];
        for (int i = 0; i < photo.Length; i++)
        {
            int corner = ((i / PhotoSize * m_Film.Width) + (i % PhotoSize)) * Oversampling;
            photo[i] = Mean(film[corner], film[corner + 1], film[corner + m_Film.Width], film[corner + m_Film.Width + 1]);
        }

        return new Texture(PhotoSize, PhotoSize, photo) { Mipmaps = true };
    }

    private static Color32 Mean(Color32 a, Color32 b, Color32 c, Color32 d)
    {
        int alpha = a.A + b.A + c.A + d.A;
        if (alpha == 0)
        {
            return default;
        }

        return new Color32(
            (byte)(((a.R * a.A) + (b.R * b.A) + (c.R * c.A) + (d.R * d.A)) / alpha),
            (byte)(((a.G * a.A) + (b.G * b.A) + (c.G * c.A) + (d.G * d.A)) / alpha),
            (byte)(((a.B * a.A) + (b.B * b.A) + (c.B * c.A) + (d.B * d.A)) / alpha),
            (byte)(alpha / 4));
    }

    /// <summary>The height and the centre of the picture, in metres on a figure of average height.</summary>
    private readonly record struct Framing(float Metres, float AboveNeck);
}
