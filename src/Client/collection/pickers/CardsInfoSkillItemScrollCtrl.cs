namespace Arvenhold.Client.Collection;

/// <summary>
/// A carousel over a fixed row of slots. The item in the middle slot is full size; a drag brings its neighbours there.
/// For scripts only.
/// </summary>
public sealed class CardsInfoSkillItemScrollCtrl : Component, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    private const float SettleSeconds = 0.5f;

    /// <summary>The slots, from left to right.</summary>
    public Transform[] ItemParentLsit = [];

    /// <summary>From one slot to the next.</summary>
    public float ItemFieldWidth;

    /// <summary>The middle slot.</summary>
    public int SpecialPosIdx;

    /// <summary>An inactive object for the items that are in no slot.</summary>
    public Transform HideParent = null!;

    public float MiniScale = 0.8f;

    private List<SceneObject> _items = [];
    private float _offset;
    private Tween? _settling;

    /// <summary>The item in the middle slot.</summary>
    public int CentreIndex { get; private set; }

    public void Init(List<SceneObject> itemList)
    {
        _settling?.Kill();
        _items = [.. itemList];
        Seat(centre: 0);
        Move(0);
    }

    public void OnBeginDrag(PointerEventData eventData)
    {
        _settling?.Kill();
        SceneObject.GetOrAdd<IgnoreRaycast>();
    }

    /// <summary>The first and the last item can be pulled a third of a slot beyond the middle.</summary>
    public void OnDrag(PointerEventData eventData)
    {
        if (_items.Count < 2)
            return;
        float offset = _offset + eventData.delta.X;
        while (Math.Abs(offset) >= ItemFieldWidth / 2 && _items.ElementAtOrDefault(CentreIndex - Math.Sign(offset)) != null)
        {
            Seat(CentreIndex - Math.Sign(offset));
            offset -= Math.Sign(offset) * ItemFieldWidth;
            if (Math.Abs(offset) <= ItemFieldWidth / 2)
                break;
        }

        if (CentreIndex == 0)
            offset = Math.Min(offset, ItemFieldWidth / 3);
        if (CentreIndex == _items.Count - 1)
            offset = Math.Max(offset, -ItemFieldWidth / 3);
        Move(offset);
    }

    public void OnEndDrag(PointerEventData eventData)
    {
        _settling = Tween.Between(_offset, 0, SettleSeconds, Move).WithTarget(this);
        SceneObject.Get<IgnoreRaycast>()?.Remove();
    }

    private void Seat(int centre)
    {
        CentreIndex = centre;
        foreach (var (index, item) in _items.Index())
        {
            var slot = ItemParentLsit.ElementAtOrDefault(SpecialPosIdx + index - centre);
            item.Transform.SetParent(slot ?? HideParent, keepWorldPlacement: false);
        }
    }

    private void Move(float offset)
    {
        _offset = offset;
        foreach (var (index, item) in _items.Index())
        {
            float scale = float.Lerp(1, MiniScale, Math.Min(Math.Abs(index - CentreIndex + offset / ItemFieldWidth), 1));
            item.Transform.LocalPosition = new Vector3(offset, 0, 0);
            item.Transform.LocalScale = new Vector3(scale, scale, 1);
        }
    }
}
