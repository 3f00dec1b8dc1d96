namespace Arvenhold.Client.Core;

/// <summary>
/// One row of the debug panel's tree. The rows are a flat list: only their order and indentation show the tree.
/// </summary>
public sealed class ZrDebugHierarchyItem : Component
{
    private const string foldinText = "▶";
    private const string foldoutText = "▼";

    private static readonly Vector3 _indentOffset = new(24, 0, 0);

    private readonly List<ZrDebugHierarchyItem> _childrenItem = [];
    private UIRect _foldout = null!;
    private Text _foldoutText = null!;
    private Text _objName = null!;
    private SceneObject? _obj;

    /// <param name="obj">What the row stands for.</param>
    /// <param name="parentRow">The row of which this one is a copy, shift included; none for a root.</param>
    public void InitWithObject(SceneObject obj, ZrDebugHierarchyItem? parentRow)
    {
        _obj = obj;
        _objName.Bold = false;
        Refresh();
        _foldoutText.Value = foldinText;
        _foldoutText.SceneObject.Active = obj.Transform.Children.Count > 0;
        if (parentRow != null)
            _foldout.Transform.LocalPosition += _indentOffset;
    }

    public void Refresh()
    {
        if (_obj != null && this != null)
        {
            _objName.Value = _obj.Name;
            _objName.Color = _obj.Active ? Color.Black : Color.Gray;
        }
    }

    private void OnClickFoldout()
    {
        if (_childrenItem.Count > 0)
            Fold();
        else if (_obj != null)
            Unfold(_obj);
    }

    private void OnClickName()
    {
        _objName.Bold = true;
        ZrDebugPanel.ShowInspector(_obj, _ => Refresh(), next =>
        {
            if (next != _obj)
                _objName.OrNull()?.Bold = false;
        });
    }

    private void Unfold(SceneObject obj)
    {
        // Listed first: unfolding the page's own object adds to the very children that are being walked.
        foreach (var child in obj.Transform.Children.ToList())
        {
            var row = SceneObject.Copy(Transform.Parent).Get<ZrDebugHierarchyItem>()!;
            row.Transform.SiblingIndex = Transform.SiblingIndex + 1 + _childrenItem.Count;
            row.InitWithObject(child.SceneObject, this);
            _childrenItem.Add(row);
        }
        _foldoutText.Value = foldoutText;
        _foldoutText.SceneObject.Active = _childrenItem.Count > 0;
    }

    private void Fold()
    {
        foreach (var row in _childrenItem)
        {
            row.Fold();
            row.SceneObject.Destroy();
        }
        _childrenItem.Clear();
        _foldoutText.Value = foldinText;
    }
}
