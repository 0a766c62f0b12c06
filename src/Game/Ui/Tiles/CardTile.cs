namespace Longball.Game.Ui;

/// <summary>Base of the tiles that show a player card. A layout sets only the parts that it has.</summary>
public abstract class CardTile : Component
{
    private const int TopGrade = 8;

    /// <summary>Scale at which a three-digit rating fits its plate.</summary>
    private const float ThreeDigitScale = 0.8f;

    /// <summary>One object for each grade from 1; the last one is for the top grade.</summary>
    public SceneObject[] m_ObjCardFXList = [], m_ObjCoverList = [];

    public RawImage? m_RImgPhoto;
    public Image? m_ImgGradeBG;
    public Image? m_ImgLevel;
    public Image? m_ImgOverallBG;

    /// <summary>The digits of the overall rating, in a node of their own.</summary>
    public Image? m_ImgOverallHunds, m_ImgOverallTens, m_ImgOverallUnits;

    public Text? m_TextPlayerName;

    private PlayerCard? m_Waiting;
    private byte? m_TeamNo;

    public void SetActive(bool bActive) => Owner.SetActive(bActive);

    /// <summary>Shows the tile in grey or in colour. Grey is for a card that the user does not own.</summary>
    public void SetGrey(bool grey)
    {
        foreach (Graphic part in Owner.GetAllInChildren<Graphic>())
        {
            part.Grey = grey;
        }
    }

    protected static Sprite? Badge(string name) => KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_A, name);

    /// <summary>Shows a card. With a club's number the player wears that club's uniform instead of his own.</summary>
    protected void ShowCard(PlayerCard card, byte? teamNo = null)
    {
        m_TeamNo = teamNo;
        ShowPhoto(card);
        ShowGrade(card.CUR_GRADE);
        ShowOverall(card.GetOverAll());
        m_ImgLevel?.Sprite = Badge($"{card.m_CurrentLevel}");
        m_TextPlayerName?.RichText = false;
        m_TextPlayerName?.Value = card.GetPlayerNameLocalization();
    }

    protected override void Update()
    {
        if (m_Waiting is not null)
        {
            ShowPhoto(m_Waiting);
        }
    }

    protected void ShowGrade(int grade)
    {
        ShowOnly(m_ObjCardFXList, grade);
        ShowOnly(m_ObjCoverList, grade);
        m_ImgGradeBG?.Sprite = CardArt($"FX_Gacha_CardBack_{grade}");
        m_ImgOverallBG?.Sprite = CardArt($"card_ovr_{grade}");
    }

    protected void ShowOverall(int overall)
    {
        m_ImgOverallHunds?.Owner.SetActive(overall > 99);
        m_ImgOverallHunds?.Owner.Parent?.Transform.LocalScale = new(overall > 99 ? ThreeDigitScale : 1);
        m_ImgOverallHunds?.Sprite = Digit(overall / 100);
        m_ImgOverallTens?.Sprite = Digit(overall / 10);
        m_ImgOverallUnits?.Sprite = Digit(overall);
    }

    // Photos are taken one at a time, so in a list a tile may have to wait for its own.
    private void ShowPhoto(PlayerCard card)
    {
        m_Waiting = KOV.CUST_SYSTEM.TryGetPhoto(card, out Texture? photo, m_TeamNo) ? null : card;
        m_RImgPhoto?.Texture = photo;
    }

    private static Sprite? CardArt(string name) => KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_GACHA, name);

    private static Sprite? Digit(int number) => CardArt($"FX_Gacha_Overroll_Num_{number % 10}");

    private static void ShowOnly(SceneObject[] byGrade, int grade)
    {
        for (int i = 0; i < byGrade.Length; i++)
        {
            byGrade[i].SetActive(grade == (i == byGrade.Length - 1 ? TopGrade : i + 1));
        }
    }
}
