using System.Collections.Frozen;
using System.Reflection;
using System.Text.Json;

namespace Longball.Server;

/// <summary>Marks a record that is stored as a note, outside the accounts. Its keys begin with the given word.</summary>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class NoteAttribute(string kind) : Attribute
{
    public string Kind => kind;
}

internal sealed partial class AccountStore
{
    private static readonly FrozenDictionary<string, Type> s_notes = typeof(AccountStore).Assembly.GetTypes()
        .Where(type => type.IsDefined(typeof(NoteAttribute)))
        .ToFrozenDictionary(type => type.GetCustomAttribute<NoteAttribute>()!.Kind);

    private static void CheckNote(string key, string value)
    {
        if (s_notes.TryGetValue(key.Split(' ')[0], out Type? record))
        {
            JsonSerializer.Deserialize(value, record, s_format);
        }
    }

    // Notes: values that the server stores beside the accounts, by key.
    public sealed partial class Change
    {
        public T? Note<T>(string key) where T : class =>
            Execute(store._database, "SELECT value FROM notes WHERE key = $1", key) is string value
                ? JsonSerializer.Deserialize<T>(value, s_format)
                : null;

        /// <summary>Returns a note, and creates it first if it does not exist.</summary>
        public T Note<T>(string key, Func<T> make) where T : class
        {
            if (Note<T>(key) is { } kept)
            {
                return kept;
            }

            T made = make();
            SetNote(key, made);
            return made;
        }

        public long CountNotes(string start) =>
            (long)Execute(store._database, "SELECT COUNT(*) FROM notes WHERE key GLOB $1 || '*'", start)!;

        /// <summary>Returns the rest of each key that begins with this text, the oldest note first.</summary>
        public IReadOnlyList<string> NotesFrom(string start) =>
        [
            .. Rows<string>(store._database, "SELECT key, '' FROM notes WHERE key GLOB $1 || '*' ORDER BY rowid", start)
                .Select(note => note.Key[start.Length..]),
        ];

        /// <summary>Deletes the notes whose key begins with this text and whose "Until" is before the given moment.</summary>
        public void ForgetNotes(string start, DateTimeOffset moment) => Execute(
            store._database,
            "DELETE FROM notes WHERE key GLOB $1 || '*' AND julianday(json_extract(value, '$.Until')) < julianday($2)",
            start, moment.ToString("O"));

        /// <param name="value">Null deletes the note.</param>
        public void SetNote<T>(string key, T? value) where T : class
        {
            if (value is null)
            {
                Execute(store._database, "DELETE FROM notes WHERE key = $1", key);
            }
            else
            {
                Execute(
                    store._database, "INSERT INTO notes VALUES ($1, $2) ON CONFLICT (key) DO UPDATE SET value = $2",
                    key, JsonSerializer.Serialize(value, s_format));
            }
        }
    }
}
