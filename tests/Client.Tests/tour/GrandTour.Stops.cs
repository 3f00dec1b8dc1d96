/*
 * Holds the table that leads the client from a stop's name to its screen. A way is either a fixed
 * script of clicks, keys and waits, wrapped by Steps and handed to Play, or a call on the tour
 * that first prepares data on the server, opens a scene directly or clears a box that may be in
 * the way, and then plays its own steps. Scripts are put together from the constants, so where
 * each of those ends, and whether it closes with a semicolon, decides what may follow it. The
 * methods below the table build on each other, as OpenHallRoom does on BriefHall.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

// A new screen gets a stop here. A way must not count on what earlier visits have left or spent.
public sealed partial class GrandTour
{
    /// <summary>
    /// Ends when the main scene's mask is gone, because OpenWorldMap and OpenLocalMap look right
    /// afterwards at which map is open.
    /// </summary>
    private const string StoryPage = "click Turn/Next; wait Maps; gone MainScene/Mask;";
    /// <summary>
    /// Turns the opposite way to StoryPage and likewise waits out the mask, so that the next click
    /// does not meet it.
    /// </summary>
    private const string BookPage = "click Turn/Last; wait \"Card Book\"; gone MainScene/Mask;";
    private const string Profile = "click Main/Face; wait HeadPencil;";
    /// <summary>
    /// Asks a stranger first, so that the list has a FriendItem for the ways that click one,
    /// whatever earlier visits have done. The short wait lies between the asking and the turn to
    /// the list.
    /// </summary>
    private const string Friends =
        "click HeadBannerBtn10; click \"Find Friends\"; click Stranger/Ask; wait 1; click \"Friends\";";
    /// <summary>
    /// Confirms the opening hand and waits until its panel has gone, so that appended steps meet a
    /// running battle. What goes before it must lead into a battle and leave the hand unconfirmed.
    /// </summary>
    private const string Fight = "wait InitCards/Confirm 90; wait 2; click InitCards/Confirm; gone InitCards/Confirm; wait 4;";
    /// <summary>
    /// Without a closing semicolon, so it ends a script. It waits for the final dialog in general;
    /// a way that needs a certain panel, such as Spoils, spells out its own win.
    /// </summary>
    private const string Won = Fight + "win; wait FinallyDialogManager";
    /// <summary>
    /// Stops short of the opening hand, so it serves both the stop that looks at the hand and the
    /// battles that add Fight.
    /// </summary>
    private const string Training = "click Items/1/Plate; click \"To Battle\";";
    /// <summary>
    /// Leaves Begin unclicked, because EnterRanked may have to close the rules first; the ways into
    /// a ranked battle click it in their own steps.
    /// </summary>
    private const string Ranked = "click Items/2/Plate; wait Begin; wait 2;";
    /// <summary>
    /// Picks three peoples and confirms twice, in the sheet and then in the box. The card editor
    /// that sign-up cards waits for comes after both.
    /// </summary>
    private const string Peoples =
        "click People0/Plate; click People1/Plate; click People2/Plate; click Sheet/Confirm; click Box/Ok;";
    /// <summary>
    /// Goes whole to ChatShareCorpsData.Parse and CorpsShareBox.Show, not into a script, where
    /// semicolons part the steps.
    /// </summary>
    private const string SharedDeck = "Riders;0;4_1;101,101,101,104,104,104,107,111,111,111,602,602,606,609,609,611;16/30";
    /// <summary>
    /// BeWarned notes the defeat and opens the briefing under this same id; with two different ones
    /// the warning would have no defeat to go by.
    /// </summary>
    private const string HardBattle = "30205001";
    /// <summary>
    /// Leaves Ready unclicked, since the stop tournament room rests there; the battle and result
    /// ways add the click themselves.
    /// </summary>
    private const string JoinRoom = "click Actions/Matches; click Ways/Join; wait KGRoom/Ready;";

    /// <summary>
    /// The table is static and shared by all tours, so a way that needs the player's id or the
    /// server is a lambda, evaluated when it runs: mail puts Pid into its text on each visit, while
    /// mall can be a fixed script. A closing wait, such as TipNpc for the mall, holds the way until
    /// the new screen is there. Keys keep the order in which they were first added, and Stops
    /// passes that order on.
    /// </summary>
    private static readonly OrderedDictionary<string, Action<GrandTour>> Ways = new()
    {
        ["lobby"] = Steps("wait StarBox"),
        ["settings"] = Steps("click Bar/Settings; wait SettingBox"),
        ["gift code"] = Steps("click Bar/Settings; click Btns/Code; wait InputBox"),
        ["login"] = Steps("click Bar/Settings; click Btns/Logout; wait Exhibition"),
        ["language"] = Steps("click Bar/Settings; click Btns/Logout; click LogonQuick/Language; wait LanguageChoosePanel"),
        ["lines"] = Steps("click Main/Lines; wait SwitchConnector"),
        ["bound account"] = Steps("click Bar/Settings; click Btns/Bind; wait AccountBound"),
        ["profile"] = Steps("click Main/Face; wait HeadPencil"),
        ["name"] = Steps(Profile + "click Rename; wait ChangeNameBoxUI"),
        ["flags"] = Steps(Profile + "click Common/Flag; wait ChooseNationalFlagDialog"),
        ["invitations"] = Steps(Profile + "click Common/Invite; wait InviteDialog"),
        ["invitation code"] = Steps(Profile + "click Common/Invite; click Codes/Copy; wait InviteCodeCopyDialog"),
        ["quests"] = Steps("click HeadBannerBtn2; wait DailyMissionDialog"),
        ["gifts"] = Steps("click ChallengePage/Gift; wait Day1"),
        ["pass"] = Steps("click ChallengePage/Pass; wait Tier1"),
        ["pass's card"] = Steps("click ChallengePage/Pass; click Tier5/Free/Awards/TokenAwardItem; wait AwardDetailDialog"),
        ["mall"] = Steps("key S; wait TipNpc"),
        ["purchase"] = Steps("key S; click Tab50; click MallBox/BtnBuy; wait Wallets/Alipay"),
        ["reward"] = tour => tour.Play($"server grant {Pid} Gold 100; key S; click MallBox/BtnBuy; wait ShowResDialog"),
        ["chests"] = tour => tour.Play($"server grant {Pid} Box 1 2; key B; click Details/Open; wait TurnAll"),
        ["wishes"] = Steps("click HeadBannerBtn1; wait LuckyPoolScene"),
        ["chat"] = Steps("click MiniChatDialog; wait Foot/Words"),
        ["duel"] = Steps("click MiniChatDialog; click Foot/Duel; wait PKBoxUI"),
        ["requests"] = Steps("key T; wait MsgBox"),
        ["mail"] = tour => tour.Play($"server mail {Pid} 2; key M; wait MailBoxScene"),
        ["letter"] = tour => tour.Play($"server mail {Pid} 1; key M; click MailItem; wait MailContentPanel"),
        ["tribute"] = Steps("click StarBox; wait StarIncomeDialog"),
        ["news"] = Steps(BookPage + "click ActivitySmallPanel; wait ActivityPanel"),
        ["friends"] = Steps(Friends),
        ["commander"] = Steps(Friends + "click FriendItem/Portrait; wait PlayerHeadBox"),
        ["leaderboard"] = Steps(BookPage + "click Items/8/Plate; wait RankItem"),
        ["achievements"] = Steps(BookPage + "click Items/10/Plate"),
        ["achievement"] = Steps(BookPage + "click Items/10/Plate; click AchievementSimpleItem; wait AchievementDetail"),
        ["card book"] = Steps(BookPage + "click Items/9/Plate; wait cardIcon0"),
        ["making a card"] = Steps(BookPage + "click Items/9/Plate; click cardIcon0; wait CollectionSplitMakeManager"),
        ["spare cards"] = tour => tour.Play($"server grant {Pid} Card 9 103; {BookPage} click Items/9/Plate; click Spares"),
        ["card"] =
        Steps("key G; click CorpsEditUIV301/Edit; click TeamEditUI/Stack/View/Content/CardIconForUI; wait CardsInfoScene"),
        ["decks"] = Steps("key G; wait Detail/Settings"),
        ["new deck"] = Steps("key G; click NewDeck; wait AddCorp"),
        ["deck's settings"] = Steps("key G; click Detail/Settings; wait CorpsSettingFlame"),
        ["deck's skill"] = Steps("key G; click Detail/Settings; click Rows/Skill/Go; wait CorpsRaceSkillSetting"),
        ["deck editor"] = Steps("key G; click CorpsEditUIV301/Edit; wait TeamEditUI/Done"),
        ["suggested cards"] = Steps("key G; click CorpsEditUIV301/Edit; click TeamEditUI/Suggested; wait RecommendCardsDialog"),
        ["deck slots"] = tour => tour.Open(Scenes.CorpsManageScene),
        ["deck slot"] = tour =>
        tour.Open(Scenes.CorpsEditScene, ValueText.Of(Server.Run(() => Server.Get<Decks>().Of(Pid)[0].Id))),
        ["deck of a new people"] = tour => tour.PresentPeople(),
        ["shared deck"] = _ => MsgCorpsDetailDialogCtrl.Show(ChatShareCorpsData.Parse(SharedDeck)!),
        ["deck to share"] = _ => CorpsShareBox.Show(SharedDeck),
        ["deck choice"] = tour => tour.Open(Scenes.PackerScene, (int)BattleMode.Train),

        ["reward"] = _ => ShowResDialogCtrl.GetShowResDialog()
            .Show([new ResData { boxResType = ResType.Gold, Id = "0", count = 100 }]),
        ["advice"] = _ => MysteryTipCtrl.Show(LangDicMysteryTip.suppliesTip.value, false, true, true, null, null),
        ["minor's notice"] = _ => AlertBoxWithTitle.GetBox().Show(
            LangDicFatigueTip.noticeTitle.value, FatigueSystem.GetTipString(2), autoHide: true, null),

        ["newcomer's choice"] = tour => tour.Welcome(),
        ["lessons"] = tour => tour.Open(Scenes.GuideTrainScene),
        ["lesson"] = tour => tour.TakeLesson(),
        ["exhibition battle"] = Steps("click Bar/Settings; click Btns/Logout; click Exhibition; wait \"Gorrak want border.\" 90"),
        ["opening hand"] = Steps(Training + "wait InitCards/Confirm"),
        ["training battle"] = Steps(Training + Fight),
        ["result"] = Steps(Training + Fight + "win; wait Spoils"),
        ["statistics"] = tour => tour.ReadStatistics(),
        ["search"] = Steps("click Items/3/Plate; click \"To Battle\"; wait Search/Waiting"),
        ["casual battle"] = Steps("click Items/3/Plate; click \"To Battle\";" + Fight),
        ["friend's battle"] = Steps(Friends + "click FriendItem/Portrait; click Rows/Fight;" + Fight),
        ["reports"] = Steps("key R; wait Tabs/Self"),
        ["report deck"] = tour => tour.ReadReport("click OneDeck; wait cardIcon0"),
        ["shared report"] = tour => tour.ReadReport("click List/Content/00/Share; wait ReportShareBox"),
        ["replay"] = tour => tour.WatchReplay(),
        ["live view"] = tour => tour.WatchLive(),
        ["ranked"] = Steps(Ranked),
        ["rankings"] = tour => tour.EnterRanked("click PVPScene/Rankings; wait RankingList"),
        ["season's rewards"] = tour => tour.EnterRanked("click PVPScene/SeasonRewards; wait PVPAwardTipBox"),
        ["ranked chest"] = tour => tour.LookIntoChest(),
        ["ranked battle"] = tour => tour.EnterRanked("click Begin;" + Fight),
        ["ranked result"] = tour => tour.EnterRanked("click Begin;" + Won),

        ["world map"] = Steps(StoryPage),
        ["chapter's reward"] = tour => tour.OpenWorldMap(
            "click Chapter1; click Awards/Award0; wait ParagraphPointAwardDetailDialog"),
        ["local map"] = tour => tour.OpenLocalMap(""),
        ["stars"] = tour => tour.OpenLocalMap("click PVEProcessInfo/Stars; wait MissionPassedUI"),
        ["missions"] = tour => tour.OpenLocalMap("click PVEProcessInfo/Missions; wait MissionTrackUI"),
        ["story's book"] = tour => tour.OpenLocalMap("click PVEProcessInfo/Book; wait PVESageBookUIV001"),
        ["place"] = tour => tour.OpenLocalMap("hover 900,500; wheel -4; wait 1; click Stage3; wait StageUI"),
        ["briefing"] = tour => tour.Brief(""),
        ["who passed"] = tour => tour.Brief("click StageBattleInfoScene/Tips; wait StagePassInfoPage"),
        ["briefing's warning"] = tour => tour.BeWarned(),
        ["story battle"] = tour => tour.Brief("click StartBattleBtn;" + Fight),
        ["story result"] = tour => tour.Brief("click StartBattleBtn;" + Won),
        ["farewell"] = _ => TipAfterFinishMissionCtrl.Show("Farewell"),
        ["chronicle"] = Steps(BookPage + "click Items/12/Plate; wait FirstRows"),

        ["draft"] = tour => tour.EnterDraft(),
        ["draft rules"] = tour => tour.DraftAt(DraftStep.ChooseCard, "click Facts/Rules; wait RuleBox"),
        ["draft picks"] = tour => tour.DraftAt(DraftStep.ChooseCard, "click Begin; wait Offer/View/Content/CardIconForUI"),
        ["draft people"] = tour => tour.DraftAt(DraftStep.RaceFlag, "click Begin; wait Panel/Confirm"),
        ["draft battle"] = tour => tour.DraftAt(DraftStep.InGame, "click Begin;" + Fight),
        ["draft result"] = tour => tour.DraftAt(DraftStep.InGame, "click Begin;" + Won),
        ["draft prize"] = tour => tour.DraftAt(DraftStep.NeedGetAward),

        ["hall"] = tour => tour.Hall.Open(),
        ["hall room"] = tour => tour.OpenHallRoom(""),
        ["hall chat"] = tour => tour.OpenHallRoom("click LegendHallRoom/Chat; wait LegendHallRoomChatDialog"),
        ["ally's deck"] = tour => tour.OpenHallRoom(
            "wait RoomPlayer/Ready; click Friend/RoomPlayer/Deck/CorpInfo/Edit; wait CorpDetail"),
        ["hall rooms"] = tour => tour.BriefHall("click Rooms/Join; wait LegendHallRoomList"),
        ["hall battle"] = tour => tour.OpenHallRoom("wait RoomPlayer/Ready; click \"Start\";" + Fight),
        ["hall result"] = tour => tour.OpenHallRoom("wait RoomPlayer/Ready; click \"Start\";" + Won),

        ["sign-up"] = tour => tour.SignUp(""),
        ["sign-up cards"] = tour => tour.SignUp(Peoples + "wait KGTeamEditUI"),
        ["tournament"] = tour => tour.TournamentAt(SeasonStage.SignUp),
        ["bids"] = tour => tour.TournamentAt(SeasonStage.SignUp, steps: "click Actions/Bid; wait KGPayRankingList"),
        ["tournament rules"] = tour => tour.TournamentAt(
            SeasonStage.SignUp, steps: "click Actions/Bid; click Side/Rules; wait KGCommonBox"),
        ["tournament decks"] = tour => tour.TournamentAt(SeasonStage.Wait_N1, steps: "click Actions/Decks; wait KGCorpEditScene"),
        ["bets"] = tour => tour.TournamentAt(SeasonStage.Wait_N1, DemoRounds.Bets),
        ["groups"] = tour => tour.TournamentAt(SeasonStage.Fight_N2, DemoRounds.Detail),
        ["entrant"] = tour => tour.TournamentAt(
            SeasonStage.Fight_N2, DemoRounds.Detail, "click KGRoomItem/Friend/Head/PlayerHeadshot; wait KGPlayerCorpsInfo"),
        ["matches"] = tour => tour.TournamentAt(SeasonStage.Fight_N1, steps: "click Actions/Matches; wait KGRoomList"),
        ["tournament room"] = tour => tour.TournamentAt(SeasonStage.Fight_N1, steps: JoinRoom),
        ["tournament battle"] = tour => tour.TournamentAt(SeasonStage.Fight_N1, steps: JoinRoom + "click KGRoom/Ready;" + Fight),
        ["tournament result"] = tour => tour.TournamentAt(SeasonStage.Fight_N1, steps: JoinRoom + "click KGRoom/Ready;" + Won),
        ["spectators"] = tour => tour.WatchRoom(),
        ["champions"] = tour => tour.TournamentAt(SeasonStage.SeasonWaiting, DemoRounds.Champions),
    };

    /// <summary>
    /// Tests use these names as plain text, for example "casual battle" and "live view" in
    /// BrokenLineTests, so the compiler does not notice when a renamed key leaves one of them
    /// behind.
    /// </summary>
    public static IReadOnlyList<string> Stops => Ways.Keys;

    /// <summary>The stops, and every battle of the story by its id.</summary>
    public static IEnumerable<string> StopsOfHunt =>
        Stops.Concat(new Campaign().Missions.Select(mission => mission.BattleId).OfType<string>());

    /// <summary>
    /// Nothing is played until a tour is passed to the result. Text with Pid in it cannot come
    /// through here, because no tour is at hand while the table is built.
    /// </summary>
    private static Action<GrandTour> Steps(string steps) => tour => tour.Play(steps);

    private void ReadStatistics()
    {
        // Clicking the same point again and again carries the result forward until the statistics
        // button exists, however many panels come before it.
        Play("click Items/3/Plate; click \"To Battle\";" + Fight + "win; click 1124,800 until Buttons/Statistics");

        // The button may lie under a first victory's achievement.
        pilot.WaitFor("FinallyDialogManager").Get<FinallyDialogManager>()!.ShowStatistics();
    }

    private void ReadReport(string steps)
    {
        // Written before the list is opened, so there is a deck to click and a row 00 to share
        // even if this player has not fought yet.
        DemoReports.Write(Server, pilot, BattleTeam.One);
        Play("key R;" + steps);
    }

    private void WatchReplay()
    {
        // Fights a battle of its own, so no earlier report is needed. The stretch of autoplay
        // before the win gives the replay some moves to show.
        Play(Training + Fight + "autoplay; wait 20; win; wait Spoils");
        // Key R is meant for the home screen, so the result has to be left before the reports can
        // be opened.
        GoHome(after: "the battle to be replayed");
        // Waits for the fold button and then for the loading screen to go, since the button alone
        // does not prove that the replay is in view.
        Play("key R; click Tabs/Self; click ReportItem/Replay; wait FunBtns/Fold; gone Loading");
    }

    /// <summary>
    /// Opens the scene directly instead of clicking through from the lobby, so a player who is
    /// already past the welcome can be brought here too. It stops at Submit without pressing it.
    /// </summary>
    private void Welcome()
    {
        Open(Scenes.WelcomeScene);
        Play("click Page/Continue; click Page/Start; click ChoosePage/Old; wait Box/Submit");
    }

    private void TakeLesson()
    {
        Open(Scenes.GuideTrainScene);
        Play("click GuideTrainItem0; wait GuideDialog 90");
    }

    /// <summary>
    /// The wait is what makes the cast hold: while another scene is current, the cast would throw.
    /// The presentation is then called on the screen itself and does not have to be earned by play.
    /// </summary>
    private void PresentPeople()
    {
        Play("key G; wait Detail/Settings");
        ((NewCorpsEditScene)ZrSceneManager.inst.CurScene!).ShowRaceUnlockCorp("1");
    }

    /// <summary>
    /// The rules may lie over the page on one visit and not on the next, so they are closed only if
    /// seen. The pause at the end of Ranked gives them time to appear before that single look.
    /// Steps then begin on the open page, with Begin still unclicked.
    /// </summary>
    private void EnterRanked(string steps)
    {
        Play(Ranked);
        if (pilot.Sees("Ruledetail"))
            Play("click Ruledetail/Box/Ok");
        Play(steps);
    }

    private void LookIntoChest()
    {
        // Those of earlier visits may be ready, and would open at the click.
        var slots = Server.Get<ChestSlots>();
        Server.Run(() => slots.Of(Pid).ForEach(chest => slots.Remove(Pid, chest)));
        // Comes after the slots are emptied, or the new chest would be removed with the old ones.
        // With just this one won, the click on PvPBox meets a chest in a known state.
        new DemoLadder(Server, pilot).WinChests(1);
        EnterRanked("click PvPBox; wait PVPBoxInfoPanel");
    }

    /// <summary>
    /// The story page can open on either map, so Escape is pressed only if the world map is not in
    /// view. Steps may therefore start with a chapter, as chapter's reward does with Chapter1.
    /// </summary>
    private void OpenWorldMap(string steps)
    {
        Play(StoryPage);
        if (!pilot.Sees("Maps/World"))
            Play("key Escape; wait Maps/World");
        Play(steps);
    }

    /// <summary>
    /// The counterpart of OpenWorldMap: from the world map it enters Chapter1 and waits until the
    /// world has gone, while on a local map it clicks nothing. Empty steps leave the tour on the
    /// map, which is what the stop local map and Brief want.
    /// </summary>
    private void OpenLocalMap(string steps)
    {
        Play(StoryPage);
        if (pilot.Sees("Maps/World"))
            Play("click Chapter1; click Box/Go; gone Maps/World");
        Play(steps);
    }

    private void BeWarned()
    {
        // Only those of a low rank are who have lost there, and earlier visits may have won a higher one.
        new DemoLadder(Server, pilot).Place(PlayerRankLevel.None, trophies: 0);
        // Low rank and a defeat in this very battle must both be on the server before the briefing
        // opens. StartBattleBtn then brings up the warning, where story battle would go on to the
        // opening hand.
        Server.Run(() => Server.Get<StoryProgress>().NoteDefeat(Pid, HardBattle));
        Brief("click StartBattleBtn; wait AlertWhenEnterBattle", HardBattle);
    }

    /// <summary>
    /// Opens the briefing of one battle and plays the steps on it; empty steps leave the tour
    /// there, as the stop briefing does. The local map is opened before StoryFight is asked for the
    /// briefing, so the order of the two calls matters.
    /// </summary>
    private void Brief(string steps, string? battleId = null)
    {
        // Missions may have no battle id, so the first that has one is taken; First throws if the
        // campaign holds none.
        battleId ??= Server.Get<Campaign>().Missions.First(mission => mission.BattleId != null).BattleId!;
        OpenLocalMap("");
        new StoryFight(Server, pilot).Brief(battleId);
        Play(steps);
    }

    /// <summary>
    /// Ends its own part at the briefing for Vesper, from where steps either join a room, as hall
    /// rooms does, or create one, as OpenHallRoom does.
    /// </summary>
    private void BriefHall(string steps)
    {
        Hall.Open();
        Hall.Brief(DemoHall.Vesper);
        Play(steps);
    }

    /// <summary>
    /// Waits for a RoomPlayer to be shown, not for the ally to be ready. Ways that need the ally,
    /// such as hall battle and ally's deck, therefore begin their steps with a wait for
    /// RoomPlayer/Ready.
    /// </summary>
    private void OpenHallRoom(string steps) => BriefHall("click \"Create Room\"; wait RoomPlayer;" + steps);
}
