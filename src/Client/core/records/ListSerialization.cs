namespace Arvenhold.Client.Core;

/// <summary>Carries a list through <see cref="RecordJson"/> as {"target":[...]}.</summary>
public sealed class ListSerialization<T>(List<T> list)
{
    public List<T> target = list;

    public ListSerialization() : this([])
    {
    }

    public List<T> ToList() => target;
}
