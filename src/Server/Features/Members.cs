using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Serialization;
using Code = Longball.Game.Account.enumPlatformError;

namespace Longball.Server;

/// <summary>A member account: a name, and the data that checks its password. Loading skips fields of older versions.</summary>
[JsonUnmappedMemberHandling(JsonUnmappedMemberHandling.Skip)]
[Note("member")]
internal sealed record Member(string Name, byte[] Salt, byte[] Verifier)
{
    /// <summary>Hashes of the player codes most recently used to sign in to the account, the oldest first.</summary>
    public string[] Devices { get; init; } = [];

    /// <summary>The number of this account's sign-ins and password changes so far.</summary>
    public int SignIns { get; init; }

    /// <summary>The e-mail address that the owner has proved with a code.</summary>
    public string? Email { get; init; }

    /// <summary>An address that was not proved yet. Until it is, the older one counts.</summary>
    public string? NewEmail { get; init; }

    /// <summary>The display name. If it is empty, the sign-in name is used.</summary>
    public string Title { get; init; } = "";
    public string Photo { get; init; } = "";
}

/// <summary>
/// Member accounts, which link a team to several devices. The server stores which player code is signed in to which account, and
/// <see cref="Logins"/> relies on that.
/// </summary>
internal static partial class Members
{
    private const int ShortestName = 5;
    private const int LongestName = 24;
    private const int LongestAddress = 500;
    private const string WrongPasswords = "wrong passwords";

    /// <summary>The most devices signed in to one account. A new device replaces the one that signed in longest ago.</summary>
    private const int MostDevices = 20;

    private static readonly TimeSpan s_fresh = TimeSpan.FromMinutes(5);
    private static readonly byte[] s_nonceKey = RandomNumberGenerator.GetBytes(PasswordProof.VerifierSize);

    /// <summary>Opens an account. Each IP address may open only a limited number an hour, or one could take all names.</summary>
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

    /// <summary>Returns the salt and nonce for a password's proof. The answer does not tell whether the name exists.</summary>
    [Post("/v1/members/challenge")]
    public static Web_MemberChallenge Challenge(Call call, Web_Member request)
    {
        Member member = Find(call, request.name) ?? DecoyFor(call, request.name);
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

        // Tries from devices that have signed in before are counted separately, so that a stranger cannot lock them out.
        Member member = Find(call, request.name) ?? DecoyFor(call, request.name);
        string device = Credentials.Hash(request.player_code);
        bool isKnown = member.Devices.Contains(device);
        string secret = isKnown ? $"{MemberKey(member.Name)} {device}" : MemberKey(member.Name);
        if (!(isKnown || call.Limit.Allows(call.From, WrongPasswords, Limits.WrongPasswordsAnHour))
            || !call.Limit.Allows(call.From, secret, Limits.GuessesAnHour))
        {
            return Refuse(Code.INVALID_ACCOUNT_STATUS);
        }

        // Older versions of the game do not include the server in the proof.
        byte[] nonce = NonceFor(request.player_code, member);
        bool IsFor(string server) => PasswordProof.IsRight(request.proof, member.Verifier, nonce, server);
        if (!IsFor(ServerKey.IdOf(call)) && !IsFor(""))
        {
            return Refuse(Code.INVALID_PASSWORD);
        }

        // Only wrong passwords count: a whole school may sign in from one address.
        call.Limit.Clear(call.From, secret);
        if (!isKnown)
        {
            call.Limit.TakeBack(call.From, WrongPasswords);
        }

        return Admit(call, request.player_code, member);
    }

    /// <summary>Sets a new password, if the player has just signed in. All other devices are signed out.</summary>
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

    /// <summary>Returns the account that a device is signed in to.</summary>
    [Post("/v1/members/profile")]
    public static PL_GoogleLogin Profile(Call call, SendData request) =>
        SignedInBy(call, request.player_code) is { } member ? Describe(member) : Refuse(Code.NOT_FOUND_ACCOUNT);

    /// <summary>Changes the account's display name and photo.</summary>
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

    [Post("/v1/members/sign_out")]
    public static Web_NormalResult SignOut(Call call, SendData request)
    {
        call.Accounts.SetNote<Proof>(ProofKey(Credentials.Hash(request.player_code)), null);
        return new() { state = Web_Result.Success };
    }

    /// <summary>The name of the account that this player is signed in to; null if there is none.</summary>
    public static string? ProvedBy(Call call, string playerCode) => ProvedByHash(call, Credentials.Hash(playerCode));

    /// <inheritdoc cref="ProvedBy"/>
    public static string? ProvedByHash(Call call, string playerCodeHash) =>
        call.Accounts.Note<Proof>(ProofKey(playerCodeHash)) is { } proof
        && Find(call, proof.Name) is { } member && member.Salt.AsSpan().SequenceEqual(proof.Salt)
            ? member.Name
            : null;

    /// <summary>Whether the player's sign-in has become void, for example by a new password.</summary>
    public static bool MustProveAgain(Call call, string playerCode) =>
        call.Accounts.Note<Proof>(ProofKey(Credentials.Hash(playerCode))) is not null && ProvedBy(call, playerCode) is null;

    /// <summary>Keeps a player signed in when his player code is replaced.</summary>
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

    /// <summary>Makes room by deleting the oldest idle member account without a team. Returns false if there is none.</summary>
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

    /// <summary>Returns the account with the new password, and revokes the other devices' keys to its team.</summary>
    private static Member WithNewPassword(Call call, Web_Member request, Member member)
    {
        if (call.Accounts.Find(ListId.Member(member.Name)) is { } team
            && team.Credentials.RevokeOtherKeys(DeviceId.Of(request.player_code)))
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
    /// Returns the challenge for a sign-in. For the owner's devices it changes after each success, and strangers cannot change
    /// it. For other devices it stays the same, as a change would show that the name exists.
    /// </summary>
    private static byte[] NonceFor(string playerCode, Member member)
    {
        string device = Credentials.Hash(playerCode);
        string text = $"{device} {(member.Devices.Contains(device) ? member.SignIns : 0)} {MemberKey(member.Name)}";
        return HMACSHA256.HashData(s_nonceKey, Encoding.UTF8.GetBytes(text));
    }

    /// <summary>Makes up an account for an unknown name, the same one each time. No password opens it.</summary>
    private static Member DecoyFor(Call call, string name)
    {
        byte[] secret = call.Accounts.Note("nobody's key", () => RandomNumberGenerator.GetBytes(PasswordProof.VerifierSize));
        string tidy = TypedName.Tidy(name);
        tidy = tidy[..Math.Min(tidy.Length, LongestName)];
        byte[] made = HMACSHA256.HashData(secret, Encoding.UTF8.GetBytes(MemberKey(tidy)));
        return new(tidy, made[..PasswordProof.SaltSize], made);
    }

    /// <summary>Describes the account to the game, which expects the account's name in the e-mail field.</summary>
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

    /// <summary>Finds an account. Older ones may have a name that <see cref="TypedName"/> would change.</summary>
    private static Member? Find(Call call, string name) =>
        call.Accounts.Note<Member>(MemberKey(name)) ?? call.Accounts.Note<Member>(MemberKey(TypedName.Tidy(name)));

    private static PL_GoogleLogin Keep(Call call, Member member)
    {
        call.Accounts.SetNote(MemberKey(member.Name), member);
        return Describe(member);
    }

    /// <summary>A device's sign-in. Invalid once the name has a new password or owner, as either changes the salt.</summary>
    [Note("proof")]
    private sealed record Proof(string Name, byte[] Salt)
    {
        public DateTimeOffset Given { get; init; }
    }
}
