namespace Longball.Game.Hud;

/// <summary>The three missions of a stage with their progress, and the sign that announces a finished one.</summary>
public sealed class TPU2_IGMissionGroup : TPUIObject
{
    private const float RowWidth = 692;
    private const float SignSeconds = 2.5f;

    [At("DMissionClearGroup/MissionClear{1..3}")] private readonly MISSION_ELEMENT[] m_Missions = [];

    [At("DMissionClearGroup")] private readonly SceneObject m_MissionGroup = null!;
    [At("ClearSignGroup")] private readonly DelayDeActive m_ClearSign = null!;
    [At("ClearSignGroup/ClearSign/Text")] private readonly Text m_NoticeText = null!;
    private readonly Queue<string> m_Finished = [];

    private static SingleMissionManager Progress => KOV.SINGLE.m_MissionManager;

    public void PlayShowAnimation()
    {
        m_MissionGroup.SetActive(true);
        ShareRow();
        FillData();
    }

    /// <summary>Shows the progress, and queues an announcement for each mission finished since the last call.</summary>
    public void FillData()
    {
        if (KOV.SINGLE.m_SelectTeam is not { m_stCondition: var goals })
        {
            return;
        }

        for (int i = 0; i < m_Missions.Length; i++)
        {
            var (condition, longText, shortText, target) = goals[i];
            MISSION_ELEMENT row = m_Missions[i];
            var type = (E_SINGLE_GOAL_TYPE)condition;
            uint number = (uint)i + 1;
            row.Animator.SetActive(type != E_SINGLE_GOAL_TYPE.eCGT_NONE);
            int count = Progress.GetNowMissionCount(type, number);
            row.Fill(GameUtil.GetSingleClearConditionShortStringID(type, shortText, count, target));
            if (Progress.CheckAndUpdateAlarm(type, number))
            {
                row.Animator.Play("FX_DMissionClearGroup_dComplete");
                m_Finished.Enqueue(GameUtil.GetSingleClearConditionStringID(type, longText, target));
            }
        }
    }

    /// <summary>Announces the next finished mission, unless an announcement is still shown.</summary>
    public void AnnounceNext()
    {
        if (!m_ClearSign.Owner.ActiveSelf && m_Finished.TryDequeue(out string? mission))
        {
            m_NoticeText.Value = mission;
            m_ClearSign.SetActive(true);
            m_ClearSign.Set(SignSeconds);
            SoundManager.Instance.PlayEffect(AUDIO_CLIP.sfx_mission_clear);
        }
    }

    /// <summary>Hides the announcement, to make room for another sign.</summary>
    public void HideSign() => m_ClearSign.SetActive(false);

    protected override void OnBind() => m_Finished.Clear();

    /// <summary>Scales the space for the missions' names so that the missions fill the row.</summary>
    private void ShareRow()
    {
        if (KOV.SINGLE.m_SelectTeam is not { m_stCondition: var goals })
        {
            return;
        }

        foreach ((int i, MISSION_ELEMENT row) in m_Missions.Index())
        {
            var (condition, _, shortText, target) = goals[i];
            row.Fill(GameUtil.GetSingleClearConditionStringID((E_SINGLE_GOAL_TYPE)condition, shortText, target));
        }

        float spare = (RowWidth - m_Missions.Sum(row => row.NeededWidth)) / m_Missions.Sum(row => row.NameWidth);
        Array.ForEach(m_Missions, row => row.Resize(row.NeededWidth + row.NameWidth * spare));
    }

    private sealed class MISSION_ELEMENT : TPUIObject
    {
        private const float Gap = 16;
        private const float StarRoom = 40;

        [At(".")] public readonly ClipPlayer Animator = null!;
        [At("Txt")] private readonly Text m_Name = null!;
        [At("Count")] private readonly Text m_Count = null!;

        public float NameWidth => m_Name.PreferredWidth;

        public float NeededWidth => StarRoom + NameWidth + Gap + m_Count.PreferredWidth;

        /// <summary>Sets the mission's width. The name fills the space beside the count.</summary>
        public void Resize(float width)
        {
            ((RectTransform)Animator.Transform).Width = width;
            m_Name.Rect.MarginRight = m_Count.PreferredWidth + Gap;
        }

        /// <summary>Splits the text: its last word, the count, is shown at the right.</summary>
        public void Fill(string text)
        {
            int count = text.LastIndexOf(' ') + 1;
            m_Name.Value = text[..count].TrimEnd();
            m_Count.Value = text[count..];
        }
    }
}
