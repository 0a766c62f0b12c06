using Actor = Longball.Game.Scene.E_TLDIRECTOR_ACTOR_ROLE;

namespace Longball.Game.Scene;

// Cut scenes of a match, played in its own park, usually by its own players.
public sealed partial class TPTimelineDirector
{
    private readonly List<SceneObject> m_HiddenFigures = [];
    private BATTER_LINEUP m_eStartBatterLineUP;
    private BATTER_LINEUP m_eRunnerLineUP = BATTER_LINEUP.eBL_NUM_2;

    /// <summary>
    /// Converts a cut scene's role to a match's. Some, like a batter without a bat, give <see cref="SIPLAYER_ROLE.eSR_NONE"/>.
    /// </summary>
    public static SIPLAYER_ROLE ConvertActorRole2PlayerRole(Actor eRole) => eRole switch
    {
        Actor.eTAR_HOME_SSMAN or Actor.eTAR_AWAY_SSMAN or Actor.eTAR_AWAY_DOUGOUT_SSMAN => SIPLAYER_ROLE.eSR_SSMAN,
        Actor.eTAR_HOME_TBMAN or Actor.eTAR_AWAY_TBMAN or Actor.eTAR_AWAY_DOUGOUT_TBMAN => SIPLAYER_ROLE.eSR_TBMAN,
        >= Actor.eTAR_HOME_CATCHER and <= Actor.eTAR_HOME_RUNNER => (SIPLAYER_ROLE)(eRole - Actor.eTAR_HOME_CATCHER),
        >= Actor.eTAR_AWAY_CATCHER and <= Actor.eTAR_AWAY_RUNNER => (SIPLAYER_ROLE)(eRole - Actor.eTAR_AWAY_CATCHER),
        >= Actor.eTAR_AWAY_DOUGOUT_PITCHER and <= Actor.eTAR_AWAY_DOUGOUT_RFMAN =>
            (SIPLAYER_ROLE)(eRole - Actor.eTAR_AWAY_DOUGOUT_PITCHER + 1),
        Actor.eTAR_HOME_DOUGOUT => SIPLAYER_ROLE.eSR_DUGOUT_PLAYER,
        _ => SIPLAYER_ROLE.eSR_NONE,
    };

    /// <summary>
    /// Loads one of the match's cut scenes and holds its first frame. On the field, hides the pitcher, the derby batter and
    /// all players who appear in the scene.
    /// </summary>
    /// <param name="eDirectorType">The cut scene to load.</param>
    /// <param name="tplay_info">The match that the scene belongs to.</param>
    /// <param name="bBuildPlayer">False leaves the scene's roles without players, and hides nobody on the field.</param>
    public SceneObject? LoadDirector(E_TLDIRECTOR_TYPE eDirectorType, TBAEPlayInfo tplay_info, bool bBuildPlayer)
    {
        if (Load(eDirectorType, PathOf(eDirectorType, tplay_info)) is not { } scene)
        {
            return null;
        }

        if (bBuildPlayer)
        {
            BuildTimeLineActor(tplay_info, scene);
        }

        return scene.Owner;
    }

    /// <summary>Loads the victory scene with these players of the user, instead of those who have played the match.</summary>
    public SceneObject? LoadWinners(TBAEPlayInfo match, IEnumerable<PlayerCard> winners)
    {
        ClearPlayerCard3D();
        m_PlayerCardList.AddRange(winners);
        SceneObject? scene = LoadDirector(E_TLDIRECTOR_TYPE.eTT_WIN_HOME1, "Timeline_WinHome1");
        ClearPlayerCard3D();
        if (scene is not null)
        {
            HideFigure(match.DEFENSE_TEAM.CURR_PITCHER);
            HideFigure(match.ATTACK_TEAM.CURR_DERBY_BATTER);
        }

        return scene;
    }

    private static string PathOf(E_TLDIRECTOR_TYPE type, TBAEPlayInfo match) => "PreFabs/Timeline_" + type switch
    {
        E_TLDIRECTOR_TYPE.eTT_INTRO => match.HOME_TEAM.CURR_PITCHER_PLAYER_CARD.IS_LEFT_PITCHER ? "Intro_L" : "Intro_R",
        E_TLDIRECTOR_TYPE.eTT_WIN_HOME1 => "WinHome1",
        E_TLDIRECTOR_TYPE.eTT_WIN_HOME2 => "WinHome2",
        E_TLDIRECTOR_TYPE.eTT_WIN_HOME_DEF => "WinHome_def",
        E_TLDIRECTOR_TYPE.eTT_WIN_AWAY => "WinAway1",
        E_TLDIRECTOR_TYPE.eTT_DRAW_HOME => "DrawHome",
        E_TLDIRECTOR_TYPE.eTT_DRAW_AWAY => "DrawAway",
        E_TLDIRECTOR_TYPE.eTT_LOSE_HOME => "LoseHome",
        E_TLDIRECTOR_TYPE.eTT_LOSE_AWAY => "LoseAway",
        E_TLDIRECTOR_TYPE.eTT_INNING_CHANGE_HOME_INF => "InningChangeHome",
        E_TLDIRECTOR_TYPE.eTT_INNING_CHANGE_AWAY_INF => "InningChangeAway",
        E_TLDIRECTOR_TYPE.eTT_INNING_CHANGE_HOME_OUF => "InningChangeHome2",
        E_TLDIRECTOR_TYPE.eTT_INNING_CHANGE_AWAY_OUF => "InningChangeAway2",
        _ => "None",
    };

    private void BuildTimeLineActor(TBAEPlayInfo match, TPTimeLineObject scene)
    {
        HideFigure(match.DEFENSE_TEAM.CURR_PITCHER);
        HideFigure(match.ATTACK_TEAM.CURR_DERBY_BATTER);
        match.HOME_TEAM.LeaveDugout();
        m_eStartBatterLineUP = match.AWAY_TEAM.FindRightHandBatter();
        m_eRunnerLineUP = TBAETeam.FindPrevRunner(m_eStartBatterLineUP);
        foreach (TPTimeLineRole place in scene.m_ActorRoleList)
        {
            place.Owner.SetActive(BuildActorRole(match, place));
        }
    }

    private void HideFigure(TBAEPlayer? player)
    {
        if (player?.GetBaseObject() is { ActiveSelf: true } body)
        {
            body.SetActive(false);
            m_HiddenFigures.Add(body);
        }
    }

    /// <summary>Returns false if the match has no player for the role.</summary>
    private bool BuildActorRole(TBAEPlayInfo match, TPTimeLineRole place)
    {
        Actor role = place.E_ACTOR_ROLE;
        TBAETeam team = TeamOf(match, role);
        SIPLAYER_ROLE post = PostOf(team, role);
        if (PlayerFor(team, role, post) is not { PLAYER_CARD: var card } player)
        {
            return false;
        }

        HideFigure(player);
        TPTimelineActor actor = TakeActor();
        if (role is >= Actor.eTAR_AWAY_DOUGOUT_PITCHER and <= Actor.eTAR_HOME_DOUGOUT)
        {
            actor.BuildDugoutActor(place, team, card);
        }
        else
        {
            actor.BuildActor(place, team, post, card);
        }

        return true;
    }

    private TBAEPlayer? PlayerFor(TBAETeam team, Actor role, SIPLAYER_ROLE post)
    {
        switch (role)
        {
            case Actor.eTAR_HOME_BATTER or Actor.eTAR_HOME_BATTER_NO_BAT:
                TBAEPlayer first = team.GetBatterLineup(BATTER_LINEUP.eBL_NUM_1);
                first.PLAYER_ROLE = SIPLAYER_ROLE.eSR_DUGOUT_PLAYER;
                return first;
            case Actor.eTAR_HOME_RUNNER: return team.GetBatterLineup(BATTER_LINEUP.eBL_NUM_2);
            case Actor.eTAR_AWAY_BATTER or Actor.eTAR_AWAY_BATTER_NO_BAT: return team.GetBatterLineup(m_eStartBatterLineUP);
            case Actor.eTAR_AWAY_RUNNER: return team.GetBatterLineup(m_eRunnerLineUP);
            case Actor.eTAR_HOME_DOUGOUT:
                return team.GetBatterDugoutPlayer(SIPLAYER_ROLE.eSR_NONE, SIPLAYER_ROLE.eSR_DUGOUT_PLAYER)
                    ?? team.GetBatterDugoutPlayer(SIPLAYER_ROLE.eSR_OUTER, SIPLAYER_ROLE.eSR_DUGOUT_PLAYER);
            default:
                return post is >= SIPLAYER_ROLE.eSR_CATCHER and <= SIPLAYER_ROLE.eSR_RFMAN
                    ? team.GetDefenceLineup((DEFENSE_ROLE)post)
                    : null;
        }
    }

    private static TBAETeam TeamOf(TBAEPlayInfo match, Actor role) => role switch
    {
        >= Actor.eTAR_INNING_CHANGE_MPLAYER and <= Actor.eTAR_INNING_CHANGE_SPLAYER2 => match.DEFENSE_TEAM,
        (>= Actor.eTAR_AWAY_CATCHER and <= Actor.eTAR_AWAY_DOUGOUT_RFMAN) or Actor.eTAR_AWAY_BATTER_NO_BAT => match.AWAY_TEAM,
        _ => match.HOME_TEAM,
    };

    private static SIPLAYER_ROLE PostOf(TBAETeam team, Actor role)
    {
        var main = (DEFENSE_ROLE)(team.LAST_RECVPLAYER?.PLAYER_ROLE ?? SIPLAYER_ROLE.eSR_PITCHER);
        return role switch
        {
            Actor.eTAR_INNING_CHANGE_MPLAYER => (SIPLAYER_ROLE)main,
            Actor.eTAR_INNING_CHANGE_SPLAYER1 => (SIPLAYER_ROLE)TBAETeam.GetTimeLineSubPlayer1(main),
            Actor.eTAR_INNING_CHANGE_SPLAYER2 => (SIPLAYER_ROLE)TBAETeam.GetTimeLineSubPlayer2(main),
            _ => ConvertActorRole2PlayerRole(role),
        };
    }
}
