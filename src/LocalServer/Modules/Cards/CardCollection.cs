namespace Arvenhold.LocalServer;

/// <summary>What one player has of one card. A card is new from its first copy until the player has looked at it.</summary>
public readonly record struct CardHolding(int CardId, int Copies, int Pieces, bool IsNew, bool HasNewPieces);

/// <summary>The cards and pieces that players own. Read them here; give and take them through <see cref="Rewards"/>.</summary>
[Table("cards", """
    CREATE TABLE cards (
        pid TEXT, card INTEGER, copies INTEGER NOT NULL CHECK (copies >= 0), pieces INTEGER NOT NULL CHECK (pieces >= 0),
        is_new INTEGER NOT NULL, PRIMARY KEY (pid, card))
    """, "ALTER TABLE cards ADD COLUMN new_pieces INTEGER NOT NULL DEFAULT 0")]
public sealed class CardCollection : IRewardKind
{
    private readonly Database _db;
    private readonly CardCatalogue _catalogue;
    private readonly LocalText _pieceName = Content.Load("cards/crafting.json").LocalText("pieceName");

    public CardCollection(Database db, CardCatalogue catalogue, RedPoints redPoints)
    {
        _db = db;
        _catalogue = catalogue;
        redPoints.Derive(RedPointinfoType.SageBookNewCardTip, CountNew);
        redPoints.Derive(RedPointinfoType.HandBookNewCardTip, CountNew);

        int CountNew(string pid) => db.Scalar<int>($"SELECT COUNT(*) FROM cards WHERE pid = {pid} AND is_new");
    }

    /// <summary>A player, by id, has given up copies of a card.</summary>
    public event Action<string, CardHolding>? CopiesTaken;

    public CardHolding Of(string pid, int cardId) =>
        _db.First($"SELECT * FROM cards WHERE pid = {pid} AND card = {cardId}", Read) with { CardId = cardId };

    public List<CardHolding> Of(string pid) =>
        _db.Query($"SELECT * FROM cards WHERE pid = {pid} AND copies + pieces > 0 ORDER BY card", Read);

    /// <summary>The cards of which the player has a copy, but for those that have left the catalogue.</summary>
    public List<(CardDefinition Card, int Copies)> Owned(string pid) =>
    [
        .. Of(pid).Where(held => held.Copies > 0 && _catalogue.Find(held.CardId) is { IsCollectible: true })
            .Select(held => (_catalogue.Get(held.CardId), held.Copies)),
    ];

    /// <summary>Each owned card once, whether plain, foil or both.</summary>
    public List<CardDefinition> Collected(string pid) =>
        [.. Owned(pid).Select(owned => owned.Card).DistinctBy(card => card.PlainId)];

    public void SetNew(string pid, int cardId, bool isNew) =>
        _db.Execute($"UPDATE cards SET is_new = {isNew} WHERE pid = {pid} AND card = {cardId} AND copies > 0");

    public void SetPiecesSeen(string pid, int cardId) =>
        _db.Execute($"UPDATE cards SET new_pieces = 0 WHERE pid = {pid} AND card = {cardId}");

    bool IRewardKind.Keeps(ResType type) => type is ResType.Card or ResType.CardPiece;

    MessageMap IRewardKind.Describe(string pid, Reward reward, Language language)
    {
        if (_catalogue.Find(reward.Id) is not { IsCollectible: true } card)
            throw new Refusal(Rewards.NoSuchResource);
        string name = reward.Type == ResType.CardPiece
            ? string.Format(_pieceName[language], card.Name[language]) : card.Name[language];

        // Clients show the name that the card's own record has.
        var record = new CardRecords(_catalogue, this).Of(card, pid, CardDetail.Simple, language);
        ((MessageMap)record["cardInfo"]!)["name"] = name;
        record["isNew"] = reward.Type == ResType.Card && Of(pid, card.Id).Copies == 0;
        return new()
        {
            ["name"] = name,
            ["isNewCard"] = record["isNew"],
            ["cardInfo"] = record,
        };
    }

    void IRewardKind.Add(string pid, Reward reward)
    {
        var (copies, pieces) = Amounts(reward);
        _db.Execute($"""
            INSERT INTO cards VALUES ({pid}, {reward.Id}, {copies}, {pieces}, {copies > 0}, {pieces > 0})
            ON CONFLICT DO UPDATE SET
                is_new = is_new OR (copies = 0 AND excluded.is_new), new_pieces = new_pieces OR excluded.new_pieces,
                copies = MIN(copies + excluded.copies, {int.MaxValue}), pieces = MIN(pieces + excluded.pieces, {int.MaxValue})
            """);
    }

    bool IRewardKind.TryTake(string pid, Reward reward)
    {
        var (copies, pieces) = Amounts(reward);
        bool isTaken = _db.Execute($"""
            UPDATE cards SET copies = copies - {copies}, pieces = pieces - {pieces}, is_new = is_new AND copies > {copies},
                new_pieces = new_pieces AND pieces > {pieces}
            WHERE pid = {pid} AND card = {reward.Id} AND copies >= {copies} AND pieces >= {pieces}
            """) == 1;
        if (isTaken && copies > 0)
            CopiesTaken?.Invoke(pid, Of(pid, reward.Id));
        return isTaken;
    }

    private static (int Copies, int Pieces) Amounts(Reward reward) =>
        reward.Type == ResType.Card ? (reward.Count, 0) : (0, reward.Count);

    private static CardHolding Read(Row row) =>
        new(row.Int("card"), row.Int("copies"), row.Int("pieces"), row.Bool("is_new"), row.Bool("new_pieces"));
}
