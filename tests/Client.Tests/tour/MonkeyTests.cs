/*
 * Lets seeded monkeys loose on the game and fails when something throws, a box opens twice, a part
 * stays half shown or the lobby is out of reach. All tests work in the same turns: the monkey
 * acts, with a check after each deed, and then GoHome leads back to the lobby. One test roams from
 * the start, one returns to the card book, and two begin at stops of the tour. The environment
 * variable MONKEY_SEEDS replaces the few usual seeds and stops by a long hunt.
 */
namespace Arvenhold.Client.Tests;

/// <summary>The whole game under random input. See docs/steps.md for the long hunt.</summary>
public sealed class MonkeyTests : GameTest
{
    private const int Rounds = 4, DeedsPerRound = 150;

    private static readonly string[] UsualStops = ["deck editor", "training battle", "local map", "hall room", "tournament room"];

    // What a wrong gift code rightly logs, and a heartbeat that is on its way while the line is changed.
    public MonkeyTests()
    {
        AllowError("wrong cdkey");
        AllowError(GameSession.HeartbeatRoute);
    }

    public static TheoryData<int> Seeds => [.. AskedSeeds ?? [1, 2]];

    /// <summary>
    /// Usually each stop is played once, with its place in the list as its seed: "deck editor" gets
    /// 0, "tournament room" 4. In a hunt each asked seed meets each stop of the hunt.
    /// </summary>
    public static IEnumerable<object[]> Visits => AskedSeeds == null
        ? UsualStops.Select((stop, seed) => new object[] { stop, seed })
        : AskedSeeds.SelectMany(seed => GrandTour.StopsOfHunt.Select(stop => new object[] { stop, seed }));

    public static bool IsHunt => AskedSeeds != null;

    private static IEnumerable<int>? AskedSeeds => HuntSeeds.Of("MONKEY_SEEDS");

    /// <summary>
    /// With no name counted twice, FirstOrDefault yields an empty pair, whose key is null.
    /// </summary>
    private static string? BoxThatIsOpenTwice => ZrBaseDialog.GetAllDialogs().Values.Where(dialog => dialog.IsOpen)
        .CountBy(dialog => dialog.SceneObject.Name).FirstOrDefault(kind => kind.Value > 1).Key;

    /// <summary>A part of the screen whose entrance is not over.</summary>
    private static SceneObject? HalfShownPart => SceneObject.FindAll<ZrUIAnimation>()
        .Find(entrance => entrance.PlayType is AnimationPlayType.PlayOnShow or AnimationPlayType.PlayOnSceneShow
            && entrance.ChoseAnimationType == AnimationType.FadeIn
            && entrance.SceneObject.Get<AlphaGroup>()?.Alpha < 1)?.SceneObject;

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Nothing_throws_and_there_is_always_a_way_back_to_the_lobby(int seed)
    {
        StartGame();
        // Seeds take turns at three delays: seed 1 gets 0.15, seed 2 gets 0.3, seed 3 none.
        LogicOptions.instance.testNetDelay = seed % 3 * 0.15f;

        var monkey = new Monkey(Pilot, seed);
        for (int round = 1; round <= Rounds; round++)
        {
            for (int deed = 0; deed < DeedsPerRound; deed++)
                Act(monkey);
            GoHome(monkey);
            Promote(level: round * 5);
        }
    }

    /// <summary>By itself the monkey seldom finds the book and soon leaves it, so it is led there again and again.</summary>
    [Theory]
    [MemberData(nameof(Seeds))]
    public void Whatever_is_done_in_the_card_book_the_essence_shown_is_the_servers(int seed)
    {
        StartGame();
        PlaySteps("new-player");
        string id = Player.LocalPlayer.PlayerID;
        LocalServer.Reward[] gifts =
        [
            new(ResType.CrystalEssence, 5000), new(ResType.Card, 9, 103), new(ResType.Card, 6, 8000101),
            new(ResType.CardPiece, 45, 103), new(ResType.CardPiece, 45, 8000101),
        ];
        // The grant happens on the server, so the client must fetch its player again before the
        // book is opened.
        Server.Run(() => Server.Get<LocalServer.Rewards>().Grant(id, gifts, LocalServer.Language.en));
        Player.LocalPlayer.UpdatePlayerData();
        LogicOptions.instance.testNetDelay = seed % 3 * 0.15f;

        var monkey = new Monkey(Pilot, seed);
        for (int visit = 0; visit < 2 * Rounds; visit++)
        {
            ZrSceneManager.inst.Forward(Scenes.SageBookCollection);
            Pilot.Reach("cardIcon0");
            // Leaving the book ends the visit early, and the next one starts there again.
            for (int deed = 0; deed < DeedsPerRound && ZrSceneManager.inst.CurSceneData?.cmd == Scenes.SageBookCollection; deed++)
                Act(monkey);
            GoHome(monkey);

            var me = Player.LocalPlayer;
            // Compared only after the way home, whose waiting gives replies to the last deeds time
            // to arrive.
            int essence = Server.Run(() => Server.Get<LocalServer.Wallet>().Total(me.PlayerID, ResType.CrystalEssence));
            Assert.Equal(essence, me.UserCrystalEssence);
        }
    }

    [Theory]
    [MemberData(nameof(Visits))]
    public void Nor_does_it_at_any_stop_of_the_tour(string stop, int seed) => Visit(stop, seed, isOnTheRoad: false);

    [Theory]
    [MemberData(nameof(Visits))]
    public void Nor_does_it_when_the_line_breaks_or_the_game_is_put_away(string stop, int seed)
    {
        // Calls rightly fail then. What counts is that no hook or listener throws, and that the player can go on.
        AllowError("");
        Visit(stop, seed, isOnTheRoad: true);
    }

    private void Visit(string stop, int seed, bool isOnTheRoad)
    {
        // Gives each pair of stop and seed its own dice: seed 2 at the stop with index 7 plays
        // 2007.
        int ownSeed = seed * 1000 + GrandTour.StopsOfHunt.ToList().IndexOf(stop);
        var (tour, monkey) = (new GrandTour(Pilot), new Monkey(Pilot, ownSeed, isOnTheRoad));
        StartGame();
        tour.Begin();
        tour.GoTo(stop);
        // Set after the tour has arrived, so that the first way to the stop runs without this
        // delay.
        LogicOptions.instance.testNetDelay = seed % 3 * 0.15f;

        // Ends after 300 deeds or four visits, whichever comes first. Visits cut short after 40
        // deeds each make 160 in all.
        for (int deeds = 0, visit = 0; deeds < DeedsPerRound * 2 && visit < Rounds; visit++)
        {
            // What the monkey has changed, the language for one, may bar the way. It goes on from wherever that ends.
            if (visit > 0)
                Assert.True(Record.Exception(() => tour.GoTo(stop)) is null or PilotException);
            int last = deeds + DeedsPerRound;
            // A stop may itself be a page of the lobby, so being there ends the visit only once
            // the monkey has been away.
            for (bool wasAway = false; deeds < last && !(wasAway && MainScene.GetInstance() != null); deeds++)
            {
                wasAway |= MainScene.GetInstance() == null;
                Act(monkey);
            }
            GoHome(monkey);
        }
    }

    private void Act(Monkey monkey)
    {
        // Checking after each single deed makes the last line of the diary the deed that brought
        // the fault to light.
        monkey.Act();
        if ((Faults.FirstOrDefault() ?? LogLines.FirstOrDefault(line => line.Contains("Exception in "))) is { } fault)
            Assert.Fail($"{fault}\nwas logged after\n{monkey.Diary}");
        if (BoxThatIsOpenTwice is { } box)
            Assert.Fail($"{box} is open twice after\n{monkey.Diary}");
    }

    /// <summary>Higher levels bring pop-ups and open the locks.</summary>
    private static void Promote(int level)
    {
        var (players, id) = (Server.Get<LocalServer.Players>(), Player.ForceGetLocalPlayer().PlayerID);
        // The player must already exist on the server, so this comes after the game has started
        // and a player is logged in.
        Server.Run(() => players.Save(players.Find(id)! with { Level = level }));
    }

    private void GoHome(Monkey monkey)
    {
        // Looked at before the way home, which would close the part. An entrance may still be
        // running, so it gets a moment; if another part is found afterwards, that is no failure.
        if (HalfShownPart is { } part)
        {
            Pilot.Wait(1);
            if (HalfShownPart is { } later && later == part)
                Assert.Fail($"{part.Name} stays half shown after\n{monkey.Diary}");
        }
        // Throws when the lobby is not reached, with the diary in its message.
        new WayHome(Pilot).Go(after: monkey.Diary);
    }
}
