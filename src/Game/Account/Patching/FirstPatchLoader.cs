namespace Longball.Game.Account;

/// <summary>A patch loader that also fetches the version file.</summary>
public sealed class FirstPatchLoader : PatchLoader
{
    private Routine? m_VersionCheck;

    protected override string RecordFile => "data1.dat";

    /// <summary>
    /// Fetches the version file and calls back once, with its contents or with an error for the player. A new call replaces one
    /// that has not called back yet.
    /// </summary>
    public void CheckVersionCall(
        string strUrlPath, string strInfoName, Action<ConnectInfoData> pCallback, Action<SystemTextId> onFailure)
    {
        string address = (strUrlPath + strInfoName).Replace(" ", "%20");
        m_VersionCheck?.Stop();
        m_VersionCheck = StartRoutine(Http.Await(() => Http.Get(address), Read));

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
