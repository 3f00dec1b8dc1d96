/*
 * Hands spectators' comments to the shared Audiences, under a Stand made from a battle's or a
 * room's id. Texts from clients first go through Manners.Admit, and what it returns is passed on.
 * The console command skips that step and tells one user a run of ready-made lines.
 */
namespace Arvenhold.LocalServer;

[Module("battle.logic_live")]
public sealed class LiveCommentModule(Audiences audiences, Manners manners)
{
    [Route("on_sendBulletScreen")]
    public void Send(Call call) =>
        audiences.Comment(call.Uid, Stand.OfBattle(call.Data.Text("battleId")), manners.Admit(call, mayBeEmpty: true, "info"));

    [Route("on_audienceExit")]
    public void Leave(Call call) => audiences.Leave(call.Uid, Stand.OfBattle(call.Data.Text("battleId")));

    [ConsoleCommand("cheer UID COUNT", "sends so many spectators' comments to a user who watches a battle")]
    public string Cheer(string arguments)
    {
        // Splitting at single spaces must give just two parts, so a doubled space is refused like
        // a count of 0 or 1001.
        if (arguments.Split(' ') is not [var uid, var number] || !int.TryParse(number, out int count) || count is < 1 or > 1000)
            return "Name a user, and a count from 1 to 1000.";

        string[] cheers =
            ["Hold the bridge!", "What a volley!", "GG", "The lancers will never get round in time", "好球！", "Now, the spell!"];
        // A count of 8 gives the six lines, then the first two again.
        audiences.Tell(uid, Stand.OfBattle(""), Enumerable.Range(0, count).Select(index => cheers[index % cheers.Length]));
        return $"{count} comments are on their way.";
    }
}

[Module("main.logic_knockoutGame")]
public sealed class RoomCommentModule(Audiences audiences, Manners manners)
{
    [Route("on_sendBulletScreen")]
    public void Send(Call call) =>
        audiences.Comment(call.Uid, Stand.OfRoom(call.Data.Text("roomId")), manners.Admit(call, mayBeEmpty: true, "info"));
}
