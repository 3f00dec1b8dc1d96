using System.Text;

namespace Arvenhold.Client.Core;

public abstract partial class ZrStringBasedSerialize
{
    private sealed class Serializer
    {
        private const double FloatScale = 1e3;
        private const double DoubleScale = 1e6;
        private const int Absent = -1;

        // A stack, since a nested record is written while its parent's builder is in use.
        private static readonly Stack<StringBuilder> _sbStack = [];

        private StringBuilder _sb = null!;

        public void Initialize() => _sb = _sbStack.TryPop(out var pooled) ? pooled.Clear() : new StringBuilder(256);

        public void Release()
        {
            _sbStack.Push(_sb);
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
            SerializeInt(value?.Length ?? Absent);
            if (!string.IsNullOrEmpty(value))
                _sb.Append(value).Append(Terminator);
        }

        public void SerializeObject(object? value, Type declared)
        {
            var (kind, contents) = DataTypeReflection.ShapeOf(declared);
            switch (kind)
            {
                case DataType.Int: SerializeInt((int)value!); break;
                case DataType.Long: SerializeLong((long)value!); break;
                case DataType.Float: SerializeFloat((float)value!); break;
                case DataType.Double: SerializeDouble((double)value!); break;
                case DataType.Bool: SerializeBool((bool)value!); break;
                case DataType.Char: SerializeChar((char)value!); break;
                case DataType.String: SerializeString((string?)value); break;
                case DataType.Serializable: SerializeString(((ZrStringBasedSerialize?)value)?.Serialize() ?? ""); break;
                case DataType.Dictionary: SerializeDict((IDictionary?)value, contents[0], contents[1]); break;
                default: SerializeList((IList?)value, contents[0]); break;
            }
        }

        private void SerializeList(IList? list, Type elementType)
        {
            SerializeInt(list?.Count ?? Absent);
            for (var i = 0; i < list?.Count; i++)
                SerializeObject(list[i], elementType);
        }

        private void SerializeDict(IDictionary? map, Type keyType, Type valueType)
        {
            SerializeInt(map?.Count ?? Absent);
            if (map == null)
                return;
            foreach (DictionaryEntry entry in map)
            {
                SerializeObject(entry.Key, keyType);
                SerializeObject(entry.Value, valueType);
            }
        }

        private void SerializeRounded(double value, double scale)
        {
            if (Math.Abs(value) < 1e16)
                value = Math.Round(value * scale, MidpointRounding.AwayFromZero) / scale;
            _sb.Append(ValueText.Of(value)).Append(Terminator);
        }
    }
}
