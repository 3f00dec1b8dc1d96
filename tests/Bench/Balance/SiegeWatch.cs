using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

/// <summary>Notes for how long a crystal was under attack without a pause.</summary>
internal sealed class SiegeWatch
{
    /// <summary>A crystal that is left alone for so long has held out.</summary>
    private const float Pause = 6;

    private readonly Dictionary<CardFaction, (float Life, float Began, float Struck)> _crystals = [];

    public void Look()
    {
        foreach (var side in new[] { CardFaction.Local, CardFaction.Opponent })
        {
            float life = ArmyHelper.GetFriendBoss(side)?.Hp ?? 0;
            var (before, began, struck) = _crystals.GetValueOrDefault(side, (life, Clock.Time, Clock.Time));
            if (life < before)
                (began, struck) = (Clock.Time - struck > Pause ? Clock.Time : began, Clock.Time);
            _crystals[side] = (life, began, struck);
        }
    }

    /// <summary>The seconds of the last siege, from its first blow to the crystal's fall.</summary>
    public float Report(CardFaction loser) => _crystals[loser] is var (_, began, struck) ? struck - began : 0;
}
