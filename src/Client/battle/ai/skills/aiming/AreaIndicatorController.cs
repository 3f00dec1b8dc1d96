namespace BattleLogic;

/// <summary>Tints the image of an area of the field while that area is occupied. For scripts only.</summary>
public sealed class AreaIndicatorController : Component
{
    private Image _areaImage = null!;

    public bool IsOccupied
    {
        get;
        set
        {
            field = value;
            _areaImage.Color = value ? Color.Green.WithAlpha(100 / 255f) : Color.Clear;
        }
    }

    public void Show(bool isShow) => _areaImage.Enabled = isShow;

    protected override void OnAwake() => _areaImage = SceneObject.Get<Image>()!;
}
