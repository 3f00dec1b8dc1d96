namespace BattleLogic;

/// <summary>Tints the image of an area of the field while that area is occupied.</summary>
public sealed class AreaIndicatorController : Component
{
    private Image _areaImage = null!;

    public bool IsOccupied
    {
        get;
        set
        {
            field = value;
            _areaImage.Color = value ? Theme.Color("good/0.4") : Color.Clear;
        }
    }

    public void Show(bool isShow) => _areaImage.Enabled = isShow;

    protected override void OnAwake() => _areaImage = SceneObject.Get<Image>()!;
}
