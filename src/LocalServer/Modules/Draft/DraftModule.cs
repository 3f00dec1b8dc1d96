/*
 * Serves the draft's main screen: its state, the fee, and the choice of people, skill and flag.
 * Pay starts a run at ChooseCard with its first offer; once the picks have brought it to RaceFlag,
 * ChoosePeople and UpdateStep move it on towards InGame. Both go through BeforeFirstBattle, which
 * refuses a run that is outside those steps or has a result booked. Nothing is held here between
 * calls: the run is read from DraftRuns each time and written back with Save.
 */
namespace Arvenhold.LocalServer;

/// <summary>A run from its fee to its prize. The draft is open all day.</summary>
[Module("main.logic_constructionMatch")]
public sealed class DraftModule(
    DraftRuns runs, DraftRules rules, DraftOffers offers, Players players, Peoples peoples, Wallet wallet, Rewards rewards,
    Achievements achievements, Boons boons, Refusals refusals)
{
    private const string TooPoor = "needRes";

    /// <summary>The keys of "buffDic".</summary>
    private const string FeeLeftToPay = "3", GoldBonus = "5", EssenceBonus = "6";

    [Route("on_getConsMatchIsOpen")]
    public string Hours(Call call) => "1#00:00:00;23:59:59#0#0";

    [Route("on_enterConstructionMatch")]
    public MessageMap Enter(Call call)
    {
        string pid = players.Of(call).Id;
        var run = runs.Current(pid) ?? new DraftRun(0, pid, DraftLeague.None, DraftStep.None);
        var (top, current) = (rules.Prize(run.League, rules.MostWins), rules.Prize(run.League, run.Wins));

        // Until the battles begin, clients show the top prize, but take the chest from the current one.
        if (run.Step < DraftStep.InGame)
            current = current with { ChestId = top.ChestId };
        return new()
        {
            ["matchId"] = run.Id, ["model"] = (int)run.League, ["currentStep"] = (int)run.Step,
            ["corpCards"] = DraftRuns.IdsOf(run.Cards), ["currentRace"] = (int)run.Race, ["currentFlag"] = run.FlagId,
            ["winCount"] = run.Wins, ["failedCount"] = run.Losses, ["winStreak"] = run.Streak,
            ["currentTicket"] = wallet.Total(pid, ResType.Ticket),
            ["isOpen"] = "1", ["isNew"] = runs.HasEverDrafted(pid) ? "0" : "1",
            ["matchInfo"] = Terms(call.Language), ["buffDic"] = Bonuses(pid),
            ["currentAward"] = new MessageMap
            {
                ["ultimate"] = Describe(top, call.Language),
                ["curInfo"] = Describe(current, call.Language),
            },
        };
    }

    /// <summary>
    /// Every check comes before the first payment, so a refused call costs neither money nor boon.
    /// </summary>
    [Route("on_gameCost")]
    public MessageMap Pay(Call call)
    {
        string pid = players.Of(call).Id;
        var league = (DraftLeague)call.Data["matchMode"].AsInt((int)DraftLeague.Standard, (int)DraftLeague.Expert);
        var fee = rules.Fee(call.Data["costType"].AsEnum<ResType>())
            ?? throw call.Data["costType"].Error("must be gold or a ticket");
        // Current finds a single run for the player, so a second must not begin until the prize of
        // the first is claimed.
        if (runs.Current(pid) != null)
            throw refusals.Refuse(call, "draftUnderWay");
        // The boon lowers a fee in gold only; paying with a ticket leaves it unused. The cast
        // below drops fractions: 25 percent off 150 gold leaves 112.5, so 112 is charged.
        var discount = fee.Type == ResType.Gold ? boons.Find(pid, BoonKind.CheaperDraft) : null;

        // In single precision, as the client works it out for its button.
        if (discount != null)
            fee = fee with { Count = (int)((100 - discount.Percent) * 0.01f * fee.Count) };
        if (wallet.Total(pid, fee.Type) < fee.Count)
            throw new Refusal(TooPoor);

        rewards.Spend(pid, fee);
        // Used up only when it lowered this fee.
        if (discount != null)
            boons.UseUp(pid, BoonKind.CheaperDraft);
        // Begin inserts the row, as its id comes from the database, and Save then adds the first
        // offer, dealt for an empty deck with nothing seen.
        var run = runs.Save(runs.Begin(pid, league) with { Offer = offers.Deal([], []) });
        return new()
        {
            ["matchId"] = run.Id, ["currentStep"] = (int)run.Step, ["achieveInfo"] = achievements.Review(pid, call.Language),
        };
    }

    /// <summary>The choice can be changed until the first battle has been fought.</summary>
    [Route("on_updateRaceAndFlag")]
    public MessageMap ChoosePeople(Call call)
    {
        // Refuses the call unless the run is between RaceFlag and InGame without a win or defeat.
        var run = BeforeFirstBattle(call);
        var race = call.Data["currentRace"];
        var skill = call.Data["currentRaceSkill"];
        var flag = call.Data["currentFlag"];
        var people = peoples.Find(race.AsEnum<CardRace>()) ?? throw race.Error("names no people");
        // The client names the step it has reached, from Flag to InGame; anything else is out of
        // range.
        var step = (DraftStep)call.Data["currentStep"].AsInt((int)DraftStep.Flag, (int)DraftStep.InGame);
        // The skill and flag are checked while the new record is built, thus before Save runs, so
        // a bad value leaves the stored run untouched. The step is the later of the two: a player
        // at InGame who changes the flag and sends Flag stays at InGame.
        runs.Save(run with
        {
            Race = people.Race,
            SkillId = people.Skills.FirstOrDefault(each => RaceSkills.IdAndLevel(each.Id) == skill.AsText())?.Id
                ?? throw skill.Error("is no skill of this people"),
            FlagId = peoples.AllFlags.Contains(flag.AsInt()) ? flag.AsInt() : throw flag.Error("names no flag"),
            Step = step > run.Step ? step : run.Step,
        });
        return new() { ["isOpen"] = "1" };
    }

    /// <summary>Only onwards, and past the choice of people and flag only once it is made.</summary>
    [Route("on_updateStep")]
    public MessageMap UpdateStep(Call call)
    {
        var run = BeforeFirstBattle(call);
        // FlagId stays 0 until ChoosePeople has stored a choice. Until then the range shrinks to
        // the current step, so a run at RaceFlag can only name RaceFlag again.
        var last = run.FlagId == 0 ? run.Step : DraftStep.InGame;
        runs.Save(run with { Step = (DraftStep)call.Data["step"].AsInt((int)run.Step, (int)last) });
        return [];
    }

    /// <summary>
    /// Both counts are needed: a single win or defeat fixes people, skill and flag for the rest of
    /// the run.
    /// </summary>
    private DraftRun BeforeFirstBattle(Call call) =>
        runs.Current(players.Of(call).Id) is { Step: >= DraftStep.RaceFlag and <= DraftStep.InGame, Wins: 0, Losses: 0 } run
            ? run
            : throw refusals.Refuse(call, "draftMovedOn");

    /// <summary>
    /// Holds a key only for a boon the player has, so the map may be empty. The fee's entry is what
    /// remains to pay, 80 for a boon of 20 percent, while the other two are the extra percentage
    /// itself.
    /// </summary>
    private MessageMap Bonuses(string pid)
    {
        MessageMap bonuses = [];
        if (boons.Find(pid, BoonKind.CheaperDraft) is { } discount)
            bonuses[FeeLeftToPay] = 100 - discount.Percent;
        if (boons.Find(pid, BoonKind.RicherDraft) is { } bonus)
            bonuses[GoldBonus] = bonuses[EssenceBonus] = bonus.Percent;
        return bonuses;
    }

    /// <summary>
    /// The price of a currency that is not taken is null.
    /// </summary>
    private MessageMap Terms(Language language) => new()
    {
        ["win_max"] = rules.MostWins, ["failed_max"] = rules.MostLosses,
        ["cost_gold"] = rules.Fee(ResType.Gold)?.Count, ["cost_ticket"] = rules.Fee(ResType.Ticket)?.Count,
        ["rule"] = rules.File.LocalText("rule")[language], ["story"] = rules.File.LocalText("story")[language],
        ["mode_introduction"] = $"{rules.File.LocalText("standard")[language]}#{rules.File.LocalText("expert")[language]}",
        ["open_time"] = "0",
    };

    /// <summary>
    /// The card counts keep the order of DraftRules.PrizeRarities: 2, 1 and 0 become "2;1;0". The
    /// chest is described as a list of one reward, hence the index 0.
    /// </summary>
    private MessageMap Describe(DraftPrize prize, Language language) => new()
    {
        ["coin"] = ValueText.Of(prize.Gold), ["crystalEssence"] = ValueText.Of(prize.Essence),
        ["cardList"] = string.Join(';', prize.Cards),
        ["defaultBoxInfo"] = rewards.Describe("", [new Reward(ResType.Box, 1, prize.ChestId)], language)[0],
    };
}
