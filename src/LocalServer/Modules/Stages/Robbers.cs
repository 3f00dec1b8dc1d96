namespace Arvenhold.LocalServer;

/// <summary>
/// The robber moves into one of the battles that a player has won, and keeps its tribute until it is won again. Then she stays
/// away for a while, and takes another.
/// </summary>
[Table("robbers", "CREATE TABLE robbers (pid TEXT PRIMARY KEY, battle TEXT NOT NULL, comes_at INTEGER NOT NULL)")]
public sealed class Robbers
{
    private const string Mark = "-robbed";

    private readonly Node _rules = Content.Load("story/stages.json")["robber"];
    private readonly Database _db;
    private readonly TimeProvider _time;
    private readonly Dice _dice;
    private readonly LocalText _notice;

    public Robbers(Database db, TimeProvider time, Dice dice, Campaign campaign)
    {
        _db = db;
        _time = time;
        _dice = dice;
        Who = campaign.CharacterAt(_rules["who"]);
        FaceId = _rules.Int("face");
        Bounty = Reward.ListOf(_rules["bounty"]);
        _notice = _rules.LocalText("notice");
    }

    public Character Who { get; }

    public int FaceId { get; }

    /// <summary>For driving her off.</summary>
    public IReadOnlyList<Reward> Bounty { get; }

    /// <summary>What is told before a battle that she holds.</summary>
    public string Notice(Language language) => string.Format(_notice[language], Who.Name[language]);

    /// <summary>The ids of the battles that she holds now.</summary>
    public List<string> At(string pid) =>
    [
        .. _db.Query($"SELECT * FROM robbers WHERE pid = {pid}", row => (Battle: row.Text("battle"), ComesAt: row.Time("comes_at")))
            .Where(robber => _time.Due(robber.ComesAt) <= _time.GetUtcNow()).Select(robber => robber.Battle),
    ];

    /// <summary>Clients keep the record of a battle, foe and all, so hers are entered by ids of their own.</summary>
    public static string IdOf(string battleId) => battleId + Mark;

    /// <summary>The battle that an id means, whoever is fought there.</summary>
    public static string BattleOf(string id) => id.EndsWith(Mark, StringComparison.Ordinal) ? id[..^Mark.Length] : id;

    public bool Holds(string pid, string battleId) => At(pid).Contains(battleId);

    /// <summary>After a win, settles where she turns up next.</summary>
    /// <param name="passed">Every battle that the player has won, this one too.</param>
    /// <returns>Whether the win has driven her off.</returns>
    public bool NoteWin(string pid, string battleId, IReadOnlyCollection<string> passed)
    {
        bool isDrivenOff = Holds(pid, battleId);
        bool isNew = _db.Scalar<long>($"SELECT COUNT(*) FROM robbers WHERE pid = {pid}") == 0;
        if (isDrivenOff || (isNew && passed.Count >= _rules.Int("afterWins")))
        {
            var comesAt = _time.GetUtcNow().AddHours(isDrivenOff ? _rules.Number("awayHours") : 0);
            _db.Execute($"REPLACE INTO robbers VALUES ({pid}, {_dice.OneOf([.. passed.Except([battleId]).Order()])}, {comesAt})");
        }
        return isDrivenOff;
    }
}
