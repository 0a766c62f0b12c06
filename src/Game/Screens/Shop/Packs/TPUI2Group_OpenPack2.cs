using Control = Longball.Game.Ui.BTC_TYPE2;
using Event = Longball.Game.Ui.UI2_EVENT;

namespace Longball.Game.Screens.Shop;

/// <summary>
/// Opens all packages of the game. The caller names one with <see cref="HItemManager.AddOpenPackage"/> and pushes
/// <c>eUE_OPENPACK_OPEN</c>. This screen requests the contents, reveals them and returns to the caller.
/// </summary>
[Screen(TPUI2_GROUP.eT2G_OPEN_PACK2, "_NR/UI/Prefabs/UIGroup/UIGroup_OpenPack_New2", UiLayer.Upper)]
public sealed partial class TPUI2Group_OpenPack2 : TPUI2Group
{
    /// <summary>Seconds in which a second click on the pack does not count.</summary>
    private const float ClickInterval = 0.5f;

    /// <summary>The lowest grade that gets a cut scene.</summary>
    private const int ShowcaseGrade = 4;

    [At("ContentsGroup/GetItemGroup")] private readonly TPU2_OpenPackGetItem m_GetItem = new();
    [At("ContentsGroup/ResultGroup")] private readonly TPU2_OpenPackResult m_Result = new();
    private readonly TPU2_OpenPackResult3D m_Result3D = new();
    [At("ContentsGroup/DetailPopup")] private readonly TPU2_OpenPackResultMainCard m_ResultMainCard = new();
    private readonly List<PACK_ITEM_DATA> m_PackItemList = [];
    private string m_PackName = "";
    [At("MMUnchange")] private readonly SceneObject m_BackGround = null!;
    [At("MMUnchange/Tint")] private readonly Image m_Tint = null!;
    [At("ContentsGroup/Veil")] private readonly ClipPlayer m_Veil = null!;
    private bool m_IsNewCard;
    private bool m_bFillData;
    private double m_fPassTime;
    private PlayerCard? m_pHighCard;

    /// <summary>The camera of the scene behind this screen, switched off while the screen covers it.</summary>
    private SceneObject? m_SceneCamera;

    /// <summary>Closes the result. While the pack is still sealed, the back key opens it instead.</summary>
    public override Control BackButton =>
        m_Result.GetActive() ? Control.eBTC_OPEN_PACK_CLOSE : Control.eBTC_OPEN_PACK_CLICK;

    public override Control EnterButton => BackButton;

    private static HItemManager Items => KOV.ITEM_MANAGER;

    public override void ReSet_Init()
    {
        m_PackItemList.Clear();
        m_IsNewCard = m_bFillData = false;
        m_fPassTime = 0;
        m_pHighCard = null;
    }

    public override void Release()
    {
        m_Result3D.Destroy();
        m_SceneCamera.Alive()?.SetActive(true);
    }

    public override void ExecuteUICommand(TPUI2_COMMAND eUICommand, int iParam = 0) =>
        m_IsNewCard |= eUICommand == TPUI2_COMMAND.eTU2C_OPEN_PACK_NEW_CARD;

    public override void OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_OPEN_PACK_CLICK when m_bFillData && Clock.ClipTime - m_fPassTime >= ClickInterval:
                OpenPack();
                break;
            case Control.eBTC_OPEN_PACK_3D_ANIMATION_PLAY_END when m_pHighCard is not null: ShowHighCard(m_pHighCard); break;
            case Control.eBTC_OPEN_PACK_CLOSE: CloseOpenPack(); break;
        }
    }

    public override void OnClick(Control iButton, int iValue)
    {
        if (iButton == Control.eBTC_OPEN_PACK_RESULT_CARD_CLICK && iValue > 0
            && KOV.PLAYERCARD_MANAGER.GetPlayerCardByTBL((uint)iValue) is { } card)
        {
            Open(m_ResultMainCard).FillData(card);
        }
    }

    public override void OnUIEvent(Event eUIEvent, uint evParam = 0)
    {
        switch (eUIEvent)
        {
            case Event.eUE_UI_INITIALIZE_END:
                UI.SetUILock(true);
                AskForContents(Items.m_OpenPackageInfo);
                break;
            case Event.eUE_OPENPACK_MAIN: FillData(); break;
            case Event.eUE_OPENPACK_INTRO:
                m_GetItem.StartIntro();
                ThenWhen(m_GetItem.IsEndIntroAni, Event.eUE_OPENPACK_INTRO_END);
                break;
            case Event.eUE_OPENPACK_INTRO_END: UI.SetUILock(false); break;
            case Event.eUE_OPENPACK_FIRST_OPEN:
                ThenWhen(() => !m_GetItem.IsPlaying_StartOpen(), Event.eUE_OPENPACK_FIRST_OPEN_END);
                break;
            case Event.eUE_OPENPACK_FIRST_OPEN_END: Present(); break;
            case Event.eUE_OPENPACK_3D_ANIMATION_WAIT: Then(Event.eUE_OPENPACK_3D_ANIMATION_WAIT_END); break;
            case Event.eUE_OPENPACK_3D_ANIMATION_WAIT_END: m_BackGround.SetActive(false); break;
            default: OnItemEvent(eUIEvent); break;
        }
    }

    protected override void OnOpen()
    {
        m_SceneCamera = Camera.Main?.Owner;
        m_SceneCamera?.SetActive(false);
        FadeIn(seconds: 0);
    }

    /// <summary>Takes the contents from the item manager, where the server's answer was stored, and starts the intro.</summary>
    private void FillData()
    {
        SI_ITEM? package = KOV.TBL.Get<SI2ItemTBL>().GetItem(Items.m_OpenedPackTBLID);
        Items.m_OpenedPackTBLID = 0;
        if (package is null || Items.m_OpenedPackItemList.Count == 0)
        {
            Fail(Texts.PackFailed);
            return;
        }

        m_PackItemList.AddRange(Items.m_OpenedPackItemList);
        m_RemainItemCount = m_PackItemList.Count;
        m_pHighCard = FindHighGradeCard();
        if (m_pHighCard?.CUR_GRADE >= ShowcaseGrade)
        {
            TPU2_OpenPackResult3D.Prepare();
        }

        m_bFillData = true;
        var look = (PACKAGE_TYPE)package.m_EffectCondition;
        m_Tint.Color = TPU2_OpenPackGetItem.LightOf(look);
        m_PackName = SI2StringTBL.GetString(package.m_NameStrID);
        m_GetItem.FillDataPackImg(package, look);
        m_GetItem.SetActive(true);
        PushUIEvent(Event.eUE_OPENPACK_INTRO);
    }

    private void OpenPack()
    {
        UI.SetUILock(true);
        m_fPassTime = Clock.ClipTime;
        m_GetItem.StartOpen(m_pHighCard?.CUR_GRADE ?? 0);
        SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_gacha1);
        PushUIEvent(Event.eUE_OPENPACK_FIRST_OPEN);
    }

    /// <summary>
    /// Returns the player with the highest grade in the pack, the first if several have it. Skips the user's own player: he is in
    /// most packs, and once he is a Legend hardly anybody else would be presented.
    /// </summary>
    private PlayerCard? FindHighGradeCard() => m_PackItemList
        .Where(entry => entry.m_Type == ITEM_TYPE2.E_PLAYERCARD_PACK)
        .Select(entry => KOV.PLAYERCARD_MANAGER.GetPlayerCardByTBL(entry.m_ItemID))
        .Where(card => card is { IS_ACE_PLAYER: false })
        .MaxBy(card => card!.CUR_GRADE);

    private void Present()
    {
        m_Veil.Play("Lift");
        m_GetItem.SetActive(false);
        if (m_pHighCard is { CUR_GRADE: >= ShowcaseGrade } && m_Result3D.Initialize(m_pHighCard))
        {
            const uint Milliseconds = 10;
            PushUIEvent(Event.eUE_OPENPACK_3D_ANIMATION_WAIT, Milliseconds);
        }
        else
        {
            ShowResult();
        }
    }

    private void ShowHighCard(PlayerCard card)
    {
        UI.SetUILock(false);
        Open(m_ResultMainCard, closed: ShowResult).FillData(card);
    }

    private void ShowResult()
    {
        m_Result3D.Destroy();
        m_BackGround.SetActive(true);
        m_Result.SetActive(true);
        m_Result.FillData(m_PackName, m_PackItemList);
        UI.SetUILock(false);
    }

    private void Fail(string reason)
    {
        KOV.UI_GLOBAL.POPUP.ShowPopup(reason);
        CloseOpenPack();
    }

    /// <summary>Returns to the screen that the pack came from.</summary>
    private void CloseOpenPack()
    {
        UI.SetUILock(false);
        UI.PushUIEvent(WayBack(Items.m_OpenPackageInfo));
        Items.ClearOpenPackageInfo();
    }

    private static Event WayBack(OPEN_PACKAGE_INFO from) => from.m_GetType switch
    {
        _ when !from.m_bRecvData => Event.eUE_OPENPACK_CLOSE_TO_MAIN,
        OPEN_PACKAGE_REQ_TYPE.E_SHOP or OPEN_PACKAGE_REQ_TYPE.E_SHOP_EQUIP => Event.eUE_OPENPACK_CLOSE_TO_SHOP,
        OPEN_PACKAGE_REQ_TYPE.E_ADS_REWARD => Event.eUE_OPENPACK_CLOSE_TO_ADS_REWARD,
        OPEN_PACKAGE_REQ_TYPE.E_MAILDATA => Event.eUE_OPENPACK_CLOSE_TO_MAIL,
        OPEN_PACKAGE_REQ_TYPE.E_SINGLE_LEVEL_REWARD => Event.eUE_OPENPACK_CLOSE_TO_SINGLE_LEVEL_REWARD,
        OPEN_PACKAGE_REQ_TYPE.E_VEXIL_REWARD => Event.eUE_OPENPACK_CLOSE_TO_MAIN_VEXIL_REWARD,
        _ => Event.eUE_OPENPACK_CLOSE_TO_MAIN,
    };
}
