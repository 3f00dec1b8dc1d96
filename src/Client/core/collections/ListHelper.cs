namespace Arvenhold.Client.Core;

public static class ListHelper
{
    public static void RemoveNulls<T>(List<T> list) => list.RemoveAll(IsMissing);

    /// <summary>A destroyed engine object counts as null here as it does everywhere.</summary>
    internal static bool IsMissing<T>(T item) => item is null || (item is EngineObject engineObject && engineObject == null);
}
