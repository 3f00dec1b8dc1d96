namespace Arvenhold.LocalServer;

/// <summary>What achievements, quests and the pass count. The numbers are stored.</summary>
public enum Deed
{
    Win = 1, GiftCode = 2, SeasonBox = 3,

    /// <summary>One that was won, or fought for long enough to be paid.</summary>
    Battle = 10,
    RankedWin, CasualWin, DraftWin, HallWin, TournamentWin, StoryWin, LessonWin, QuickWin,
    HumansWin = 20, GoldenWin, GhostsWin, DemonsWin, CranesWin,
    CardPlayed = 30, TroopPlayed, HeroPlayed, SpellPlayed, UnitDefeated, RaceSkillUsed,
    ChestOpened = 40, CardCrafted, CardDismantled, CardSwapped, Purchase, MysteryPurchase, Wish, Quest, SignIn, PassTier,

    // These are not done but reached: the highest standing counts. See Attainments.
    Level = 60, Trophies, Peoples, CardsOwned, FoilsOwned, LegendsOwned, GoldOwned,
}

public sealed record DeedDone(string Pid, Deed Deed, int Times);
