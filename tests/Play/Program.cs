using Longball.Play;

return args switch
{
    [] => SceneRunner.Browse(),
    ["--all", .. var names] => SceneRunner.RunAll(names),
    ["--watch", var name, .. var rest] => SceneRunner.Run(name, rest, watch: true),
    [var name, .. var rest] => SceneRunner.Run(name, rest, watch: false),
};
