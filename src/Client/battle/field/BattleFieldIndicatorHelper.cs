/*
 * Each public method picks a box, a height and a colour, and Lay turns them into a tinted frame
 * under the default indicator panel, or returns null when no object could be added there.
 */
using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>Makes the two frames of light that are laid flat on the field.</summary>
internal static class BattleFieldIndicatorHelper
{
    private const string Frame = "BuildOut/BattlePrefabs/Indicator/AreaIndicator.prefab";

    public static UIRect? GetMapArenaIndicator() =>
        Lay("Area_BattleField", BattleFieldModel.Bounds, height: 0.3f, Color.Green);

    public static UIRect? GetWarningIndicator()
    {
        // Without a local player the comparison is false, so LocalCampArea is taken.
        var area = BattlePlayerManager.inst.GetLocalPlayerCtrl()?.Faction == CardFaction.Teammate
            ? AreaName.LocalFriendCampArea
            : AreaName.LocalCampArea;
        var camp = new Box(BattleFieldModel.GetFieldPositionByName(area, "Center"),
            BattleFieldModel.GetFieldPositionByName(area, "Size"));
        return Lay("Warning_BattleField", camp, height: 0.2f, Color.Red);
    }

    private static UIRect? Lay(string name, Box area, float height, Color color)
    {
        if (LogicUtils.AddSceneObjectChild(App.inst.defaultAreaIndicatorsPanel, Frame, goName: name) is not { } frame)
            return null;
        // The height adds to the centre's own: the field's box is flat at 0, so its frame lies at
        // 0.3.
        frame.Transform.Position = area.Center + new Vector3(0, height, 0);
        frame.Transform.EulerAngles = new Vector3(90, 0, 0);
        // Once tipped by 90 degrees, the rect's height runs along z, hence XZ; Abs turns a
        // negative extent positive.
        frame.Rect!.SizeDelta = Vector2.Abs(area.Size.XZ);

        var image = frame.Get<Image>()!;
        image.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("UIBattleAtlas", "frame_bg_05");
        image.Color = color;
        return frame.Rect;
    }
}
