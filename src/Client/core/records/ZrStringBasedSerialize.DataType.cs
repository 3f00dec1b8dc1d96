namespace Arvenhold.Client.Core;

public abstract partial class ZrStringBasedSerialize
{
    public enum DataType { Undefined, Int, Long, Float, Double, Bool, Char, String, Serializable, Array, List, Dictionary }

    public static class DataTypeReflection
    {
        private static readonly Dictionary<Type, Shape> _shapes = [];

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

        /// <exception cref="NotSupportedException">The type is a container of something that has no text form.</exception>
        internal static Shape ShapeOf(Type type)
        {
            if (_shapes.TryGetValue(type, out var known))
                return known;

            var kind = FindType(type);
            var contents = kind switch
            {
                DataType.Array => [type.GetElementType()!],
                DataType.List or DataType.Dictionary => type.GenericTypeArguments,
                _ => Type.EmptyTypes,
            };
            if (contents.Any(content => FindType(content) == DataType.Undefined))
            {
                throw new NotSupportedException(kind == DataType.Dictionary
                    ? $"Dictionary key type:{contents[0].Name}value type:{contents[1].Name} not support!"
                    : $"{kind} element type:{contents[0].Name} not support!");
            }

            return _shapes[type] = new Shape(kind, contents);
        }
    }

    /// <param name="Contents">A container's element type, or its key and value types.</param>
    internal readonly record struct Shape(DataType Kind, Type[] Contents);
}
