/*
 * Plays every collectible non-foil card against up to five kinds of target until the Promises
 * object made from its data has nothing open. Try sets up a fresh scene, plays the card and waits;
 * if promises remain and the card brought units, Provoke puts the first unit through a series of
 * events that ends in its death. All waiting goes through Pass, which stops as soon as nothing is
 * open.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>
/// Each collectible card is played among friends and enemies who only stand there, and is then given every reason to act. All
/// that its data promises must come about; a logged error fails the test as it does any other.
/// </summary>
public sealed class EveryCardTests : UnitTest
{
    /// <summary>
    /// Life starts 40000 below its maximum, so healing has room to show and damage does not kill.
    /// </summary>
    private const string Tough = "Hp=50000 MaxHp=90000";
    private const float Front = 44;

    private Promises _promises = null!;

    public static TheoryData<int> Cards =>
        [.. new CardCatalogue().All.Where(card => card is { IsCollectible: true, IsFoil: false }).Select(card => card.Id)];

    [Theory]
    [MemberData(nameof(Cards))]
    public void A_card_does_what_its_data_promises(int cardId)
    {
        Truce(cardId);
        _promises = new Promises(CardOf(Us, cardId));

        foreach (int target in (int[])[Footmen, Palisade, Owl, Lancers, Golem])
        {
            if (_promises.Open.Any())
                Try(cardId, target);
        }

        Assert.Empty(_promises.Open);
    }

    private void Try(int cardId, int targetId)
    {
        Sparring.ClearField();
        bool isSpell = CardOf(Us, cardId).Type == CardType.Skill;
        // Only these two targets get company. Around the golem stand five archers at X 5, 9, 13,
        // 17 and 21, around the footmen a single one.
        bool isCrowded = targetId is Footmen or Golem;
        var target = Stand(Them, targetId, 0, Front, Tough);
        if (isCrowded)
        {
            for (int i = 0; i < (targetId == Golem ? 5 : 1); i++)
                Stand(Them, Archers, 5 + 4 * i, Front - 9, Tough);
            Stand(Them, Maren, -5, Front - 9, Tough);
            target.AttackTargets = [Stand(Us, Footmen, 12, Front + 10, "Hp=90")];
            Stand(Us, Maren, -10, Front + 8, "Hp=100");
            Stand(Us, Archers, -14, Front + 12);
        }

        AwaitBirths();
        Us.SetCurrentCost(0);
        // A spell lands on the target itself, while units arrive 18 behind it.
        var units = Put(Us, cardId, 0, isSpell ? Front : Front + 18);
        // A spell leaves no units, and a unit card must bring exactly its Amount.
        Assert.Equal(isSpell ? 0 : CardOf(Us, cardId).Amount, units.Count);
        Pass(12);
        if (units is [var unit, ..] && _promises.Open.Any())
            Provoke(unit, target);
    }

    /// <summary>Whatever a skill may be waiting for, with death last.</summary>
    private void Provoke(ArmyBaseModel unit, ArmyBaseModel enemy)
    {
        // The amounts sit inside lambdas and are computed when their turn comes, so the near-fatal
        // hit uses the life and shield left by then. Summoned units die before the unit itself,
        // because nothing can be provoked from it afterwards.
        Action[] provocations =
        [
            .. Enumerable.Repeat(() => Hit(unit, enemy.ConvertToCasterData(), unit.MaxHp * 0.16f, DamageType.AttackDamage), 4),
            .. Enumerable.Repeat(() => Hit(unit, enemy.ConvertToCasterData(), 1), 8),
            () => TrialSkills.Cast(enemy, TrialSkills.Make(TrialSkills.Enemies, Curse()), unit),
            () => Put(Us, ArrowStorm, 70, -100),
            () => Put(Us, Footmen, 70, 100),
            .. Enumerable.Repeat(SlayBystander, 12),
            () => Hit(unit, enemy.ConvertToCasterData(), unit.Hp + unit.ShieldValue - 20),
            () => unit.Position = unit.Position.WithZ(0),
            () => Pass(4),
            () => ArmyFrameBuffer.GetAllAliveArmies(Us.Faction).FindAll(other => other.IsSummonUnit)
            .ForEach(other => Kill(other, enemy)),
            () => Kill(unit, enemy),
            () => Pass(2),
        ];
        // TakeWhile asks again before each step, so the series ends once all is kept or either
        // unit has left the field.
        foreach (var provoke in provocations.TakeWhile(_ => _promises.Open.Any() && unit != null && enemy != null))
        {
            provoke();
            Pass(0.3);
        }

        void SlayBystander()
        {
            var bystander = Stand(Them, Footmen, unit.Position.X + 10, unit.Position.Z);
            AwaitBirths();
            Kill(bystander, unit);
        }

        static SkillAffect Curse()
        {
            // One point of sight range hardly matters in itself; the negative mark is what makes
            // it a curse.
            var curse = TrialSkills.Add(AttributeType.SightRange, 1, seconds: 30);
            curse.isNegative = true;
            return curse;
        }
    }

    /// <summary>
    /// Running out of time is no failure here, since later steps may still keep the promise.
    /// </summary>
    private void Pass(double seconds) => World.RunUntil(() => !_promises.Open.Any(), seconds);
}
