using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;
using Arvenhold.Server.Tests;

namespace Arvenhold.Client.Tests;

/// <summary>The local player, and Bo, who is online and calls the server without a client.</summary>
public abstract class CompanyTest : BattleTest
{
    protected CompanyTest()
    {
        Company = new(Server, Pilot);
        BoId = Company.Meet("Bo");
        Bo = new TestClient(() => Server) { Uid = "Bo", Token = Server.Run(() => Server.Get<Sessions>().Open("Bo").Token) };
        Bo.Call("main.logic_chat.on_enter_channel");
    }

    protected DemoCompany Company { get; }

    protected TestClient Bo { get; }

    protected string BoId { get; }

    protected static MessageMap NamingMe => new() { ["friendId"] = Me.PlayerID };

    protected void Click(params string[] targets)
    {
        foreach (string target in targets)
        {
            Pilot.Click(target);
            Pilot.Wait(0.5);
        }
    }

    protected void Read(string text) => Pilot.WaitFor($"\"{text}\"");

    protected void Send(string words)
    {
        Pilot.Click("Foot/Words");
        Pilot.Type(words);
        Pilot.Press(KeyCode.Return);
    }

    /// <summary>Waits for the duel that has been accepted to be announced.</summary>
    protected void AwaitDuel()
    {
        Pilot.Until("the match", () => MatchScene.inst != null);
        Assert.Equal(BattleMode.Vs, Server.Run(() => Server.Get<Battles>().All.Single().Plan.Mode));
    }
}
