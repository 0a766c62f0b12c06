using System.Collections.Concurrent;
using System.Net;
using System.Reflection;

namespace Longball.Game.Net;

/// <summary>How one type is written to a packet and read from it. A record's layout is its parameters, in order.</summary>
public sealed record WireLayout(Action<PacketWriter, object> Write, Func<PacketReader, object> Read, object Empty)
{
    private const string ResultField = "Result";

    private static readonly ConcurrentDictionary<Type, WireLayout> s_known = new()
    {
        [typeof(bool)] = Plain((w, v) => w.Write(v), r => r.ReadBoolean(), false),
        [typeof(byte)] = Plain((w, v) => w.Write(v), r => r.ReadByte(), (byte)0),
        [typeof(short)] = Plain((w, v) => w.Write(v), r => r.ReadInt16(), (short)0),
        [typeof(ushort)] = Plain((w, v) => w.Write(v), r => r.ReadUInt16(), (ushort)0),
        [typeof(int)] = Plain((w, v) => w.Write(v), r => r.ReadInt32(), 0),
        [typeof(long)] = Plain((w, v) => w.Write(v), r => r.ReadInt64(), 0L),
        [typeof(float)] = Plain((w, v) => w.Write(v), r => r.ReadSingle(), 0f),
        [typeof(double)] = Plain((w, v) => w.Write(v), r => r.ReadDouble(), 0d),
        [typeof(string)] = Plain((w, v) => w.WriteUnicode(v), r => r.ReadString(), ""),
        [typeof(Guid)] = Plain((w, v) => w.Write(v.ToByteArray()), r => new Guid(r.ReadBytes(16)), Guid.Empty),
        [typeof(IPAddress)] = Plain(
            (w, v) => w.Write(v.MapToIPv4().GetAddressBytes()), r => new IPAddress(r.ReadBytes(4)), IPAddress.Any),
    };

    public static WireLayout Of(Type type) => s_known.GetOrAdd(type, t => t.IsEnum ? OfEnum(t) : OfRecord(t));

    private static WireLayout Plain<T>(Action<PacketWriter, T> write, Func<PacketReader, T> read, T empty) where T : notnull =>
        new((writer, value) => write(writer, (T)value), reader => read(reader), empty);

    private static WireLayout OfEnum(Type type)
    {
        WireLayout number = Of(Enum.GetUnderlyingType(type));
        return new(number.Write, reader => Enum.ToObject(type, number.Read(reader)), Enum.ToObject(type, 0));
    }

    private static WireLayout OfArray(Type element, int? length, bool wideCount)
    {
        WireLayout entry = Of(element);
        return new(Write, Read, Array.CreateInstance(element, length ?? 0));

        void Write(PacketWriter writer, object value)
        {
            var array = (Array)value;
            if (length is null && wideCount)
            {
                writer.Write(checked((ushort)array.Length));
            }
            else if (length is null)
            {
                writer.Write(checked((byte)array.Length));
            }
            else if (array.Length != length)
            {
                throw new ArgumentException($"{length} entries of {element.Name} are expected, not {array.Length}.");
            }

            foreach (object item in array)
            {
                entry.Write(writer, item);
            }
        }

        object Read(PacketReader reader)
        {
            var array = Array.CreateInstance(element, length ?? (wideCount ? reader.ReadUInt16() : reader.ReadByte()));
            for (int i = 0; i < array.Length; i++)
            {
                array.SetValue(entry.Read(reader), i);
            }

            return array;
        }
    }

    private static WireLayout OfUnusedList(int entryBytes) => Plain(
        (writer, _) => writer.Write((byte)0),
        reader => (byte)(reader.ReadBytes(reader.ReadByte() * entryBytes).Length / entryBytes),
        (byte)0);

    private static WireLayout OfRecord(Type type)
    {
        ParameterInfo[] parameters = type.GetConstructors().SingleOrDefault()?.GetParameters() ?? [];
        Field[] fields = [.. parameters.Select(parameter => new Field(type, parameter))];
        object[] empty = [.. fields.Select(field => field.Layout.Empty)];
        return new(Write, Read, Activator.CreateInstance(type, empty)!);

        void Write(PacketWriter writer, object record) => Visit(fields, (field, _) =>
        {
            object value = field.Property.GetValue(record) ?? field.Layout.Empty;
            writer.Write(new byte[field.Gap]);
            field.Layout.Write(writer, value);
            return value;
        });

        object Read(PacketReader reader)
        {
            object[] values = [.. empty];
            Visit(fields, (field, index) =>
            {
                reader.ReadBytes(field.Gap);
                values[index] = field.Layout.Read(reader);
                return values[index];
            });
            return Activator.CreateInstance(type, values)!;
        }
    }

    /// <summary>Visits the fields that are sent. Whether a field is sent depends on the values before it.</summary>
    private static void Visit(Field[] fields, Func<Field, int, object> transfer)
    {
        byte? result = null;
        for (int i = 0; i < fields.Length; i++)
        {
            Field field = fields[i];
            if (result is not null && field.Results?.Contains(result.Value) == false)
            {
                continue;
            }

            object value = transfer(field, i);
            if (field.Property.Name == ResultField)
            {
                result = (byte)value;
            }
            else if (field.LastIfZero && value.Equals(field.Layout.Empty))
            {
                return;
            }
        }
    }

    private sealed class Field(Type record, ParameterInfo parameter)
    {
        public PropertyInfo Property { get; } = record.GetProperty(parameter.Name!)!;

        public int Gap { get; } = parameter.GetCustomAttribute<GapAttribute>()?.Bytes ?? 0;

        public bool LastIfZero { get; } = parameter.IsDefined(typeof(LastIfZeroAttribute));

        public int[]? Results { get; } =
            parameter.IsDefined(typeof(AlwaysAttribute)) ? null : parameter.GetCustomAttribute<WhenAttribute>()?.Results ?? [0];

        public WireLayout Layout { get; } = parameter switch
        {
            { ParameterType.IsArray: true } => OfArray(
                parameter.ParameterType.GetElementType()!,
                parameter.GetCustomAttribute<FixedAttribute>()?.Length,
                parameter.IsDefined(typeof(WideCountAttribute))),
            _ when parameter.GetCustomAttribute<UnusedListAttribute>() is { } list => OfUnusedList(list.EntryBytes),
            _ => Of(parameter.ParameterType),
        };
    }
}
