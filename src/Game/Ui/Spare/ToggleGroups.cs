namespace Longball.Game.Ui;

/// <summary>Some controls of which one at most is on.</summary>
public abstract class SelectOne<T>(T[] members, Action<T, int> set)
{
    /// <summary>Switches one on, then the others off. A number beyond them changes nothing.</summary>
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

/// <summary>Plain toggles that are no group of the layout.</summary>
public sealed class TOGGLE_GROUP(params Toggle[] toggles)
    : SelectOne<Toggle>(toggles, (toggle, value) => toggle.IsOn = value != 0);

/// <summary>Toggles with more than two values; the chosen one is given its own.</summary>
public sealed class PTOGGLE_GROUP(params P_Toggle[] toggles)
    : SelectOne<P_Toggle>(toggles, (toggle, value) => toggle.TValue = value);

/// <summary>The group of <see cref="P_ToggleAddObject"/> toggles.</summary>
public sealed class P_ToggleAddGroup : P_ToggleGroup;
