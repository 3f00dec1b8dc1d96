/*
 * Takes the costs that the client lists from the calling player, all or none, through Rewards.
 */
namespace Arvenhold.LocalServer;

[Module("main.logic_res")]
public sealed class ResourceModule(Players players, Rewards rewards)
{
    [Route("on_doCastRes")]
    public void Spend(Call call)
    {
        var costs = call.Data["costList"];
        // Spend would accept an empty list and take nothing.
        if (costs.Items.Count == 0)
            throw costs.Error("is empty");
        rewards.Spend(
            players.Of(call).Id,
            costs.Items.Select(cost => new Reward(cost["type"].AsEnum<ResType>(), cost.Int("num"), cost.Int("id"))));
    }
}
