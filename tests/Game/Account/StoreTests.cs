using System.Text;
using Microsoft.Data.Sqlite;

namespace Longball.Game.Tests;

/// <summary>The enciphered stores on the device, whole and damaged.</summary>
public sealed class StoreTests : GameTest
{
    private static readonly QOR_USER s_user = new()
    {
        nLastLoginType = NCommon.LoginType.GUEST,
        btAgreement = 1,
        m_terms = true,
        m_strPlayerCode = "code-12345",
        m_strProfileName = "Zoë O'Neil",
        m_strUserID = "user",
    };

    private readonly HDBManager _store = new();

    public StoreTests()
    {
        KOV.DB_MANAGER = _store;
        KOV.SETTINGS = GameSettings.Load();
    }

    public override void Dispose()
    {
        _store.Destroy();
        base.Dispose();
    }

    [Fact]
    public void AccountsAndUserComeBackFromAFileThatShowsNeither()
    {
        var account = new SD_GAME_ACCOUNT_INFO
        {
            m_UserIndex = uint.MaxValue,
            m_AccountName = "o'\"; --",
            m_UniqueKey = Guid.NewGuid(),
        };
        _store.InsertGameAccountInfo2(account);
        _store.UpdateUserAccountInfo(s_user);
        Restart();

        var read = new SD_GAME_ACCOUNT_INFO();
        Assert.True(_store.IsExistGameAccountInfoByLoginID(read, account.m_AccountName));
        Assert.Equal((account.m_UserIndex, account.m_UniqueKey), (read.m_UserIndex, read.m_UniqueKey));
        Assert.Equal(s_user, StoredUser());
        _store.Destroy();
        Assert.DoesNotContain("GameAccountTBL", File.ReadAllText(DataFiles.PathOf(HDBManager.AccountFile)));
        Assert.ThrowsAny<ArgumentException>(() => _store.UpdateGameAccountInfo("x", "f_point = 1, f_cash", 1));
    }

    [Fact]
    public void EachUserHasTheirOwnSlotsAndPhotosWhateverStoreWasOpenLast()
    {
        var card = new PlayerCard { m_TeamDBKey = 7, m_UniqueID = 3 };
        _store.OpenDataBase(7);
        _store.InsertDefaultLocalSaveData();
        _store.UpdatePlayerImage(card, HDBManager.BacknameColumn, new Texture(4, 1).EncodePng());
        Assert.True(_store.QueryPlayerFaceImage(card, out Texture? face) && face is null);

        _store.OpenAccountDB();
        _store.UpdateLoginCount(5);
        _store.UpdatePlayerImage(card, HDBManager.FaceColumn, new Texture(2, 2).EncodePng());
        _store.QueryPlayerFaceImage(card, out face);
        _store.QueryPlayerBacknameImage(card, out Texture? name);
        _store.QueryLocalSaveData(out int[] slots);
        Assert.Equal((2, 4), (face?.Width, name?.Width));
        Assert.Equal([3, 2, 3, 4, .. new int[9], .. Enumerable.Repeat(-1, 7), .. new int[13], 5, .. new int[6]], slots);

        _store.OpenDataBase(8);
        Assert.Equal(
            (false, 0, -1), (_store.IsExistPlayerImage(card), _store.QueryLoginCount(), _store.QueryShowAttendancePopup()));
    }

    [Theory]
    [InlineData(false, HDBManager.AccountFile)]
    [InlineData(true, GameSettings.FileName)]
    [InlineData(false, GameSettings.FileName, GameSettings.BackupName)]
    public void ADamagedFileIsKeptAsideAndAStoreWithoutItsKeyBeginsAnew(bool survives, params string[] files)
    {
        _store.UpdateUserAccountInfo(s_user);
        _store.Destroy();
        string rubbish = new('x', 5000);
        Array.ForEach(files, file => File.WriteAllText(DataFiles.PathOf(file), rubbish));
        Restart();

        Assert.Equal(survives ? s_user : new QOR_USER(), StoredUser());
        Assert.Equal(rubbish, File.ReadAllText(DataFiles.PathOf($"{files[0]}.damaged-1")));
        _store.UpdateUserAccountInfo(s_user);
        Restart();
        Assert.Equal(s_user, StoredUser());
    }

    [Fact]
    public void TextsAreStoredInBase64AndOneThatIsNotReadsAsEmpty()
    {
        _store.UpdateUserAccountInfo(s_user);
        _store.Destroy();
        using (var file = new SqliteConnection(
            $"Data Source={DataFiles.PathOf(HDBManager.AccountFile)};Password={KOV.SETTINGS.StoreKey};Pooling=false"))
        {
            file.Open();
            using SqliteCommand command = file.CreateCommand();
            command.CommandText = "UPDATE UserAccountInfoTBL SET f_strData14 = '?' RETURNING f_strData13";
            Assert.Equal("Y29kZS0xMjM0NQ==", command.ExecuteScalar());
        }

        Assert.Equal(s_user with { m_strProfileName = "" }, StoredUser());
    }

    [Fact]
    public void AStoreThatCannotBeOpenedWorksFromMemory()
    {
        Directory.CreateDirectory(DataFiles.PathOf(HDBManager.AccountFile));
        _store.UpdateUserAccountInfo(s_user);
        Assert.Equal(s_user, StoredUser());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheOldAccountFileIsEmptiedOnlyOnceItsUserIsStored(bool storeWorks)
    {
        const string Keyword = "12345678!?#%&";
        KOV.SETTINGS = KOV.SETTINGS with { LegacyKeyword = Keyword };
        string oldFile = DataFiles.PathOf(QOR_File.FileName);
        using (var old = new BinaryWriter(File.Create(oldFile), Encoding.UTF8))
        {
            old.Write(20211117);
            old.Write([9, 0, 0, 0, 1, 0]);
            Array.ForEach(
                ["code-12345", "user", "Zoë O'Neil", "", "", "", ""], text => old.Write(QOR_File.Encrypt(text, Keyword)));
            old.Write([0, 0, 0, 1, 0, 0, 0]);
        }
        if (!storeWorks)
        {
            Directory.CreateDirectory(DataFiles.PathOf(HDBManager.AccountFile));
        }

        var signIn = new QORManager2();
        signIn.StartSetup();
        Assert.Equal(s_user, signIn.m_userData);
        Assert.Equal((storeWorks, storeWorks), (StoredUser() == s_user, new FileInfo(oldFile).Length == 4));
    }

    private void Restart()
    {
        _store.Destroy();
        KOV.SETTINGS = GameSettings.Load();
    }

    private QOR_USER StoredUser()
    {
        var user = new QOR_USER();
        Assert.True(_store.QueryUserAccountInfo(user));
        return user;
    }
}
