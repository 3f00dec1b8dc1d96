namespace BattleLogic;

/// <summary>A gate of the scenery that stands open until the fight begins.</summary>
public sealed class CityGateController : Component
{
    public void OnGameStarted() => Show(true);

    protected override void OnStart() => Show(false);

    protected override void OnEnabled() => BattleFieldEventController.BattleStart += OnGameStarted;

    protected override void OnDisabled() => BattleFieldEventController.BattleStart -= OnGameStarted;

    private void Show(bool isShown) => SceneObject.GetInChildren<MeshRenderer>()!.Enabled = isShown;
}
