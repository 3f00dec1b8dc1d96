namespace Arvenhold.LocalServer;

/// <summary>What each player holds of the catalogue's resources. Read it here; change it through <see cref="Rewards"/>.</summary>
[Table("wallet", """
    CREATE TABLE wallet (
        pid TEXT, type INTEGER, id INTEGER, amount INTEGER NOT NULL CHECK (amount >= 0), PRIMARY KEY (pid, type, id))
    """)]
public sealed class Wallet(Database db, ResourceCatalogue catalogue)
{
    private readonly Dictionary<ResType, LocalText> _descriptions = Content.Load("rewards/descriptions.json").Entries
        .ToDictionary(kind => Enum.Parse<ResType>(kind.Key), kind => kind.AsLocalText());

    /// <summary>How many the player has of that kind, whatever their ids. Clients count in 32 bits, so this does too.</summary>
    public int Total(string pid, ResType type) =>
        db.Scalar<int>($"SELECT MIN(SUM(amount), {int.MaxValue}) FROM wallet WHERE pid = {pid} AND type = {type}");

    /// <summary>The player's amounts of that kind, by id.</summary>
    public Dictionary<int, int> Holdings(string pid, ResType type) => db.Query(
        $"SELECT id, amount FROM wallet WHERE pid = {pid} AND type = {type} AND amount > 0 ORDER BY id",
        row => (row.Int("id"), row.Int("amount"))).ToDictionary();

    internal MessageMap Describe(Reward reward, Language language)
    {
        var info = catalogue.Find(reward.Type, reward.Id) ?? throw new Refusal(Rewards.NoSuchResource);
        var entry = new MessageMap { ["name"] = info.Name[language] };
        if (_descriptions.TryGetValue(reward.Type, out var description))
            entry["desc"] = description[language];
        if (reward.Type == ResType.Title)
            entry["tip"] = ValueText.Of(info.Level);
        return entry;
    }

    internal void Add(string pid, Reward reward) => db.Execute($"""
        INSERT INTO wallet VALUES ({pid}, {reward.Type}, {KeptId(reward)}, {reward.Count})
        ON CONFLICT DO UPDATE SET amount = MIN(amount + excluded.amount, {int.MaxValue})
        """);

    internal bool TryTake(string pid, Reward reward) => db.Execute($"""
        UPDATE wallet SET amount = amount - {reward.Count}
        WHERE pid = {pid} AND type = {reward.Type} AND id = {KeptId(reward)} AND amount >= {reward.Count}
        """) == 1;

    private int KeptId(Reward reward) => catalogue.KeptId(reward.Type, reward.Id);
}
