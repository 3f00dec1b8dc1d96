using System.Runtime.InteropServices;

namespace Arvenhold.Engine;

/// <summary>
/// Looks for one object in a list by its reference alone. A list's own search asks every object on the way, and in a big scene
/// each of them has to be fetched from far memory for that.
/// </summary>
public static class ObjectLists
{
    /// <summary>Looks from the end, where what comes and goes often stands; -1 when it is not there.</summary>
    public static int PlaceOf<T>(this List<T> list, T? sought) where T : EngineObject
    {
        var items = CollectionsMarshal.AsSpan(list);
        int place = items.Length - 1;
        while (place >= 0 && !ReferenceEquals(items[place], sought))
            place--;
        return place;
    }

    public static bool Holds<T>(this List<T> list, T? sought) where T : EngineObject => list.PlaceOf(sought) >= 0;

    public static bool TakeOut<T>(this List<T> list, T leaving) where T : EngineObject
    {
        int place = list.PlaceOf(leaving);
        if (place >= 0)
            list.RemoveAt(place);
        return place >= 0;
    }
}
