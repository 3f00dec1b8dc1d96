/*
 * Stores the players and is the way from a row to a PlayerRecord and back. The finders and All
 * turn rows into records through Read, and Save writes a whole record back. Create inserts a bare
 * row, completes it with Save and only then grants the starting goods. Names are compared in two
 * forms: as written, without regard to case, and by the key that Nicknames derives, which Save
 * keeps in step with the name.
 */
namespace Arvenhold.LocalServer;

/// <summary>Every account's one player.</summary>
[Table("players", """
    CREATE TABLE players (
        pid TEXT PRIMARY KEY, uid TEXT NOT NULL UNIQUE, vsid TEXT NOT NULL,
        nick_name TEXT NOT NULL UNIQUE COLLATE NOCASE, created_at INTEGER NOT NULL,
        face INTEGER, frame INTEGER, title INTEGER, card_back INTEGER, level INTEGER, experience INTEGER,
        trophies INTEGER, most_trophies INTEGER, wins INTEGER, selected_deck INTEGER)
    """, """
    ALTER TABLE players ADD COLUMN name_key TEXT;
    CREATE INDEX players_by_name_key ON players (name_key)
    """, """
    ALTER TABLE players ADD COLUMN flag INTEGER NOT NULL DEFAULT 181;
    ALTER TABLE players ADD COLUMN name_effect INTEGER NOT NULL DEFAULT 0;
    ALTER TABLE players ADD COLUMN text_effect INTEGER NOT NULL DEFAULT 0;
    ALTER TABLE players ADD COLUMN signature TEXT NOT NULL DEFAULT '';
    ALTER TABLE players ADD COLUMN renames INTEGER NOT NULL DEFAULT 0
    """, """
    -- The people of the story gave up their places among the faces, and stay with those who wear them.
    UPDATE players SET face = CASE face WHEN 2 THEN 13 WHEN 3 THEN 14 WHEN 6 THEN 15 ELSE 16 END WHERE face IN (2, 3, 6, 11)
    """)]
public sealed class Players(Database db, TimeProvider time, Rewards rewards)
{
    public const string NoSuchPlayer = "ERROR_NO_SUCH_PLAYER";

    private const int FirstId = 100_001;

    /// <summary>
    /// Read from the content once, when the object is built, so each account made by it starts with
    /// the same list.
    /// </summary>
    private readonly IReadOnlyList<Reward> _startingGoods = Reward.ListOf(Content.Load("players/progress.json")["startsWith"]);

    public PlayerRecord? Find(string pid) => db.First($"SELECT * FROM players WHERE pid = {pid}", Read);

    public PlayerRecord? FindByUser(string uid) => db.First($"SELECT * FROM players WHERE uid = {uid}", Read);

    /// <summary>
    /// The column's NOCASE collation applies here, so "ann" finds "Ann". SQLite folds only ASCII
    /// letters this way.
    /// </summary>
    public PlayerRecord? FindByName(string nickName) => db.First($"SELECT * FROM players WHERE nick_name = {nickName}", Read);

    /// <summary>Somebody other than the player who asks has this name, or one that looks like it.</summary>
    public bool IsNameTaken(string nickName, string askingPid = "") => db.Scalar<long>($"""
        SELECT COUNT(*) FROM players
        WHERE (nick_name = {nickName} OR name_key = {Nicknames.KeyOf(nickName)}) AND pid != {askingPid}
        """) > 0;

    /// <summary>
    /// Rowid order is the order in which the players were made.
    /// </summary>
    public List<(string Id, string NickName)> Names() =>
        db.Query($"SELECT pid, nick_name FROM players ORDER BY rowid", row => (row.Text("pid"), row.Text("nick_name")));

    public List<PlayerRecord> All() => db.Query($"SELECT * FROM players ORDER BY rowid", Read);

    /// <summary>The caller's own player. A caller who has not made one yet is refused.</summary>
    public PlayerRecord Of(Call call) => FindByUser(call.Uid) ?? throw new Refusal(NoSuchPlayer);

    /// <summary>Makes the account's player, with the goods that everybody starts with. The caller has checked the name.</summary>
    public PlayerRecord Create(string uid, string vsid, string nickName, int faceId)
    {
        // The id follows from the highest rowid: if that is 7, the new player gets 100008. The sum
        // is turned into text because pid is a text column.
        var pid = ValueText.Of(FirstId + db.Scalar<long>($"SELECT MAX(rowid) FROM players"));
        var player = new PlayerRecord(pid, uid, vsid, nickName, time.GetUtcNow()) { FaceId = faceId };
        // Fills only the identity columns. The others are nullable or have defaults, and stay that
        // way until Save runs.
        db.Execute($"""
            INSERT INTO players (pid, uid, vsid, nick_name, created_at)
            VALUES ({pid}, {uid}, {vsid}, {nickName}, {player.CreatedAt})
            """);
        // Writes the record's defaults and the name_key. Without this, IsNameTaken could not find
        // names that merely look like this one.
        Save(player);
        rewards.Grant(pid, _startingGoods, Language.en);
        // Reads the row again, so that the caller gets what is stored after the grant and not the
        // record built above.
        return Find(pid)!;
    }

    /// <summary>
    /// Writes all these columns from the record, so an old copy would put old values back: read the
    /// player shortly before saving. Uid, VsId and CreatedAt are not written, and changes to them
    /// are lost. The highest trophies are raised here: a record with 320 trophies and a most of 300
    /// is stored with 320, though the record in hand still says 300.
    /// </summary>
    public void Save(PlayerRecord player) => db.Execute($"""
        UPDATE players SET
            nick_name = {player.NickName}, name_key = {Nicknames.KeyOf(player.NickName)},
            face = {player.FaceId}, frame = {player.FaceFrameId}, title = {player.TitleId},
            card_back = {player.CardBackId}, level = {player.Level}, experience = {player.Experience},
            trophies = {player.Trophies}, most_trophies = {Math.Max(player.MostTrophies, player.Trophies)},
            wins = {player.Wins}, selected_deck = {player.SelectedDeckId}, flag = {player.FlagId},
            name_effect = {player.NameEffectId}, text_effect = {player.TextEffectId},
            signature = {player.Signature}, renames = {player.Renames}
        WHERE pid = {player.Id}
        """);

    /// <summary>
    /// Goes by column name, so a new column needs a line here and one in Save, or its value is lost
    /// between reading and writing.
    /// </summary>
    private static PlayerRecord Read(Row row) =>
        new(row.Text("pid"), row.Text("uid"), row.Text("vsid"), row.Text("nick_name"), row.Time("created_at"))
        {
            FaceId = row.Int("face"),
            FaceFrameId = row.Int("frame"),
            TitleId = row.Int("title"),
            CardBackId = row.Int("card_back"),
            FlagId = row.Int("flag"),
            NameEffectId = row.Int("name_effect"),
            TextEffectId = row.Int("text_effect"),
            Signature = row.Text("signature"),
            Renames = row.Int("renames"),
            Level = row.Int("level"),
            Experience = row.Int("experience"),
            Trophies = row.Int("trophies"),
            MostTrophies = row.Int("most_trophies"),
            Wins = row.Int("wins"),
            SelectedDeckId = row.Int("selected_deck"),
        };
}
