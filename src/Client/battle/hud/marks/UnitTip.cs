using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>
/// The box that tells of a unit. It lies low and wide on the near edge of the field, below the fight, and never on the unit itself.
/// Seen from behind, the own camp stands there, and the box lies beside the field.
/// </summary>
internal static class UnitTip
{
    private const float WidestLine = 1040, BesideUnit = 90;

    /// <param name="edge">On its lower side the box lies.</param>
    /// <param name="isHint">It has come by itself, and goes by itself. Any other one stays until a press elsewhere.</param>
    public static AutoSizeTipBoxCtrl Show(ArmyBaseModel unit, string words, UIRect edge, bool isHint)
    {
        var tip = AutoSizeTipBoxCtrl.GetAutoSizeTipBox();
        tip.IsHint = isHint;
        bool isBeside = BattleFieldController.inst?.CameraCtrl.GetCameraSide() == false;
        if (!isBeside)
            tip.WrapAt(WidestLine);
        var panel = tip.Transform.Parent!;
        var foot = panel.PointToLocal(BattleSpace.Covering(unit.Transform.SeenPosition)).XY;
        tip.ShowByInputPosition(foot.WithZ(0), unit.CardModel.Name, words, canClick: false, useSelectable: !isHint);

        var half = tip.BGRect.Size / 2;
        var place = new Vector2(foot.X, panel.PointToLocal(edge.Transform.Position).Y + half.Y);
        if (isBeside)
            place.X = edge.Width;
        else if (foot.Y < place.Y + half.Y)
            place.X -= (half.X + BesideUnit) * (foot.X < 0 ? -1 : 1);
        float room = edge.Width / 2 - half.X;
        tip.Transform.LocalPosition = new Vector3(Math.Clamp(place.X, -room, room), place.Y, 0);
        return tip;
    }
}
