/*
 * Turns an AI type into marks and arrows between two points. Show hides everything, looks the type
 * up in a table of sprite names, and then places the marks and the one to three arrows that the
 * type calls for. Every arrow goes through ShowNodePath, which fits its head, body and tail to the
 * distance. Nothing is updated between calls, so Show must be called again when a unit moves.
 */
namespace BattleLogic;

/// <summary>
/// Draws on the field what a unit means to do: a mark at the unit, one at its target, and arrows between them. For scripts only.
/// </summary>
public sealed class AiIndicator : Component
{
    private const string Green = "jn_-target_green", Red = "jn_-target_red", Blue = "jn_-target_blue", Marching = "jn_icon_02";

    private static readonly Vector3 Lift = new(0, 3, 0);

    /// <summary>
    /// Types without an entry draw nothing. An entry without a target ring gets no target mark and
    /// no arrow to the target.
    /// </summary>
    private static readonly Dictionary<AiType, Look> Looks = new()
    {
        [AiType.ExAIDefend] = new("jn_-jsbc"),
        [AiType.ExAITactful] = new("jn_-sjyb"),
        [AiType.ExAISearchWeak] = new(Green, Marching, Red, "jn_icon_01"),
        [AiType.ExAISearchBacking] = new(Green, Marching, Red, "jn_icon_05"),
        [AiType.ExAIFightSeperately] = new(Green, Marching, Red, "date_logo_ca"),
        [AiType.ExAIRetreat] = new(Green, "jn_icon_03", Red),
        [AiType.ExAIProtectWeak] = new(Green, "date_logo_cb", Blue),
        [AiType.ExAIStrike] = new(Green, "jn_icon_04", Red),
        [AiType.ExAIOutflank] = new(Green, Marching),
    };

    public SceneObject Self = null!, Target = null!, Path = null!;
    public Image SelfCircle = null!, SelfFlag = null!, TargetCircle = null!, TargetFlag = null!;

    /// <summary>Arrows, each with the children "head", "body" and "tail".</summary>
    public SceneObject Node1 = null!, Node2 = null!, Node3 = null!;

    public float _lengthAdjust = 15, _headAdjust = 8, _tailAdjust = 8, _bodyAdjust = 5;

    public void Show(Vector3 selfPosition, Vector3 targetPosition, AiType type)
    {
        // The last call may have used more marks or arrows than this one will, so all are switched
        // off first.
        Self.Active = Target.Active = Path.Active = Node1.Active = Node2.Active = Node3.Active = false;
        if (!Looks.TryGetValue(type, out var look))
            return;

        var (start, end) = (selfPosition + Lift, targetPosition + Lift);
        Mark(Self, start, SelfCircle, look.SelfRing, SelfFlag, look.SelfFlag);
        // Must come before the test below: this type has no target ring, and its arrows follow a
        // computed route instead of leading to the target.
        if (type == AiType.ExAIOutflank)
            ShowOutflankPath(start);
        if (look.TargetRing == null)
            return;

        Mark(Target, end, TargetCircle, look.TargetRing, TargetFlag, look.TargetFlag);
        if (type == AiType.ExAIRetreat)
            ShowBidirectionPath(start, end);
        else
            ShowPath(start, end);
    }

    private static void Mark(SceneObject marker, Vector3 position, Image circle, string ring, Image flag, string? icon)
    {
        marker.Active = true;
        marker.Transform.Position = position;
        circle.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("UIBattleAtlas", ring);
        // Hidden when there is no icon, or the sprite of an earlier type would still show.
        flag.SceneObject.Active = icon != null;
        if (icon != null)
            flag.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("UIBattleAtlas", icon);
    }

    private void ShowPath(Vector3 start, Vector3 end)
    {
        Path.Active = true;
        ShowNodePath(Node1, start, end);
    }

    private void ShowBidirectionPath(Vector3 start, Vector3 end)
    {
        ShowPath(start, end);
        // The second arrow runs the other way, so the pair points at both ends.
        ShowNodePath(Node2, end, start);
    }

    private void ShowOutflankPath(Vector3 start)
    {
        // Needs at least three points, which make three arrows: start to the first, first to
        // second, second to third.
        var way = ExAIOutflank.OutflankPathPackage(start, true);
        ShowPath(start, way[0]);
        ShowNodePath(Node2, way[0], way[1]);
        ShowNodePath(Node3, way[1], way[2]);
    }

    private void ShowNodePath(SceneObject node, Vector3 start, Vector3 end)
    {
        node.Active = true;
        // The arrow is placed and turned before its children get their world positions, since
        // moving it afterwards would carry them along.
        node.Transform.Position = start;
        node.Transform.LookAt(end);

        // With the default adjustments and a distance of 40, the body is 25 long and centred 17.5
        // from the start, the tail sits at 8 and the head at 32. At a distance of 15 or less the
        // body's length is 0.
        var (direction, length) = ((end - start).Normalized, Math.Max(0, Vector3.Distance(start, end) - _lengthAdjust));
        node.Child("head")!.Transform.Position = end - direction * _headAdjust;
        node.Child("tail")!.Transform.Position = start + direction * _tailAdjust;
        var body = node.Child("body")!.Transform;
        body.Position = start + direction * (length / 2 + _bodyAdjust);
        // Length runs along the body's own Y; X keeps the width it already has.
        body.LocalScale = new Vector3(body.LocalScale.X, length, 1);
    }

    /// <summary>
    /// A null flag hides the icon in its ring, and a null TargetRing ends Show before the target is
    /// marked.
    /// </summary>
    private sealed record Look(string SelfRing, string? SelfFlag = null, string? TargetRing = null, string? TargetFlag = null);
}
