namespace Longball.Play;

/// <summary>Base of the scenes that photograph figures one after another and paste the pictures into a sheet.</summary>
internal abstract class FigureStudio : TestScene
{
    protected const uint Ace = PlayerCard.AceCardID;

    private readonly PictureSheet _sheet = new();
    private Camera _camera = null!;
    private TBAEUIPlayer? _figure;

    protected sealed override void Run()
    {
        KOV.Initialize();
        Quality.Level = QualityLevel.High;
        Lighting.Current.SunDirection = new Vector3(0.6f, 0.95f, 0.7f);
        _camera =
            new SceneObject("Camera").Add(new Camera { ClearColor = Color.Hex(0x4F9AA6), ShadowDistance = 11, DrawsSky = false });
        MeshRenderer floor = new SceneObject("Floor").Add(new MeshRenderer { Mesh = Shapes.Plane, Color = Color.Hex(0x8EC9C4) });
        floor.Transform.LocalScale = new Vector3(8);
        Photograph();
    }

    protected abstract void Photograph();

    protected static PlayerCard Card(uint id, Action<PlayerCostumeData> change)
    {
        PlayerCard card = Card(id);
        change(card.m_CostumeInfo);
        return card;
    }

    /// <summary>
    /// Replaces the figure with the card's player in a club's uniform. Club 12 wears the clothes of a new team.
    /// </summary>
    protected TBAEUIPlayer Stand(PlayerCard card, byte club, E_UIPLAYER_BUILD_TYPE build, string motion = "COM99")
    {
        _figure?.Destroy();
        _figure = new TBAEUIPlayer();
        _figure.SetPlayerCard(card);
        _figure.BuildPlayerByDisplay(card.m_CostumeInfo, build);
        _figure.BuildEquipByDisplay(card, TEAM_TYPE.eTM_HOME, build, club);
        _figure.ApplyLook();
        _figure.SetActiveBat(build == E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT);
        Pose(motion, 0);
        return _figure;
    }

    /// <summary>
    /// Puts the user's own player in the studio with the gear that suits this motion. He is left-handed if the motion's name
    /// contains _L_.
    /// </summary>
    protected TBAEUIPlayer StandFor(string motion, float? fat = null)
    {
        PlayerCard card =
            Card(Ace, look => look.m_HandType = motion.Contains("_L_") ? PLAYER_HAND.ePH_LTLH : PLAYER_HAND.ePH_RTRH);
        if (fat is not null)
        {
            card.m_CostumeInfo.SetBodyData(CS_BODY.eCB_FAT, fat.Value);
        }

        return motion[0] switch
        {
            'B' => Stand(card, 12, E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT),
            'G' or 'R' => Stand(card, 12, E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_NO_BAT),
            _ => Stand(card, 1, E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_WITH_GLOVE),
        };
    }

    protected void Pose(string motion, float normalizedTime)
    {
        _figure!.PlayAnimationID(Animator.Hash(motion), normalizedTime);
        _figure.UpdateAnimation(0);
    }

    /// <summary>
    /// Takes a picture that shows this many metres of height around a point, from an angle in degrees to the figure's right.
    /// </summary>
    protected void Snap(int width, int height, Vector3 middle, float metres, float angle)
    {
        const float distance = 6;
        Frames();
        _camera.Transform.Position = middle + Maths.Euler(-4, angle, 0).Rotate(distance * Vector3.UnitZ);
        _camera.Transform.LookAt(middle);
        _camera.FieldOfView = 2 * MathF.Atan(metres / 2 / distance) * Maths.RadToDeg;
        Lighting.Current.SunDirection = Maths.Euler(0, angle, 0).Rotate(new Vector3(0.6f, 0.95f, 0.7f));
        _sheet.Take(_camera, width, height);
    }

    /// <summary>The pictures taken since the last sheet.</summary>
    protected IReadOnlyList<Texture> Pictures => _sheet.Pictures;

    /// <summary>Saves the pictures taken since the last sheet.</summary>
    protected void Sheet(string name, int columns) => _sheet.Save(name, columns);
}
