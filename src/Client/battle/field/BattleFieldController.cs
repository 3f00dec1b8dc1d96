namespace BattleLogic;

/// <summary>The root of a loaded battle.</summary>
public sealed class BattleFieldController : Component
{
    private static BattleFieldController? _inst;

    /// <summary>The parent of the interface that is drawn over the field.</summary>
    public UIRect BattleFieldUIAnchor = null!;

    /// <summary>None outside a battle.</summary>
    public static BattleFieldController? inst => _inst.OrNull();

    protected override void OnAwake() => _inst = this;
}
