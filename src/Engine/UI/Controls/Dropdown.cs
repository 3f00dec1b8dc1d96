namespace Arvenhold.Engine;

/// <summary>
/// Picks one of a list of texts. The list opens above everything else and closes at a choice or a click elsewhere.
/// </summary>
public class Dropdown : Control, IPointerClickHandler, ICancelHandler
{
    private const int ListOrder = 30000;
    private const float Gap = 4;

    /// <summary>Shows the chosen option.</summary>
    public Text? Caption;

    /// <summary>An inactive child that holds the rows; the drop-down sets its height and puts it below or above itself.</summary>
    public UIRect List = null!;

    /// <summary>The pattern of a row, inside the list or inside the content of a scroll view there.</summary>
    public Button Row = null!;

    /// <summary>A longer list shows this many rows and half of the next, which tells that it scrolls.</summary>
    public int VisibleRows = 6;

    /// <summary>Room above the first row and below the last.</summary>
    public float ListPadding = 8;

    private static int? _closedIn;

    private readonly List<SceneObject> _rows = [];
    private string[] _options = [];
    private int _value;

    static Dropdown() => World.Ended += () => _closedIn = null;

    /// <summary>An open list has closed in this frame, so the key or click that did it has done its work.</summary>
    public static bool HasJustClosed => _closedIn == Clock.Frame;

    public Signal<int> ValueChanged { get; } = new();

    /// <summary>Setting them raises nothing; the chosen index stays if there still is such an option.</summary>
    public string[] Options
    {
        get => _options;
        set
        {
            Close();
            _options = [.. value];
            SetSilently(_value);
        }
    }

    /// <summary>The index of the chosen option. A real change raises <see cref="ValueChanged"/>.</summary>
    public int Value
    {
        get => _value;
        set
        {
            int before = _value;
            SetSilently(value);
            if (_value != before && !SceneObject.IsBeingBuilt)
                ValueChanged.Raise(_value);
        }
    }

    [NotCopied]
    public bool IsOpen { get; private set; }

    protected override bool IsChosen => IsOpen;

    public void SetSilently(int index)
    {
        _value = Math.Max(_options.Length > 0 ? Math.Min(index, _options.Length - 1) : index, 0);
        if (_options.Length > 0)
            Caption.OrNull()?.Value = _options[_value];
    }

    public void Open()
    {
        if (IsOpen || _options.Length == 0)
            return;

        IsOpen = true;
        Select();
        var canvas = List.SceneObject.GetOrAdd<Canvas>();
        canvas.OverrideOrder = true;
        canvas.Order = ListOrder;
        List.SceneObject.GetOrAdd<HitTester>();
        Row.SceneObject.Active = false;
        for (int i = 0; i < _options.Length; i++)
            AddRow(i);
        PlaceList();
        List.SceneObject.Active = true;
    }

    public void Close()
    {
        if (!IsOpen)
            return;

        IsOpen = false;
        _closedIn = Clock.Frame;
        List.SceneObject.Active = false;
        _rows.ForEach(row => row.OrNull()?.Destroy());
        _rows.Clear();
    }

    public virtual void OnPointerClick(PointerEventData eventData)
    {
        if (!Accepts(eventData))
            return;

        AnnounceClick();
        if (IsOpen)
            Close();
        else
            Open();
    }

    public void OnCancel(BaseEventData eventData) => Close();

    public override void OnDeselect(BaseEventData eventData)
    {
        Close();
        base.OnDeselect(eventData);
    }

    protected override void OnEnabled()
    {
        Close();
        SetSilently(_value);
    }

    private void AddRow(int index)
    {
        var copy = Row.SceneObject.Copy(Row.Transform.Parent);
        var row = copy.Get<Button>()!;
        copy.Name = $"Option{index}";
        row.Rect.AnchorMin = row.Rect.AnchorMin with { Y = 1 };
        row.Rect.AnchorMax = row.Rect.AnchorMax with { Y = 1 };
        row.Rect.Pivot = row.Rect.Pivot with { Y = 1 };
        row.Rect.AnchoredPosition = row.Rect.AnchoredPosition with { Y = -ListPadding - index * Row.Rect.Size.Y };
        row.Label?.Value = _options[index];
        row.Chosen = index == _value;
        row.Click.AddListener(() =>
        {
            Close();
            Value = index;
        });
        copy.Active = true;
        _rows.Add(copy);
    }

    private void PlaceList()
    {
        float rowHeight = Row.Rect.Size.Y;
        float shown = Math.Min(_options.Length, VisibleRows + 0.5f);
        float height = shown * rowHeight + 2 * ListPadding;
        bool opensUpward = Rect.ScreenBounds().Min.Y < height + Gap;
        float edge = opensUpward ? 1 : 0;
        List.AnchorMin = new Vector2(0, edge);
        List.AnchorMax = new Vector2(1, edge);
        List.Pivot = new Vector2(0.5f, 1 - edge);
        List.SizeDelta = new Vector2(0, height);
        List.AnchoredPosition = new Vector2(0, opensUpward ? Gap : -Gap);

        if (List.SceneObject.GetInChildren<ScrollView>(includeInactive: true)?.Content is not { } content)
            return;
        float rowsAbove = Math.Clamp(_value - VisibleRows / 2, 0, _options.Length - shown);
        content.Height = _options.Length * rowHeight + 2 * ListPadding;
        content.AnchoredPosition = content.AnchoredPosition with { Y = rowsAbove * rowHeight };
    }
}
