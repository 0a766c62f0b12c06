using System.Diagnostics;
using System.Globalization;
using Control = Longball.Game.Ui.BTC_TYPE2;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>
/// One of two people who play each other in a versus league. Notes every pitch and every hit as this game shows it.
/// </summary>
internal abstract class PersonScene : LeagueScene
{
    /// <summary>Both games run the match at this many times real time, so that they stay in step.</summary>
    protected const float Pace = 4;

    protected const string Note = "seen: ";

    private long _lastFrame;
    private bool _isPaced;
    private bool _hasStalled;
    private int _pitches;

    protected List<string> Seen { get; } = [];

    /// <summary>The number of the pitch during which this game freezes for a while.</summary>
    protected abstract int StallingPitch { get; }

    protected override void PlayFrame(in InputState input)
    {
        base.PlayFrame(input);
        if (_isPaced)
        {
            TimeSpan left = TimeSpan.FromSeconds(FrameLength / Pace) - Stopwatch.GetElapsedTime(_lastFrame);
            Thread.Sleep(left > TimeSpan.Zero ? left : TimeSpan.Zero);
            _lastFrame = Stopwatch.GetTimestamp();
        }
    }

    protected void PlayMatch()
    {
        _isPaced = true;
        _lastFrame = Stopwatch.GetTimestamp();
        Tap(Control.eBTC_BOOSTER_ITEM_CLICK, 1);
        Tap(Control.eBTC_BOOSTER_ITEM_CLICK, 3);
        Tap(Control.eBTC_VSPLAY_CHANEL_2_LOBBY);
        Meet();
        BatUntil("the versus match ends", () =>
        {
            Watch();
            return Now == State.eTPS_QRZ7_VXVSPLAY_GAME_END;
        }, limit: 1200);
        Seen.Add($"{Note}{Derby.AWAY_DATA.TotalScore} to {Derby.HOME_DATA.TotalScore}");
        Until("the versus lobby opens", () => IsCurrent(TPUI2_GROUP.eT2G_VSPLAY_LOBBY), ServerPatience);
        Seconds(2.5f);
        Take("lobby");
    }

    /// <summary>Waits from the search for an opponent until the match opens.</summary>
    protected void Meet()
    {
        Until("an opponent is found", () => KOV.VSPLAY.VSTEAM_DBKEY != 0, ServerPatience);
        Check("the opponent is a person", KOV.VSPLAY.BATTLE_TYPE == VSPLAY_BATTLE_TYPE.eVBT_VSPLAY_QUICK);
        Until("the versus match opens", () => IsCurrent(TPUI2_GROUP.eT2G_HDERBY_VSPLAY_INGAME), ServerPatience);
    }

    /// <summary>Freezes this game for a while. Both games must still show the same match.</summary>
    private void Stall()
    {
        _hasStalled = true;
        var length = TimeSpan.FromSeconds(3);
        Thread.Sleep(length);
        App.Step((float)length.TotalSeconds * Pace, default);
        _lastFrame = Stopwatch.GetTimestamp();
    }

    /// <summary>
    /// Notes a player's name, number and clothes, and the boosters shown above the field. Leaves out the models of his cap and of
    /// the name on his back, which differ in the opponent's game.
    /// </summary>
    private void Notice(TBAEPlayer player)
    {
        var body = (TBAE3DObject)player.POBJECT!;
        PlayerCostumeData look = player.PLAYER_CARD.m_CostumeInfo;
        IEnumerable<string?> parts = Enumerable.Range(0, (int)ATTACH_EQUIP.eAE_MAX)
            .Select(slot => (ATTACH_EQUIP)slot)
            .Where(slot => slot is not (ATTACH_EQUIP.eAE_CAP or ATTACH_EQUIP.eAE_CLOGO or ATTACH_EQUIP.eAE_BNAME))
            .Select(slot => body.GetAttachedEquip(slot)?.Get<FigurePart>()!.Mesh);
        IEnumerable<string?> boosters =
            from team in (string[])["Away", "Home"]
            from place in Enumerable.Range(1, 3)
            select World.Find($"{team}/Boosts/Booster{place}/ImgBooster")!.Get<Image>()!.Sprite?.Name ?? "none";
        string seen = $"{Note}{look.m_BackName} {look.m_BackNo} wears {string.Join(' ', parts.OfType<string>())}; "
            + $"boosters: {string.Join(' ', boosters)}";
        if (!Seen.Contains(seen))
        {
            Seen.Add(seen);
        }
    }

    /// <summary>Notes each pitch and each hit's distance, and takes pictures.</summary>
    private void Watch()
    {
        // Swings too early after the first fever, so that there are misses too.
        Batter.Early = Derby is { FeverModeCount: > 0, IsCalm: true } ? 1 : 0;
        TBParameter param = KOV.TB_PARAM;
        if (Now is State.eTPS_QRZ7_HDERBY_THROW or State.eTPS_QRZ7_HDERBY_THROW_SLOW && _pitches != Derby.Throw_Count)
        {
            _pitches = Derby.Throw_Count;
            Seen.Add(string.Create(
                CultureInfo.InvariantCulture,
                $"{Note}pitch {_pitches}: {param.BALL_TYPE} {param.SPEED:0.000} s to {param.FIN_POS:0.00}"));
            Notice(Match.TPLAY_INFO!.DEFENSE_TEAM.CURR_PITCHER!);
            Notice(Match.TPLAY_INFO.ATTACK_TEAM.CURR_DERBY_BATTER!);
        }

        if (_pitches == StallingPitch && !_hasStalled)
        {
            Stall();
        }

        Adjust(waits: false);
        Take("count-in", State.eTPS_QRZ7_HDERBY_BATTING_READY, 1);
        Take("pitch", State.eTPS_QRZ7_HDERBY_THROW_START, 0.6f);
        Take("throw", State.eTPS_QRZ7_HDERBY_THROW, 0.4f);
        if (Now == State.eTPS_QRZ7_HDERBY_HIT_TIMEMACHINE_PLAY && Match.MD_STATE_TIME < FrameLength / 2)
        {
            Seen.Add($"{Note}hit {Derby.CurBallDistanceMeter} m");
        }

        Take("hit", State.eTPS_QRZ7_HDERBY_HIT_TIMEMACHINE_PLAY, 0.3f);
    }
}
