namespace Arvenhold.LocalServer;

/// <summary>
/// A small gift for an ad that was watched or a picture that was shared, a few times a day. Only editions have either.
/// </summary>
[Table("ad_gifts", "CREATE TABLE ad_gifts (pid TEXT, day INTEGER, count INTEGER NOT NULL, PRIMARY KEY (pid, day))")]
[Module("main.logic_ads")]
public sealed class AdOffers
{
    private readonly Database _db;
    private readonly TimeProvider _time;
    private readonly Players _players;
    private readonly Rewards _rewards;
    private readonly Mall _mall;
    private readonly int _timesADay;
    private readonly IReadOnlyList<Reward> _gifts;

    public AdOffers(
        Database db, TimeProvider time, Players players, Rewards rewards, Prizes prizes, Mall mall, SimulatedServices services)
    {
        _db = db;
        _time = time;
        _players = players;
        _rewards = rewards;
        _mall = mall;
        var content = Content.Load("channels/ads.json");
        _timesADay = services.AreOn ? content.Int("timesADay") : 0;
        _gifts = Reward.ListOf(prizes.Checked(content["gifts"]));
    }

    public int LeftToday(string pid) =>
        Math.Max(0, _timesADay - _db.Scalar<int>($"SELECT count FROM ad_gifts WHERE pid = {pid} AND day = {_time.Today()}"));

    [Route("on_checkShowAds")]
    public MessageMap Offer(Call call)
    {
        string pid = _players.Of(call).Id;
        return new() { ["count"] = LeftToday(pid), ["res"] = _rewards.Describe(pid, _gifts, call.Language) };
    }

    /// <summary>The client waits for no reply, so the gift arrives as bought goods do.</summary>
    [Route("on_adsFinish")]
    public void Finish(Call call)
    {
        var player = _players.Of(call);
        if (LeftToday(player.Id) == 0)
            return;
        _db.Execute($"INSERT INTO ad_gifts VALUES ({player.Id}, {_time.Today()}, 1) ON CONFLICT DO UPDATE SET count = count + 1");
        var granted = _rewards.Grant(player.Id, _gifts, call.Language);
        _mall.Report(player, "Success", new() { ["goodsId"] = "", ["resInfo"] = granted });
    }
}
