using System.Security.Cryptography;
using Code = Longball.Game.Account.enumPlatformError;

namespace Longball.Server;

/// <summary>A player's own account: a name and what its password is checked with.</summary>
[Note("member")]
internal sealed record Member(string Name, byte[] Salt, byte[] Verifier)
{
    /// <summary>What the next sign-in has to be proved with. It serves once.</summary>
    public byte[]? Nonce { get; init; }

    public int WrongTries { get; init; }
    public DateTimeOffset ClosedUntil { get; init; }

    /// <summary>Where its owner reads his e-mails. He has proved it with a code from one.</summary>
    public string? Email { get; init; }

    /// <summary>An address that is not proved yet. Until then the older one counts.</summary>
    public string? NewEmail { get; init; }

    /// <summary>What others should call him, in place of the name that he signs in with.</summary>
    public string Title { get; init; } = "";
    public string Photo { get; init; } = "";
}

/// <summary>
/// The players' own accounts, which link a team to more than one device. The server notes which player code has proved which
/// name, and <see cref="Logins"/> goes by that.
/// </summary>
internal static partial class Members
{
    private const int FreeTries = 5;

    private const int ShortestName = 5;
    private const int LongestName = 24;
    private const int LongestAddress = 500;
    private const int MostDoublings = 4;
    private const int MostMembers = 10_000;
    private static readonly TimeSpan s_firstPause = TimeSpan.FromSeconds(30);
    private static readonly TimeSpan s_fresh = TimeSpan.FromMinutes(5);

    /// <summary>A name costs nothing, so one caller could take them all.</summary>
    [Post("/v1/members/open", MostAnHour = 20)]
    public static PL_GoogleLogin Open(Call call, Web_Member request)
    {
        bool sound = Credentials.IsPlayerCode(request.player_code)
            && request.name.Length is >= ShortestName and <= LongestName
            && request.name.Trim() == request.name && !request.name.Any(char.IsControl)
            && NamesPassword(request);
        if (!sound)
        {
            return Refuse(Code.INVALID_EMAIL);
        }

        if (Find(call, request.name) is not null)
        {
            return Refuse(Code.ALREADY_EXISTS_ACCOUNT);
        }

        if (call.Accounts.CountNotes(MemberKey("")) >= MostMembers)
        {
            return Refuse(Code.NUMBER_LIMIT);
        }

        var member = new Member(request.name, request.salt, request.verifier);
        return Admit(call, request.player_code, member);
    }

    [Post("/v1/members/challenge")]
    public static Web_NormalResult Challenge(Call call, Web_Member request)
    {
        if (Find(call, request.name) is not { } member)
        {
            return Refuse(Code.NOT_FOUND_ACCOUNT);
        }

        byte[] nonce = RandomNumberGenerator.GetBytes(PasswordProof.VerifierSize);
        Keep(call, member with { Nonce = nonce });
        return new Web_MemberChallenge { state = Web_Result.Success, salt = member.Salt, nonce = nonce };
    }

    /// <summary>After a few wrong passwords the account rests, twice as long each time.</summary>
    [Post("/v1/members/sign_in")]
    public static PL_GoogleLogin SignIn(Call call, Web_Member request)
    {
        if (!Credentials.IsPlayerCode(request.player_code) || Find(call, request.name) is not { Nonce: { } nonce } member)
        {
            return Refuse(Code.NOT_FOUND_ACCOUNT);
        }

        if (call.Now < member.ClosedUntil)
        {
            return Refuse(Code.INVALID_ACCOUNT_STATUS);
        }

        // Older games do not say which server they mean.
        bool IsFor(string server) => PasswordProof.IsRight(request.proof, member.Verifier, nonce, server);
        if (!IsFor(ServerKey.IdOf(call)) && !IsFor(""))
        {
            int tries = member.WrongTries + 1;
            TimeSpan pause = tries < FreeTries ? default : s_firstPause * (1 << Math.Min(tries - FreeTries, MostDoublings));
            Keep(call, member with { Nonce = null, WrongTries = tries, ClosedUntil = call.Now + pause });
            return Refuse(Code.INVALID_PASSWORD);
        }

        return Admit(call, request.player_code, member with { Nonce = null, WrongTries = 0 });
    }

    /// <summary>
    /// Whoever has just proved his account may give it another password. His other devices then have to prove it.
    /// </summary>
    [Post("/v1/members/password")]
    public static PL_GoogleLogin ChangePassword(Call call, Web_Member request)
    {
        if (FreshlyProvedBy(call, request.player_code) is not { } member)
        {
            return Refuse(Code.NO_PERMISSION);
        }

        return NamesPassword(request)
            ? Admit(call, request.player_code, member with { Salt = request.salt, Verifier = request.verifier })
            : Refuse(Code.INVALID_PASSWORD);
    }

    /// <summary>Who is signed in on a device.</summary>
    [Post("/v1/members/profile")]
    public static PL_GoogleLogin Profile(Call call, SendData request) =>
        SignedInBy(call, request.player_code) is { } member ? Describe(member) : Refuse(Code.NOT_FOUND_ACCOUNT);

    /// <summary>How the account's owner wants to be shown.</summary>
    [Post("/v1/members/change_profile")]
    public static PL_GoogleLogin ChangeProfile(Call call, Web_Member request)
    {
        if (SignedInBy(call, request.player_code) is not { } member)
        {
            return Refuse(Code.NOT_FOUND_ACCOUNT);
        }

        bool sound = request.name.Length <= LongestName && !request.name.Any(char.IsControl)
            && (request.photo == "" || IsWebAddress(request.photo));
        return sound
            ? Keep(call, member with { Title = request.name.Trim(), Photo = request.photo })
            : Refuse(Code.INVALID_ARGUMENT);
    }

    /// <summary>The device then has to prove the name again.</summary>
    [Post("/v1/members/sign_out")]
    public static Web_NormalResult SignOut(Call call, SendData request)
    {
        call.Accounts.SetNote<Proof>(ProofKey(Credentials.Hash(request.player_code)), null);
        return new() { state = Web_Result.Success };
    }

    /// <summary>The name that this player has proved last; null for one who has not.</summary>
    public static string? ProvedBy(Call call, string playerCode) => ProvedByHash(call, Credentials.Hash(playerCode));

    /// <inheritdoc cref="ProvedBy"/>
    public static string? ProvedByHash(Call call, string playerCodeHash) =>
        call.Accounts.Note<Proof>(ProofKey(playerCodeHash)) is { } proof
        && Find(call, proof.Name) is { } member && member.Salt.AsSpan().SequenceEqual(proof.Salt)
            ? member.Name
            : null;

    /// <summary>What was proved under a player's former code counts under his new one.</summary>
    public static void MoveProof(Call call, Func<string, bool> isFormer, string newHash)
    {
        if (call.Accounts.Note<Proof>(ProofKey(newHash)) is null
            && call.Accounts.NotesFrom(ProofKey("")).FirstOrDefault(isFormer) is { } former)
        {
            call.Accounts.SetNote(ProofKey(newHash), call.Accounts.Note<Proof>(ProofKey(former)));
            call.Accounts.SetNote<Proof>(ProofKey(former), null);
        }
    }

    public static void Forget(Call call, string name)
    {
        if (Find(call, name) is { } member)
        {
            ForgetEmail(call, member);
        }

        call.Accounts.SetNote<Member>(MemberKey(name), null);
    }

    private static PL_GoogleLogin Refuse(Code code) => new() { state = Web_Result.Of(code) };

    private static PL_GoogleLogin Admit(Call call, string playerCode, Member member)
    {
        call.Accounts.SetNote(ProofKey(Credentials.Hash(playerCode)), new Proof(member.Name, member.Salt) { Given = call.Now });
        return Keep(call, member);
    }

    /// <summary>The game knows the account by what its record calls the e-mail: that is the name, which never changes.</summary>
    private static PL_GoogleLogin Describe(Member member) => new()
    {
        state = Web_Result.Success,
        data = new(member.Title == "" ? member.Name : member.Title, email: member.Name, member.Photo),
    };

    private static Member? SignedInBy(Call call, string playerCode) =>
        ProvedBy(call, playerCode) is { } name ? Find(call, name) : null;

    private static Member? FreshlyProvedBy(Call call, string playerCode) =>
        call.Accounts.Note<Proof>(ProofKey(Credentials.Hash(playerCode))) is { } proof && call.Now - proof.Given < s_fresh
            ? SignedInBy(call, playerCode)
            : null;

    private static bool IsWebAddress(string text) =>
        text.Length <= LongestAddress && Uri.TryCreate(text, UriKind.Absolute, out Uri? address)
        && address.Scheme is "http" or "https";

    private static bool NamesPassword(Web_Member request) =>
        request.salt.Length == PasswordProof.SaltSize && request.verifier.Length == PasswordProof.VerifierSize;

    private static string MemberKey(string name) => $"member {name.ToUpperInvariant()}";

    private static string ProofKey(string playerCodeHash) => $"proof {playerCodeHash}";

    private static Member? Find(Call call, string name) => call.Accounts.Note<Member>(MemberKey(name));

    private static PL_GoogleLogin Keep(Call call, Member member)
    {
        call.Accounts.SetNote(MemberKey(member.Name), member);
        return Describe(member);
    }

    /// <summary>The salt tells the account from a later one of the same name.</summary>
    [Note("proof")]
    private sealed record Proof(string Name, byte[] Salt)
    {
        public DateTimeOffset Given { get; init; }
    }
}
