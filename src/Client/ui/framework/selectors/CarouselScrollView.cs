namespace Arvenhold.Client.UI;

/// <summary>
/// An odd number of items in a row: the middle one in front at full size, the others ever smaller behind it.
/// For scripts only.
/// </summary>
public sealed class CarouselScrollView : Component
{
    public Template itemTemplate = null!;

    /// <summary>An even number counts as one fewer.</summary>
    public int itemAmount = 5;

    public Vector3 middlePos;
    public int xOffset = 1, yOffset;

    /// <summary>The factor on the size for each step away from the middle.</summary>
    public float scale = 0.8f;

    public float time = 0.5f;

    private readonly List<SceneObject> _list = [];
    private Vector3 _fullSize;

    /// <summary>The index of the item at the left end.</summary>
    private int left;

    /// <summary>In the order in which they were made, which was from left to right.</summary>
    public IReadOnlyList<SceneObject> list => _list;

    private int Half => Math.Max(itemAmount - 1, 0) / 2;

    /// <summary>Makes the items, as children of this object. Call it once.</summary>
    public void Init()
    {
        for (int step = -Half; step <= Half; step++)
        {
            var item = itemTemplate.Instantiate(Transform);
            _fullSize = item.Transform.LocalScale;
            (item.Transform.LocalPosition, item.Transform.LocalScale) = PlaceAt(step);
            _list.Add(item);
        }
        SortByDepth();
    }

    /// <summary>
    /// 1 moves every item one place to the right, -1 to the left. A step that is still under way is taken over.
    /// </summary>
    public void Move(int direction)
    {
        if (Math.Abs(direction) != 1 || _list.Count == 0)
            return;

        left = (left - direction + _list.Count) % _list.Count;
        for (int step = -Half; step <= Half; step++)
        {
            var (item, (position, size)) = (ItemAt(step), PlaceAt(step));
            item.KillTweens();
            item.TweenLocalPosition(position, time);
            item.TweenScale(size, time);
        }
        SortByDepth(direction);
    }

    private Transform ItemAt(int step) => _list[(left + Half + step) % _list.Count].Transform;

    private (Vector3 Position, Vector3 Size) PlaceAt(int step) =>
        (middlePos + step * new Vector3(xOffset, yOffset, 0), _fullSize * MathF.Pow(scale, Math.Abs(step)));

    /// <summary>The item that crosses from one end to the other passes behind all the rest.</summary>
    private void SortByDepth(int direction = 1)
    {
        for (int depth = 0; depth <= Half; depth++)
        {
            ItemAt(depth * direction).SetAsFirstSibling();
            ItemAt(-depth * direction).SetAsFirstSibling();
        }
    }
}
