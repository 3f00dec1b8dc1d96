/*
 * Gives shop tests a player who is logged in and in the lobby, with short ways to set up and read
 * her state. Ask runs a question inside Server.Run against the service current at that moment, so
 * it also works after a restart. Give, Do and Reach change her state on the server, while GoodsOf,
 * Buy and Order go through her client.
 */
namespace Arvenhold.Server.Tests;

/// <summary>Ann, a new player with 500 gold, 50 diamonds and 100 essence. It is the 4th of March.</summary>
public abstract class ShopperTest : ServerTest
{
    protected const string Shops = "main.logic_mall.", Boxes = "main.logic_res_box.", Token = "main.logic_lord_token.";
    protected const string Quests = "main.logic_daily_mission.", Pool = "main.logic_lucky_pool.", Invite = "main.logic_invite.";
    protected const string PayBack = "order.logic_payback.on_payback", SignIn = "main.logic_activity_7days.on_playerSignin";

    protected ShopperTest()
    {
        (Ann, Pid) = Join("ann");
        // News of deliveries waits for the lobby, so tests that read such pushes need this call.
        Ann.Call("main.logic_main_scene.on_enter");
    }

    protected override string? Channel => "samsung";

    protected TestClient Ann { get; }

    protected string Pid { get; }

    protected (TestClient Client, string Pid) Join(string uid) =>
        (LogIn(uid), Ask((Players players) => players.Create(uid, "1", uid, faceId: 1).Id));

    protected TResult Ask<T, TResult>(Func<T, TResult> question) where T : class => Server.Run(() => question(Server.Get<T>()));

    protected int Owned(ResType type) => Ask((Wallet wallet) => wallet.Total(Pid, type));

    protected void Give(ResType type, int count, int id = 1) =>
        Ask((Rewards rewards) => rewards.Grant(Pid, [new Reward(type, count, id)], Language.en));

    protected void Do(Deed deed, int times = 1) => Server.Run(() => Server.Get<Achievements>().Note(Pid, deed, times));

    /// <summary>
    /// Only the level is replaced and the rest of the player is kept. An unknown id throws.
    /// </summary>
    protected void Reach(int level, string? pid = null) =>
        Server.Run(() => Server.Get<Players>().Save(Server.Get<Players>().Find(pid ?? Pid)! with { Level = level }));

    /// <summary>So that no achievement's award gets into a test's sums.</summary>
    protected void EarnEverything()
    {
        foreach (var deed in Enum.GetValues<Deed>().Except([Deed.Battle, Deed.Win]))
            Do(deed, 1_000_000);
        // Noting the deeds is not enough: the review that follows pays the awards, which must
        // happen before a test reads a balance.
        Ask((Achievements achievements) => achievements.Review(Pid, Language.en));
    }

    protected IReadOnlyList<Node> GoodsOf(int shopId) =>
        Ann.Call(Shops + "on_getGoodsInfo", new() { ["shopId"] = shopId })["goodsInfo"].Items;

    /// <summary>
    /// Send returns a refusal in the reply's Error, so tests can compare it with an empty text for
    /// success.
    /// </summary>
    protected Reply Buy(int shopId, object goodsId) =>
        Ann.Send(Shops + "on_requestBuyGoods", new MessageMap { ["shopId"] = shopId, ["goodsId"] = goodsId });

    /// <summary>A new order's pay-back, with a simulated store's receipt.</summary>
    protected MessageMap Order(int shopId, int goodsId)
    {
        var request = new MessageMap { ["shopId"] = shopId, ["goodsId"] = goodsId };
        // This only places the order. Nothing is delivered until the returned map is sent to
        // PayBack.
        string id = Ann.Call(Shops + "on_requestBuyGoods", request)["order"].Text("orderId");
        return new() { ["orderId"] = id, ["paymentChannel"] = "samsung", ["msg"] = Simulation.TokenOf(id) };
    }
}
