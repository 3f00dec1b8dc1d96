/*
 * Answers the client's calls about battle reports, while Reports stores them and puts them on
 * named shelves. A call is resolved to a player, the player's id names a shelf, and the reports
 * found there become messages. What a player has listed, watched or praised is kept here as rows
 * in report_marks, which Rows turns into states for the client. Hear sets a player's two badges
 * when a report is newly featured, and ClearBadges takes them down.
 */
using static Arvenhold.Protocol.RedPointinfoType;

namespace Arvenhold.LocalServer;

/// <summary>The screen of battle reports: a player's own, the featured ones, and favourites.</summary>
[Table("report_marks", """
    CREATE TABLE report_marks (battle INTEGER REFERENCES reports ON DELETE CASCADE, pid TEXT, mark TEXT,
        PRIMARY KEY (battle, pid, mark))
    """)]
[Module("main.logic_battle_report")]
public sealed class ReportModule(
    Database db, Reports reports, Players players, CardCatalogue catalogue, CardRecords records, RaceSkills raceSkills,
    RedPoints redPoints, Refusals refusals)
{
    private const int MostFavourites = 50;
    /// <summary>
    /// Stored as text in report_marks, so changing a word orphans the marks already written with
    /// it.
    /// </summary>
    private const string Listed = "listed", Watched = "watched", Praised = "praised";

    [Route("on_get_self_report")]
    public MessageMap Own(Call call) => new()
    {
        ["arrDatas"] = reports.On(Reports.OwnShelf(PidOf(call))).ConvertAll(report => reports.ToMessage(report, call.Language)),
    };

    [Route("on_get_by_battleId")]
    public MessageMap One(Call call) => reports.ToMessage(Named(call), call.Language);

    [Route("on_get_playerReportCorpsCardList")]
    public List<MessageMap> Deck(Call call)
    {
        // A pid that had no seat in the battle is refused just like an unknown battle.
        var side = Named(call).Sides.FirstOrDefault(side => side.Text("pid") == call.Data.Text("battlePid"));
        return [.. CardsOf(side ?? throw refusals.Refuse(call, "noSuchReport"))
            .Select(card => records.Of(card, "", CardDetail.Simple, call.Language))];
    }

    [Route("on_updateReportViewCount")]
    public void CountView(Call call) => reports.CountView(call.Data.Text("battleId"));

    [Route("on_updateReportPraiseCount")]
    public void Praise(Call call)
    {
        // Mark is true only when it adds a row, so a second praise by the same player leaves the
        // count alone.
        if (Mark(call, call.Data.Text("battleId"), Praised))
            reports.CountPraise(call.Data.Text("battleId"));
    }

    [Route("on_get_wonderful_report")]
    public MessageMap Featured(Call call) => new()
    {
        ["wonderfulReportDatas"] =
            Rows(call, reports.On(Reports.FeaturedShelf(call.Data.Int("playerRankLevel")), bestFirst: true)),
    };

    [Route("on_update_playerWonderfulReportNewTipState")]
    public void ClearBadges(Call call) => SetBadges(PidOf(call), 0);

    [Route("on_update_playerWonderfulReportNewTagState")]
    public void MarkListed(Call call)
    {
        // The ids come as numbers and Mark takes text. An id without a report adds no row.
        foreach (int battle in call.Data["battleIdStr"].AsInts())
            Mark(call, ValueText.Of(battle), Listed);
    }

    [Route("on_update_playerWonderfulReportViewState")]
    public void MarkWatched(Call call) => Mark(call, call.Data.Text("battleId"), Watched);

    [Route("on_get_PlayerFavouritesReport")]
    public MessageMap Favourites(Call call) =>
        new() { ["favouritesWonderfulReportDatas"] = Rows(call, reports.On(FavouritesOf(call))) };

    [Route("on_updatePlayerFavoruitesReportState")]
    public void AddFavourite(Call call)
    {
        // Named comes first because Hold would accept a battle without a report. Counting after
        // the hold lets a repeated favourite through: with 50 held it stays at 50, while a new one
        // makes 51 and is refused, which also takes back the hold.
        reports.Hold(FavouritesOf(call), Named(call).BattleId);
        if (reports.On(FavouritesOf(call)).Count > MostFavourites)
            throw refusals.Refuse(call, "tooManyFavourites", MostFavourites);
    }

    /// <summary>
    /// Without a battle id, Release empties the shelf. A report that no other shelf holds is
    /// deleted when the next one is written.
    /// </summary>
    [Route("on_cleanPlayerFavoruitesReportState")]
    public void ClearFavourites(Call call) => reports.Release(FavouritesOf(call));

    private string PidOf(Call call) => players.Of(call).Id;

    private string FavouritesOf(Call call) => $"favourites/{PidOf(call)}";

    private Report Named(Call call) => reports.Find(call.Data.Text("battleId")) ?? throw refusals.Refuse(call, "noSuchReport");

    /// <summary>
    /// Both badges change together, and the count replaces the old one, so several featured reports
    /// still show 1.
    /// </summary>
    private void SetBadges(string pid, int count)
    {
        redPoints.Set(pid, WonderfulReportNewTip, count);
        redPoints.Set(pid, WonderfulReportForRankLevelNewTip, count);
    }

    /// <summary>False when the mark was there already, or the report is not.</summary>
    private bool Mark(Call call, string battleId, string mark) => db.Execute($"""
        INSERT OR IGNORE INTO report_marks SELECT battle, {PidOf(call)}, {mark} FROM reports WHERE battle = {battleId}
        """) > 0;

    private List<MessageMap> Rows(Call call, List<Report> shown) => shown.ConvertAll(report =>
    {
        // Runs once for each report shown, and reads the caller's marks only.
        var marks = db.Query($"SELECT mark FROM report_marks WHERE battle = {report.BattleId} AND pid = {PidOf(call)}",
            row => row.Text("mark"));
        // The tag state runs opposite to the other two: it is 1 until the client reports the
        // battle as listed.
        return new MessageMap
        {
            ["viewPid"] = report.ViewPid,
            ["viewedState"] = marks.Contains(Watched) ? 1 : 0,
            ["newTagState"] = marks.Contains(Listed) ? 0 : 1,
            ["praisedState"] = marks.Contains(Praised) ? 1 : 0,
            ["reportItemData"] = reports.ToMessage(report, call.Language),
            ["reportPlayerCorpsData"] = report.Sides.Select(side => DeckSummary(side, call.Language)).ToList(),
        };
    });

    // A card may have left the game since.
    private List<CardDefinition> CardsOf(Node side) =>
        [.. side["cards"].AsInts().Select(catalogue.Find).OfType<CardDefinition>()];

    /// <summary>
    /// The average and the counts cover only cards still in the catalogue. DefaultIfEmpty makes an
    /// empty deck average 0 where Average would throw; costs 2, 3 and 3 give 2.7. A skill that is
    /// not found leaves its texts empty.
    /// </summary>
    private MessageMap DeckSummary(Node side, Language language)
    {
        var (cards, skill) = (CardsOf(side), raceSkills.Find(side.Int("skill")));
        return new()
        {
            ["pid"] = side.Text("pid"),
            ["corpsRace"] = side.Int("race"),
            ["corpsAverageCost"] = Math.Round(cards.Select(card => card.Cost).DefaultIfEmpty().Average(), 1),
            ["heroCardCount"] = cards.Count(card => card.Type == CardType.Hero),
            ["pawnCardCount"] = cards.Count(card => card.Type == CardType.Pawn),
            ["propCardCount"] = cards.Count(card => card.Type == CardType.Prop),
            ["skillCardCount"] = cards.Count(card => card.Type == CardType.Skill),
            ["corpsRaceSkillName"] = skill?.Name[language] ?? "",
            ["corpsRaceSkillDesc"] = skill?.Description[language] ?? "",
            ["corpsRaceSkillIcon"] = skill?.Icon ?? "",
        };
    }

    /// <summary>
    /// Raised by Reports only when the new report stays among the best of its rank. Those who sat
    /// in the battle get no badge for it.
    /// </summary>
    [On]
    private void Hear(ReportFeatured featured)
    {
        foreach (var player in players.All().Where(player => featured.Room.Plan.Seats.All(seat => seat.Pid != player.Id)))
            SetBadges(player.Id, 1);
    }
}
