namespace BattleLogic;

/// <summary>For a button that changes the style of the view. For scripts only.</summary>
public sealed class CameraViewToggle : Component
{
    public void OnClick() => BaseCameraController.IsOldStyle = !BaseCameraController.IsOldStyle;
}
