namespace Longball.Game.Net;

/// <summary>A text with its length in UTF-16 units in front.</summary>
public readonly record struct CountedText(int Length, string Text);

/// <summary>Reports that get no answer.</summary>
[Packet]
public readonly record struct N_CLIENT_EXCEPTION_LOG(
    CountedText Message, CountedText CallStack, CountedText Source, CountedText Log);
[Packet] public readonly record struct N_CLIENT_LOG(int LogType, int Value0, int Value1, int Value2);
[Packet] public readonly record struct R_CLIENT_OVERALL(int AceOverall);

/// <summary>
/// An announcement for the notice banner. Some types also tell the game that a boost has begun, or that a stage has a new holder.
/// The type decides what the values mean.
/// </summary>
[Packet]
public readonly record struct N_BROAD_CAST(
    int Index, byte Type, int StringId1, int StringId2, int Value1, int Value2, int Value3, int Value4, string Text,
    int StartMinute, int EndMinute);
