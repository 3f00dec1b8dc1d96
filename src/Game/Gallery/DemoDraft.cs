using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>Gives the local player a draft that has come so far, and works the draft's screens.</summary>
public sealed class DemoDraft(GameServer server, Pilot pilot)
{
    private static string Pid => Player.ForceGetLocalPlayer().PlayerID;

    public DraftRun? Run => server.Run(() => server.Get<DraftRuns>().Current(Pid));

    public void Place(DraftStep step, int wins = 0, int losses = 0, DraftLeague league = DraftLeague.Standard) => server.Run(() =>
    {
        var runs = server.Get<DraftRuns>();
        var offers = server.Get<DraftOffers>();
        var people = server.Get<Peoples>().All[2];
        var run =
            (runs.Current(Pid) ?? runs.Begin(Pid, league)) with { Step = step, Wins = wins, Losses = losses, Streak = wins };
        run = step == DraftStep.ChooseCard
            ? run with { Offer = offers.Deal([], []) }
            : run with { Cards = offers.DraftFor(RobotGrade.Fair) };
        runs.Save(step < DraftStep.Flag
            ? run
            : run with { Race = people.Race, SkillId = people.Skills[0].Id, FlagId = people.FlagId });
    });

    /// <param name="param">"1" as after a victory, "0" as after a defeat.</param>
    public ConstructionMatchScene Open(string? param = null)
    {
        ZrSceneManager.inst.Forward(Scenes.ConstructionMatchScene, param);
        var hub = Await<ConstructionMatchScene>();
        pilot.Until("the crystal", () => hub.Crystal != null);
        return hub;
    }

    public T Await<T>() where T : ZrBaseScene
    {
        pilot.Until(typeof(T).Name, () => ZrSceneManager.inst is { CurScene: T, isLoading: false });
        return (T)ZrSceneManager.inst.CurScene!;
    }

    /// <summary>Pulls a card on offer up out of its strip, and drops it in the deck.</summary>
    /// <param name="to">By default straight above.</param>
    public void Pick(int card = 0, Vector2? to = null)
    {
        var offer = Await<GZCorpManage>().HeadCardList;
        pilot.Until("an offer", () => offer.GetCardList().Count > card);
        var from = pilot.Reach(offer.GetCardList()[card].SceneObject);
        pilot.Hover(from);
        pilot.SetButton(down: true);
        pilot.Hover(from += new Vector2(0, 60));
        pilot.Hover(to ?? from + new Vector2(0, 440));
        pilot.SetButton(down: false);
        pilot.Wait(1.5);
    }
}
