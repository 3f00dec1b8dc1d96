using System.Globalization;
using BattleLogic;

namespace Arvenhold.LocalServer;

/// <summary>A unit as the relayed commands tell of it: where it is going, and how much life it has.</summary>
/// <param name="team">In whose view all its positions are kept. Which tower is the left one depends on it too.</param>
/// <param name="identity">Its id, extra text, card, sign and extra parameters, as the state record lists them.</param>
/// <param name="played">
/// As <see cref="Moment.Running"/>, like all its times. Until something is heard of the unit, its move begins and ends then: whoever
/// rebuilds it knows by that that it is still arriving.
/// </param>
internal sealed class FollowedUnit(string pid, BattleTeam team, string identity, string position, long played, double life)
{
    private const long BeforeAll = 0, LongestFall = 3000;

    private readonly double _firstLife = life;
    private (string Place, long Time) _from = (position, played), _to = (position, played);
    private double _life = life, _mostLife = life;
    private bool _isRevived;

    public string Pid => pid;

    public string PrId => identity.Split('#')[2];

    public bool IsAlive => _life >= 1;

    /// <summary>When it fell, by the fight's milliseconds.</summary>
    public long? Fell { get; private set; }

    /// <summary>The caster record of the blow that felled it.</summary>
    public string Killer { get; private set; } = "";

    public bool HasSecondLife { get; private set; }

    public long MillisecondsSincePlayed(Moment moment) => moment.Running - played;

    public void Fall(string killer, bool hasSecondLife, Moment moment)
    {
        (Killer, HasSecondLife, Fell) = (killer, hasSecondLife, moment.Fought);
        if (_from.Time < moment.Running && moment.Running < _to.Time)
            _from = _to = (PlaceAt(moment.Running), BeforeAll);
    }

    /// <summary>Its second life is on its way.</summary>
    public bool IsRising(Moment moment) => !IsAlive && HasSecondLife && !_isRevived && moment.Fought - Fell < LongestFall;

    public void Walk(BattleTeam seenBy, string from, long begin, string to, long end) =>
        (_from, _to) = ((InOwnView(from, seenBy), begin), (InOwnView(to, seenBy), end));

    public void Stand(BattleTeam seenBy, string place) => Walk(seenBy, place, BeforeAll, place, BeforeAll);

    /// <summary>It has done the first thing after its arrival.</summary>
    public void Arrive()
    {
        if (_from.Time == _to.Time)
            _from.Time = _to.Time = BeforeAll;
    }

    /// <summary>
    /// Every status of life says how much there was, so what the server cannot work out is right again at the next.
    /// </summary>
    public void Suffer(RelayedStatus status, bool isRepetition = false)
    {
        if (status.Attribute == AttributeType.MaxHp)
            _mostLife = status.Applied(_mostLife, _firstLife);
        if (status.Attribute != AttributeType.Hp)
            return;

        if (!isRepetition && status.LifeBefore >= 0)
            _life = status.LifeBefore;
        if (IsAlive || status.Damage == DamageType.Revive)
            Fell = null;
        double most = status.Damage == DamageType.Recover ? Math.Max(_mostLife, _life) : double.MaxValue;
        _life = Math.Min(status.Applied(_life, _firstLife), most);
        _isRevived |= status.Damage == DamageType.Revive;
    }

    public string State(Moment moment)
    {
        return $"{identity}#{(int)team},{_from.Place},{Ago(_from.Time)},{_to.Place},{Ago(_to.Time)}"
            + $"#{(_isRevived ? 1 : 0)},{(int)_life},{(int)_firstLife},{position}";

        long Ago(long time) => time == BeforeAll ? moment.Now : moment.Running - time;
    }

    private string PlaceAt(long running)
    {
        decimal share = (running - _from.Time) / (decimal)(_to.Time - _from.Time);
        var (from, to) = (Coordinates(_from.Place), Coordinates(_to.Place));
        return Text(Along(from.X, to.X), Along(from.Y, to.Y), Along(from.Z, to.Z));

        decimal Along(decimal begin, decimal end) => Math.Round(begin + (end - begin) * share, 2);
    }

    private string InOwnView(string place, BattleTeam seenBy)
    {
        var (x, y, z) = Coordinates(place);
        return seenBy == team ? place : Text(-x, y, -z);
    }

    private static string Text(decimal x, decimal y, decimal z) => string.Create(CultureInfo.InvariantCulture, $"{x};{y};{z}");

    private static (decimal X, decimal Y, decimal Z) Coordinates(string place) =>
        Array.ConvertAll(place.Split(';'), part => decimal.Parse(part, NumberStyles.Float, CultureInfo.InvariantCulture))
            is [var x, var y, var z] ? (x, y, z) : throw new FormatException("A position has three parts.");
}
