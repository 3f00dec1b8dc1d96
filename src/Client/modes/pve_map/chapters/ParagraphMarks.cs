/*
 * Two small marks for the chapter dialog: a dot that acts as a toggle in its parent's group, and a
 * mark that is placed along the progress bar.
 */
namespace Arvenhold.Client.Modes;

/// <summary>One of the dots that say which chapter the dialog shows.</summary>
public sealed class RhombicPointCtrl : Component
{
    public Toggle ActiveToggle = null!;

    public static RhombicPointCtrl Show(SceneObject parentObj)
    {
        var dot = LogicUtils.AddChild<RhombicPointCtrl>(parentObj, PVEMap.DialogTemplates + "RhombicPoint")!;
        // The group sits on the parent, so dots under the same parent are exclusive: switching one
        // on switches the others off.
        dot.ActiveToggle.Group = parentObj.Get<ToggleGroup>();
        return dot;
    }

    public void OnActivePoint() => ActiveToggle.IsOn = true;
}

/// <summary>A mark on a chapter's progress bar, below its award.</summary>
public sealed class ParagraphProgressPointCtrl : Component
{
    public SceneObject PointForAchieve = null!;
    public Text AwardGetStateTip = null!;

    public static ParagraphProgressPointCtrl Show(SceneObject parentObj, float progressLength, bool isAchievePoint)
    {
        var mark = LogicUtils.AddChild<ParagraphProgressPointCtrl>(parentObj, PVEMap.DialogTemplates + "ParagraphProgressPoint")!;
        // Only X is changed; the height and depth come from the template.
        mark.Transform.LocalPosition = mark.Transform.LocalPosition.WithX(progressLength);
        mark.PointForAchieve.Active = isAchievePoint;
        return mark;
    }
}
