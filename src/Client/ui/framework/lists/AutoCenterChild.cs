namespace Arvenhold.Client.UI;

/// <summary>
/// Beside a horizontal scroll view of equal cells: after each drag the nearest cell glides to the centre. The content must
/// stand at x = 0 when the first is there, and cells that are added later are no targets.
/// For scripts only.
/// </summary>
public sealed class AutoCenterChild : Component, IDragHandler, IEndDragHandler
{
    private const float CloseEnough = 0.01f;

    /// <summary>The share of the remaining way that is covered in a second.</summary>
    public float centerSpeed = 9;

    private readonly List<float> _childrenPos = [];
    private ScrollView _scrollView = null!;
    private Transform? _grid;
    private float _targetPos;
    private bool _centering;

    public delegate void OnCenterHandler(int childIndex, SceneObject centerChild);

    /// <summary>Raised at the end of a drag, before the glide.</summary>
    public event OnCenterHandler? onCenter;

    /// <summary>The nearest place at which a cell is centred, the lower one of two; announces that cell.</summary>
    public float FindClosestPos(float currentPos)
    {
        if (_grid == null)
            return currentPos;

        var (index, position) = _childrenPos.Index().MinBy(place => Math.Abs(place.Item - currentPos));
        if (index < _grid.Children.Count)
            onCenter?.Invoke(index, _grid.Children[index].SceneObject);
        return position;
    }

    public void OnDrag(PointerEventData eventData) => _centering = false;

    public void OnEndDrag(PointerEventData eventData)
    {
        if (_grid == null)
            return;
        _scrollView.StopMovement();
        _centering = true;
        _targetPos = FindClosestPos(_scrollView.Content.Transform.LocalPosition.X);
    }

    protected override void OnAwake()
    {
        if (SceneObject.Get<ScrollView>() is not { } view)
        {
            Log.Error($"{this} found no scroll view.");
            return;
        }
        if (view.Content?.SceneObject.GetInChildren<GridLayout>() is not { } grid)
        {
            Log.Error($"{this} found no grid layout in the scroll view's content.");
            return;
        }

        _scrollView = view;
        _grid = grid.Transform;
        view.Movement = ScrollView.MovementType.Unrestricted;
        for (int i = 0; i < Math.Max(1, _grid.Children.Count); i++)
            _childrenPos.Add(-i * (grid.CellSize.X + grid.Spacing.X));
    }

    protected override void OnLateUpdate()
    {
        if (!_centering)
            return;

        var content = _scrollView.Content.Transform;
        float x = float.Lerp(content.LocalPosition.X, _targetPos, Math.Clamp(centerSpeed * Clock.Delta, 0, 1));
        content.LocalPosition = content.LocalPosition with { X = x };
        _centering = Math.Abs(x - _targetPos) >= CloseEnough;
    }
}
