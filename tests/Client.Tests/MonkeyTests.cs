/*
 * Lets a seeded monkey act at random in the running game and looks for exceptions, doubled dialogs
 * and dead ends. One test roams the whole game, the other two lead the monkey to the card book or
 * the decks on each visit. All go through Act, which checks the dialogs after each deed, and end a
 * round with GoHome, which must find the lobby again. The seed sets the monkey's choices and the
 * network delay.
 */
namespace Arvenhold.Client.Tests;

/// <summary>The whole game under random input. MONKEY_SEEDS=100 in the environment makes a long hunt of it.</summary>
public sealed class MonkeyTests : GameTest
{
    private const int Rounds = 4, DeedsPerRound = 150;

    /// <summary>
    /// MONKEY_SEEDS=5 gives the seeds 1 to 5. Without a readable number there are three.
    /// </summary>
    public static TheoryData<int> Seeds =>
        [.. Enumerable.Range(1, int.TryParse(Environment.GetEnvironmentVariable("MONKEY_SEEDS"), out int count) ? count : 3)];

    /// <summary>
    /// Open dialogs are counted by class name. If none is open twice, FirstOrDefault gives an empty
    /// pair whose key is null, which Act takes as all being well.
    /// </summary>
    private static string? BoxThatIsOpenTwice => ZrBaseDialog.GetAllDialogs().Values.Where(dialog => dialog.IsOpen)
        .CountBy(dialog => dialog.GetType().Name).FirstOrDefault(kind => kind.Value > 1).Key;

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Nothing_throws_and_there_is_always_a_way_back_to_the_lobby(int seed)
    {
        // What a wrong gift code rightly logs.
        AllowError("wrong cdkey");

        StartGame();
        // Seeds 1, 2 and 3 give delays of 0.15, 0.3 and 0, so the default three cover a fast and a
        // slow network.
        LogicOptions.instance.testNetDelay = seed % 3 * 0.15f;
        if (seed % 2 == 0)
            BuildMissingScreens();

        var monkey = new Monkey(Pilot, seed);
        for (int round = 1; round <= Rounds; round++)
        {
            for (int deed = 0; deed < DeedsPerRound; deed++)
                Act(monkey);
            GoHome(monkey);
            // Levels 5, 10, 15 and 20. The raise comes after the way home, so the next round
            // starts from the lobby with it.
            Promote(level: round * 5);
        }
    }

    /// <summary>By itself the monkey seldom finds the book and soon leaves it, so it is led there again and again.</summary>
    [Theory]
    [MemberData(nameof(Seeds))]
    public void Whatever_is_done_in_the_card_book_the_essence_shown_is_the_servers(int seed)
    {
        AllowError("wrong cdkey");
        StartGame();
        PlaySteps("new-player");
        string id = Player.LocalPlayer.PlayerID;
        LocalServer.Reward[] gifts =
        [
            new(ResType.CrystalEssence, 5000), new(ResType.Card, 9, 103), new(ResType.Card, 6, 8000101),
            new(ResType.CardPiece, 45, 103), new(ResType.CardPiece, 45, 8000101),
        ];
        // The gifts go straight into the server's data, so the client must ask for its player data
        // afterwards to know of them.
        Server.Run(() => Server.Get<LocalServer.Rewards>().Grant(id, gifts, LocalServer.Language.en));
        Player.LocalPlayer.UpdatePlayerData();
        LogicOptions.instance.testNetDelay = seed % 3 * 0.15f;

        var monkey = new Monkey(Pilot, seed);
        for (int visit = 0; visit < 2 * Rounds; visit++)
        {
            ZrSceneManager.inst.Forward(Scenes.SageBookCollection);
            Pilot.Reach("cardIcon0");
            // A visit ends early when the monkey leaves the book, because deeds elsewhere are not
            // what this test is about.
            for (int deed = 0; deed < DeedsPerRound && ZrSceneManager.inst.CurSceneData?.cmd == Scenes.SageBookCollection; deed++)
                Act(monkey);
            GoHome(monkey);

            var me = Player.LocalPlayer;
            // The server's total is the truth that the client's own count must match, whatever was
            // made or spent during the visit.
            int essence = Server.Run(() => Server.Get<LocalServer.Wallet>().Total(me.PlayerID, ResType.CrystalEssence));
            Assert.Equal(essence, me.UserCrystalEssence);
        }
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Whatever_is_done_with_the_decks_nothing_throws(int seed)
    {
        AllowError("wrong cdkey");
        StartGame();
        PlaySteps("new-player");
        Server.Get<LocalServer.ServerConsole>().Execute($"unlock {Player.LocalPlayer.PlayerID} Demons");
        LogicOptions.instance.testNetDelay = seed % 3 * 0.15f;

        var monkey = new Monkey(Pilot, seed);
        for (int visit = 0; visit < Rounds; visit++)
        {
            Pilot.Press(KeyCode.G);
            Pilot.Reach("Detail/Settings");
            // Visits 0 and 2 begin in the editor, the others on the page before it.
            if (visit % 2 == 0)
                Pilot.Click("CorpsEditUIV301/Edit");
            for (int deed = 0; deed < DeedsPerRound && ZrSceneManager.inst.CurSceneData?.cmd == Scenes.CorpsNewScene; deed++)
                Act(monkey);
            GoHome(monkey);
        }
    }

    private static void Act(Monkey monkey)
    {
        monkey.Act();
        // Checked after each deed, so that the diary in the message ends with the one that opened
        // the second box.
        if (BoxThatIsOpenTwice is { } box)
            Assert.Fail($"{box} is open twice after\n{monkey.Diary}");
    }

    /// <summary>Higher levels bring pop-ups and open the locks.</summary>
    private static void Promote(int level)
    {
        var (players, id) = (Server.Get<LocalServer.Players>(), Player.ForceGetLocalPlayer().PlayerID);
        // The player is read and saved in one call on the server, and only the level changes. The
        // player must exist already, or the copy throws.
        Server.Run(() => players.Save(players.Find(id)! with { Level = level }));
    }

    /// <summary>Empty ones, so that the lobby is also left and entered again.</summary>
    private void BuildMissingScreens()
    {
        // Screens that exist are left as they are; only the missing ones get a file, made from a
        // common template.
        foreach (string screen in Scenes.dicScenesShowHeadFrameCommon.Where(screen => !Scenes.Exists(screen)))
            WriteAsset(screen + ".xml", """<object template="Gallery/Lobby/Screen" />""");
    }

    private void GoHome(Monkey monkey) => new WayHome(Pilot).Go(after: monkey.Diary);
}
