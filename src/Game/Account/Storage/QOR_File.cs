namespace Longball.Game.Account;

/// <summary>The file in which older versions stored the platform's user. It is converted once, and then emptied.</summary>
public static class QOR_File
{
    public const string FileName = "PInfo.dat";

    private const int EmptyMarker = 0;
    private const int Version = 20211117;

    /// <summary>Returns the user; null if the decryption keyword is empty, or the file is missing, empty or unreadable.</summary>
    public static QOR_USER? ConvertInfo(string keyword)
    {
        if (keyword == "" || DataFiles.Read(FileName) is not { } bytes)
        {
            return null;
        }

        using var file = new BinaryReader(new MemoryStream(bytes));
        try
        {
            return file.ReadInt32() == EmptyMarker ? null : ReadUser(file, keyword);
        }
        catch (Exception error) when (error is IOException or FormatException)
        {
            Log.Warning($"LoadInfo {error.Message}");
            return null;
        }
    }

    public static void SaveEmptyInfo() => DataFiles.Write(FileName, BitConverter.GetBytes(EmptyMarker));

    /// <summary>Writes the file as older versions did, to test the conversion.</summary>
    public static void SaveInfo_For_Test(QOR_USER user, string keyword)
    {
        var bytes = new MemoryStream();
        using var file = new BinaryWriter(bytes);
        file.Write(Version);
        file.Write((int)user.nLastLoginType);
        file.Write(user.btAgreement);
        file.Write(user.btSelected_First_LoginType);
        string[] texts =
        [
            user.m_strPlayerCode, user.m_strUserID, user.m_strProfileName, user.m_strProfileUrl, user.m_strFirebaseID,
            user.m_strGoogleID, user.m_strFacebookID,
        ];
        Array.ForEach(texts, text => file.Write(Encrypt(text, keyword)));
        bool[] flags = [false, user.m_auto_login, user.m_is_cert, user.m_terms, user.m_policy, false, false];
        Array.ForEach(flags, file.Write);
        DataFiles.Write(FileName, bytes.ToArray());
    }

    /// <summary>Scrambles a plain text, and unscrambles a scrambled one.</summary>
    public static string Encrypt(string text, string keyword) =>
        string.Concat(text.Select((letter, index) => (char)(letter ^ keyword[index % keyword.Length])));

    private static QOR_USER ReadUser(BinaryReader file, string keyword)
    {
        var user = new QOR_USER
        {
            nLastLoginType = (NCommon.LoginType)file.ReadInt32(),
            btAgreement = file.ReadByte(),
            btSelected_First_LoginType = file.ReadByte(),
            m_strPlayerCode = Encrypt(file.ReadString(), keyword),
            m_strUserID = Encrypt(file.ReadString(), keyword),
            m_strProfileName = Encrypt(file.ReadString(), keyword),
            m_strProfileUrl = Encrypt(file.ReadString(), keyword),
            m_strFirebaseID = Encrypt(file.ReadString(), keyword),
            m_strGoogleID = Encrypt(file.ReadString(), keyword),
            m_strFacebookID = Encrypt(file.ReadString(), keyword),
        };

        // The first flag and the last two are reserved.
        bool[] flags = [.. Enumerable.Range(0, 7).Select(_ => file.ReadBoolean())];
        user.m_auto_login = flags[1];
        user.m_is_cert = flags[2];
        user.m_terms = flags[3];
        user.m_policy = flags[4];
        return user.m_strPlayerCode == "" ? user with { nLastLoginType = NCommon.LoginType.NONE } : user;
    }
}
