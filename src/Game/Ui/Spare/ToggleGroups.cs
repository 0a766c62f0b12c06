namespace Longball.Game.Ui;

/// <summary>Selects one control of a group, or none.</summary>
public abstract class SelectOne<T>(T[] members, Action<T, int> set)
{
    /// <summary>Sets one control to the value, and then all others to 0. An index out of range changes nothing.</summary>
    public void SetValue(int index, int value = 1)
    {
        if ((uint)index < members.Length)
        {
            set(members[index], value);
            Clear(except: index);
        }
    }

    public void SelectClear() => Clear(except: -1);

    private void Clear(int except)
    {
        for (int i = 0; i < members.Length; i++)
        {
            if (i != except)
            {
                set(members[i], 0);
            }
        }
    }
}

/// <summary>A group of toggles with two values, for toggles that their layout does not group.</summary>
public sealed class TOGGLE_GROUP(params Toggle[] toggles)
    : SelectOne<Toggle>(toggles, (toggle, value) => toggle.IsOn = value != 0);

/// <summary>A group of toggles with several values. The chosen one gets the given value, the others get 0.</summary>
public sealed class PTOGGLE_GROUP(params P_Toggle[] toggles)
    : SelectOne<P_Toggle>(toggles, (toggle, value) => toggle.TValue = value);

/// <summary>The group of <see cref="P_ToggleAddObject"/> toggles.</summary>
public sealed class P_ToggleAddGroup : P_ToggleGroup;
