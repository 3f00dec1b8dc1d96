/*
 * Lines up the attackers of one people, each before its own straw man, and lets them strike so
 * that their weapons can be seen. Build sets the targets out once; Show clears the last group,
 * pairs cards with targets and fits each unit with a Drill, which does the striking from its fixed
 * step. The targets have their AI removed and are healed for each group. The last step gives four
 * cards other flights and sends them through the same Show.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>Every card that attacks, a people at a time, each striking a straw man of its own.</summary>
public sealed class WeaponsPage : ParadePage
{
    private const int StrawMan = 601;

    private static readonly (string People, int[] Cards)[] Peoples =
    [
        ("Humans", [101, 102, 103, 104, 106, 107, 108, 109]),
        ("Golden", [201, 202, 203, 204, 205, 206, 207, 209]),
        ("Ghosts", [301, 302, 303, 304, 305, 306, 307, 309]),
        ("Demons", [401, 402, 403, 404, 405, 406, 407, 409]),
        ("Cranes", [501, 502, 503, 504, 505, 506, 507, 509]),
        ("wild folk", [601, 602, 603, 604, 605, 606, 607, 609]),
    ];

    private static readonly (int Card, AttackBallistic Flight, string Parameter, string Effect)[] SpareFlights =
    [
        (102, AttackBallistic.StraightLine, "200", "Quarrel"),
        (205, AttackBallistic.BounceRange, "130;45", "Spark"),
        (405, AttackBallistic.RaySweep, "60;6", "Sweep"),
        (305, AttackBallistic.TraceRay, "0", "Drain"),
    ];

    private readonly List<ArmyBaseModel> _units = [];
    private ArmyBaseModel[] _targets = [];

    protected override void Build()
    {
        OpenParade(new Sparring { Ours = [.. Peoples.SelectMany(people => people.Cards)], Theirs = [StrawMan] });
        _targets =
            [.. Sparring.Put(Sparring.Them, StrawMan, default, Pilot), .. Sparring.Put(Sparring.Them, StrawMan, default, Pilot)];
        foreach (var (i, target) in _targets.Index())
        {
            target.ctrl.DestroyAI();
            target.InitAttribute(AttributeType.MaxHp, 9000);
            target.InitAttribute(AttributeType.Hp, 9000);
            // Rows of four, 40 apart: target 0 is at (-70, 0, 8) and target 5 at (-30, 0, -62).
            target.Position = new Vector3(i % 4 * 40 - 70, 0, i < 4 ? 8 : -62);
        }

        foreach (var (people, cards) in Peoples)
        {
            Step($"the {people}", () => Show(cards));
            // The drills go on striking, so a second picture 0.1 seconds later catches the weapons
            // at another moment.
            Step($"the {people}, a moment later", () => Pilot.Wait(0.1));
        }
        Step("the flights that no card has yet", ShowSpareFlights);
    }

    private void ShowSpareFlights()
    {
        // This changes the manager's card models in place, so it has to follow the peoples' steps:
        // run earlier, cards 102, 205, 305 and 405 would appear there with these flights.
        foreach (var card in BattleCardManager.inst.DicAllCards.Values.OfType<ArmyCardModel>())
        {
            foreach (var (_, flight, parameter, effect) in SpareFlights.Where(spare => spare.Card == card.CardId))
            {
                card.Ballistic = flight;
                card.BallisticParameter = parameter;
                card.AttackEffect = "BuildOut/Art/Effect/Attack/" + effect;
            }
        }
        Show([.. SpareFlights.Select(spare => spare.Card)]);
    }

    private void Show(int[] cards)
    {
        // A unit of the last group may be gone already; OrNull and ?. let such a one be skipped.
        _units.ForEach(unit => unit.OrNull()?.ctrl.OnSyncForceDestroyArmy());
        _units.Clear();
        // Zip stops at the shorter list, so cards beyond the number of targets are not put down.
        foreach (var (card, target) in cards.Zip(_targets))
        {
            var unit = PutAlone(card);
            unit.skillHandler.CelarSkill();
            // A unit stands 3 beyond its range, but at most 44 away: a range of 5 gives 8, a range
            // of 60 gives 44.
            unit.Position = target.Position + Vector3.UnitZ * Math.Min(unit.AttackRange + 3, 44);
            target.SetDynamic(AttributeType.Hp, target.MaxHp);
            _units.Add(unit);
        }

        // A second loop, so that no unit gets its drill before the whole group has been placed.
        foreach (var (unit, target) in _units.Zip(_targets))
            unit.SceneObject.Add<Drill>().Target = target;
        Pilot.Wait(2);
    }

    /// <summary>Strikes one target over and over, whoever else is near.</summary>
    private sealed class Drill : Component
    {
        public ArmyBaseModel Target = null!;

        private float _wait;

        protected override void OnFixedStep()
        {
            var unit = SceneObject.Get<ArmyBaseModel>()!;
            // The count runs down even before the unit is born, so the first blow falls on the
            // first step on which it can. After a blow the whole cooldown, say 1.2 seconds, has to
            // pass again.
            _wait -= Clock.Step;
            if (_wait > 0 || !unit.IsBorn || unit.IsDead || Target == null || Target.IsDead)
                return;
            _wait = unit.GetAttackCooldown();
            unit.ctrl.OnSyncAttack(unit.Position, [Target.ID]);
        }
    }
}
