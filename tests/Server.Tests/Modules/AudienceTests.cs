namespace Arvenhold.Server.Tests;

public class AudienceTests : ServerTest
{
    [Theory]
    [InlineData("battle.logic_live", "battleId")]
    [InlineData("main.logic_knockoutGame", "roomId")]
    public void A_comment_reaches_its_own_stand_but_nobody_who_has_blocked_its_writer(string module, string key)
    {
        var (ann, bob, cy, eve) = (LogIn("ann"), LogIn("bob"), LogIn("cy"), LogIn("eve"));
        string[] ids = [.. new[] { ann, cy }.Select(each => Server.Run(
            () => Server.Get<Players>().Create(each.Uid, each.Uid, each.Uid, faceId: 1).Id))];
        Server.Run(() => Server.Get<Ties>().Set(ids[1], ids[0], Tie.Blocked));
        Func<string, Stand> stand = key == "roomId" ? Stand.OfRoom : Stand.OfBattle;
        var audiences = Server.Get<Audiences>();
        audiences.Enter(ann.Uid, stand("7"));
        audiences.Enter(bob.Uid, stand("7"));
        audiences.Enter(cy.Uid, stand("7"));
        audiences.Enter(eve.Uid, stand("8"));

        Say(ann, "gg");
        Say(eve, "boo");
        audiences.Leave(bob.Uid, stand("7"));
        Say(ann, "bye");

        Assert.Equal(("""["gg"]["bye"]""", """["gg"]""", "", """["boo"]"""), (HeardBy(ann), HeardBy(bob), HeardBy(cy), HeardBy(eve)));
        for (int i = 1; i < Manners.MostInARow; i++)
            Say(eve, "boo");
        Assert.Contains("fast", eve.Refused(module + ".on_sendBulletScreen", Comment("boo")));

        void Say(TestClient client, string text) => client.Call(module + ".on_sendBulletScreen", Comment(text));

        MessageMap Comment(string text) => new() { [key] = 7, ["info"] = text };

        string HeardBy(TestClient client) => string.Concat(
            from push in client.Pushes where push.Name == stand("7").Push select ZlibCompress.DecompressString(
                push.Data.AsText()));
    }
}
