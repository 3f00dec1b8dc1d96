namespace Arvenhold.Server.Tests;

public class AudienceTests : ServerTest
{
    [Theory]
    [InlineData("battle.logic_live", "battleId")]
    [InlineData("main.logic_knockoutGame", "roomId")]
    public void A_comment_reaches_its_own_stand_and_an_outsiders_nobody_else(string module, string key)
    {
        var (ann, bob, eve) = (LogIn("ann"), LogIn("bob"), LogIn("eve"));
        Func<string, Stand> stand = key == "roomId" ? Stand.OfRoom : Stand.OfBattle;
        var audiences = Server.Get<Audiences>();
        audiences.Enter(ann.Uid, stand("7"));
        audiences.Enter(bob.Uid, stand("7"));
        audiences.Enter(eve.Uid, stand("8"));

        Say(ann, " gg ");
        Say(eve, "boo");
        audiences.Leave(bob.Uid, stand("7"));
        Say(ann, "bye");

        Assert.Equal(("""[" gg "]["bye"]""", """[" gg "]""", """["boo"]"""), (HeardBy(ann), HeardBy(bob), HeardBy(eve)));

        void Say(TestClient client, string text) =>
            client.Call($"{module}.on_sendBulletScreen", new() { [key] = 7, ["info"] = text });

        string HeardBy(TestClient client) => string.Concat(
            from push in client.Pushes where push.Name == stand("7").Push select ZlibCompress.DecompressString(
                push.Data.AsText()));
    }
}
