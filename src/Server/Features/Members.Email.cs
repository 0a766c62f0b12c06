using System.Security.Cryptography;
using Code = Longball.Game.Account.enumPlatformError;

namespace Longball.Server;

// E-mail addresses. A player can prove that an address is his, and sign in with it when he has lost his password.
internal static partial class Members
{
    private const string CodeLetters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
    private const string CodeKind = "code ";
    private const int CodeLength = 10;
    private const int CodeTries = 5;

    private static readonly TimeSpan s_codeLife = TimeSpan.FromMinutes(10);

    /// <summary>Sends a code to sign in with. The answer does not tell whether an account has this address.</summary>
    [Post("/v1/members/send_code", MostAnHour = Limits.NewMembersAnHour)]
    public static Web_NormalResult SendCode(Call call, Web_Member request)
    {
        if (!Mailer.IsAddress(request.email) || !Credentials.IsPlayerCode(request.player_code))
        {
            return Refuse(Code.NO_DOMAIN);
        }

        Member? member = call.Accounts.Note<EmailOwner>(EmailKey(request.email)) is { } owner ? Find(call, owner.Name) : null;
        return SendCode(call, request, member, member?.Email ?? request.email);
    }

    /// <summary>Stores a new e-mail address, to be proved before it counts. The account keeps its name and team.</summary>
    [Post("/v1/members/change_email")]
    public static PL_GoogleLogin ChangeEmail(Call call, Web_Member request)
    {
        if (FreshlyProvedBy(call, request.player_code) is not { } member)
        {
            return Refuse(Code.NO_PERMISSION);
        }

        return Mailer.IsAddress(request.email)
            ? Keep(call, member with { NewEmail = request.email })
            : Refuse(Code.NO_DOMAIN);
    }

    /// <summary>Sends a code to the address that was not proved yet.</summary>
    [Post("/v1/members/verify_email", MostAnHour = Limits.NewMembersAnHour)]
    public static Web_NormalResult VerifyEmail(Call call, Web_Member request) =>
        SignedInBy(call, request.player_code) is { NewEmail: { } address } member
            ? SendCode(call, request, member, address)
            : Refuse(Code.NOT_FOUND_EMAIL);

    /// <summary>Signs a player in with a code from an e-mail. That also proves the address, and allows a new password.</summary>
    [Post("/v1/members/use_code")]
    public static PL_GoogleLogin UseCode(Call call, Web_Member request)
    {
        string key = CodeKey(request.player_code);
        if (call.Accounts.Note<SentCode>(key) is not { } sent || !sent.IsFresh(call.Now))
        {
            return Refuse(Code.INVALID_TOKEN);
        }

        bool isRight = Credentials.Hash(request.code.Trim().ToUpperInvariant()) == sent.CodeHash;
        call.Accounts.SetNote(key, isRight || sent.TriesLeft == 1 ? null : sent with { TriesLeft = sent.TriesLeft - 1 });
        if (!isRight || Find(call, sent.Name) is not { } member || !sent.IsFor(member))
        {
            return Refuse(Code.INVALID_TOKEN);
        }

        if (sent.Address != member.Email)
        {
            if (call.Accounts.Note<EmailOwner>(EmailKey(sent.Address)) is { } owner && owner.Name != member.Name)
            {
                return Refuse(Code.DUPLICATED_UNIQUE);
            }

            ForgetEmail(call, member);
            call.Accounts.SetNote(EmailKey(sent.Address), new EmailOwner(member.Name));
            member = member with { Email = sent.Address, NewEmail = null };
        }

        return Admit(call, request.player_code, NamesPassword(request) ? WithNewPassword(call, request, member) : member);
    }

    private static void ForgetEmail(Call call, Member member)
    {
        if (member.Email is { } address)
        {
            call.Accounts.SetNote<EmailOwner>(EmailKey(address), null);
        }
    }

    /// <summary>
    /// Sends a code, if there is an account. The code is valid only on the device that asked for it, and replaces that device's
    /// previous code.
    /// </summary>
    private static Web_NormalResult SendCode(Call call, Web_Member request, Member? member, string address)
    {
        if (!call.Mailer.IsReady)
        {
            return Refuse(Code.FAIL_SENDING);
        }

        if (!call.Limit.Allows(call.From, $"codes for {address.ToUpperInvariant()}", Limits.CodesAnHour))
        {
            return Refuse(Code.INVALID_ACCOUNT_STATUS);
        }

        if (member is not null)
        {
            call.Accounts.ForgetNotes(CodeKind, call.Now);
            string code = RandomNumberGenerator.GetString(CodeLetters, CodeLength);
            call.Accounts.SetNote(CodeKey(request.player_code), new SentCode(
                member.Name, member.Salt, address, Credentials.Hash(code), call.Now + s_codeLife, CodeTries));
            SI_LANGUAGE_TYPE language = Enum.IsDefined(request.language) ? request.language : SI_LANGUAGE_TYPE.E_EN;
            string Text(TextId text) => call.Tables.Get<SI2StringTBL>().FindString(text.Id, language);
            call.Saved += () => call.Mailer.Send(address, Text(Texts.CodeLetterTitle), Fmt.Format(Text(Texts.CodeLetter), code));
        }

        return new() { state = Web_Result.Success };
    }

    private static string EmailKey(string address) => $"email {address.ToUpperInvariant()}";

    private static string CodeKey(string playerCode) => CodeKind + Credentials.Hash(playerCode);

    [Note("email")]
    private sealed record EmailOwner(string Name);

    /// <summary>A code sent by e-mail. Invalid once the name has a new password or owner, as either changes the salt.</summary>
    [Note("code")]
    private sealed record SentCode(
        string Name, byte[] Salt, string Address, string CodeHash, DateTimeOffset Until, int TriesLeft)
    {
        /// <summary>Returns false if the code has expired, or if the clock was set back to before the code was sent.</summary>
        public bool IsFresh(DateTimeOffset now) => now <= Until && Until - now <= s_codeLife;

        public bool IsFor(Member member) =>
            member.Salt.AsSpan().SequenceEqual(Salt) && (Address == member.Email || Address == member.NewEmail);
    }
}
