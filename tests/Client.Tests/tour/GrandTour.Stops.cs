using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

// A new screen gets a stop here. A way must not count on what earlier visits have left or spent.
public sealed partial class GrandTour
{
    private const string StoryPage = "click Turn/Next; wait Maps; gone MainScene/Mask;";
    private const string BookPage = "click Turn/Last; wait \"Card Book\"; gone MainScene/Mask;";
    private const string Fight = "wait InitCards/Confirm 90; wait 2; click InitCards/Confirm; gone InitCards/Confirm; wait 4;";
    private const string Training = "click Items/1/Plate; click \"To Battle\";";
    private const string Ranked = "click Items/2/Plate; wait Begin; wait 2;";
    private const string Peoples = "click People0/Plate; click People1/Plate; click People2/Plate; click Sheet/Confirm; click Box/Ok;";
    private const string SharedDeck = "Riders;0;4_1;101,101,101,104,104,104,107,111,111,111,602,602,606,609,609,611;16/30";
    private const string HardBattle = "30205001";
    private const string JoinRoom = "click Actions/Matches; click Ways/Join; wait KGRoom/Ready;";

    private static readonly OrderedDictionary<string, Action<GrandTour>> Ways = new()
    {
        ["lobby"] = Steps("wait StarBox"),
        ["settings"] = Steps("click Bar/Settings; wait SettingBox"),
        ["login"] = Steps("click Bar/Settings; click Btns/Logout; wait Exhibition"),
        ["profile"] = Steps("click Main/Face; wait HeadPencil"),
        ["quests"] = Steps("click HeadBannerBtn2; wait DailyMissionDialog"),
        ["gifts"] = Steps("click ChallengePage/Gift; wait Day1"),
        ["pass"] = Steps("click ChallengePage/Pass; wait Tier1"),
        ["mall"] = Steps("key S; wait TipNpc"),
        ["chests"] = tour => tour.Play($"server grant {Pid} Box 1 2; key B; click Details/Open; wait TurnAll"),
        ["wishes"] = Steps("click HeadBannerBtn1; wait LuckyPoolScene"),
        ["chat"] = Steps("click MiniChatDialog; wait Foot/Words"),
        ["mail"] = tour => tour.Play($"server mail {Pid} 2; key M; wait MailBoxScene"),
        ["tribute"] = Steps("click StarBox; wait StarIncomeDialog"),
        ["news"] = Steps(BookPage + "click ActivitySmallPanel; wait ActivityPanel"),
        ["friends"] = Steps("click HeadBannerBtn10; click \"Find Friends\"; click Stranger/Ask; wait 1; click \"Friends\""),
        ["leaderboard"] = Steps(BookPage + "click Items/8/Plate; wait RankItem"),
        ["achievements"] = Steps(BookPage + "click Items/10/Plate"),
        ["card book"] = Steps(BookPage + "click Items/9/Plate; wait cardIcon0"),
        ["spare cards"] = tour => tour.Play($"server grant {Pid} Card 9 103; {BookPage} click Items/9/Plate; click Spares"),
        ["card"] = Steps("key G; click CorpsEditUIV301/Edit; click TeamEditUI/Stack/View/Content/CardIconForUI; wait CardsInfoScene"),
        ["decks"] = Steps("key G; wait Detail/Settings"),
        ["deck editor"] = Steps("key G; click CorpsEditUIV301/Edit; wait TeamEditUI/Done"),
        ["deck slots"] = tour => tour.Open(Scenes.CorpsManageScene),
        ["deck slot"] = tour => tour.Open(Scenes.CorpsEditScene, ValueText.Of(Server.Run(() => Server.Get<Decks>().Of(Pid)[0].Id))),
        ["deck of a new people"] = tour => tour.PresentPeople(),
        ["shared deck"] = _ => MsgCorpsDetailDialogCtrl.Show(ChatShareCorpsData.Parse(SharedDeck)!),
        ["deck choice"] = tour => tour.Open(Scenes.PackerScene, (int)BattleMode.Train),

        ["newcomer's choice"] = tour => tour.Welcome(),
        ["lessons"] = tour => tour.Open(Scenes.GuideTrainScene),
        ["opening hand"] = Steps(Training + "wait InitCards/Confirm"),
        ["training battle"] = Steps(Training + Fight),
        ["result"] = Steps(Training + Fight + "win; wait Spoils"),
        ["casual battle"] = Steps("click Items/3/Plate; click \"To Battle\";" + Fight),
        ["reports"] = Steps("key R; wait Tabs/Self"),
        ["report deck"] = tour => tour.ReadReport(),
        ["replay"] = tour => tour.WatchReplay(),
        ["live view"] = tour => tour.WatchLive(),
        ["ranked"] = Steps(Ranked),
        ["ranked battle"] = tour => tour.FightRanked(""),
        ["ranked result"] = tour => tour.FightRanked("win; wait FinallyDialogManager"),

        ["world map"] = Steps(StoryPage),
        ["local map"] = tour => tour.OpenLocalMap(""),
        ["place"] = tour => tour.OpenLocalMap("hover 900,500; wheel -4; wait 1; click Stage3; wait StageUI"),
        ["briefing"] = tour => tour.Brief(""),
        ["briefing's warning"] = tour => tour.Brief("click StartBattleBtn; wait AlertWhenEnterBattle", HardBattle),
        ["story battle"] = tour => tour.Brief("click StartBattleBtn;" + Fight),
        ["farewell"] = _ => TipAfterFinishMissionCtrl.Show("Farewell"),
        ["chronicle"] = Steps(BookPage + "click Items/12/Plate; wait FirstRows"),

        ["draft"] = tour => tour.EnterDraft(),
        ["draft picks"] = tour => tour.DraftAt(DraftStep.ChooseCard, "click Begin; wait Offer/View/Content/CardIconForUI"),
        ["draft people"] = tour => tour.DraftAt(DraftStep.RaceFlag, "click Begin; wait Panel/Confirm"),
        ["draft battle"] = tour => tour.DraftAt(DraftStep.InGame, "click Begin;" + Fight),
        ["draft prize"] = tour => tour.DraftAt(DraftStep.NeedGetAward),

        ["hall"] = tour => tour.Hall.Open(),
        ["hall room"] = tour => tour.OpenHallRoom(""),
        ["hall battle"] = tour => tour.OpenHallRoom("wait RoomPlayer/Ready; click \"Start\";" + Fight),

        ["sign-up"] = tour => tour.SignUp(""),
        ["sign-up cards"] = tour => tour.SignUp(Peoples + "wait KGTeamEditUI"),
        ["tournament"] = tour => tour.TournamentAt(SeasonStage.SignUp),
        ["tournament decks"] = tour => tour.TournamentAt(SeasonStage.Wait_N1, steps: "click Actions/Decks; wait KGCorpEditScene"),
        ["bets"] = tour => tour.TournamentAt(SeasonStage.Wait_N1, DemoRounds.Bets),
        ["groups"] = tour => tour.TournamentAt(SeasonStage.Fight_N2, DemoRounds.Detail),
        ["tournament room"] = tour => tour.TournamentAt(SeasonStage.Fight_N1, steps: JoinRoom),
        ["tournament battle"] = tour => tour.TournamentAt(SeasonStage.Fight_N1, steps: JoinRoom + "click KGRoom/Ready;" + Fight),
        ["spectators"] = tour => tour.WatchRoom(),
        ["champions"] = tour => tour.TournamentAt(SeasonStage.SeasonWaiting, DemoRounds.Champions),
    };

    public static IReadOnlyList<string> Stops => Ways.Keys;

    private static Action<GrandTour> Steps(string steps) => tour => tour.Play(steps);

    private void ReadReport()
    {
        DemoReports.Write(Server, pilot, BattleTeam.One);
        Play("key R; click OneDeck; wait cardIcon0");
    }

    private void WatchReplay()
    {
        Play(Training + Fight + "autoplay; wait 20; win; wait Spoils");
        GoHome(after: "the battle to be replayed");
        Play("key R; click Tabs/Self; click ReportItem/Replay; wait FunBtns/Fold; gone Loading");
    }

    private void Welcome()
    {
        Open(Scenes.WelcomeScene);
        Play("click Page/Continue; click Page/Start; click ChoosePage/Old; wait Box/Submit");
    }

    private void PresentPeople()
    {
        Play("key G; wait Detail/Settings");
        ((NewCorpsEditScene)ZrSceneManager.inst.CurScene!).ShowRaceUnlockCorp("1");
    }

    private void FightRanked(string steps)
    {
        Play(Ranked);
        if (pilot.Sees("Ruledetail"))
            Play("click Ruledetail/Box/Ok");
        Play("click Begin;" + Fight + steps);
    }

    private void OpenLocalMap(string steps)
    {
        Play(StoryPage);
        if (pilot.Sees("Maps/World"))
            Play("click Chapter1; click Box/Go; gone Maps/World");
        Play(steps);
    }

    private void Brief(string steps, string? battleId = null)
    {
        battleId ??= Server.Get<Campaign>().Missions.First(mission => mission.BattleId != null).BattleId!;
        OpenLocalMap("");
        new StoryFight(Server, pilot).Brief(battleId);
        Play(steps);
    }

    private void OpenHallRoom(string steps)
    {
        Hall.Open();
        Hall.Brief(DemoHall.Vesper);
        Play("click \"Create Room\"; wait RoomPlayer;" + steps);
    }
}
