namespace Arvenhold.LocalServer;

/// <summary>The fight's commands, and the report of its end.</summary>
[Module("battle.logic_bridge")]
public sealed class BridgeModule(Battles battles)
{
    [Route("on_sendToBridge")]
    public void Relay(Call call)
    {
        var (room, sender) = battles.Of(call);
        room.Relay(sender, call.Data.Items is [_, _, var envelopes] ? envelopes.Items : throw call.Data.Error("must be a batch"));
    }

    /// <summary>Every playing client reports; the first report settles the battle.</summary>
    [Route("on_battlecomplete")]
    public string? Complete(Call call)
    {
        if (battles.Find(call.Uid) is not ({ Phase: BattlePhase.Fighting } room, { IsAway: false }))
            return "ignore";
        if (call.Data.Text("params").Split('*') is not [var results, var score])
            throw call.Data["params"].Error("must be the results and the score");
        battles.Complete(room, WinnerOf(results), int.TryParse(score, out int points) ? points : 0);
        return null;

        // Clients go by the first pair of team and result alone.
        BattleTeam WinnerOf(string pairs) => pairs.Split(',') switch
        {
            ["1", "1", ..] or ["2", "0", ..] => BattleTeam.One,
            ["2", "1", ..] or ["1", "0", ..] => BattleTeam.Two,
            ["1" or "2", _, ..] => BattleTeam.None,
            _ => throw call.Data["params"].Error("names no team"),
        };
    }
}
