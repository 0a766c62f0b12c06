using System.Security.Cryptography;
using System.Text;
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
        if (Parse(text, typeof(T)) is T record)
        {
            return record;
        }

        // The texts carry player codes, so they stay out of the log.
        Log.Warning($"{typeof(T).Name} FromJsonOverwrite Error");
        return new();
    }

    /// <summary>Null for a text that is none of these records. Anybody may send one to a server, so it is not logged.</summary>
    public static object? Parse(string text, Type record)
    {
        try
        {
            return JsonSerializer.Deserialize(text, record, s_options);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>What proves that a request comes from one who knows the key, and has not been changed on the way.</summary>
    public static string Sign(string text, string key) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(text)));
}

/// <summary>What every request to the platform begins with: the game's id there.</summary>
public abstract class WebRequestRecord
{
    [JsonPropertyOrder(-1)]
    public int gid = 100;

    public string SaveToString() => WebJson.Write(this);
}
