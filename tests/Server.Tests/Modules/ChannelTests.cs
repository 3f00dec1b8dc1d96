namespace Arvenhold.Server.Tests;

public sealed class ChannelTests : ShopperTest
{
    private const string Logon = "logon.logic_3rd_account.", Password = "lantern-42";

    private string? _channel = "steam";

    protected override string? Channel => _channel;

    [Theory]
    [InlineData("steam", "sim:1", true), InlineData("steam", "ann", false)]
    [InlineData(null, "sim:1", false), InlineData("zrsdk", "sim:1", false)]
    public void Only_a_simulated_account_is_believed_and_only_by_its_own_server(string? channel, string id, bool isBelieved)
    {
        RestartFor(channel);
        var account = new MessageMap { ["accountType"] = "Origin", ["accountId"] = id };
        Assert.Equal(isBelieved, Connect().Send(Logon + "on_logon", account).Error == "");
    }

    [Theory]
    [InlineData("steam", true, 120), InlineData("steam", false, 0), InlineData(null, true, 0)]
    public void A_store_s_receipt_counts_only_if_it_is_the_simulation_s_own(string? channel, bool isGenuine, int diamonds)
    {
        RestartFor(channel);
        EarnEverything();
        var (before, record) = (Owned(ResType.Diamond), Order(50, 501));
        if (!isGenuine)
            record["msg"] = Simulation.TokenOf("other");
        Ann.Call(PayBack, record);
        Assert.Equal(before + diamonds, Owned(ResType.Diamond));
    }

    [Theory]
    [InlineData("steam", 90), InlineData(null, 0)]
    public void Ads_pay_a_few_times_a_day_where_there_are_any(string? channel, int goldADay)
    {
        RestartFor(channel);
        int before = Owned(ResType.Gold);
        for (int day = 1; day <= 2; day++, Time.Now += TimeSpan.FromDays(1))
        {
            for (int ad = 0; ad < 10; ad++)
                Ann.Call("main.logic_ads.on_adsFinish");
            Assert.Equal(before + day * goldADay, Owned(ResType.Gold));
        }
    }

    [Fact]
    public void The_publisher_keeps_names_apart_checks_passwords_and_binds_only_the_caller_s_own_guest()
    {
        Assert.Equal(100, CodeOf("on_moxiPCRegist", "ann", Password));
        Assert.Equal(250, CodeOf("on_moxiPCRegist", "ANN", Password));
        Assert.Equal(200, CodeOf("on_moxiPCRegist", "bo", "short"));
        Assert.Equal(200, CodeOf("on_moxiPCLogon", "ann", "lantern-43"));
        Assert.Equal(100, CodeOf("on_moxiPCLogon", "Ann", Password));
        Assert.Equal(100, CodeOf("on_moxiRetrievePassword", "ann", ""));
        Assert.Contains(Logged, line => line.Contains("password publisher:ann"));

        var guest = (MessageMap)AskPublisher("on_moxiPCGuestRegist", [])["data"]!;
        var binding = new MessageMap { ["guide3rdUid"] = guest["user_id"], ["guide3rdPassword"] = guest["user_password"] };
        Assert.Equal(200, CodeOf("on_moxiPCGuestBind", "cy", Password, binding));
        Server.Run(() => Server.Get<Users>().Link(new("Moxi", $"{guest["user_id"]}"), Ann.Uid));
        Assert.Equal(100, CodeOf("on_moxiPCGuestBind", "cy", Password, binding));
        Assert.Equal(200, CodeOf("on_moxiPCGuestBind", "di", Password, binding));
    }

    private void RestartFor(string? channel)
    {
        _channel = channel;
        Restart();
    }

    private MessageMap AskPublisher(string route, MessageMap data) =>
        (MessageMap)MessageJson.Read(Ann.Call(Logon + route, data).AsText())!;

    private long CodeOf(string route, string username, string password, MessageMap? more = null) =>
        (long)AskPublisher(route, new(more ?? []) { ["username"] = username, ["password"] = password })["code"]!;
}
