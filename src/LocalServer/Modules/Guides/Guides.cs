namespace Arvenhold.LocalServer;

/// <summary>
/// The guides that each player has been given and has not finished. The client's screens know when to show which step.
/// </summary>
[Table("guides", """
    CREATE TABLE due_guides (pid TEXT, guide INTEGER, PRIMARY KEY (pid, guide));
    CREATE TABLE special_guides (pid TEXT PRIMARY KEY, guide INTEGER NOT NULL)
    """)]
[Module("main.logic_guide")]
public sealed class Guides
{
    private const int NoSpecialGuide = -1;

    private readonly Database _db;
    private readonly Players _players;
    private readonly Dictionary<int, Guide> _all = [];

    public Guides(Database db, Players players)
    {
        _db = db;
        _players = players;
        foreach (var entry in Content.LoadFolder("guides").SelectMany(file => file["guides"].Items))
        {
            if (!_all.TryAdd(entry.Int("id"), new Guide(entry)))
                throw entry["id"].Error("is taken");
        }
    }

    public IEnumerable<Guide> All => _all.Values;

    public Guide? Find(int id) => _all.GetValueOrDefault(id);

    /// <summary>Clients learn of it with their next login, or the next guide that they finish.</summary>
    public void Give(string pid, IEnumerable<Guide> guides)
    {
        foreach (var guide in guides)
            _db.Execute($"INSERT OR IGNORE INTO due_guides VALUES ({pid}, {guide.Id})");
    }

    public void Give(string pid, GuideOccasion occasion) => Give(pid, All.Where(guide => guide.Occasion == occasion));

    public List<string> HoldersOf(int guideId) =>
        _db.Query($"SELECT pid FROM due_guides WHERE guide = {guideId}", row => row.Text("pid"));

    public void Withdraw(string pid, int guideId) =>
        _db.Execute($"DELETE FROM due_guides WHERE pid = {pid} AND guide = {guideId}");

    /// <summary>Makes it the player's special guide, and returns the "specialGuide" of the reply that announces it.</summary>
    /// <param name="name">Of what has been unlocked.</param>
    /// <param name="parameter">For the screen on which the guide goes on.</param>
    public MessageMap Announce(string pid, int guideId, string name, string iconPath, string parameter, Language language)
    {
        var unlock = _all[guideId].Unlock;
        _db.Execute($"INSERT OR REPLACE INTO special_guides VALUES ({pid}, {guideId})");
        return new()
        {
            ["guideId"] = ValueText.Of(guideId), ["name"] = name, ["iconPath"] = iconPath, ["special_param"] = parameter,
            ["tip"] = unlock.LocalText("tip")[language], ["targetScene"] = unlock.Text("scene"), ["isShowEff"] = "1",
            ["isShowGuide"] = unlock.Bool("atOnce", false) ? "1" : "0",
        };
    }

    public int SpecialOf(string pid) =>
        _db.Query($"SELECT guide FROM special_guides WHERE pid = {pid}", row => row.Int("guide")).FirstOrDefault(NoSpecialGuide);

    [Route("on_getGuideInfo")]
    public MessageMap Due(Call call) => Info(DueFor(_players.Of(call).Id).Select(guide => guide.Id), call.Language);

    [Route("on_finishGuide")]
    public MessageMap Finish(Call call)
    {
        string pid = _players.Of(call).Id;
        if (DueFor(pid).FirstOrDefault(guide => guide.Number == call.Data.Int("guideId")) is { } finished)
            Withdraw(pid, finished.Id);
        return Due(call);
    }

    [Route("on_getSpecialGuideInfo")]
    public MessageMap Special(Call call) => Info([call.Data.Int("guideId")], call.Language);

    [Route("on_finishSpecialGuide")]
    public void FinishSpecial(Call call) => _db.Execute($"DELETE FROM special_guides WHERE pid = {_players.Of(call).Id}");

    /// <summary>
    /// Clients would mix the steps of guides that share a number, so the one with the higher id waits its turn.
    /// </summary>
    private IEnumerable<Guide> DueFor(string pid) =>
        _db.Query($"SELECT guide FROM due_guides WHERE pid = {pid} ORDER BY guide", row => row.Int("guide"))
            .Select(Find).OfType<Guide>().DistinctBy(guide => guide.Number);

    private MessageMap Info(IEnumerable<int> ids, Language language) =>
        new() { ["guideInfo"] = ids.SelectMany(id => Find(id)?.Steps(language) ?? []).ToList() };
}
