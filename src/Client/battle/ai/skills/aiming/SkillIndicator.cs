namespace BattleLogic;

/// <summary>
/// Flat shapes under a caster that show a skill's range and, while a finger drags over the field, where it would land and
/// which of the caster's friends it would take. It changes nothing in the battle. For scripts only.
/// </summary>
public sealed class SkillIndicator : Component
{
    private const int AimingFinger = 1;
    private const float OffTheGround = 0.3f;

    public UIRect IndicatorArrow = null!, IndicatorCircle = null!, IndicatorPoint = null!, IndicatorRange = null!;
    public Image IndicatorSector = null!;

    private ArmyBaseModel _caster = null!;
    private SkillIndicatorType _type;
    private float _skillRange, _skillRadius, _sectorAngle;

    public void SetIndicator(SceneObject caster, SkillBase skill)
    {
        _caster = caster.Get<ArmyBaseModel>()!;
        _type = skill.IndicatorType;
        _skillRange = skill.RangeLimit;
        _skillRadius = skill.Radius;

        // The sizes are the field's own, whatever the scale of the caster, or of the last one.
        Transform.SetParent(null);
        Transform.LocalScale = Vector3.One;
        Transform.SetParent(caster.Transform);
        Transform.Position = _caster.Position + Vector3.UnitY * OffTheGround;
        HideAllIndicator();
        ShowRange(_skillRange);
        InitIndicator(_type, skill.IndicatorParameter);
    }

    public void ShowRange(float range) => IndicatorRange.SizeDelta = new Vector2(2 * range);

    /// <summary>The range stays.</summary>
    public void HideAllIndicator()
    {
        foreach (var type in Enum.GetValues<SkillIndicatorType>())
            FindIndicatorByType(type)?.SceneObject.Active = false;
    }

    public UIRect? FindIndicatorByType(SkillIndicatorType type) => type switch
    {
        SkillIndicatorType.Circle => IndicatorCircle,
        SkillIndicatorType.Arrow => IndicatorArrow,
        SkillIndicatorType.Point => IndicatorPoint,
        SkillIndicatorType.Sector => IndicatorSector.Rect,
        _ => null,
    };

    public void HandleBattleFieldGestureBehaviouronFingerDragBegin(int fingerIndex, Vector2 fingerPos, Vector2 startPos) =>
        HandleBattleFieldGestureBehaviouronFingerDragMove(fingerIndex, fingerPos, fingerPos - startPos);

    public void HandleBattleFieldGestureBehaviouronFingerDragMove(int fingerIndex, Vector2 fingerPos, Vector2 delta)
    {
        if (fingerIndex == AimingFinger)
            UpdateIndicator(fingerPos);
    }

    public void HandleBattleFieldGestureBehaviouronFingerDragEnd(int fingerIndex, Vector2 fingerPos)
    {
        if (fingerIndex != AimingFinger)
            return;
        RecoverAllArmiesColor();
        ObjectPoolManager.DestroyPooled(SceneObject);
    }

    public void UpdateIndicator(Vector2 fingerPos)
    {
        RecoverAllArmiesColor();
        if (GetTouchedPos(fingerPos) is { } point)
            AimAt(point);
    }

    /// <summary>A circle stays within the range as a whole, a point on its edge.</summary>
    internal void AimAt(Vector3 point)
    {
        var centre = Transform.Position;
        point = point.WithY(centre.Y);
        var direction = (point - centre).Normalized;
        switch (_type)
        {
            case SkillIndicatorType.Circle:
                IndicatorCircle.Transform.Position = point = Within(_skillRange - _skillRadius);
                foreach (var unit in Friends(point, _skillRadius))
                    OutlineSelectedTargets(unit);
                break;
            case SkillIndicatorType.Point:
                IndicatorPoint.Transform.Position = point = Within(_skillRange);
                OutlineSelectedTargets(ArmyHelper.FindClosestArmy(point, Friends(point, _skillRadius)));
                break;
            case SkillIndicatorType.Arrow:
                Face(direction);
                break;
            case SkillIndicatorType.Sector:
                Face(direction);
                var sector = ArmyFilter.SelectInSector(centre, _skillRange, _sectorAngle, Quaternion.LookRotation(direction));
                foreach (var unit in ArmyHelper.Filter(Friends(centre, _skillRange), sector))
                    OutlineSelectedTargets(unit);
                break;
        }

        Vector3 Within(float reach) => Vector3.Distance(point, centre) > reach ? centre + direction * reach : point;
    }

    private static void RecoverAllArmiesColor() =>
        ArmyFrameBuffer.GetAllArmies().ForEach(unit => unit.view.ShowOutline(false, Color.White));

    /// <param name="type">The shape to show.</param>
    /// <param name="parameter">The circle's radius, the arrow's width or the sector's angle.</param>
    private void InitIndicator(SkillIndicatorType type, string parameter)
    {
        FindIndicatorByType(type)?.SceneObject.Active = true;
        float size = LogicUtils.GetParameterByIndex(parameter, 0);
        if (type == SkillIndicatorType.Circle)
            _skillRadius = size;
        _sectorAngle = type == SkillIndicatorType.Sector ? size : 0;
        IndicatorCircle.SizeDelta = new Vector2(2 * _skillRadius);
        IndicatorArrow.SizeDelta = new Vector2(size, _skillRange);
        IndicatorSector.Rect.SizeDelta = IndicatorRange.SizeDelta;
        IndicatorSector.FillAmount = _sectorAngle / 360;
        IndicatorCircle.Transform.Position = IndicatorPoint.Transform.Position = Transform.Position;
        Face(_caster.Transform.Forward);
    }

    /// <summary>The friend or the ground under the finger; null for anything else.</summary>
    private Vector3? GetTouchedPos(Vector2 fingerPos)
    {
        if (ZrObjectFinder.FindBaseObject("Camera3D")?.Get<Camera>() is not { } camera ||
            !Physics.Raycast(camera.ScreenPointToRay(fingerPos), out var hit))
            return null;
        if (hit.SceneObject.Get<ArmyBaseModel>() is { } unit)
            return unit.Faction == _caster.Faction ? unit.Position : null;
        return hit.SceneObject.Get<BattleFieldController>() != null ? hit.Point : null;
    }

    // A sector is filled from its edge, so it is turned back by half its angle.
    private void Face(Vector3 direction) =>
        Transform.Rotation = Quaternion.LookRotation(direction) * Quaternion.Euler(0, -_sectorAngle / 2, 0);

    private ArmySequence Friends(Vector3 centre, float radius) =>
        ArmyHelper.GetFriendInRange(_caster.Faction, centre, radius, true);

    private void OutlineSelectedTargets(ArmyBaseModel? unit) =>
        unit?.view.ShowOutline(true, _caster.Faction == CardFaction.Opponent ? new Color(1, 0, 1) : Color.Blue);
}
