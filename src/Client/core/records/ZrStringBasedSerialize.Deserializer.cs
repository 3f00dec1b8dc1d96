/*
 * Reads values from one text with a cursor that moves past each terminator. Initialize sets the
 * text and the start; after that, calls must follow the order and types used in writing, since the
 * text names neither. Texts, records and containers begin with a length or count. A nested record
 * is cut out as a text and read by its own Deserialize, while containers recurse through
 * DeserializeObject.
 */
using System.Globalization;

namespace Arvenhold.Client.Core;

public abstract partial class ZrStringBasedSerialize
{
    private sealed class Deserializer
    {
        private string _str = "";
        private int _index;

        private int Remaining => _str.Length - _index;

        public void Initialize(string? text)
        {
            _str = text ?? "";
            _index = 0;
        }

        public int DeserializeInt() => ParseField<int>();

        public long DeserializeLong() => ParseField<long>();

        public float DeserializeFloat() => ParseField<float>();

        public double DeserializeDouble() => ParseField<double>();

        /// <summary>
        /// Any integer other than 1 reads as false.
        /// </summary>
        public bool DeserializeBool() => DeserializeInt() == 1;

        public char DeserializeChar() => ParseField<char>();

        public string? DeserializeString()
        {
            var length = DeserializeInt();
            // A negative length means null and zero an empty text; in both cases no body or second
            // terminator follows.
            if (length < 1)
                return length < 0 ? null : "";
            // Strictly less, to leave room for the closing terminator. In 3^a^b^ four characters
            // remain after the length, so 3 passes and the text is a^b.
            return length < Remaining ? DoDeserializeString(length) : throw InvalidText();
        }

        public ZrStringBasedSerialize? DeserializeSerializable(Type type)
        {
            // Null and empty texts both give null, so a record that wrote nothing does not come
            // back as an empty record.
            if (DeserializeString() is not { Length: > 0 } text)
                return null;
            var record = (ZrStringBasedSerialize)Activator.CreateInstance(type)!;
            record.Deserialize(text);
            return record;
        }

        public Array? DeserializeArray(Type type)
        {
            var element = DataTypeReflection.ContentsOf(type)[0];
            if (ReadCount() is not { } count)
                return null;
            // An absent array has already returned null, so this refuses the other negative
            // counts, which CreateInstance cannot take.
            var array = count >= 0 ? Array.CreateInstance(element.Type, count) : throw InvalidText();
            for (var i = 0; i < count; i++)
                array.SetValue(DeserializeObject(element.Kind, element.Type), i);
            return array;
        }

        public IList? DeserializeList(Type type)
        {
            var element = DataTypeReflection.ContentsOf(type)[0];
            if (ReadCount() is not { } count)
                return null;
            var list = (IList)Activator.CreateInstance(type)!;
            for (var i = 0; i < count; i++)
                list.Add(DeserializeObject(element.Kind, element.Type));
            return list;
        }

        public IDictionary? DeserializeDict(Type type)
        {
            var contents = DataTypeReflection.ContentsOf(type);
            if (ReadCount() is not { } count)
                return null;
            var map = (IDictionary)Activator.CreateInstance(type)!;
            for (var i = 0; i < count; i++)
            {
                // Add would throw other exception types for a null or repeated key; checking first
                // keeps bad text a FormatException.
                if (DeserializeObject(contents[0].Kind, contents[0].Type) is not { } key || map.Contains(key))
                    throw InvalidText();
                map.Add(key, DeserializeObject(contents[1].Kind, contents[1].Type));
            }

            return map;
        }

        /// <summary>
        /// The last case stands for Dictionary alone, because ContentsOf has already refused
        /// Undefined elements.
        /// </summary>
        private object? DeserializeObject(DataType kind, Type declared) => kind switch
        {
            DataType.Int => DeserializeInt(),
            DataType.Long => DeserializeLong(),
            DataType.Float => DeserializeFloat(),
            DataType.Double => DeserializeDouble(),
            DataType.Bool => DeserializeBool(),
            DataType.Char => DeserializeChar(),
            DataType.String => DeserializeString(),
            DataType.Serializable => DeserializeSerializable(declared),
            DataType.Array => DeserializeArray(declared),
            DataType.List => DeserializeList(declared),
            _ => DeserializeDict(declared),
        };

        private string DoDeserializeString(int length)
        {
            var text = _str.Substring(_index, length);
            _index += length;
            // The cursor steps over the terminator as well. Any other character in its place means
            // that the length was wrong.
            return _str[_index++] == Terminator ? text : throw InvalidField(text);
        }

        /// <summary>Null for an absent container.</summary>
        private int? ReadCount()
        {
            // Counts come from other players' clients. An element takes two characters at least, so a larger one is a lie.
            var count = DeserializeInt();
            // Checked before the caller allocates anything: with 10 characters left, a count of 5
            // passes and 6 throws.
            if (count > Remaining / 2)
                throw InvalidText();
            return count == -1 ? null : count;
        }

        private T ParseField<T>() where T : struct, ISpanParsable<T>
        {
            var field = NextField();
            // The invariant culture keeps the decimal point the same on every machine. An integer
            // too large for its type fails to parse and throws.
            return T.TryParse(field, CultureInfo.InvariantCulture, out var value) ? value : throw InvalidField(field);
        }

        private ReadOnlySpan<char> NextField()
        {
            // In 12^7^ with the cursor at 0, end is 2, the field is 12 and the cursor moves to 3.
            var end = _str.IndexOf(Terminator, _index);
            if (end < 0)
                throw InvalidText();
            var field = _str.AsSpan(_index..end);
            _index = end + 1;
            return field;
        }

        private FormatException InvalidText() => new("Invalid Format! string:" + _str);

        private static FormatException InvalidField(ReadOnlySpan<char> field) => new($"Invalid Format! substring:{field}");
    }
}
