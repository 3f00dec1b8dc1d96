namespace Arvenhold.Game.Gallery;

/// <summary>A battle in which nobody moves or strikes, so that a skill is all there is to see.</summary>
public abstract class SkillStage : GalleryPage
{
    protected const int Footmen = 101;

    private const float EffectsFade = 2;

    protected void Open(int[] cards)
    {
        OpenBattle(new Sparring { Ours = cards, Theirs = [Footmen] });
        Pilot.Until("the camps to stand", () => ArmyFrameBuffer.GetAllArmies().TrueForAll(unit => unit.IsFinishBorn));
        ArmyFrameBuffer.GetAllArmies().ForEach(unit => unit.ctrl.DestroyAI());
    }

    /// <summary>Clears the field, and puts four sturdy footmen of one side round a point.</summary>
    protected List<ArmyBaseModel> Muster(BattlePlayerCtrl side, Vector3 centre)
    {
        // What is left of the step before, summoned units too, is over by then.
        Pilot.Wait(EffectsFade);
        Sparring.ClearField();
        Vector3[] places = [new(0, 0, 10), new(12, 0, -2), new(-12, 0, 0), new(0, 0, -12)];
        var units = places.Select(place => Sparring.Stand(side, Footmen, centre + place)).ToList();
        foreach (var unit in units)
        {
            unit.InitAttribute(AttributeType.MaxHp, 2000);
            unit.InitAttribute(AttributeType.Hp, 1500);
        }

        Pilot.Wait(EffectsFade);
        return units;
    }

    /// <summary>One of our units before four footmen, with the nearest as its target. Its own skills hold back.</summary>
    protected (ArmyBaseModel Caster, List<ArmyBaseModel> Others) Muster(int cardId, BattlePlayerCtrl side, float z = 12)
    {
        var others = Muster(side, new Vector3(0, 0, z - 26));
        var caster = Sparring.Stand(Sparring.Us, cardId, new Vector3(0, 0, z));
        caster.skillHandler.CelarSkill();
        caster.AttackTargets = [others[0]];
        Pilot.Until("the caster to stand", () => caster.IsBorn);
        Pilot.Wait(1);
        return (caster, others);
    }

    /// <summary>Casts so that the step's picture is taken that many seconds later.</summary>
    protected void ShowAfter(float seconds, Action cast)
    {
        Tween.After((float)Math.Max(0, SecondsToSettle - seconds), cast);
        Pilot.Wait(Math.Max(0, seconds - SecondsToSettle));
    }
}
