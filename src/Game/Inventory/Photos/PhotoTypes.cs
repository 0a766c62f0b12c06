namespace Longball.Game.Inventory;

/// <summary>The two pictures that belong to a card.</summary>
public enum CUST_PERSONAL_IMAGE_TYPE
{
    E_BACKNAME,
    E_FACE,
}

/// <summary>The emblems of a team.</summary>
public enum CUST_TYPE
{
    eCT_BIG_EMBLERM,
    eCT_SMALL_EMBLERM,
    eCT_CAP_EMBLERM,
    eCT_UNIFORM_EMBLERM,
}

/// <summary>The pictures of one card.</summary>
public sealed class PlayerTexture
{
    public Texture? m_BackName;
    public Texture? m_Face;

    public Texture? Get(CUST_PERSONAL_IMAGE_TYPE type) => type == CUST_PERSONAL_IMAGE_TYPE.E_BACKNAME ? m_BackName : m_Face;
}

/// <summary>The pictures of one team.</summary>
public sealed class EmblemTexture
{
    /// <summary>A close-up of the team's own player.</summary>
    public Texture? m_Profile;

    /// <summary>The record of another user's team, which says what its cards wear.</summary>
    public VEXIL_TEAM_INFO? m_Team;

    /// <summary>The photos taken so far of the cards of another user's team, by the card's unique id.</summary>
    public readonly Dictionary<uint, Texture?> m_Cards = [];

    /// <summary>Lettering that replaces the kit's emblem; null if there is none.</summary>
    public Texture? m_EmblemCap, m_EmblemUniform;

    public void Destroy()
    {
        foreach (Texture? picture in (Texture?[])[.. m_Cards.Values, m_Profile, m_EmblemCap, m_EmblemUniform])
        {
            picture?.Release();
        }
    }
}

/// <summary>How a player poses for a photo, and how much of him is visible.</summary>
public readonly record struct PhotoPose(PLAYER_PHOTO_POSE_TYPE Type, ushort MotionID, bool CloseUp = false)
{
    /// <summary>The plain portrait, with empty hands. It is the same for all positions.</summary>
    private const ushort Portrait = 99;

    public bool IsFielding => Type is PLAYER_PHOTO_POSE_TYPE.E_PPP_DEFENDER or PLAYER_PHOTO_POSE_TYPE.E_PPP_PITCHER;

    public bool ShowsHeadOnly => CloseUp || MotionID == Portrait;

    public E_UIPLAYER_BUILD_TYPE BuildType => (Type, MotionID) switch
    {
        (_, Portrait) when IsFielding => E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_NO_GLOVE,
        _ when IsFielding => E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_WITH_GLOVE,
        (PLAYER_PHOTO_POSE_TYPE.E_PPP_BATTER, not Portrait) => E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT,
        _ => E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_NO_BAT,
    };

    /// <summary>Returns the pose that was chosen for a team's own player, or the one in the table for any other.</summary>
    public static PhotoPose Of(PlayerCard card) => card.IS_ACE_PLAYER
        ? new(PLAYER_PHOTO_POSE_TYPE.E_PPP_BATTER, card.m_CostumeInfo.m_usPhotoID)
        : new(card.PHOTO_TYPE, card.PHOTO_MOTION_ID);

    public string MotionOf(PlayerCard card) => (Type, MotionID) switch
    {
        (PLAYER_PHOTO_POSE_TYPE.E_PPP_BATTER, not Portrait) => $"B{Side(card.IS_LEFTHITTER)}{MotionID}",
        (PLAYER_PHOTO_POSE_TYPE.E_PPP_RUNNER, not Portrait) => $"R{MotionID}",
        (PLAYER_PHOTO_POSE_TYPE.E_PPP_DEFENDER, not Portrait) => $"D{Side(card.IS_LEFT_DEFENDER)}{MotionID}",
        (PLAYER_PHOTO_POSE_TYPE.E_PPP_PITCHER, not Portrait) => $"P{Side(card.IS_LEFT_PITCHER)}{MotionID}",
        _ => $"COM{Portrait}",
    };

    private static char Side(bool left) => left ? 'L' : 'R';
}
