using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Longball.Game.Account;

/// <summary>The JSON of the platform's requests and answers. A record's field names are the keys.</summary>
public static class WebJson
{
    private static readonly JsonSerializerOptions s_options = new()
    {
        IncludeFields = true,
        RespectNullableAnnotations = true,

        // Leaves HTML characters unescaped, since these texts never go into a web page.
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public static string Write(object record) => JsonSerializer.Serialize(record, s_options);

    /// <summary>Parses a record. Invalid text gives a default record; answers then have the error code -1.</summary>
    public static T Read<T>(string text) where T : new()
    {
        if (Parse(text, typeof(T)) is T record)
        {
            return record;
        }

        // The text can contain a secret player code, so it is not logged.
        Log.Warning($"{typeof(T).Name} FromJsonOverwrite Error");
        return new();
    }

    /// <summary>
    /// Returns null if the text does not parse as this record. Not logged, as anybody may send anything to a server.
    /// </summary>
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

    /// <summary>
    /// Returns a signature which proves that a request was sent by somebody who knows the key, and not changed on the way.
    /// </summary>
    public static string Sign(string text, string key) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(text)));
}

/// <summary>Base of the requests that begin with the id that the platform gives the game.</summary>
public abstract class WebRequestRecord
{
    [JsonPropertyOrder(-1)]
    public int gid = 100;

    public string SaveToString() => WebJson.Write(this);
}
