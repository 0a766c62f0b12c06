namespace Longball.Game.Scene;

/// <summary>One crowd model and its seats. The seats of all groups in view are drawn in one call.</summary>
public sealed class CrowdManager(int model, ILookup<CROWD_POSTYPE, Instance> fans)
{
    private readonly Instance[][] m_Groups =
        [.. Enumerable.Range(0, SeatTable.GroupCount).Select(group => fans[(CROWD_POSTYPE)group].ToArray())];

    private readonly Instances m_InView = new(fans.Sum(group => group.Count()));
    private uint m_GroupsInView;

    /// <summary><paramref name="groupsInView"/> has a bit for each seat group.</summary>
    public void Draw(View view, Material material, uint groupsInView)
    {
        if (groupsInView != m_GroupsInView)
        {
            m_GroupsInView = groupsInView;
            m_InView.Clear();
            for (int group = 0; group < m_Groups.Length; group++)
            {
                m_InView.Add((groupsInView & (1u << group)) != 0 ? m_Groups[group] : []);
            }
        }

        view.Draw(CrowdModels.Get(model, withFan: Quality.Level > QualityLevel.Low), material, m_InView);
    }
}
