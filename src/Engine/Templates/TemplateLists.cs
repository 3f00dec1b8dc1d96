/*
 * Tells the item type of an array or list type and builds either from loose items, so that
 * MemberCompiler needs no separate cases.
 */
namespace Arvenhold.Engine;

/// <summary>Treats arrays and <see cref="List{T}"/> alike.</summary>
internal static class TemplateLists
{
    /// <summary>Null when the type is neither.</summary>
    public static Type? ItemType(Type type) =>
        type.IsSZArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GenericTypeArguments[0]
        : null;

    public static object Make(Type type, object?[] items)
    {
        // The array has the exact item type, so an item of the wrong type throws here and not
        // later in game code.
        var array = Array.CreateInstance(ItemType(type)!, items.Length);
        for (int i = 0; i < items.Length; i++)
            array.SetValue(items[i], i);
        // A list is made by its constructor that copies a sequence; an array is returned as it is.
        return type.IsArray ? array : Activator.CreateInstance(type, [array])!;
    }
}
