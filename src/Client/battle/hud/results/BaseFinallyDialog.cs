using Arvenhold.Client.Modes;
using Arvenhold.Client.Players;

namespace BattleLogic;

/// <summary>The root of a page of the result screen.</summary>
public abstract class BaseFinallyDialog : Component
{
    /// <param name="settlementData">The server's list, with an entry for each player.</param>
    public abstract void ShowDialog(BattleResult battleResult, object? settlementData);

    /// <summary>After a duel, the opponent's name.</summary>
    public virtual void SendObj(object? obj)
    {
    }

    /// <summary>The player has tapped. A page calls back when it may be replaced, or only ends its animation.</summary>
    public abstract void CloseDialog(ZrCallBackVoid? closeCallBack);
}

/// <summary>A page that tells what the battle has brought the local player.</summary>
public abstract class CommonBaseFinallyDialog : BaseFinallyDialog
{
    protected readonly RankSettlementData rankSettlementData = new();
    protected BattleResult _result;
    protected Player _localPlayer = null!;

    public override void ShowDialog(BattleResult battleResult, object? settlementData)
    {
        _result = battleResult;
        _localPlayer = Player.ForceGetLocalPlayer();
    }

    protected MessageMap? OwnEntry(object? settlementData) => (settlementData as List<object?>)?.OfType<MessageMap>()
        .FirstOrDefault(entry => entry.TryGetValue<string>("pid") == _localPlayer.PlayerID);
}
