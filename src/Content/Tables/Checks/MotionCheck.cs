namespace Longball.Content;

/// <summary>Every player motion has a clip with a length. Without one the motion would end at once, unseen.</summary>
public sealed class MotionCheck : TableCheck
{
    public override IEnumerable<string> Problems(TBLManager2 tables) =>
        from type in Enum.GetValues<PLAYER_MOTION_TYPE>()
        from clip in new HashSet<PLAYER_MOTION>
        {
            MOTION_CONVERT.ATTACKER_L_MOTION(type), MOTION_CONVERT.ATTACKER_R_MOTION(type), MOTION_CONVERT.DEFENDER_MOTION(type),
        }
        where clip != PLAYER_MOTION.ePM_NONE
            && !(tables.Get<SI2AnimationNameTBL>().FindFromAnimIDTBL((int)clip, out var row) && row.Length > 0)
        select $"{clip} has no clip in Player/Motions/clips.txt";
}
