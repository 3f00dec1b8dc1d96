namespace BattleLogic;

// The points at which effects are attached. A figure may lack any of them; the unit's own place then stands in.
public partial class ArmyBaseView
{
    private Transform? _anchor;
    private Vector3 _anchoredAt = Vector3.NaN;
    private Quaternion _anchoredFacing;
    protected Transform? _panelAnchor;
    private Transform? _attackAnchor;

    /// <summary>
    /// An object of its own that follows the figure as it is seen, with its heading, but neither its scale nor its tilt.
    /// </summary>
    public Transform Anchor
    {
        get
        {
            if (_anchor is null)
            {
                _anchor = new SceneObject($"Anchor:{_model.Name}({_model.Bid})").Transform;
                UpdateAnchor();
            }
            return _anchor;
        }
    }

    public List<Transform> HitAnchors { get; private set; } = [];

    public Transform AttackAnchor => _attackAnchor ?? Transform;

    public Transform BuffHeadAnchor => field ??= FindAnchor("buff_head") ?? MakeHeadAnchor();

    public Transform BuffFootAnchor => field ??= FindAnchor("buff_foot") ?? Transform;

    public Transform BodyCenterAnchor => field ??= ArmyBaseController.GetBodyCenterAnchor(SceneObject) ?? Transform;

    /// <summary>Of equally near anchors the first; none of an empty list.</summary>
    public static Transform? MinDistanceAnchor(List<Transform> anchors, Transform target)
    {
        (Transform? nearest, float least) = (null, float.PositiveInfinity);
        foreach (var anchor in anchors)
        {
            float distance = Vector3.DistanceSquared(anchor.Position, target.Position);
            if (distance < least)
            {
                nearest = anchor;
                least = distance;
            }
        }
        return nearest;
    }

    public void UpdateAnchor()
    {
        var (position, facing) = (Transform.Position, Transform.Rotation);
        if (_anchor is null || (position == _anchoredAt && facing == _anchoredFacing))
            return;
        _anchoredAt = position;
        _anchoredFacing = facing;
        _anchor.LocalPosition = position;
        _anchor.LocalRotation = facing is { X: 0, Z: 0 } ? facing : Quaternion.Euler(0, facing.EulerAngles.Y, 0);
    }

    private void FindAnchors()
    {
        HitAnchors = ArmyBaseController.GetAnchorsContainName("hit_anchor", Transform);
        if (HitAnchors.Count == 0)
            HitAnchors.Add(Transform);
        _attackAnchor = FindAnchor("attak_anchor") ?? FindAnchor("attack_anchor");
        _panelAnchor = FindAnchor("panel_anchor") ?? MakePanelAnchor() ?? MakeTowerAnchor() ?? FindAnchor("buff_head");
    }

    /// <summary>Right above the hat, whatever the figure holds up higher: in a throng one must see whose bar it is.</summary>
    private Transform? MakePanelAnchor()
    {
        const float air = 0.5f;
        if (_model.IsStructure || FindAnchor("Head") is not { } head
            || head.SceneObject.Get<MeshRenderer>() is not { Mesh: { } mesh })
            return null;
        float top = Transform.PointToLocal(head.PointToWorld(new Vector3(0, mesh.Bounds.Max.Y, 0))).Y;
        var panel = new SceneObject("panel_anchor", Transform).Transform;
        panel.LocalPosition = new Vector3(0, top + air / _model.ScaleFactor, 0);
        return panel;
    }

    /// <summary>Close to the roof: a little higher, the note on a played card would cover the bars of the far towers.</summary>
    private Transform? MakeTowerAnchor()
    {
        const float lower = 0.36f;
        if (_model.TypeOfArmy != CardType.Tower || FindAnchor("buff_head") is not { } head)
            return null;
        var panel = new SceneObject("panel_anchor", Transform).Transform;
        panel.LocalPosition = Transform.PointToLocal(head.Position) - new Vector3(0, lower, 0);
        return panel;
    }

    private Transform? FindAnchor(string name) => ArmyBaseController.GetAnchorByName(name, SceneObject);

    private Transform MakeHeadAnchor()
    {
        var head = new SceneObject("buff_head(ByProgram)", Transform).Transform;
        head.LocalPosition = new Vector3(0, 25, 0);
        head.Rotation = Quaternion.Identity;
        return head;
    }
}
