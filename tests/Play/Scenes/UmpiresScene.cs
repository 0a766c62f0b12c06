/*
 * Takes pictures of umpires making their calls in a started match, with the game's canvas hidden.
 * Run checks nothing itself, so the pictures have to be looked at. For each entry of s_calls it
 * resets the umpires, lets them stand ready, gives the call and photographs the umpire twice.
 */
namespace Longball.Play;

/// <summary>The four umpires in their positions, and their calls from close by and from the stands.</summary>
internal sealed class UmpiresScene : TestScene
{
    private const float CallHeld = 0.7f;

    /// <summary>
    /// Fair is called at two bases; the umpire's type in the picture's name keeps those apart.
    /// </summary>
    private static readonly (BASE_ROLE Base, UMPIRE_JUDGE_TYPE Call)[] s_calls =
    [
        (BASE_ROLE.eBR_HOME_BASE, UMPIRE_JUDGE_TYPE.eUPJT_M_STRIKE1),
        (BASE_ROLE.eBR_HOME_BASE, UMPIRE_JUDGE_TYPE.eUPJT_M_STRIKE2),
        (BASE_ROLE.eBR_HOME_BASE, UMPIRE_JUDGE_TYPE.eUPJT_M_BALL),
        (BASE_ROLE.eBR_HOME_BASE, UMPIRE_JUDGE_TYPE.eUPJT_M_FOUL),
        (BASE_ROLE.eBR_HOME_BASE, UMPIRE_JUDGE_TYPE.eUPJT_M_STRIKE_OUT1),
        (BASE_ROLE.eBR_HOME_BASE, UMPIRE_JUDGE_TYPE.eUPJT_M_STRIKE_OUT2),
        (BASE_ROLE.eBR_1BASE, UMPIRE_JUDGE_TYPE.eUPJT_S_BASE_OUT),
        (BASE_ROLE.eBR_2BASE, UMPIRE_JUDGE_TYPE.eUPJT_S_BASE_SAFE),
        (BASE_ROLE.eBR_1BASE, UMPIRE_JUDGE_TYPE.eUPJT_S_FAIR),
        (BASE_ROLE.eBR_2BASE, UMPIRE_JUDGE_TYPE.eUPJT_S_FAIR),
        (BASE_ROLE.eBR_3BASE, UMPIRE_JUDGE_TYPE.eUPJT_S_FOUL),
    ];

    private static Camera Camera => KOV.GAME_CAMERA.MAIN_CAMERA;

    protected override void Run()
    {
        HPlayManager.Boot();
        KOV.TPLAY_MANAGER.Owner.Find("Canvas")!.SetActive(false);
        DressTeam();
        var match = NinePlayerMatch.Start(10000101, 10000102, 10101);
        Seconds(0.5f);
        Look(new(0, 12, -28), new(0, 0, 20), 50);
        Shot("umpires-posts");
        foreach ((BASE_ROLE place, UMPIRE_JUDGE_TYPE call) in s_calls)
        {
            match.UP_MANAGER.ResetPosition();
            match.UP_MANAGER.PlaySubUmpireAnimation(PLAYER_MOTION.U_ready);
            Seconds(0.6f);
            match.UP_MANAGER.UmpireJudge(place, call);
            Seconds(CallHeld);
            // The sum finds the right umpire only if eBR_1BASE is 0 and the bases follow the same
            // order as the umpire types.
            Umpire umpire = match.UP_MANAGER[
                place == BASE_ROLE.eBR_HOME_BASE ? UMPIRE_TYPE.eUPT_MAIN : UMPIRE_TYPE.eUPT_1B + (int)place];
            Vector3 chest = umpire.GetPosition() + (1.1f * Vector3.UnitY);
            Vector3 ahead = umpire.GetBaseObject()!.Transform.Forward;
            // Stands 4 in front of the umpire, 2 to the side and 0.6 above his chest, about 4.5
            // away.
            Look(chest + (4 * ahead) + (2 * Vector3.Cross(Vector3.UnitY, ahead)) + (0.6f * Vector3.UnitY), chest, 35);
            Shot($"umpires-{call}-{umpire.UMPIRE_TYPE}");
            // The bases get half the angle of home plate, which makes their umpires larger in the
            // picture.
            Look(new(0, 12, -28), chest, place == BASE_ROLE.eBR_HOME_BASE ? 20 : 10);
            Shot($"umpires-{call}-{umpire.UMPIRE_TYPE}-stands");
        }
    }

    /// <summary>
    /// Clears the camera's type first, so that the game's own view does not replace this one. The
    /// position must be set before LookAt, which turns the camera from where it stands.
    /// </summary>
    private static void Look(Vector3 from, Vector3 at, float angle)
    {
        KOV.GAME_CAMERA.ClearCameraType();
        Camera.Transform.Position = from;
        Camera.Transform.LookAt(at);
        Camera.FieldOfView = angle;
    }
}
