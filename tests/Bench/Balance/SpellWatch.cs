using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

/// <summary>A spell that was aimed at a place.</summary>
/// <param name="Grade">Of the robot that cast it.</param>
/// <param name="Reached">How many units it did something for, or to. A draught does nothing for the unhurt.</param>
internal sealed record SpellCast(int Card, RobotGrade Grade, int Reached);

/// <summary>Notes whom each spell reaches.</summary>
internal sealed class SpellWatch
{
    /// <summary>Within so many seconds every spell has landed. Of a later one the battle's end may have come first.</summary>
    private const float Landing = 3;

    private readonly List<(BattlePlayerCtrl Player, int Card, string PrId, int Bid, float Second, HashSet<int> Reached)> _casts =
        [];

    public SpellWatch()
    {
        BattlePlayerCtrl.UsedCard += (player, card) =>
        {
            if (card is SkillCardModel { Skill.skBase: { type: SkillBaseType.Summon, Radius: > 0 } })
                _casts.Add((player, card.CardId, card.PrId, card.bid, Clock.Time, []));
        };
        SkillController.OnSufferSkill += (caster, unit, skill) =>
        {
            if (unit.Hp < unit.MaxHp || skill.SkillAffects.Any(affect => affect.affectType != AffectType.Cure))
                _casts.Find(cast => cast.PrId == caster.prid && cast.Bid == caster.bid).Reached?.Add(unit.Bid);
        };
    }

    public List<SpellCast> Report(RobotGrade opponent) =>
    [
        .. _casts.Where(cast => Clock.Time - cast.Second > Landing).Select(cast => new SpellCast(
            cast.Card, cast.Player == Sparring.Us ? RobotGrade.Fair : opponent, cast.Reached.Count)),
    ];
}
