namespace Arvenhold.LocalServer;

/// <summary>The one way in which any feature gives a player something or makes the player pay.</summary>
public sealed class Rewards(GameServer server, Wallet wallet)
{
    public const string NotEnough = "ERROR_NO_ENOUGH_RES";
    public const string NoSuchResource = "ERROR_NO_SUCH_RESOURCE";

    // Found at first use, so that a keeper may itself need this service.
    private IRewardKind[] Keepers => field ??=
    [
        .. typeof(Rewards).Assembly.GetTypes()
            .Where(type => type.IsClass && type.IsAssignableTo(typeof(IRewardKind)))
            .Select(type => (IRewardKind)server.Get(type)),
    ];

    /// <summary>Gives them to the player and returns the reward list for the reply.</summary>
    public List<object?> Grant(string pid, IEnumerable<Reward> rewards, Language language)
    {
        var entries = new List<object?>();
        foreach (var reward in rewards.Select(Positive))
        {
            entries.Add(Entry(pid, reward, language));
            if (KeeperOf(reward) is { } keeper)
                keeper.Add(pid, reward);
            else
                wallet.Add(pid, reward);
        }
        return entries;
    }

    /// <summary>The reward list of something on offer. Nothing is granted.</summary>
    public List<object?> Describe(string pid, IEnumerable<Reward> rewards, Language language) =>
        [.. rewards.Select(reward => Entry(pid, reward, language))];

    /// <summary>"Essence X40" as the client writes it, or the name alone for a single thing.</summary>
    public string Caption(Reward reward, Language language) =>
        Times($"{Entry("", reward, language)["name"]}", reward.Count, language);

    public static string Times(string name, int count, Language language) =>
        count == 1 ? name : $"{name} {(language is Language.fa or Language.ar ? "×" : "X")}{count}";

    /// <summary>Takes all of it, or refuses the call, which gives back what was taken so far.</summary>
    public void Spend(string pid, params IEnumerable<Reward> costs)
    {
        foreach (var cost in costs.Select(Positive))
        {
            if (!(KeeperOf(cost)?.TryTake(pid, cost) ?? wallet.TryTake(pid, cost)))
                throw new Refusal(NotEnough);
        }
    }

    private static Reward Positive(Reward reward) =>
        reward.Count > 0 ? reward : throw new Refusal($"{Refusal.BadRequest}: an amount must be above 0");

    private IRewardKind? KeeperOf(Reward reward) => Array.Find(Keepers, keeper => keeper.Keeps(reward.Type));

    private MessageMap Entry(string pid, Reward reward, Language language) =>
        new(KeeperOf(reward)?.Describe(pid, reward, language) ?? wallet.Describe(reward, language))
        {
            ["id"] = ValueText.Of(reward.Id),
            ["resType"] = (int)reward.Type,
            ["resNum"] = reward.Count,
        };
}
