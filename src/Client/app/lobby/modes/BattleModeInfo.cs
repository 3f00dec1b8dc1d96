namespace Arvenhold.Client.Shell;

/// <summary>A battle that a lobby item leads to, and whether the player may enter it.</summary>
public sealed record BattleModeInfo(string Id, string Name)
{
    public bool IsUnlock { get; private set; } = true;

    /// <summary>Shown under the item's name while the battle is locked.</summary>
    public string UnlockTip { get; private set; } = "";

    public static List<BattleModeInfo> ReadAll(RecordReader battleInfo)
    {
        var battles = RecordList.Read(battleInfo["stageBattleInfo"], "battle mode",
            battle => new BattleModeInfo(battle.Text("id"), battle.Text("battleName")));
        foreach (object? entry in battleInfo["isBattleUnlock"] as List<object?> ?? [])
        {
            if (entry is not List<object?> { Count: >= 2 } parts || !bool.TryParse(ValueText.Of(parts[1]), out bool isUnlock))
            {
                Log.Error("A malformed battle lock is left out.");
            }
            else if (battles.Find(each => each.Id == ValueText.Of(parts[0])) is { } battle)
            {
                battle.IsUnlock = isUnlock || LogicOptions.instance.ignoreLock;
                battle.UnlockTip = parts.Count == 3 ? ValueText.Of(parts[2]) : "";
            }
        }
        return battles;
    }
}
