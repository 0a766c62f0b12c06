namespace Longball.Game.Match;

/// <summary>Runs a match by the rules of its game mode, and receives all the match's events.</summary>
public interface TMatchPlayer : IParameterHandler
{
    /// <summary>Null until both teams have been created.</summary>
    TBAEPlayInfo? TPLAY_INFO { get; }

    /// <summary>Receives the figures' actions while a play is recorded.</summary>
    TBARecoder? RECORDER => null;

    /// <summary>The umpires of a full match.</summary>
    UmpireManager? UP_MANAGER => null;

    /// <summary>The state that is entered once the match is built. The screen opens with it.</summary>
    TMATCHPLAYER_STATE FirstState { get; }

    TPUI2_GROUP ScreenId { get; }

    /// <summary>The event that leads out of a match that cannot be played.</summary>
    UI2_EVENT WayOut { get; }

    /// <summary>Does one step of the build, up to a <see cref="TMatch.LoadValue"/> of 95 %. The match does the rest.</summary>
    /// <returns>False when the match cannot be played.</returns>
    bool InitializeBuild2(TMatch match, MATCH_INFO matchInfo, TBDGameInfo gameInfo);

    void Destroy();

    void OnEnter(TMATCHPLAYER_STATE eState);

    void OnUpdate(TMATCHPLAYER_STATE eState);

    /// <summary>Play goes on after a pause or a long frame.</summary>
    void OnPlayOn() { }

    /// <summary>The next event in the match's queue begins, and runs for a set time.</summary>
    void OnEVStart(int eEVState) { }

    void OnEVEnd(int eEVState) { }

    bool OnClick(BTC_TYPE2 eButton);

    bool OnValueChange(BTC_TYPE2 eControl, bool bOn);

    bool OnValueChange(BTC_TYPE2 eControl, int iValue) => false;

    bool OnValueChange(BTC_TYPE2 eControl, float fValue) => false;

    bool OnPlayEvent(PLAY_EVENT ePlayEvent, object? tbeObj);

    bool OnProcessPacket(PACKET_TYPE ePacketType);

    object? IParameterHandler.RetriveParameterObject(IPARAM_TYPE eType, int iKind) => eType switch
    {
        IPARAM_TYPE.eIPT_DERBY_PLAYER => TPLAY_INFO?.ATTACK_TEAM.CURR_DERBY_BATTER,
        IPARAM_TYPE.eIPT_TBAEPLAYER => TPLAY_INFO?.GetPlayer((SIPLAYER_ROLE)iKind),
        IPARAM_TYPE.eIPT_LASTPLAYER => TPLAY_INFO?.GetLastPlayer(),
        _ => null,
    };
}
