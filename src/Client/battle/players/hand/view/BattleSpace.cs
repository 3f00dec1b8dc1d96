using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>Between the field and the controls that lie over it, which different cameras see.</summary>
internal static class BattleSpace
{
    public static Camera? FieldCamera => BattleFieldController.inst?.MainCamera.OrNull();

    private static Camera ScreenCamera => App.inst.defaultCamera;

    /// <summary>The point of the battle's world that seems to be where the control is, close before the camera.</summary>
    public static Vector3 PointOf(Transform control) =>
        FieldCamera?.ScreenToWorld(ScreenCamera.WorldToScreen(control.Position)) ?? Vector3.Zero;

    /// <summary>Where a control must be put to cover that point of the field.</summary>
    public static Vector3 Covering(Vector3 fieldPoint) => At(FieldCamera?.WorldToScreen(fieldPoint).XY ?? Screen.Size / 2);

    /// <summary>Where a control must be put to be at that point of the screen.</summary>
    public static Vector3 At(Vector2 screenPoint)
    {
        App.inst.defaultScreenSpaceCanvas.Rect!.ScreenToWorld(screenPoint, ScreenCamera, out var point);
        return point;
    }
}
