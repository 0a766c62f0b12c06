namespace Longball.Server.Tests;

/// <summary>
/// Tracks a player's balances as the answers show them, and compares them with a new login after each request: no money may move
/// unseen.
/// </summary>
public sealed class Ledger(Player client, TBLManager2 tables)
{
    private int _letters;

    public Balances Money { get; private set; } = Totals(client.Money);

    public void Pay(object request) => Assert.True(TryPay(request), $"{request} was refused");

    public bool TryPay(object request)
    {
        (bool done, object answer) = Exchange(request);
        Money = done ? Shown(answer) : Money;
        Audit($"after {answer}");
        Assert.True(Money is { Gold: >= 0, Gems: >= 0, Rubies: >= 0, RankBalls: >= 0 });
        return done;
    }

    /// <summary>Claims a reward twice. The second time must pay nothing, neither at once nor by letter.</summary>
    public void Claim(object request)
    {
        Pay(request);
        int letters = _letters;
        Exchange(request);
        Audit($"after a second {request}");
        Assert.Equal(letters, _letters);
    }

    /// <summary>Opens a letter. The game must have a text for its title.</summary>
    public void Open(MailBlock mail)
    {
        var texts = tables.Get<SI2StringTBL>();
        Assert.True(
            (E_MAIL_TYPE)mail.Type switch
            {
                E_MAIL_TYPE.eMT_SHOP => tables.Get<SI2ShopTBL>().HasKey(mail.RandomGradeTableId),
                E_MAIL_TYPE.DAILY_ATTENDANCE or E_MAIL_TYPE.CONTINUOUS_ATTENDANCE => byte.TryParse(mail.Title, out _),
                _ => mail.Title.Split(',').Count(part => uint.TryParse(part, out uint id) && texts.IsHaveString(id)) == 2,
            },
            $"the game has no text for {mail}");
        Claim(new R_MAIL_RECV { MailUid = mail.Uid });
    }

    private static Balances Totals(LoginAccount account) => new(account.Gold, account.Gems, account.Rubies, account.RankBalls);

    private void Audit(string moment)
    {
        A_GAMEACCOUNT_LOGIN_THIRD_PARTY login = client.LogIn();
        _letters = login.Team.NewMails;
        Assert.True(Money == Totals(login.Account), $"{moment} the player sees {Money}, but has {Totals(login.Account)}");
    }

    private (bool Done, object Answer) Exchange(object request)
    {
        client.Send(request);
        Frame frame = Assert.NotNull(client.NextFrame());
        object answer = PacketReader.Decode(PacketInfo.All.First(info => info.Type == frame.Type).Record, frame.Payload);
        // The report of a lost game gets a result other than 0, but is accepted.
        return (frame.Payload[0] == 0 || answer is A_VXROAD_GAME_END, answer);
    }

    private Balances Shown(object answer) => answer switch
    {
        A_VXROAD_GAME_END { Result: 0 } end => With(end.Gold, end.Gems),
        A_HDERBY_GAME_START start => With(start.Gold),
        A_HDERBY_GAME_END end => With(Money.Gold + end.AddedGold),
        A_VEXIL_GAME_START start => With(start.Gold),
        A_VEXIL_GAME_END end => With(end.Outcome.Gold),
        A_VEXIL_GOLDBOX_RECV box => With(box.Gold),
        A_VEXIL_RECV_REWARD season => With(season.Reward.Gold, season.Reward.Gems, season.Reward.Rubies),
        A_SINGLE_LEVEL_REWARD gift => With(gift.Gold, gift.Gems),
        A_REWARD_PACKAGE_OPEN pack => With(pack.Gold, pack.Gems),
        A_SHOP_PACKAGE_OPEN pack => pack.Totals,
        A_ADS_REWARD_REWARD step => With(step.Gold, step.Gems),
        A_ACHIEVEMENT_REWARD goal => With(goal.Gold, goal.Gems),
        A_MAIL_RECV_CASH_AND_GOLD mail => With(mail.Gold, mail.Gems, mail.Rubies),
        A_MAIL_RECV_PACKAGE mail => With(mail.Gold, mail.Gems, mail.Rubies),
        A_MAIL_RECV_SET_PACKAGE mail => mail.Totals,
        A_TEAMCARD_LEVELUP level => With(level.Gold),
        A_TEAM_ACECARD_LEVELUP level => With(level.Gold),
        A_TEAMCARD_GRADEUP grade => With(grade.Gold, grade.Gems),
        A_TRAINING_PLAYER training => With(training.Gold),
        A_TEAMCARD_SKILL_LEARN { Talent.Totals: var left } => new(left.Gold, left.Gems, left.Rubies, left.RankBalls),
        _ => Money,
    };

    private Balances With(int gold, int? gems = null, int? rubies = null) =>
        new(gold, gems ?? Money.Gems, rubies ?? Money.Rubies, Money.RankBalls);
}
