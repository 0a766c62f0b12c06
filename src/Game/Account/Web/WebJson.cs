using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Longball.Game.Account;

/// <summary>The JSON of the platform's requests and answers. A record's field names are its keys, in their order.</summary>
public static class WebJson
{
    private static readonly JsonSerializerOptions s_options = new()
    {
        IncludeFields = true,
        RespectNullableAnnotations = true,

        // Only JSON's own escapes: these texts never go into a web page.
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public static string Write(object record) => JsonSerializer.Serialize(record, s_options);

    /// <summary>A text that does not parse leaves the record's defaults, which say that it failed.</summary>
    public static T Read<T>(string text) where T : new()
    {
        try
        {
            return JsonSerializer.Deserialize<T>(text, s_options) ?? new();
        }
        catch (JsonException)
        {
            // Answers carry player codes: the text stays out of the log.
            Log.Warning($"{typeof(T).Name} FromJsonOverwrite Error");
            return new();
        }
    }
}

/// <summary>What every request to the platform begins with: the game's id there.</summary>
public abstract class WebRequestRecord
{
    [JsonPropertyOrder(-1)]
    public int gid = 100;

    public string SaveToString() => WebJson.Write(this);
}
