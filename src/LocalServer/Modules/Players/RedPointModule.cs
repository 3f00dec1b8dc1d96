/*
 * Answers a list of badge kinds with the caller's count for each, keyed by the kind's number; a
 * repeated kind just overwrites its entry.
 */
namespace Arvenhold.LocalServer;

[Module("main.logic_redPoint")]
public sealed class RedPointModule(Players players, RedPoints redPoints)
{
    [Route("on_updateRedPointDataWithType")]
    public MessageMap Counts(Call call)
    {
        var player = players.Of(call);
        var counts = new MessageMap();
        foreach (var kind in call.Data["redPointTypesStr"].AsInts())
            counts[ValueText.Of(kind)] = redPoints.Count(player.Id, (RedPointinfoType)kind);
        return counts;
    }
}
