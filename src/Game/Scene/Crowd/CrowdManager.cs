namespace Longball.Game.Scene;

/// <summary>One crowd model and its seats. Those of all groups in view are drawn in one call.</summary>
public sealed class CrowdManager(int model, ILookup<CROWD_POSTYPE, Instance> fans)
{
    private readonly Instance[][] _groups =
        [.. Enumerable.Range(0, SeatTable.GroupCount).Select(group => fans[(CROWD_POSTYPE)group].ToArray())];

    private readonly Instances _inView = new(fans.Sum(group => group.Count()));
    private uint _groupsInView;

    /// <summary><paramref name="groupsInView"/> has a bit for each seat group.</summary>
    public void Draw(View view, Material material, uint groupsInView)
    {
        if (groupsInView != _groupsInView)
        {
            _groupsInView = groupsInView;
            _inView.Clear();
            for (int group = 0; group < _groups.Length; group++)
            {
                _inView.Add((groupsInView & (1u << group)) != 0 ? _groups[group] : []);
            }
        }

        view.Draw(CrowdModels.Get(model, withFan: Quality.Level > QualityLevel.Low), material, _inView);
    }
}
