namespace Arvenhold.Engine;

/// <summary>The enabled components of one kind in this world, in the order in which they were enabled.</summary>
internal sealed class Enrolled<T> where T : Component
{
    private readonly List<T> _members = [];

    public static List<T> All => World.Single<Enrolled<T>>()._members;

    public static void Add(T member) => All.Add(member);

    public static void Remove(T member) => All.Remove(member);
}
