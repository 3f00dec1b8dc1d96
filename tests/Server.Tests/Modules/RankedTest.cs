/*
 * Drives ranked battles through the calls a client makes, so that derived tests can check what the
 * battles change. The constructor logs Ann in before her player is created. Fight runs Begin and
 * End for each letter and reads the settlement from the last such push, while Place and Leap set
 * her standing and move the clock.
 */
namespace Arvenhold.Server.Tests;

/// <summary>Ann, who fights ranked battles against whichever robot comes. It is the 4th of March.</summary>
public abstract class RankedTest : ServerTest
{
    protected const string Awards = "main.logic_pvpmain_award.", Lists = "main.logic_rank_list.";
    protected const string BeginMatch = "main.logic_match.on_beginMatch";

    protected RankedTest()
    {
        Ann = LogIn("ann");
        Pid = Server.Run(() => Server.Get<Players>().Create("ann", "1", "Ann", faceId: 1).Id);
    }

    protected static MessageMap Ranked => new() { ["mode"] = 2, ["stageBattleId"] = "2" };

    protected TestClient Ann { get; }

    protected string Pid { get; }

    protected Standing Own => Server.Run(() => Server.Get<Standings>().Of(Pid));

    protected int Owned(ResType type) => Server.Run(() => Server.Get<Wallet>().Total(Pid, type));

    protected void Place(PlayerRankLevel rank, int trophies) => Server.Run(() =>
    {
        // CatchUp runs before the save, so the standing is written once the seasons have been
        // brought up to date.
        Server.Get<Seasons>().CatchUp();
        Server.Get<Standings>().Save(new Standing(Pid, trophies).In(rank));
    });

    protected void Leap(TimeSpan span)
    {
        Time.Now += span;
        Server.RunDue();
    }

    /// <summary>A battle for each 'W', 'L' or 'D'. Returns the last one's settlement.</summary>
    protected Node Fight(string results)
    {
        foreach (char result in results)
        {
            Begin();
            End(result);
        }

        // An empty string fights nothing, so this finds an earlier settlement, or throws if none
        // was pushed.
        return LastPush("BROADCAST_SETTLEMENT").Items[0];
    }

    protected void Begin()
    {
        Ann.Call(BeginMatch, Ranked);
        Pass(3);
        Ann.Call("battle.logic_before_battle.on_confirmEnter");
        Ann.Call("battle.logic_before_battle.on_confirmOk");
    }

    /// <summary>
    /// The letter's place in "LWD" is the outcome: 'L' is 0, 'W' is 1 and 'D' is 2, so a win is
    /// sent as "1,1*10".
    /// </summary>
    protected void End(char result) =>
        EndBattle(Ann, $"1,{"LWD".IndexOf(result)}*10");

    protected Node LastPush(string name) => Ann.Pushes.Last(push => push.Name == name).Data;
}
