namespace Longball.Game.Match;

/// <summary>One side's totals from its half of a versus match.</summary>
public readonly record struct HDERBY_DATA(
    int TotalScore, int HomerunCnt, int MaxComboCnt, int HitCount_NotFever, int HitCount_Fever, int FeverCount,
    float MaxBallDistanceMeter, float MaxBallDistanceFT);
