namespace Longball.Content;

/// <summary>
/// Chooses looks at random, but the same in every build: the seed comes from the player's id. The user's own player always begins
/// with the same look.
/// </summary>
public static class Looks
{
    private const int Faces = 10;
    private const int HairStyles = 5;
    private const int BeardStyles = 3;
    private const int PhotoPoses = 4;
    private const ushort FirstPhotoPose = 100;

    // The face sliders of the user's own player start at this value, with room to either side.
    private const byte AceShape = 35;

    /// <summary>For each skin: black, brown, red and grey hair, as often as they should occur.</summary>
    private static readonly int[][] s_hairColours =
        [[0, 0, 0, 0, 1, 1, 1, 1, 3], [0, 0, 0, 0, 1, 1, 1, 0, 3], [0, 0, 0, 0, 1, 1, 1, 2, 3]];

    public static NM_PLAYER_LOOK Of(NM_PLAYER_CARD_BASE player)
    {
        bool pitches = player.m_MainPosition == DEF_POSITION.ePDP_PITCHER;
        var look = new NM_PLAYER_LOOK
        {
            m_UID = player.m_UID,
            m_Hair = Shade(style: 0, colour: 1),
            m_Head = 50,
            m_Height = 1830,
            m_Fat = 35,
            m_BatItemID = 24000001,
            m_GloveItemID = 25000001,
            m_AttackGloveItemID = 26000001,
            m_PhotoMotionID = FirstPhotoPose,
            m_PhotoType = pitches ? PLAYER_PHOTO_POSE_TYPE.E_PPP_PITCHER : PLAYER_PHOTO_POSE_TYPE.E_PPP_BATTER,
        };
        if (player.m_UID != NM_PLAYER_CARD_BASE.AceId)
        {
            // Squares the id, since the random numbers of consecutive seeds would follow a pattern.
            Vary(look, new Random((int)(player.m_UID * player.m_UID)));
        }
        else
        {
            Array.ForEach(PlayerCostumeData.ChosenShapes, shape => look.m_FaceValue[(int)shape] = AceShape);
        }

        return look;
    }

    private static void Vary(NM_PLAYER_LOOK look, Random random)
    {
        int hair = random.Next(s_hairColours[0].Length);
        look.m_Skin = random.Next(s_hairColours.Length);
        int hairColour = s_hairColours[look.m_Skin][hair];
        look.m_Face = (byte)random.Next(Faces);
        look.m_Hair = Shade(random.Next(HairStyles), hairColour);
        look.m_Beard = random.Next(2) == 0 ? Shade(random.Next(BeardStyles), hairColour) : (byte)0;
        look.m_Head = (byte)random.Next(30, 71);
        look.m_Height = random.Next(172, 197) * 10;
        look.m_Fat = (byte)random.Next(5, 85);
        look.m_Undershirts = (byte)random.Next(2);
        look.m_ShortPants = (byte)random.Next(2);
        look.m_PhotoMotionID += (ushort)(look.m_UID % PhotoPoses);
        for (int feature = 0; feature < 4; feature++)
        {
            look.m_FaceValue[random.Next(look.m_FaceValue.Length)] = (byte)random.Next(30, 91);
        }
    }

    private static byte Shade(int style, int colour) => (byte)(1 + 4 * style + colour);
}
