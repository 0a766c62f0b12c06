using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Serialization;
using Code = Longball.Game.Account.enumPlatformError;

namespace Longball.Server;

/// <summary>
/// A player's own account: a name and what its password is checked with. Older versions have also stored wrong tries here.
/// </summary>
[JsonUnmappedMemberHandling(JsonUnmappedMemberHandling.Skip)]
[Note("member")]
internal sealed record Member(string Name, byte[] Salt, byte[] Verifier)
{
    /// <summary>The hashes of the player codes that have proved it, the latest last.</summary>
    public string[] Devices { get; init; } = [];

    /// <summary>How often it has been proved.</summary>
    public int SignIns { get; init; }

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
    private const int ShortestName = 5;
    private const int LongestName = 24;
    private const int LongestAddress = 500;
    private const string WrongPasswords = "wrong passwords";

    /// <summary>Whoever signs in on more has to do so again on the oldest.</summary>
    private const int MostDevices = 20;

    private static readonly TimeSpan s_fresh = TimeSpan.FromMinutes(5);
    private static readonly byte[] s_nonceKey = RandomNumberGenerator.GetBytes(PasswordProof.VerifierSize);

    /// <summary>A name costs nothing, so one caller could take them all.</summary>
    [Post("/v1/members/open", MostAnHour = Limits.NewMembersAnHour)]
    public static PL_GoogleLogin Open(Call call, Web_Member request)
    {
        bool sound = Credentials.IsPlayerCode(request.player_code)
            && request.name.Length is >= ShortestName and <= LongestName
            && TypedName.Tidy(request.name) == request.name && !request.name.Any(char.IsControl)
            && NamesPassword(request);
        if (!sound)
        {
            return Refuse(Code.INVALID_EMAIL);
        }

        if (Find(call, request.name) is not null)
        {
            return Refuse(Code.ALREADY_EXISTS_ACCOUNT);
        }

        if (call.Accounts.CountNotes(MemberKey("")) >= Limits.Members && !ForgetIdle(call))
        {
            return Refuse(Code.NUMBER_LIMIT);
        }

        var member = new Member(request.name, request.salt, request.verifier);
        return Admit(call, request.player_code, member);
    }

    /// <summary>Nobody learns which names there are.</summary>
    [Post("/v1/members/challenge")]
    public static Web_MemberChallenge Challenge(Call call, Web_Member request)
    {
        Member member = Find(call, request.name) ?? Nobody(call, request.name);
        byte[] nonce = NonceFor(request.player_code, member);
        return new() { state = Web_Result.Success, salt = member.Salt, nonce = nonce };
    }

    [Post("/v1/members/sign_in")]
    public static PL_GoogleLogin SignIn(Call call, Web_Member request)
    {
        if (!Credentials.IsPlayerCode(request.player_code))
        {
            return Refuse(Code.NOT_FOUND_ACCOUNT);
        }

        // Where somebody tries one name or all of them, those who have signed in there before still can.
        Member member = Find(call, request.name) ?? Nobody(call, request.name);
        string device = Credentials.Hash(request.player_code);
        bool isKnown = member.Devices.Contains(device);
        string secret = isKnown ? $"{MemberKey(member.Name)} {device}" : MemberKey(member.Name);
        if (!(isKnown || call.Limit.Allows(call.From, WrongPasswords, Limits.WrongPasswordsAnHour))
            || !call.Limit.Allows(call.From, secret, Limits.GuessesAnHour))
        {
            return Refuse(Code.INVALID_ACCOUNT_STATUS);
        }

        // Older games do not say which server they mean.
        byte[] nonce = NonceFor(request.player_code, member);
        bool IsFor(string server) => PasswordProof.IsRight(request.proof, member.Verifier, nonce, server);
        if (!IsFor(ServerKey.IdOf(call)) && !IsFor(""))
        {
            return Refuse(Code.INVALID_PASSWORD);
        }

        // Only wrong passwords count. A whole school may sign in from one address.
        call.Limit.TakeBack(call.From, secret);
        if (!isKnown)
        {
            call.Limit.TakeBack(call.From, WrongPasswords);
        }

        return Admit(call, request.player_code, member);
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
            ? Admit(call, request.player_code, WithNewPassword(call, request, member))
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
            ? Keep(call, member with { Title = TypedName.Tidy(request.name), Photo = request.photo })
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

    /// <summary>The name that this player has proved has another password now, or another owner.</summary>
    public static bool MustProveAgain(Call call, string playerCode) =>
        call.Accounts.Note<Proof>(ProofKey(Credentials.Hash(playerCode))) is not null && ProvedBy(call, playerCode) is null;

    /// <summary>What was proved under a player's former code counts under his new one.</summary>
    public static void MoveProof(Call call, Func<string, bool> isFormer, string newHash)
    {
        if (call.Accounts.Note<Proof>(ProofKey(newHash)) is null
            && call.Accounts.NotesFrom(ProofKey("")).FirstOrDefault(isFormer) is { } former)
        {
            Proof proof = call.Accounts.Note<Proof>(ProofKey(former))!;
            call.Accounts.SetNote(ProofKey(newHash), proof);
            call.Accounts.SetNote<Proof>(ProofKey(former), null);
            if (Find(call, proof.Name) is { } member)
            {
                Keep(call, member with { Devices = [.. member.Devices.Where(device => device != former), newHash] });
            }
        }
    }

    public static void Forget(Call call, string name)
    {
        if (Find(call, name) is { } member)
        {
            ForgetEmail(call, member);
            SignOut(call, member, member.Devices);
        }

        call.Accounts.SetNote<Member>(MemberKey(name), null);
    }

    /// <summary>
    /// Makes room: the oldest name that has led to no team is forgotten, with what its owner had begun. False when there is none.
    /// </summary>
    private static bool ForgetIdle(Call call)
    {
        IEnumerable<int> LinkedTo(string name) => call.Accounts.Lists.From(ListId.Member(name)).Select(place => place.UserIndex);
        string? idle = call.Accounts.NotesFrom(MemberKey("")).FirstOrDefault(
            name => LinkedTo(name).All(index => Logins.IsIdle(call, index)));
        if (idle is null)
        {
            return false;
        }

        Array.ForEach([.. LinkedTo(idle)], call.Accounts.Delete);
        Forget(call, idle);
        return true;
    }

    private static PL_GoogleLogin Refuse(Code code) => new() { state = Web_Result.Of(code) };

    private static PL_GoogleLogin Admit(Call call, string playerCode, Member member)
    {
        string device = Credentials.Hash(playerCode);
        string[] devices = [.. member.Devices.Where(other => other != device), device];
        SignOut(call, member, devices.SkipLast(MostDevices));
        call.Accounts.SetNote(ProofKey(device), new Proof(member.Name, member.Salt) { Given = call.Now });
        return Keep(call, member with { Devices = [.. devices.TakeLast(MostDevices)], SignIns = member.SignIns + 1 });
    }

    /// <summary>It also shuts the other devices out of the team, where they have a key of their own.</summary>
    private static Member WithNewPassword(Call call, Web_Member request, Member member)
    {
        if (call.Accounts.Find(ListId.Member(member.Name)) is { } team
            && team.Credentials.ShutOutOthers(DeviceId.Of(request.player_code)))
        {
            call.Saved += () => call.Online.GetValueOrDefault(team.UserIndex)?.Close();
        }

        return member with { Salt = request.salt, Verifier = request.verifier };
    }

    private static void SignOut(Call call, Member member, IEnumerable<string> devices)
    {
        foreach (string key in devices.Select(ProofKey).Where(key => call.Accounts.Note<Proof>(key)?.Name == member.Name))
        {
            call.Accounts.SetNote<Proof>(key, null);
        }
    }

    /// <summary>
    /// What a sign-in on this device has to be proved with. On the owner's devices it changes with each that succeeds, and with
    /// nothing that a stranger does. On others it stays, or he would see by it that there is such a name.
    /// </summary>
    private static byte[] NonceFor(string playerCode, Member member)
    {
        string device = Credentials.Hash(playerCode);
        string text = $"{device} {(member.Devices.Contains(device) ? member.SignIns : 0)} {MemberKey(member.Name)}";
        return HMACSHA256.HashData(s_nonceKey, Encoding.UTF8.GetBytes(text));
    }

    /// <summary>Looks like an account with a password, and always like the same one. Nobody gets into it.</summary>
    private static Member Nobody(Call call, string name)
    {
        byte[] secret = call.Accounts.Note("nobody's key", () => RandomNumberGenerator.GetBytes(PasswordProof.VerifierSize));
        string tidy = TypedName.Tidy(name);
        tidy = tidy[..Math.Min(tidy.Length, LongestName)];
        byte[] made = HMACSHA256.HashData(secret, Encoding.UTF8.GetBytes(MemberKey(tidy)));
        return new(tidy, made[..PasswordProof.SaltSize], made);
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
        call.Accounts.Note<Proof>(ProofKey(Credentials.Hash(playerCode))) is { } proof
        && (call.Now - proof.Given).Duration() < s_fresh
            ? SignedInBy(call, playerCode)
            : null;

    private static bool IsWebAddress(string text) =>
        text.Length <= LongestAddress && Uri.TryCreate(text, UriKind.Absolute, out Uri? address)
        && address.Scheme is "http" or "https";

    private static bool NamesPassword(Web_Member request) =>
        request.salt.Length == PasswordProof.SaltSize && request.verifier.Length == PasswordProof.VerifierSize;

    private static string MemberKey(string name) => $"member {name.ToUpperInvariant()}";

    private static string ProofKey(string playerCodeHash) => $"proof {playerCodeHash}";

    /// <summary>An older account may have a name that is not tidy.</summary>
    private static Member? Find(Call call, string name) =>
        call.Accounts.Note<Member>(MemberKey(name)) ?? call.Accounts.Note<Member>(MemberKey(TypedName.Tidy(name)));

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
