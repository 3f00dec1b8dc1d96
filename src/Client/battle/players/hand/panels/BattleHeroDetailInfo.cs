namespace BattleLogic;

/// <summary>A small panel that a toggle slides up or down. For scripts only.</summary>
public sealed class BattleHeroDetailInfo : Component
{
    public Toggle toggle_info = null!;
    public Image mask = null!;

    protected override void OnStart() => toggle_info.ValueChanged.AddListener(OnToggleValueChanged_ShowInfo);

    private void OnToggleValueChanged_ShowInfo(bool isCheck)
    {
        Transform.LocalPosition = new Vector3(28.5f, isCheck ? 50 : -50, 0);
        mask.SceneObject.Active = !isCheck;
        mask.SetNativeSize();
    }
}
