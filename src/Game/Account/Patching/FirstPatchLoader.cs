namespace Longball.Game.Account;

/// <summary>The patch loader of the start-up. It also fetches the version file.</summary>
public sealed class FirstPatchLoader : PatchLoader
{
    protected override string RecordFile => "data1.dat";

    /// <summary>Calls back exactly once; with null when the file could not be had or read.</summary>
    public void CheckVersionCall(string strUrlPath, string strInfoName, Action<ConnectInfoData?> pCallback) =>
        StartRoutine(Http.Await(
            () => Http.Get((strUrlPath + strInfoName).Replace(" ", "%20")),
            text => pCallback(text is null ? null : ConnectInfoData.Parse(text))));
}
