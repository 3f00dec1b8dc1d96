/*
 * Sorts types into the kinds that have a text form and looks up what a container holds. Serializer
 * and Deserializer call ContentsOf before they touch a container's count, so an unsupported
 * element type throws before that container is written or read.
 */
namespace Arvenhold.Client.Core;

public abstract partial class ZrStringBasedSerialize
{
    public enum DataType { Undefined, Int, Long, Float, Double, Bool, Char, String, Serializable, Array, List, Dictionary }

    public static class DataTypeReflection
    {
        /// <summary>
        /// Only supported containers are stored, so a refused type is examined again and throws at
        /// every call.
        /// </summary>
        private static readonly Dictionary<Type, Content[]> _contents = [];

        /// <summary>
        /// The simple types must match exactly. Enums and nullable numbers such as int? fit no case
        /// and give Undefined.
        /// </summary>
        public static DataType FindType(Type type) => type switch
        {
            _ when type == typeof(int) => DataType.Int,
            _ when type == typeof(long) => DataType.Long,
            _ when type == typeof(float) => DataType.Float,
            _ when type == typeof(double) => DataType.Double,
            _ when type == typeof(bool) => DataType.Bool,
            _ when type == typeof(char) => DataType.Char,
            _ when type == typeof(string) => DataType.String,
            _ when type.IsSubclassOf(typeof(ZrStringBasedSerialize)) => DataType.Serializable,
            { IsArray: true } => DataType.Array,
            { GenericTypeArguments.Length: 1 } when type.IsAssignableTo(typeof(IList)) => DataType.List,
            { GenericTypeArguments.Length: 2 } when type.IsAssignableTo(typeof(IDictionary)) => DataType.Dictionary,
            _ => DataType.Undefined,
        };

        /// <summary>A container's elements, or its keys and its values.</summary>
        /// <exception cref="NotSupportedException">They have no text form.</exception>
        internal static Content[] ContentsOf(Type container)
        {
            if (_contents.TryGetValue(container, out var known))
                return known;

            // An int[] gives one entry, a dictionary two, with the key first. Only one level is
            // checked: a list of lists passes, and the inner list is checked when it is reached
            // itself.
            Type[] types = container.IsArray ? [container.GetElementType()!] : container.GenericTypeArguments;
            Content[] contents = [.. types.Select(type => new Content(FindType(type), type))];
            if (contents.Any(content => content.Kind == DataType.Undefined))
            {
                throw new NotSupportedException(types.Length > 1
                    ? $"Dictionary key type:{types[0].Name}value type:{types[1].Name} not support!"
                    : $"{FindType(container)} element type:{types[0].Name} not support!");
            }

            return _contents[container] = contents;
        }
    }

    internal readonly record struct Content(DataType Kind, Type Type);
}
