namespace BattleLogic;

/// <summary>
/// Which clip a figure plays for each action. Paths have no ending, and an empty one leaves the action without.
/// </summary>
public sealed class ArmyAnimPreloadInfo()
{
    public ArmyAnimPreloadInfo(
        string? build, string? birth, string? idle, string? attack, string? issue, string? repel, string? run, string? dead,
        string? win) : this() =>
        ClipPaths = new()
        {
            [ActionState.Build] = build, [ActionState.Birth] = birth, [ActionState.Idle] = idle,
            [ActionState.Attack] = attack, [ActionState.Issue] = issue, [ActionState.Repel] = repel,
            [ActionState.Move] = run, [ActionState.Dead] = dead, [ActionState.Win] = win,
        };

    public Dictionary<ActionState, string?> ClipPaths { get; } = [];
}
