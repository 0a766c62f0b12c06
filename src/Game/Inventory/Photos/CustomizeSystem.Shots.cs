using System.Security.Cryptography;
using System.Text.Json;

namespace Longball.Game.Inventory;

// Takes photos: single ones, or many as a job, one per frame.
public sealed partial class CustomizeSystem
{
    private readonly Queue<Action> m_JobShots = [];

    /// <summary>
    /// A number that changes with the game's version, the look of the user's own player and the team's gear. Photos stored with
    /// another number are outdated.
    /// </summary>
    public static int PhotoVersion => BitConverter.ToInt32(SHA256.HashData(JsonSerializer.SerializeToUtf8Bytes<object?[]>(
    [
        App.Version,
        (KOV.PLAYERCARD_MANAGER.GetAcePlayerCard()?.m_CostumeInfo.ToBlock() ?? default) with { PlayerName = "" },
        Enum.GetValues<ITEM_EQUIP_SLOT2>().Select(slot => KOV.ITEM_MANAGER.GetEquipItem(slot)?.m_BaseInfo.m_tblID),
    ])));

    /// <summary>A preview of a pose. It is not stored.</summary>
    public Texture? PREVIEW_TEXTURE { get; private set; }

    /// <summary>Retakes a card's photo, and stores it with the picture of its jersey name.</summary>
    public void UpdatePlayerPhoto(PlayerCard card)
    {
        UpdatePlayerBackName(card);
        PlayerTexture pictures = PicturesOf(card);
        pictures.m_Face?.Release();
        pictures.m_Face = SaveFaceImageData(card);
    }

    /// <summary>
    /// Deletes the photos of all the user's cards, which show the team's old look. Each photo is retaken when it is next needed.
    /// </summary>
    public void DeletePlayerPhotos()
    {
        KOV.DB_MANAGER.DeletePlayerImages(KOV.ACCOUNT.m_AccountInfo.m_TeamDBKey);
        foreach (PlayerTexture pictures in m_PlayerDataList.Values)
        {
            pictures.m_Face?.Release();
            pictures.m_Face = null;
        }
    }

    public void UpdatePlayerBackName(PlayerCard card) => PicturesOf(card).m_BackName = SaveBacknameImageData(card);

    /// <summary>Retakes and stores the team's profile picture.</summary>
    public void UpdatePlayerPhotoWithMotionID(PlayerCard card, PLAYER_PHOTO_POSE_TYPE ePhotoType, ushort usMotionID) =>
        SetProfile(card.m_TeamDBKey, TakeProfile(card, new PhotoPose(ePhotoType, usMotionID)));

    public void PreviewPlayerPhotoWithMotionID(PlayerCard card, PLAYER_PHOTO_POSE_TYPE ePhotoType, ushort usMotionID)
    {
        ClearPreviewTexture();
        PREVIEW_TEXTURE = TakePhoto(null, card, new PhotoPose(ePhotoType, usMotionID, CloseUp: true));
    }

    public void ClearPreviewTexture()
    {
        PREVIEW_TEXTURE?.Release();
        PREVIEW_TEXTURE = null;
    }

    /// <summary>Takes the profile picture of another user's team. Its cards are photographed when they are first shown.</summary>
    public void BuildProfile(VEXIL_TEAM_INFO team)
    {
        Texture? profile = team.FindAcePlayerCard() is { } ace
            ? TakePhoto(team, ace, PhotoPose.Of(ace) with { CloseUp = true })
            : null;
        DeleteEmblemCacheList(team.m_TeamDBKey);
        m_EmblemList[team.m_TeamDBKey] = new() { m_Profile = profile, m_Team = team };
    }

    public bool HasPhotosOf(VEXIL_TEAM_INFO team) => m_EmblemList.GetValueOrDefault(team.m_TeamDBKey)?.m_Team == team;

    /// <summary>Prepares a derby pitcher's pictures. The user's pitcher wears the team's kit, any other a club uniform.</summary>
    public void BuildVSTeamPlayerData(PlayerCard pCard, PLAYER_PHOTO_VSDATA_TYPE eDataType)
    {
        byte? club = eDataType == PLAYER_PHOTO_VSDATA_TYPE.ePPVT_HDERBY && KOV.SINGLE.m_SelectTeam is { } team
            ? GameUtil.GetTeamNo(team.m_EmblemID)
            : null;
        Texture? face = GetPlayerImageData(CUST_PERSONAL_IMAGE_TYPE.E_FACE, pCard) ?? GetTablePhoto(pCard.TBL_CARD_ID, club);
        m_VsPlayer = (pCard.m_UniqueID, pCard.TBL_CARD_ID, new PlayerTexture { m_Face = face, m_BackName = BackName(pCard) });
    }

    /// <summary>A job that photographs the team's profile, its own player and its pitchers.</summary>
    public CORUTINE_RESULT2 BuildPlayerPhotoCreateTeam(int count)
    {
        if (count == 0)
        {
            BeginJob(KOV.PLAYERCARD_MANAGER.GetEquipPitcherCardList());
            if (KOV.PLAYERCARD_MANAGER.GetAcePlayerCard() is { } ace)
            {
                m_JobShots.Enqueue(() => SetProfile(ace.m_TeamDBKey, TakeProfile(ace, PhotoPose.Of(ace))));
                m_JobShots.Enqueue(() =>
                {
                    UpdatePlayerPhoto(ace);
                    KOV.DB_MANAGER.UpdateLocalSaveData(LOCAL_SAVE_DATA_TYPE.E_PHOTO_VERSION, PhotoVersion);
                });
            }
        }

        return StepJob(count);
    }

    /// <summary>A job that photographs the pitchers without a stored photo, after a change of the line-up.</summary>
    public CORUTINE_RESULT2 BuildPlayerPhotoLineUP_NoPhoto(int count)
    {
        if (count == 0)
        {
            BeginJob(KOV.PLAYERCARD_MANAGER.GetAllEquipCardListWithNoPhoto());
        }

        return StepJob(count);
    }

    /// <summary>A job that photographs the whole line-up again.</summary>
    public CORUTINE_RESULT2 BuildPlayerPhotoLineUPAll(int count)
    {
        if (count == 0)
        {
            BeginJob(KOV.PLAYERCARD_MANAGER.GetEquipCardList());
        }

        return StepJob(count);
    }

    /// <summary>A job that photographs only the user's own player.</summary>
    public CORUTINE_RESULT2 BuildPlayerPhotoProfile(int count)
    {
        if (count == 0)
        {
            BeginJob(KOV.PLAYERCARD_MANAGER.GetAcePlayerCard() is { } ace ? [ace] : []);
        }

        return StepJob(count);
    }

    /// <summary>A job that photographs every pitcher of the league, for the player book.</summary>
    public CORUTINE_RESULT2 BuildPlayerPhotoBook2(int count)
    {
        if (count == 0)
        {
            m_JobShots.Clear();
            foreach (NM_PLAYER_CARD_BASE player in KOV.TBL.Get<SI2PlayerBaseTBL>().Rows
                .Where(player => player.m_MainPosition == DEF_POSITION.ePDP_PITCHER))
            {
                m_JobShots.Enqueue(() => GetTablePhoto(player.m_UID));
            }
        }

        return StepJob(count);
    }

    private void BeginJob(List<PlayerCard> cards)
    {
        m_JobShots.Clear();
        cards.ForEach(card => m_JobShots.Enqueue(() => UpdatePlayerPhoto(card)));
    }

    // Step 0 takes no picture, because step 1 runs in the same frame and takes one.
    private CORUTINE_RESULT2 StepJob(int count)
    {
        if (count > 0 && m_JobShots.TryDequeue(out Action? shoot))
        {
            shoot();
        }

        return m_JobShots.Count > 0 ? CORUTINE_RESULT2.eCR_CONTINUE_YIELD : CORUTINE_RESULT2.eCR_COMPLETE;
    }

    private Texture? SaveFaceImageData(PlayerCard card) => Store(
        TakePhoto(null, card, PhotoPose.Of(card)), png => KOV.DB_MANAGER.UpdatePlayerImage(card, HDBManager.FaceColumn, png));

    private Texture? SaveBacknameImageData(PlayerCard card) =>
        Store(BackName(card), png => KOV.DB_MANAGER.UpdatePlayerImage(card, HDBManager.BacknameColumn, png));

    private Texture? TakeProfile(PlayerCard card, PhotoPose pose) => Store(
        TakePhoto(null, card, pose with { CloseUp = true }), png => KOV.DB_MANAGER.InsertTeamProfile(card.m_TeamDBKey, png));

    private static Texture? Store(Texture? picture, Action<byte[]> write)
    {
        if (picture is not null)
        {
            write(picture.EncodePng());
        }

        return picture;
    }

    /// <summary>Photographs a card in its team's gear. A null team stands for the user's own.</summary>
    private Texture? TakePhoto(VEXIL_TEAM_INFO? team, PlayerCard card, PhotoPose pose) => Begin()
        ? Studio?.Shoot(
            card, KOV.ITEM_MANAGER.GetPlayerPartsIDListForBattleTeam(team, card, TEAM_TYPE.eTM_HOME, pose.BuildType), pose)
        : null;

    private Texture? TakeTablePhoto(uint cardID, byte club)
    {
        var card = new PlayerCard();
        if (!Begin() || Studio is not { } studio || !card.Initialize(cardID))
        {
            return null;
        }

        var pose = PhotoPose.Of(card);
        SIPLAYER_ROLE role = pose.IsFielding ? SIPLAYER_ROLE.eSR_PITCHER : SIPLAYER_ROLE.eSR_BATTER;
        uint[]? parts = KOV.ITEM_MANAGER.GetPlayerPartsIDListByTBL(card, TEAM_TYPE.eTM_HOME, role, club);
        return parts is null ? null : studio.Shoot(card, parts, pose);
    }
}
