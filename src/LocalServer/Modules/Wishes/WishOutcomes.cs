namespace Arvenhold.LocalServer;

/// <summary>What may come of a wish. A larger wish has the same odds and brings more.</summary>
public sealed class WishOutcomes
{
    private readonly Dice _dice;
    private readonly Prizes _prizes;
    private readonly Rewards _rewards;
    private readonly Boons _boons;
    private readonly MysteryMerchant _merchant;
    private readonly Achievements _achievements;
    private readonly Node _content = Content.Load("shop/wishes.json");

    /// <summary>Each outcome as often as its weight says.</summary>
    private readonly Node[] _lots;

    public WishOutcomes(
        Dice dice, Prizes prizes, Rewards rewards, Boons boons, MysteryMerchant merchant, Achievements achievements)
    {
        _dice = dice;
        _prizes = prizes;
        _rewards = rewards;
        _boons = boons;
        _merchant = merchant;
        _achievements = achievements;
        _lots = [.. _content["outcomes"].Entries.SelectMany(
            outcome => Enumerable.Repeat(outcome, outcome["weight"].AsInt(1, 100)))];
        foreach (var bySize in _content["outcomes"].Entries.SelectMany(outcome => (Node[])[outcome["gives"], outcome["percent"]]))
        {
            if (bySize.Exists && bySize.Items.Count != _content["prices"].Items.Count)
                throw bySize.Error("needs one entry for each price");
        }
        foreach (var gift in _content["outcomes"].Entries.SelectMany(outcome => outcome["gives"].Items))
            prizes.Checked(gift);
    }

    public Node Roll(Random? chance = null) => _lots[(chance ?? _dice).Next(_lots.Length)];

    public Node? Find(string name) => Array.Find(_lots, outcome => outcome.Key == name);

    /// <summary>Makes it come true, and returns the reply's "info".</summary>
    /// <param name="size">The place of the price that was paid.</param>
    public MessageMap Fulfil(string pid, Node outcome, int size, Language language)
    {
        int percent = outcome.Has("percent") ? outcome["percent"].Items[size].AsInt(min: 1) : 0;
        var info = new MessageMap { ["desc"] = string.Format(outcome.LocalText("desc")[language], percent) };
        _achievements.Note(pid, Deed.Wish);
        if (outcome.Has("gives"))
        {
            info["GetRes"] = new MessageMap
            {
                ["resInfo"] = _rewards.Grant(pid, _prizes.Draw(outcome["gives"].Items[size], _dice), language),
                ["achieveInfo"] = _achievements.Review(pid, language),
            };
        }
        if (outcome.Has("boon"))
            _boons.Bestow(pid, outcome["boon"].AsEnum<BoonKind>(), percent, TimeSpan.FromHours(outcome.Int("hours")));
        if (outcome.Bool("merchant", false))
        {
            _merchant.Summon(pid);
            info["MysteryBussinessman"] = true;
        }
        if (outcome.Bool("again", false))
            info["WishingChance"] = true;
        return info;
    }
}
