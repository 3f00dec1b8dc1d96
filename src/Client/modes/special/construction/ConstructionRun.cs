using Arvenhold.Client.Shop;
using static Arvenhold.Client.Modes.ConstructionMatchScene;
using static Arvenhold.Client.Shop.LuckyPoolAwardsType;

namespace Arvenhold.Client.Modes;

/// <summary>A draft as the server has it, and the terms on which it is played.</summary>
public sealed class ConstructionRun
{
    public const string NoFlag = "0";

    public readonly Step CurrentStep;
    public readonly ConsMatchModel MatchModel;
    public readonly string MatchId, FlagId;
    public readonly string[] CorpCardsID;
    public readonly int RaceId, WinCount, FailedCount, WinStreak, Tickets;
    public readonly int WinCountMax, FailedCountMax, NeedGold, NeedTicket;
    public readonly bool IsOpen, IsNew;
    public readonly long StartTime;
    public readonly string Rule, Story, OpenTime;
    public readonly string[] ModeIntroduction;
    public readonly ConstructionAward FinalAward, CurrentAward;
    public readonly Dictionary<LuckyPoolAwardsType, int> LuckyBuffs;

    /// <exception cref="FormatException">The record is malformed.</exception>
    public ConstructionRun(object? reply)
    {
        var run = RecordReader.Of(reply, "draft");
        var (terms, awards) = (new RecordReader(run["matchInfo"]), new RecordReader(run["currentAward"]));
        CurrentStep = (Step)run.Int("currentStep", 0);
        MatchModel = run.HasValue("model") ? (ConsMatchModel)run.Int("model") : ConsMatchModel.NoChoose;
        MatchId = run.Text("matchId", "");
        FlagId = run.Text("currentFlag", NoFlag);
        RaceId = run.Int("currentRace", 0);
        CorpCardsID = run.Text("corpCards", "").Split(',', StringSplitOptions.RemoveEmptyEntries);
        WinCount = run.Int("winCount", 0);
        FailedCount = run.Int("failedCount", 0);
        Tickets = run.Int("currentTicket", 0);
        WinStreak = run.HasText("winStreak") ? run.Int("winStreak") : 0;
        IsOpen = run.Text("isOpen", "") == "1";
        IsNew = run.Text("isNew", "") == "1";
        StartTime = run.Long("startTime", 0);

        WinCountMax = Math.Max(1, terms.Int("win_max", 13));
        FailedCountMax = terms.Int("failed_max", 3);
        NeedGold = terms.Int("cost_gold", 200);
        NeedTicket = terms.Int("cost_ticket", 1);
        Rule = terms.Text("rule", "");
        Story = terms.Text("story", "");
        OpenTime = terms.Text("open_time", "0");
        ModeIntroduction = terms.Text("mode_introduction", "").Split('#');
        FinalAward = new(awards["ultimate"]);
        CurrentAward = new(awards["curInfo"]);
        LuckyBuffs = LogicUtils.GetLuckyPoolBuffImproveDataByType(
            run["buffDic"], [ArenaEssenceImprovePersent, ArenaGoldImprovePersent, NextArenaTicktsHalf]);
    }

    public bool HasBattles => CurrentStep is Step.InGame or Step.NeedGetAward;

    /// <summary>An expert is shown one life from the start.</summary>
    public int ShownFailedCount =>
        MatchModel == ConsMatchModel.Professional && FailedCount != FailedCountMax ? FailedCountMax - 1 : FailedCount;

    /// <summary>The fee after a wish's discount.</summary>
    public int GoldPrice =>
        LuckyBuffs.TryGetValue(NextArenaTicktsHalf, out int percent) ? (int)(percent * 0.01f * NeedGold) : NeedGold;

    /// <summary>"18:00-22:00"; null for all day.</summary>
    public string? Hours => OpenTime.Split(';') is [{ Length: >= 7 } from, { Length: >= 7 } until, ..]
        ? $"{from.Remove(4, 3)}-{until.Remove(4, 3)}"
        : null;
}

/// <summary>What a run pays.</summary>
public sealed class ConstructionAward
{
    /// <summary>Gold and essence, each a number or a range such as "300~500".</summary>
    public readonly string[] Amounts;

    /// <summary>What each card slot says; "0" for an empty one.</summary>
    public readonly string[] Cards;

    public readonly ResData? DefaultBox;

    public ConstructionAward(object? data)
    {
        var award = new RecordReader(data);
        Amounts = [award.Text("coin", "0"), award.Text("crystalEssence", "0")];
        Cards = award.Text("cardList", "").Split(';', StringSplitOptions.RemoveEmptyEntries);
        DefaultBox = award["defaultBoxInfo"] is { } box ? ResBoxSystem.GetInstance().getBoxResData([box])[0] : null;
    }

    /// <summary>
    /// How much of the other's amount this one's is. A range counts by its lower end, and a goal of nothing is reached.
    /// </summary>
    public float ShareOf(ConstructionAward goal, int line) => goal.ValueOf(line) is > 0 and var whole ? ValueOf(line) / whole : 1;

    private float ValueOf(int line) =>
        float.TryParse(Amounts[line].Split('~')[0], System.Globalization.CultureInfo.InvariantCulture, out float value)
            ? value : 0;
}
