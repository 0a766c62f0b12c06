using Longball.Content;

// Runs the steps that are out of date, stage by stage. After a stage with faults, lists the faults and stops. "check" runs every
// step. "notices", "list" and "seal" are for ./publish, "released" for scripts/release.
if (args is ["notices", var libraries, var packages, var file])
{
    return Report(Notices.Write(libraries, packages, file));
}

if (args is ["list", var home, var program])
{
    FileList.Write(home, program);
    return 0;
}

if (args is ["seal", var bundle])
{
    BundleSeal.Write(bundle);
    return 0;
}

if (args is ["released"])
{
    var tables = new TBLManager2();
    tables.Initilaize(false, new TableFiles());
    SavedId.WriteReleased(new(typeof(SavedId).Assembly.GetName().Version!.ToString(3)), SavedId.All(tables));
    return 0;
}

if (args is not ([] or ["check"]))
{
    Console.Error.WriteLine(
        "usage: Longball.Content [check | released | notices LIBRARIES PACKAGES FILE | list HOME PROGRAM | seal NAME.app]");
    return 2;
}

var built = new BuiltFiles(Assets.BuiltFolder);
using IDisposable processLock = ProcessLock.Acquire(Path.Combine(Assets.BuiltFolder, ".lock"));
List<ContentStep> steps =
[
    .. typeof(ContentStep).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(ContentStep)) && !type.IsAbstract)
        .Select(type => (ContentStep)Activator.CreateInstance(type)!),
];
built.RemoveLeftovers([.. steps.Select(step => step.GetType().Name)]);

bool force = args is ["check"];
List<Fault> faults = [];
foreach (IGrouping<Stage, ContentStep> stage in steps.GroupBy(step => step.Stage).OrderBy(stage => stage.Key))
{
    // Stops after a stage with faults, since they could cause hundreds more in the later stages.
    if (faults.Count > 0)
    {
        break;
    }

    faults.AddRange(stage.AsParallel().AsOrdered().SelectMany(step => ContentBuild.RunIfChanged(step, built, force)).Distinct());
}

return Report(faults);

static int Report(List<Fault> faults)
{
    faults.ForEach(fault => Console.WriteLine(fault));
    return faults.Count == 0 ? 0 : 1;
}
