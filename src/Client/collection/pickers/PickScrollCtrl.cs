namespace Arvenhold.Client.Collection;

/// <summary>One name on a wheel. For scripts only.</summary>
public sealed class PickItemCtrl : Component
{
    public Text ItemName = null!;

    /// <summary>Its place among the wheel's names.</summary>
    public int NameIdx { get; private set; } = -1;

    public void InitItem(string name, int itemNameIdx)
    {
        NameIdx = itemNameIdx;
        ItemName.SetText(name);
    }
}

/// <summary>An endless reel of names. The one in the middle is large, and is the picked one. For scripts only.</summary>
public sealed class PickScrollCtrl : Component, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    private const string ItemTemplate = "BuildOut/SceneTemplates/PickCard/PickItem";
    private const int Centre = 2;
    private const float SmallScale = 0.62f, SettleSpeed = 50;

    /// <summary>
    /// The pull at which all names pass to the next slot. The middle one has farther to go, and so moves faster.
    /// </summary>
    private const float Threshold = 15, CentreThreshold = 35;

    private static readonly float[] SlotY = [130, 100, 50, 0, -30, -60];

    public SceneObject ItemContainer = null!;
    public float ScrollSensitive = 1;

    private readonly List<PickItemCtrl> _items = [];
    private List<string> _names = [];
    private string _key = "";
    private EndDragCallBack? _endCallBack;
    private int _picked;
    private float _pull;
    private Tween? _settling;

    public delegate void EndDragCallBack(string key, int nameIdx);

    /// <summary>From top to bottom.</summary>
    public IReadOnlyList<PickItemCtrl> Items => _items;

    public void Init(List<string> itemNameList, string typeKey, EndDragCallBack? endCallBack)
    {
        _names = [.. itemNameList];
        _key = typeKey;
        _endCallBack = endCallBack;
        while (_items.Count < SlotY.Length)
            _items.Add(LogicUtils.AddChild<PickItemCtrl>(ItemContainer, ItemTemplate)!);
        Pick(_picked);
        Pull(0);
    }

    public void OnBeginDrag(PointerEventData eventData) => _settling?.Kill();

    /// <summary>One step turns the wheel by one name at most.</summary>
    public void OnDrag(PointerEventData eventData)
    {
        float pull = _pull + eventData.delta.Y * ScrollSensitive;
        int turn = pull >= Threshold && pull > _pull ? 1 : pull < -Threshold ? -1 : 0;
        if (turn != 0)
            Pick(_picked + turn);
        Pull(turn == 0 ? pull : -turn * Threshold);
    }

    public void OnEndDrag(PointerEventData eventData)
    {
        _settling = Tween.Between(_pull, 0, Math.Abs(_pull) / SettleSpeed, Pull).WithTarget(this);
        _endCallBack?.Invoke(_key, _picked);
    }

    private int Wrapped(int index) => (index % _names.Count + _names.Count) % _names.Count;

    private void Pick(int index)
    {
        _picked = Wrapped(index);
        foreach (var (slot, item) in _items.Index())
        {
            int name = Wrapped(_picked + slot - Centre);
            item.InitItem(_names[name], name);
        }
    }

    private void Pull(float pull)
    {
        _pull = pull;
        foreach (var (slot, item) in _items.Index())
        {
            float y = SlotY[slot] + pull * (slot == Centre ? CentreThreshold / Threshold : 1);
            float distance = Math.Abs(y - SlotY[Centre]) / (SlotY[Centre] - SlotY[Centre + 1]);
            item.Transform.LocalPosition = new Vector3(0, y, 0);
            item.Transform.LocalScale = new Vector3(float.Lerp(1, SmallScale, Math.Min(distance, 1)));
        }
    }
}
