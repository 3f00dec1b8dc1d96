/*
 * Closes the player's run and pays for it in one reply. The run is first set to None, then the
 * prize for its league and wins is worked out, raised by a RicherDraft boon, and granted as
 * riches, chest contents and cards.
 */
namespace Arvenhold.LocalServer;

/// <summary>Ends a run, finished or not, and pays what its wins have earned as one chest.</summary>
[Module("main.logic_res_box")]
public sealed class DraftPrizeModule(
    DraftRuns runs, DraftRules rules, Players players, Chests chests, Prizes prizes, Rewards rewards, Achievements achievements,
    Boons boons, Refusals refusals, Dice dice)
{
    [Route("on_openConstrucionBox")]
    public MessageMap Claim(Call call)
    {
        string pid = players.Of(call).Id;
        // InGame is enough, so a player may stop early and take what the wins so far are worth.
        if (runs.Current(pid) is not { Step: >= DraftStep.InGame } run || run.Id != call.Data.Int("cmId"))
            throw refusals.Refuse(call, "draftMovedOn");
        // Saved before anything is granted: a repeated claim finds no current run and is refused.
        runs.Save(run with { Step = DraftStep.None });

        var prize = rules.Prize(run.League, run.Wins);
        int percent = 100 + (boons.Find(pid, BoonKind.RicherDraft)?.Percent ?? 0);
        boons.UseUp(pid, BoonKind.RicherDraft);
        // Whole numbers, rounded down: 75 gold with a 10 percent boon gives 8250 / 100, or 82.
        Reward[] riches =
            [new(ResType.Gold, prize.Gold * percent / 100), new(ResType.CrystalEssence, prize.Essence * percent / 100)];
        // Pairs each rarity with its count: 2, 1 and 0 give two Green, one Purple and no Orange
        // card, each drawn separately.
        var cards = DraftRules.PrizeRarities.Zip(prize.Cards, Enumerable.Repeat).SelectMany(rarities => rarities)
            .Select(rarity => new Reward(ResType.Card, 1, prizes.Card(rarity, isFoil: false, dice).Id));
        return new()
        {
            ["boxId"] = prize.ChestId,
            ["boxRes"] = (List<object?>)
            [
                .. rewards.Grant(pid, riches, call.Language),
                .. chests.Open(pid, prize.ChestId, call.Language).Contents,
                .. rewards.Grant(pid, cards, call.Language),
            ],
            ["achieveInfo"] = achievements.Review(pid, call.Language),
        };
    }
}
