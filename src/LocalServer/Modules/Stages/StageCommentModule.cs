/*
 * Keeps players' comments on stages, and the praise for them, in two tables, and serves them as
 * pages and as short bullets. BattleOf turns a request's id into the encounter's own, so comments
 * on a robbed battle and on the plain one are kept together. A comment's id is at once its age and
 * the key of its praise: a rewrite gets a new id, and Write must clear the old praise before that.
 */
using System.Globalization;

namespace Arvenhold.LocalServer;

/// <summary>A player has one comment on a stage. A new one takes its place, and begins without praise.</summary>
[Table("stage_comments", """
    CREATE TABLE stage_comments (
        id INTEGER PRIMARY KEY AUTOINCREMENT, battle TEXT NOT NULL, pid TEXT NOT NULL, content TEXT NOT NULL,
        written_at INTEGER NOT NULL, UNIQUE (battle, pid));
    CREATE TABLE stage_praises (comment INTEGER, pid TEXT, PRIMARY KEY (comment, pid))
    """)]
[Module("main.logic_stage_battle_info")]
public sealed class StageCommentModule(Database db, Encounters encounters, Players players, RoleData roleData, TimeProvider time)
{
    public const int PageLength = 20;

    /// <summary>
    /// In characters. A bullet that is cut gets an ellipsis on top, so 41 characters become 40 and
    /// the sign.
    /// </summary>
    private const int LongestComment = 199, LongestBullet = 40;

    /// <summary>The others' comments come newest first, so that praise does not move them from page to page.</summary>
    [Route("on_getStageComments")]
    public MessageMap Page(Call call)
    {
        var (battle, pid) = (BattleOf(call), players.Of(call).Id);
        // Pages count from 0. The upper bound keeps the offset well inside an int: 32767 * 20 is
        // 655340.
        int page = call.Data["page"].AsInt(0, short.MaxValue);
        // "total" counts the reader's own comment, which "allCts" leaves out: of 21 comments with
        // one's own among them, page 0 shows the other 20.
        return new()
        {
            ["allCts"] = Records(areOwn: false, skip: page * PageLength),
            ["myCt"] = Records(areOwn: true, skip: 0).FirstOrDefault(),
            ["total"] = db.Scalar<int>($"SELECT COUNT(*) FROM stage_comments WHERE battle = {battle}"),
        };

        // The comparison of pids yields 1 or 0 and is matched with areOwn, so one query serves
        // both lists. stage_praises has no id column, so "id" in the subqueries is the outer
        // comment's. Its primary key allows one praise per reader, which keeps is_praised at 0 or
        // 1.
        List<object?> Records(bool areOwn, int skip) => db.Query($"""
            SELECT *, (SELECT COUNT(*) FROM stage_praises WHERE comment = id) AS praises,
                (SELECT COUNT(*) FROM stage_praises WHERE comment = id AND stage_praises.pid = {pid}) AS is_praised
            FROM stage_comments WHERE battle = {battle} AND (pid = {pid}) = {areOwn} ORDER BY id DESC LIMIT {PageLength} OFFSET {skip}
            """, Comment.Read).ConvertAll<object?>(comment => Record(comment, call.Language));
    }

    [Route("on_getStageCommentsBullets")]
    public List<object?> Bullets(Call call) => db.Query<object?>($"""
        SELECT CASE WHEN LENGTH(content) > {LongestBullet} THEN SUBSTR(content, 1, {LongestBullet}) || '…' ELSE content END AS bullet
        FROM stage_comments WHERE battle = {BattleOf(call)} ORDER BY id DESC LIMIT {PageLength}
        """, row => row.Text("bullet"));

    /// <summary>The writer sees it fly at once.</summary>
    [Route("on_setStageComment")]
    public void Set(Call call)
    {
        // Must come before the push, so that the new comment, having the highest id, leads the
        // bullets. A refused text throws here and nothing is pushed.
        Write(players.Of(call).Id, BattleOf(call), call.Data.Text("content"));
        call.Session.Push("BROADCAST_CARD_COMMENTS", Bullets(call));
    }

    /// <summary>Gives praise, or takes it back. The reply says which.</summary>
    [Route("on_praiseStageComment")]
    public int Praise(Call call)
    {
        var (comment, pid) = (call.Data.Long("commentId"), players.Of(call).Id);
        // No foreign key ties praise to comments, so without this check an unknown id would leave
        // a row behind.
        if (db.Scalar<long>($"SELECT COUNT(*) FROM stage_comments WHERE id = {comment}") == 0)
            throw new Refusal(CardCommentModule.BadComment);
        // A deleted row means that praise was there and is now taken back, which gives 0.
        // Otherwise the insert's row count, 1, is the reply, so two calls in a row give 1, then 0.
        return db.Execute($"DELETE FROM stage_praises WHERE comment = {comment} AND pid = {pid}") == 1
            ? 0
            : db.Execute($"INSERT INTO stage_praises VALUES ({comment}, {pid})");
    }

    /// <summary>
    /// The battle must be the encounter's own id, as BattleOf gives it, since the pages and bullets
    /// look it up by that.
    /// </summary>
    public void Write(string pid, string battle, string text)
    {
        text = text.Trim();
        // Checked after trimming, so a text of blanks counts as empty. 199 characters pass and 200
        // do not. IsControl catches line feeds and tabs but not the two Unicode separators, which
        // are named so that a comment stays on one line.
        if (text.Length is 0 or > LongestComment || text.Any(letter => char.IsControl(letter) || letter is '\u2028' or '\u2029'))
            throw new Refusal(CardCommentModule.BadComment);
        // Finds the praise through the old comment's id, which the REPLACE below discards. Run
        // after it, this would look for the new id and leave the old rows.
        db.Execute(
            $"DELETE FROM stage_praises WHERE comment IN (SELECT id FROM stage_comments WHERE battle = {battle} AND pid = {pid})");
        // UNIQUE (battle, pid) makes REPLACE delete the player's former row and insert one with a
        // fresh id, so a rewritten comment moves to the top.
        db.Execute(
            $"REPLACE INTO stage_comments (battle, pid, content, written_at) VALUES ({battle}, {pid}, {text}, {time.GetUtcNow()})");
    }

    private string BattleOf(Call call) =>
        encounters.Find(call.Data.Text("stageBattleId"))?.Id ?? throw call.Data["stageBattleId"].Error("names no stage");

    /// <summary>
    /// Relies on the writer still being among the players, and on "rankInfo" being a MessageMap.
    /// </summary>
    private MessageMap Record(Comment comment, Language language)
    {
        var author = players.Find(comment.Pid)!;
        var shown = roleData.ForOthers(author, language);
        var rank = (MessageMap)shown["rankInfo"]!;
        return new()
        {
            ["_id"] = ValueText.Of(comment.Id), ["content"] = comment.Text, ["praise"] = comment.Praises,
            ["state"] = comment.State,
            ["createTime"] = comment.WrittenAt.ToLocalTime().ToString("yyyy-MM-dd", CultureInfo.InvariantCulture),
            ["playerId"] = author.Id, ["playerNickname"] = author.NickName,
            ["playerFaceId"] = author.FaceId, ["playerFaceFrameId"] = author.FaceFrameId,
            ["playeRankLv"] = rank["rankLv"], ["rankLevel"] = rank["rankLevel"], ["title"] = shown["titleInfo"],
        };
    }

    /// <param name="State">1 when the reader has praised it.</param>
    private sealed record Comment(int Id, string Pid, string Text, DateTimeOffset WrittenAt, int Praises, int State)
    {
        /// <summary>
        /// Needs the praises and is_praised columns, which are no part of the table: a query has to
        /// compute them, as the one in Page does.
        /// </summary>
        public static Comment Read(Row row) => new(
            row.Int("id"), row.Text("pid"), row.Text("content"), row.Time("written_at"), row.Int("praises"),
            row.Int("is_praised"));
    }
}
