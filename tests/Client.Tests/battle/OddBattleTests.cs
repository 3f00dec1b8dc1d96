using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>
/// Robots fight with decks that nobody would build, and what holds for any battle is checked all along. See docs/steps.md for the
/// long hunt.
/// </summary>
public sealed class OddBattleTests : BattleTest
{
    private const float LongestSeconds = 900;

    private static readonly CardRace[] Peoples =
        [.. Enum.GetValues<CardRace>().Where(race => new RaceSkills().Of(race).Count > 0)];

    private readonly List<string> _faults = [];

    public static TheoryData<int> Seeds => [.. HuntSeeds.Of("BATTLE_SEEDS") ?? [1, 2, 3, 4, 5]];

    public static TheoryData<int> FewSeeds => [.. HuntSeeds.Of("BATTLE_SEEDS") ?? [1]];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Whatever_is_in_the_decks_a_battle_is_right_to_its_end(int seed)
    {
        var dice = new Random(seed);
        var (ourRace, theirRace) = (Draw(dice, Peoples), Draw(dice, Peoples));
        var sparring = new Sparring
        {
            Robot = RobotGrade.Fair, Ours = OddDecks.Of(seed, isOurs: true), Theirs = OddDecks.Of(seed, isOurs: false),
            OurRace = ourRace, TheirRace = theirRace,
            OurSkill = Draw(dice, new RaceSkills().Of(ourRace)).Id, TheirSkill = Draw(dice, new RaceSkills().Of(theirRace)).Id,
        };
        BattleSetting.NeedShowEffect = seed / 5 % 2 == 0;
        BattleSetting.NeedShowTips = false;

        Fight(sparring);
        Watch($"{ourRace} {sparring.OurSkill} with {Tell(sparring.Ours)} "
            + $"against {theirRace} {sparring.TheirSkill} with {Tell(sparring.Theirs)}");
    }

    /// <summary>Two allies against one, bosses with tricks, and camps that stand elsewhere.</summary>
    [Theory]
    [MemberData(nameof(FewSeeds))]
    public void Whatever_is_in_the_decks_a_legend_is_fought_rightly_to_the_end(int seed)
    {
        var hall = new DemoHall(Server, Pilot);
        hall.Promote();
        var legend = Draw(new Random(seed), Server.Get<Legends>().All);
        hall.Fight(legend.Id, plan => plan with
        {
            Seats = [.. plan.Seats.Select(
                (seat, place) => seat.Team == BattleTeam.One ? WithOddDeck(seat, seed, place == 0) : seat)],
        });
        Watch($"{legend.Id} against {Tell(OddDecks.Of(seed, isOurs: true))}");
    }

    /// <summary>Scripts bring in help, talk, bosses and other people's cards.</summary>
    [Theory]
    [MemberData(nameof(FewSeeds))]
    public void Whatever_is_in_the_deck_a_battle_of_the_story_is_right_to_its_end(int seed)
    {
        var encounters = Server.Get<Encounters>().OfStory;
        var encounter = encounters[seed % encounters.Count];
        var story = new StoryFight(Server, Pilot);
        story.Accept(encounter.Id);
        MatchListener.inst.StartListen();
        Server.Run(() =>
        {
            var deck = Server.Get<RecommendedDecks>().Of(Draw(new Random(seed), Peoples)).First().Deck;
            var seat =
                Seat.Of(Server.Get<LocalServer.Players>().Find(Me.PlayerID)!, deck, Server.Get<BattleContent>().Rules("1"));
            return Server.Get<Battles>().Open(encounter.PlanFor(WithOddDeck(seat, seed, isOurs: true), BattleMode.Stage));
        });
        story.AwaitFight();
        Watch($"{encounter.Id} against {Tell(OddDecks.Of(seed, isOurs: true))}");
    }

    /// <summary>
    /// Whose deck sends nobody out may hold out for ever in a camp that the story has laid out, since no crystal burns there.
    /// </summary>
    private static bool IsStalemate => !ArmyFrameBuffer.GetAllAliveArmies().Exists(unit =>
        (ArmyHelper.IsOwnSide(unit.Faction) && unit.MoveSpeed > 0 && !IsGuard(unit)) || Sparring.FireOf(unit) != null);

    /// <summary>It waits at a place for whoever comes, where others march.</summary>
    private static bool IsGuard(ArmyBaseModel unit) => unit is
    {
        SignType: ArmySignType.Nomal,
        TypeOfAi: AiType.ExAIDefend or AiType.ExAIDefendAtBornPosition or AiType.ExAIDefendAtLocalCamp
            or AiType.ExAIDefendWithStand or AiType.ExAIBoss or AiType.ExAIBossDefendForAWhile,
    };

    private static string Tell(int[] deck) => string.Join(' ', deck.Distinct().Order());

    private static T Draw<T>(Random dice, IReadOnlyList<T> choice) => choice[dice.Next(choice.Count)];

    private Seat WithOddDeck(Seat seat, int seed, bool isOurs) => seat with
    {
        Deck = seat.Deck with { Cards = [.. OddDecks.Of(seed, isOurs).Select(Server.Get<CardCatalogue>().Get)] },
    };

    /// <param name="fight">Who fights whom.</param>
    private void Watch(string fight)
    {
        StoryFight.LetRobotPlay();
        var inspector = new BattleInspector(_faults);
        bool hasEnded = World.RunUntil(() =>
        {
            inspector.Look();
            return Field.IsBattleCompleted || _faults.Count + Faults.Count > 0;
        }, LongestSeconds);
        if (!hasEnded && !IsStalemate)
            _faults.Add("The battle does not end.");
        if (Field.IsBattleCompleted)
            inspector.CheckPeace();

        Assert.True(_faults.Count == 0 && Faults.Count == 0,
            $"After {BattleFieldController.DurationTime} s, {fight}:\n{string.Join('\n', _faults.Concat(Faults).Distinct())}");
    }
}
