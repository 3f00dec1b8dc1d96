namespace Arvenhold.Bench;

/// <summary>Notes when each crystal has lost the first quarter of its life.</summary>
internal sealed class SiegeWatch
{
    private const float Wounded = 0.75f;

    private readonly Dictionary<CardFaction, float> _woundedAt = [];
    private float _now;

    public void Look()
    {
        _now = Clock.Time;
        foreach (var side in new[] { CardFaction.Local, CardFaction.Opponent })
        {
            if (ArmyHelper.GetFriendBoss(side) is { } crystal && crystal.Hp < crystal.MaxHp * Wounded)
                _woundedAt.TryAdd(side, _now);
        }
    }

    /// <summary>How many seconds passed from then to the loser's defeat.</summary>
    public float Report(CardFaction loser) => _now - _woundedAt.GetValueOrDefault(loser, _now);
}
