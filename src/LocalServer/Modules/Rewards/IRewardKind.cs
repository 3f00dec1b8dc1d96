namespace Arvenhold.LocalServer;

/// <summary>
/// Keeps some kinds of resource in place of the wallet, as the card collection keeps cards.
/// <see cref="Rewards"/> finds every class that implements this.
/// </summary>
public interface IRewardKind
{
    bool Keeps(ResType type);

    /// <summary>
    /// The keys that its entry of a reward list has beside "id", "resType" and "resNum"; "name" at least.
    /// Asked before the reward is added. Refuses an unknown id.
    /// </summary>
    MessageMap Describe(string pid, Reward reward, Language language);

    void Add(string pid, Reward reward);

    /// <summary>False, with nothing taken, when the player has too few.</summary>
    bool TryTake(string pid, Reward reward);
}
