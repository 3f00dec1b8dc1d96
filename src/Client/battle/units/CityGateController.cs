namespace BattleLogic;

/// <summary>A gate of an arena that shows only once the scene has told it that the fight is on.</summary>
public sealed class CityGateController : Component
{
    public void OnGameStarted() => Show(true);

    protected override void OnStart() => Show(false);

    private void Show(bool isShown) => SceneObject.Get<MeshRenderer>()!.Enabled = isShown;
}
