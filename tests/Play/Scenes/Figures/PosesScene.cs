namespace Longball.Play;

/// <summary>
/// Large pictures of the poses that players look at longest: in menus, gestures and card photos. Arguments: motions as
/// NAME:TIME[:FAT], with the time and the body fat from 0 to 1.
/// </summary>
internal sealed class PosesScene : FigureStudio
{
    private static readonly string[] s_usual =
    [
        "Gesture_StandIdle_3:0", "Gesture_StandIdle_2:0", "Gesture_SeatIdle:0", "Gesture_SeatIdle2:0", "Gesture_StandUpTurn:.4",
        "Gesture_LookCloth:.3", "B_Gesture_Good:.3", "B_Gesture_Normal:.3", "B_Gesture_Bad:.3", "B_Gesture_Bad:.9",
        "B_Gesture_Dance:0", "B_Gesture_Dance:.25", "BR100:0", "BR101:0", "BR102:0", "PR100:0", "PR101:0", "PR103:0",
        "Gesture_StandIdle_3:0:1", "Gesture_StandIdle_1:0:1", "B_Gesture_Good:1:1", "DR100:0:1",
    ];

    protected override void Photograph()
    {
        foreach (string[] words in (Arguments.Length > 0 ? Arguments : s_usual).Select(pose => pose.Split(':')))
        {
            TBAEUIPlayer figure = StandFor(words[0], words.Length > 2 ? Fmt.Float(words[2]) : null);
            Pose(words[0], Fmt.Float(words[1]));
            Snap(320, 470, figure.FindBoneObject("Bip001 Pelvis")!.Transform.Position with { Y = 1.05f }, 2.3f, 18);
        }

        Sheet("poses", 6);
    }
}
