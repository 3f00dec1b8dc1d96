using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>
/// The story's battles on a real server, for a gallery page, a test or a benchmark. The local player must be logged in.
/// </summary>
public sealed class StoryFight(GameServer server, Pilot pilot)
{
    /// <summary>A battle that lasts longer than this would never end.</summary>
    private const double LongestSeconds = 900;

    private static string Pid => Player.ForceGetLocalPlayer().PlayerID;

    /// <summary>A robot plays the viewer's hand for the rest of the running battle, and its talks are clicked on.</summary>
    public static void LetRobotPlay()
    {
        BattlePlayerManager.inst.LetRobotPlayForViewer();
        BattleFieldController.inst!.SceneObject.GetOrAdd<TalkClicker>();
    }

    /// <summary>Takes on the battle's mission, whatever stands before it.</summary>
    public Mission Accept(string battleId) => server.Run(() =>
    {
        var (mission, progress) = (server.Get<Campaign>().MissionOfBattle(battleId)!, server.Get<StoryProgress>());
        progress.Open(Pid, mission.Chapter);
        progress.Move(Pid, mission, MissionState.InProgress);
        return mission;
    });

    /// <summary>Opens the dialog before the battle, as its mission would.</summary>
    public void Brief(string battleId)
    {
        var mission = Accept(battleId);
        StageBattleSystem.GetInstance().EnterBattle(battleId, new MessageMap
        {
            ["stageBattleEntrance"] = (int)StageBattleEntrance.Mission, ["missionId"] = mission.Id,
            ["awardList"] = Shown(mission.Rewards),
            ["battleOutPutResDataForShow"] = Shown(server.Get<Encounters>().Find(battleId)!.Spoils),
        });
        pilot.WaitFor("Deck/Deck");

        List<ResData> Shown(IEnumerable<Reward> rewards)
        {
            var language = Enum.Parse<LocalServer.Language>(ZrLanguage.language.ToString());
            string sent = MessageJson.Write(server.Run(() => server.Get<Rewards>().Describe(Pid, rewards, language)));
            return ResBoxSystem.GetInstance().getBoxResData((List<object?>)MessageJson.Read(sent)!);
        }
    }

    /// <summary>Returns in the first frame of the fight.</summary>
    /// <param name="deckId">Without one, the selected deck.</param>
    public void Start(string battleId, int deckId = PlayerRecord.NoDeck)
    {
        Accept(battleId);
        MatchScene.CreateMatchScene(new MatchSceneData(battleId, BattleMode.Stage, Pid, selectedCorpsId: deckId),
            isCancelReEnter: true);
        AwaitFight();
    }

    /// <summary>Keeps the opening hand.</summary>
    public void AwaitFight() => pilot.Until("the fight", () =>
    {
        if (BattleFieldController.inst is { IsBattleStarted: false, didStart: true }
            && Sparring.Us?.View is { InitCardsObj.Active: true } view)
            view.OnClickConfimChangeCard();
        return BattleFieldController.inst is { IsFighting: true };
    });

    /// <summary>Lets a robot play the running battle to its settlement.</summary>
    /// <returns>The stars; none for a defeat.</returns>
    public int PlayOut()
    {
        LetRobotPlay();
        if (!World.Current.RunUntil(() => BattleFieldController.inst!.IsBattleCompleted, LongestSeconds))
            throw new PilotException("The battle does not end.");
        pilot.Until("the settlement", () => BattleNet.inst.originalData != null);
        var entry = new RecordReader(((List<object?>)BattleNet.inst.originalData!)[0]);
        return entry.HasValue("starInfo") ? entry.Record("starInfo").Int("starNum") : 0;
    }

    /// <summary>Goes from the result back to the lobby.</summary>
    public void Leave()
    {
        pilot.Until("the result", () => FinallyDialogManager.Instance != null);
        StoryLineSystem.GetInstance().isStoryBattle = true;
        FinallyDialogManager.Instance!.OnBack();
        pilot.Until("the lobby", () => BattleFieldController.inst == null && !ZrSceneManager.inst.isLoading);
    }
}
