namespace Longball.Play;

/// <summary>Pictures from close by: of one player, or of the player who has the ball, throws it or is about to get it.</summary>
internal sealed class PlayFilm(NinePlayerMatch match, float interval = 0.25f, TBAEPlayer? followed = null)
{
    private const int Width = 200;
    private const int Height = 220;

    private readonly PictureSheet _sheet = new();
    private readonly Camera _camera = new SceneObject(nameof(PlayFilm)).Add(new Camera { FieldOfView = 34, Enabled = false });
    private TBAEPlayer? _holder;
    private double _next;

    public int Length => _sheet.Pictures.Count;

    private TBAETeam Side => match.TPLAY_INFO.DEFENSE_TEAM;

    /// <summary>
    /// Takes a picture once per interval, and whenever a player gets or releases the ball. Call it every frame. Returns the
    /// player in the picture, or null if no picture was taken.
    /// </summary>
    public TBAEPlayer? Watch()
    {
        TBAEPlayer? holder = KOV.BALL_MANAGER.ATTACH_BALL?.AttachedPlayer;
        if ((holder == _holder && Clock.Time < _next) || FindActor() is not { } actor)
        {
            return null;
        }

        _next = Clock.Time + interval;
        _holder = holder;
        Vector3 body = actor.GetPosition() with { Y = 1 };
        _camera.Transform.Position = body + new Vector3(3.5f, 1.2f, -5.5f);
        _camera.Transform.LookAt(body);
        // Adds details such as the beard, which the figure lacks while the game's own camera is far away.
        (actor.POBJECT as TBAE3DObject)?.ActiveNearLODObject(bFront: true);
        _sheet.Take(_camera, Width, Height);
        return actor;
    }

    public void Save(string name) => _sheet.Save(name, columns: 8);

    private TBAEPlayer? FindActor()
    {
        if (followed is not null)
        {
            return followed;
        }

        TBAEPlayer? receiver = Side.LAST_RECVPLAYER;
        return KOV.BALL_MANAGER.THROW_BALL is { BActionTime: < 0.3f } ? Side.LAST_THROWPLAYER
            : KOV.BALL_MANAGER.ATTACH_BALL?.AttachedPlayer
                ?? (KOV.BALL_MANAGER.THROW_BALL is not null ? receiver
                    : KOV.FIXED_TIME > Side.BallCatchTime - 1 ? Side.CatchPlayer : null);
    }
}
