/*
 * Writes values one after another into a text builder, each closed by the terminator, in the form
 * that Deserializer reads. Initialize takes the builder from a shared stack and Release gives it
 * back, so writing and ToString belong between the two. Containers write their count and then
 * their elements through SerializeObject. A nested record is written by its own writer first,
 * because its length must stand before its text.
 */
using System.Text;

namespace Arvenhold.Client.Core;

public abstract partial class ZrStringBasedSerialize
{
    private sealed class Serializer
    {
        /// <summary>
        /// Floats keep three decimals and doubles six: the float 1.23456 is written as 1.235.
        /// </summary>
        private const double FloatScale = 1e3;
        private const double DoubleScale = 1e6;
        private const int Absent = -1;

        // A stack, since a nested record is written while its parent's builder is in use.
        private static readonly Stack<StringBuilder> _sbStack = [];

        private StringBuilder _sb = null!;

        public void Initialize() => _sb = RequireStringBuilder();

        public void Release()
        {
            RecycleStringBuilder(_sb);
            // Once back on the stack, the builder may serve another record. With the field null, a
            // late write throws instead of landing in that record's text.
            _sb = null!;
        }

        public override string ToString() => _sb.ToString();

        public void SerializeInt(int value) => SerializeLong(value);

        public void SerializeLong(long value) => _sb.Append(value).Append(Terminator);

        public void SerializeFloat(float value) => SerializeRounded(value, FloatScale);

        public void SerializeDouble(double value) => SerializeRounded(value, DoubleScale);

        public void SerializeBool(bool value) => SerializeInt(value ? 1 : 0);

        public void SerializeChar(char value) => _sb.Append(value).Append(Terminator);

        /// <summary>The length goes first, so a '^' inside the text needs no escape.</summary>
        public void SerializeString(string? value)
        {
            // Null writes -1 and an empty text 0, with nothing after them; ab becomes 2^ab^.
            SerializeInt(value?.Length ?? Absent);
            if (!string.IsNullOrEmpty(value))
                _sb.Append(value).Append(Terminator);
        }

        /// <summary>Like a text, but absent where it is empty.</summary>
        public void SerializeSerializable(ZrStringBasedSerialize? value)
        {
            // Null writes the same 0 as a record without any text, so the reader cannot tell them
            // apart and gives null for both.
            if (value == null)
            {
                SerializeInt(0);
                return;
            }

            value.BeginSerialize();
            try
            {
                value.OnStreaming();
                // This is the nested writer's own builder, not a copy, so it has to be appended
                // before EndSerialize runs. The finally block ends the nested record even when
                // OnStreaming throws.
                var text = value.Writer._sb;
                SerializeInt(text.Length);
                if (text.Length > 0)
                    _sb.Append(text).Append(Terminator);
            }
            finally
            {
                value.EndSerialize();
            }
        }

        public void SerializeList(IList? list, Type type)
        {
            var kind = DataTypeReflection.ContentsOf(type)[0].Kind;
            SerializeInt(list?.Count ?? Absent);
            // For a null list the comparison is false, so nothing follows the -1.
            for (var i = 0; i < list?.Count; i++)
                SerializeObject(list[i], kind);
        }

        public void SerializeDict(IDictionary? map, Type type)
        {
            // Looked up before the count is written, so an unsupported type adds nothing to the
            // text.
            var contents = DataTypeReflection.ContentsOf(type);
            SerializeInt(map?.Count ?? Absent);
            if (map == null)
                return;
            foreach (DictionaryEntry entry in map)
            {
                SerializeObject(entry.Key, contents[0].Kind);
                SerializeObject(entry.Value, contents[1].Kind);
            }
        }

        private static StringBuilder RequireStringBuilder() =>
            _sbStack.TryPop(out var pooled) ? pooled.Clear() : new StringBuilder(256);

        private static void RecycleStringBuilder(StringBuilder sb) => _sbStack.Push(sb);

        private void SerializeObject(object? value, DataType kind)
        {
            switch (kind)
            {
                case DataType.Int: SerializeInt((int)value!); break;
                case DataType.Long: SerializeLong((long)value!); break;
                case DataType.Float: SerializeFloat((float)value!); break;
                case DataType.Double: SerializeDouble((double)value!); break;
                case DataType.Bool: SerializeBool((bool)value!); break;
                case DataType.Char: SerializeChar((char)value!); break;
                case DataType.String: SerializeString((string?)value); break;
                case DataType.Serializable: SerializeSerializable((ZrStringBasedSerialize?)value); break;
                // Texts and records write their own form of null above. This case catches null
                // containers, on which GetType below would throw.
                case var _ when value == null: SerializeInt(Absent); break;
                case DataType.Dictionary: SerializeDict((IDictionary)value, value.GetType()); break;
                default: SerializeList((IList)value, value.GetType()); break;
            }
        }

        private void SerializeRounded(double value, double scale)
        {
            // From 1e16 on, a double has no decimals left to round, so the value is written as it
            // is; NaN and infinities skip the step too. Halves go away from zero: the float 0.0625
            // gives 62.5, then 63, and is written as 0.063.
            if (Math.Abs(value) < 1e16)
                value = Math.Round(value * scale, MidpointRounding.AwayFromZero) / scale;
            _sb.Append(ValueText.Of(value)).Append(Terminator);
        }
    }
}
