namespace Arvenhold.Client.Shell;

/// <summary>The battle modes as tiles on a ring, which a tap or a swipe turns until the chosen one stands in front.</summary>
public sealed partial class ModeSelectController : Component, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    /// <summary>The public key that holds the chosen tile's index.</summary>
    public const string SelectionKey = "SelectedBattleMode";

    private const float StepDegrees = 45, ShortestSwipe = 10;

    /// <summary>A picture with a button and two texts.</summary>
    public Template modeTemplate = null!;

    public Vector3 Center;
    public float Radius;

    /// <summary>Turns a second, however many steps a turn has.</summary>
    public float RevlutionVelocity = 5;

    private readonly List<BattleModeController> _allModes = [];
    private int _selectIndex, _targetDir;
    private bool _isRotating, _isInDrag, _isDraged;
    private float _rotateProgress;
    private Vector2 _dragStartPos;

    public static event Action? AnimationStart;

    /// <summary>A frame after a turn has ended: the mode in front, or none when a swipe turned the ring.</summary>
    public static event Action<BattleMode>? AnimationFinished;

    private Vector3 FrontDirection => new(-Center.X, 0, -Center.Z);

    public void SelectItem(SceneObject sender) => SelectItem(sender.Get<BattleModeController>()!.Index);

    /// <summary>Turns the shorter way round. Ignored during a turn or a drag.</summary>
    public void SelectItem(int index)
    {
        if (_isInDrag || _isRotating)
            return;
        int ahead = Wrapped(index - _selectIndex), behind = _allModes.Count - ahead;
        _selectIndex = index;
        Rotate(ahead < behind ? -ahead : behind);
        Cookie.SetPublic(SelectionKey, ValueText.Of(index));
    }

    public void NextItem() => SelectItem(Wrapped(_selectIndex + 1));

    public void PreviousItem() => SelectItem(Wrapped(_selectIndex - 1));

    public void OnBeginDrag(PointerEventData eventData)
    {
        _isInDrag = true;
        _dragStartPos = eventData.position;
    }

    /// <summary>The ring does not follow the pointer, but only a drag handler hears a drag begin and end.</summary>
    public void OnDrag(PointerEventData eventData) { }

    public void OnEndDrag(PointerEventData eventData)
    {
        _isInDrag = false;
        AudioManager.PlayClip("BuildOut/Sounds/UI/ui_button_comclick.asset");
        float distance = eventData.position.X - _dragStartPos.X;
        if (_isRotating || Math.Abs(distance) <= ShortestSwipe)
            return;
        _isDraged = true;
        if (distance > 0)
            NextItem();
        else
            PreviousItem();
    }

    protected override void OnStart()
    {
        foreach (var mode in Enum.GetValues<BattleMode>().Except([BattleMode.None, BattleMode.Vs]))
            AddTile(mode);
        foreach (var tile in _allModes)
        {
            tile.Next = TileAt(tile.Index + 1).SceneObject;
            tile.Previous = TileAt(tile.Index - 1).SceneObject;
        }

        ShowRank();
        AskForDraftHours();
        if (int.TryParse(Cookie.GetPublic(SelectionKey), out int stored) && stored == Wrapped(stored))
            _selectIndex = stored;
        RefreshItemPosition(FrontDirection);
    }

    protected override void OnFixedStep()
    {
        if (_isRotating)
            UpdateRotate();
    }

    private void UpdateRotate()
    {
        _rotateProgress += RevlutionVelocity * _targetDir * Clock.Step;
        if (Math.Abs(_rotateProgress) >= Math.Abs(_targetDir) - 1e-4f)
        {
            StartTask(Announce(_isDraged ? BattleMode.None : TileAt(_selectIndex).Mode));
            _isRotating = _isDraged = false;
            _rotateProgress = _targetDir;
        }
        RefreshItemPosition(Turned(FrontDirection, _rotateProgress - _targetDir));
    }

    private static Vector3 Turned(Vector3 direction, float steps) =>
        Vector3.Transform(direction, Quaternion.Euler(new Vector3(0, StepDegrees * steps, 0)));

    private static IEnumerator Announce(BattleMode mode)
    {
        yield return null;
        Listeners.Raise(AnimationFinished, mode);
    }

    private int Wrapped(int index) => (index % _allModes.Count + _allModes.Count) % _allModes.Count;

    private BattleModeController TileAt(int index) => _allModes[Wrapped(index)];

    private void AddTile(BattleMode mode)
    {
        var picture = modeTemplate.Instantiate(Transform);
        picture.Name = mode.ToString();
        picture.Tag = "MarkObject";
        picture.Get<Button>()!.Click.AddListener(() => SelectItem(picture));
        var tile = picture.Add<BattleModeController>();
        tile.InitWithData(mode);
        tile.Index = _allModes.Count;
        _allModes.Add(tile);
    }

    private void Rotate(int rotationCount)
    {
        _targetDir = rotationCount;
        _rotateProgress = 0;
        _isRotating = true;
        Listeners.Raise(AnimationStart);
    }

    /// <summary>Puts the chosen tile in that direction from the centre, and the others to either side of it.</summary>
    private void RefreshItemPosition(Vector3 dir)
    {
        for (int steps = _allModes.Count / 2; steps >= 0; steps--)
        {
            SetItemPostion(TileAt(_selectIndex + steps).Transform, Turned(dir, steps));
            SetItemPostion(TileAt(_selectIndex - steps).Transform, Turned(dir, -steps));
        }
    }

    // Every tile faces the viewer, who stands as far before the front as the centre lies behind it.
    private void SetItemPostion(Transform item, Vector3 dir)
    {
        item.LocalPosition = Center + Radius * Vector3.Normalize(dir);
        item.LocalRotation = Quaternion.LookRotation(item.LocalPosition - new Vector3(Center.X, item.LocalPosition.Y, -Center.Z));
        item.SiblingIndex = Transform.Children.Count - 1;
    }
}
