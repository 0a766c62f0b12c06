using Longball.Desktop;

Options options;
try
{
    options = Options.Parse(args);
}
catch (FormatException error)
{
    ExitMessage.Show($"{error.Message}\n\n{Options.Usage}");
    return 2;
}

if (options.Help)
{
    Log.Print(Console.Out, Options.Usage);
    return 0;
}

App.DataFolder = Path.GetFullPath(options.DataFolder ?? App.DataFolder);
return options.Serve is { } address ? Launcher.Serve(address) : Launcher.Play(options);
