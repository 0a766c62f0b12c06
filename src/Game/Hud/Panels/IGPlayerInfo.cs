namespace Longball.Game.Hud;

/// <summary>The small photo of a player panel, on the back of its card's grade.</summary>
public sealed class IGPlayerInfo : Component
{
    [TemplateName("back")]
    public Image m_ImgGradeBG = null!;

    [TemplateName("photo")]
    public RawImage m_RImgPhoto = null!;

    public void Initialize(PlayerCard card)
    {
        m_ImgGradeBG.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_GACHA, $"FX_Gacha_CardBack_{card.CUR_GRADE}");
        m_RImgPhoto.Texture = GameUtil.GetPlayerCardPhoto(card);
    }
}
