using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>One legend of the hall.</summary>
public sealed class LegendHallData(RecordReader record)
{
    public string Id { get; } = record.Text("id", "");

    public bool IsUnlocked { get; } = record.Bool("isUnlocked") || LogicOptions.instance.IsForceOpenLegendHall;

    public string BattleId { get; } = record.Text("battleId", "");

    public string Name { get; } = record.Text("name", "");

    public string Icon { get; } = record.Text("icon", "");

    /// <summary>The gold that a battle costs once the free ones are used.</summary>
    public int CostCoin { get; } = record.Int("costCoin", 0);

    public string UnlockTip { get; } = record.Text("unlockTip", "");

    public List<ResData> OutPutAwardList { get; } =
        record["outPutAwardList"] is List<object?> { Count: > 0 } awards ? ResBoxSystem.GetInstance().getBoxResData(awards) : [];
}
