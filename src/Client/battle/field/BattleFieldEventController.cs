namespace BattleLogic;

/// <summary>
/// The hub of what happens to the battle as a whole. Its events are class-wide, so a listener need not wait for the hub;
/// it unsubscribes when it is disabled.
/// </summary>
public sealed class BattleFieldEventController : Component
{
    private static BattleFieldEventController? _inst;

    static BattleFieldEventController() => World.Ended += () => _inst = null;

    public delegate void OnBeforeBattleHandler();

    public delegate void OnBattleCreateArmiesHandler(List<SceneObject> armies);

    public delegate void OnBattleStartHandler();

    /// <param name="result">As this client's side sees it.</param>
    /// <param name="armies">The units that were alive at the end.</param>
    public delegate void OnBattleStopHandler(BattleResult result, List<ArmyBaseModel> armies, bool siegeEnabel);

    public static event OnBeforeBattleHandler? BeforeBattle;

    /// <summary>A played card's units have entered the field. Units that come back at a re-entry are not announced.</summary>
    public static event OnBattleCreateArmiesHandler? OnCreateArmies;

    public static event OnBattleStartHandler? BattleStart;

    public static event OnBattleStopHandler? BattleStop;

    /// <summary>None outside a battle.</summary>
    public static BattleFieldEventController? inst => _inst.OrNull();

    /// <summary>For scripts only.</summary>
    public void RaiseOnBeforeBattle() => Listeners.Each(BeforeBattle, 0, static (listener, _) => listener());

    public void RaiseOnCreateArmies(List<SceneObject> armies) =>
        Listeners.Each(OnCreateArmies, armies, static (listener, armies) => listener(armies));

    public void RaiseOnBattleStart() => Listeners.Each(BattleStart, 0, static (listener, _) => listener());

    public void RaiseOnBattleStop(BattleResult result, List<ArmyBaseModel> armies, bool siegeEnabel) =>
        Listeners.Each(BattleStop, 0, (listener, _) => listener(result, armies, siegeEnabel));

    /// <summary>Forgets the hub; the listeners stay.</summary>
    public void Clear() => _inst = null;

    protected override void OnAwake() => _inst = this;

    protected override void OnEnabled() => FreeGameCamera.CameraReached += OnCameraReached;

    protected override void OnDisabled() => FreeGameCamera.CameraReached -= OnCameraReached;

    private void OnCameraReached() => BattleFieldController.inst?.CameraReached();
}
