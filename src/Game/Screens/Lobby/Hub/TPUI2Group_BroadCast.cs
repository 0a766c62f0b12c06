namespace Longball.Game.Screens.Lobby;

/// <summary>The ticker. Up to three notices at a time move from right to left; it fades out when empty.</summary>
[Screen(TPUI2_GROUP.eTG_BROAD_CAST, "_NR/UI/Prefabs/UIGroup/UIGroup_Broadcast", UiLayer.Upper)]
public sealed class TPUI2Group_BroadCast : TPUI2Group
{
    private const float UnitsPerSecond = 60;
    private const float Gap = 100;
    private const float IconRoom = 50;
    private const float MenuY = -121;
    private const float MatchY = -222;
    private const float ResultY = 0;

    [At("Root/Broadcast/child_{0..2}")] private readonly B_UNIT[] m_Units = [];
    private readonly Queue<B_UNIT> m_UnitCacheList = new();

    /// <summary>The notices on the strip, from left to right.</summary>
    private readonly List<B_UNIT> m_UnitList = [];
    [At("Root/Broadcast")] private readonly RectTransform m_BroadTR = null!;
    [At("Root")] private readonly CanvasGroup m_CanvasGroup = null!;

    public override void Release()
    {
        m_UnitCacheList.Clear();
        m_UnitList.Clear();
    }

    /// <param name="eUICommand">Tells whether a match or a menu is shown.</param>
    /// <param name="iParam">1 when the match shows its result, which would cover the strip in its usual place.</param>
    public override void ExecuteUICommand(TPUI2_COMMAND eUICommand, int iParam = 0)
    {
        bool inMatch = eUICommand == TPUI2_COMMAND.eTU2C_BROADCAST_ADJUST_POS_INGAME;
        float y = inMatch ? iParam == 1 ? ResultY : MatchY : MenuY;
        m_BroadTR.AnchoredPosition = m_BroadTR.AnchoredPosition with { Y = y };
    }

    protected override void OnBind() => Array.ForEach(m_Units, m_UnitCacheList.Enqueue);

    /// <summary>Moves the strip behind the rest of its layer, so that popups cover it.</summary>
    protected override void OnOpen() => Root.SiblingIndex = 0;

    protected override void OnUpdate()
    {
        if (m_UnitCacheList.Count > 0 && KOV.NOTICE.GetFirstBroadCast() is { } entry)
        {
            B_UNIT unit = m_UnitCacheList.Dequeue();
            unit.Show(entry);
            unit.X = m_UnitList is [.., var last] ? MathF.Max(m_BroadTR.Width, last.RightEnd + Gap) : m_BroadTR.Width;
            m_UnitList.Add(unit);
        }

        foreach (B_UNIT unit in m_UnitList)
        {
            unit.X -= UnitsPerSecond * Clock.ClipDelta;
        }

        if (m_UnitList is [{ RightEnd: < 0 } gone, ..])
        {
            gone.SetActive(false);
            m_UnitList.RemoveAt(0);
            m_UnitCacheList.Enqueue(gone);
        }

        float fade = Clock.ClipDelta / FadeTime;
        m_CanvasGroup.Alpha = Maths.Clamp01(m_CanvasGroup.Alpha + (m_UnitList.Count > 0 ? fade : -fade));
    }

    /// <summary>A notice in the ticker: an icon and a text.</summary>
    private sealed class B_UNIT : TPUIObject
    {
        [At(".")] private readonly RectTransform m_RootRect = null!;
        [At("Text")] private readonly Text m_strMsg = null!;
        [At("Text/Ico")] private readonly Image m_Ico = null!;

        /// <summary>Distance from the strip's left edge to the notice's.</summary>
        public float X
        {
            get => m_RootRect.AnchoredPosition.X;
            set => m_RootRect.AnchoredPosition = m_RootRect.AnchoredPosition with { X = value };
        }

        public float RightEnd => X + m_RootRect.Width;

        public void Show(HBroadCastUnit entry)
        {
            SetActive(true);
            m_strMsg.Value = entry.strMessage;
            m_RootRect.Width = m_strMsg.PreferredWidth + IconRoom;
            m_Ico.Sprite = entry.strImageName == "" ? null : KOV.SPR_MANAGER.GetSprite(entry.m_spritePack, entry.strImageName);
            m_Ico.Rect.Size = new(entry.m_IconSizeWidth, entry.m_IconSizeHegiht);
            m_Ico.Color = entry.eType == E_BROAD_CAST_TYPE.E_BROAD_CAST_TYPE_LEGEND_ITEM_GET
                && KOV.TBL.Get<SI2PlayerBaseTBL>().GetPlayerCardBase((uint)entry.nValue1) is { } player
                    ? GameUtil.GetGradeColorBroadcast(player.m_Grade)
                    : Color.White;
        }
    }
}
