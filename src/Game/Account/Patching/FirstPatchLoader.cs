namespace Longball.Game.Account;

/// <summary>A patch loader that also fetches the version file.</summary>
public sealed class FirstPatchLoader : PatchLoader
{
    protected override string RecordFile => "data1.dat";

    /// <summary>Fetches the version file and calls back once, with its contents or with an error for the player.</summary>
    public void CheckVersionCall(
        string strUrlPath, string strInfoName, Action<ConnectInfoData> pCallback, Action<SystemTextId> onFailure)
    {
        string address = (strUrlPath + strInfoName).Replace(" ", "%20");
        StartRoutine(Http.Await(() => Http.Get(address), Read));

        void Read(string? text)
        {
            if (text is null)
            {
                onFailure(SystemTexts.CannotConnect);
            }
            else if (ConnectInfoData.Parse(text) is { } info)
            {
                pCallback(info);
            }
            else
            {
                Log.Warning($"{address}: Error: {text.Length} characters that are no version file");
                onFailure(SystemTexts.VersionCheckFailed);
            }
        }
    }
}
