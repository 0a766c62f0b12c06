/*
 * Compares the classes that name layout parts with the layouts themselves and collects the
 * differences as faults. Run walks the layouts of the concrete owners first; on the way CheckParts
 * notes which classes and parts it met. CheckRest reads those notes to find what no layout
 * contains, so it must come after that walk. CheckForgotten works on the fields alone and needs no
 * layout.
 */
using System.Reflection;

namespace Longball.Content;

/// <summary>
/// Checks that every part that a screen, popup or panel names with <see cref="AtAttribute"/> exists in its layout, and that the
/// Enter key buys nothing but a popup's own offer.
/// </summary>
public sealed class LayoutCheck
{
    private readonly List<Fault> _faults = [];
    /// <summary>
    /// Classes that need no further report about a missing place: those met in a layout, and owners
    /// whose layout does not exist.
    /// </summary>
    private readonly HashSet<Type> _placed = [];
    private readonly HashSet<LayoutPart> _found = [];

    private LayoutCheck()
    {
    }

    public static List<Fault> Run(IEnumerable<Type> classes)
    {
        var check = new LayoutCheck();
        Type[] whole = [.. classes.Where(type => !type.IsAbstract)];
        foreach (Type owner in whole.Where(IsOwner))
        {
            check.CheckLayouts(owner);
        }

        check.CheckRest(whole);
        // Takes abstract owners too, unlike the checks above, since a base class can declare a
        // forgotten field.
        check.CheckForgotten(classes.Where(IsOwner));
        return check._faults;
    }

    private static bool IsOwner(Type type) => type.IsSubclassOf(typeof(LayoutOwner));

    private void CheckLayouts(Type owner)
    {
        if (owner.GetCustomAttribute<LayoutAttribute>() is not { } place)
        {
            return;
        }

        foreach (string layout in LayoutPart.Expand(place.Layout))
        {
            if (Template.Exists(layout))
            {
                Template.Check(layout, root =>
                {
                    CheckParts(owner, root);
                    CheckPrices(owner, root, place);
                });
            }
            else
            {
                // Without this, CheckRest would report the same class a second time for having no
                // layout.
                _placed.Add(owner);
                Report(place.File, place.Line, $"there is no layout {layout}");
            }
        }
    }

    private void CheckParts(Type owner, SceneObject root)
    {
        _placed.Add(owner);
        foreach (LayoutPart part in LayoutPart.Of(owner))
        {
            // A missing optional part is no fault yet, because another layout may have it. It only
            // stays out of _found, and CheckRest decides once all layouts are done.
            foreach (object? found in part.FindIn(root, part.Place.Optional ? null : message => Report(part, message)))
            {
                if (found is not null)
                {
                    _found.Add(part);
                }

                // The parts of a panel are looked up from the panel's own node, not from the root
                // of the layout.
                if (found is SceneObject branch && part.IsPanel)
                {
                    CheckParts(part.Kind, branch);
                }
            }
        }
    }

    /// <summary>
    /// Reports each main button with a price, unless it buys the popup's own offer: the Enter key would press it and pay unasked.
    /// </summary>
    private void CheckPrices(Type owner, SceneObject root, LayoutAttribute place)
    {
        // Null if the class offers nothing; then a priced main button is reported whatever
        // purchase its click event names.
        BTC_TYPE2? offered = owner.GetCustomAttribute<OffersAttribute>()?.Control;
        foreach (Button button in root.GetAllInChildren<Button>().Where(button => button.IsMain))
        {
            if (button.Owner.Get<ButtonMoneyData>()?.m_Resource_Count is not null
                && button.Owner.Get<BTClickEvent2>()?.eBType != offered)
            {
                Report(place.File, place.Line, $"Enter would pay at {button.Owner.Path} unasked");
            }
        }
    }

    /// <summary>Reports classes and optional parts that no layout contains.</summary>
    private void CheckRest(Type[] classes)
    {
        // Classes without parts are left out, as they have nothing to look up. The fault points at
        // the last part of the class.
        foreach (Type owner in classes.Where(owner => !_placed.Contains(owner) && LayoutPart.Of(owner) is not []))
        {
            string lack = IsOwner(owner) ? "has neither a layout nor a place in one" : "is neither a screen nor a panel";
            Report(LayoutPart.Of(owner)[^1], $"{owner.Name} {lack}");
        }

        // One layout is enough: if a class has two layouts and only one contains the part, the
        // part is in _found and passes.
        foreach (LayoutPart part in _placed.SelectMany(LayoutPart.Of).Distinct().Where(part => part.Place.Optional))
        {
            if (!_found.Contains(part))
            {
                Report(part, $"no layout of {part.Owner.Name} has a {part.Kind.Name} at {part.Place.Path}");
            }
        }
    }

    /// <summary>Reports readonly parts without [At], which would stay null.</summary>
    private void CheckForgotten(IEnumerable<Type> owners)
    {
        foreach (FieldInfo field in owners.SelectMany(owner => owner.GetFields(LayoutPart.Fields)))
        {
            // An array counts by its elements, so a readonly SceneObject[] is checked like a
            // single SceneObject.
            Type kind = field.FieldType.GetElementType() ?? field.FieldType;
            bool isPart = kind == typeof(SceneObject) || kind.IsSubclassOf(typeof(Component));
            if (isPart && field.IsInitOnly && !field.IsDefined(typeof(AtAttribute)))
            {
                Type owner = field.DeclaringType!;
                var place = owner.GetCustomAttribute<LayoutAttribute>();
                // The best place known for the fault: the class's layout attribute, else the file
                // of its last placed part, else the game's folder. Without the attribute the line
                // is 0.
                string file = place?.File ?? (LayoutPart.Of(owner) is [.., var sibling] ? sibling.Place.File : "src/Game");
                Report(file, place?.Line ?? 0, $"{owner.Name}.{field.Name} names no place with [At]");
            }
        }
    }

    private void Report(LayoutPart part, string message) => Report(part.Place.File, part.Place.Line, message);

    private void Report(string file, int line, string message) =>
        _faults.Add(new(ContentBuild.SourceName(file), line, message));
}
