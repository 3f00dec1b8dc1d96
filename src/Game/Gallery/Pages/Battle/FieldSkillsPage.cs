/*
 * Casts one trial skill after another, a step for each kind. Show serves the kinds that need just
 * a caster, a target and one affect, while those that need other units, a second cast or an event
 * have steps written out below. Each step musters its units anew and builds its skill with the
 * TrialSkills helpers. The seconds handed to ShowAfter differ by kind, as effects take different
 * times to be worth looking at.
 */
using static Arvenhold.Game.Gallery.TrialSkills;
using Kind = BattleLogic.EffectControllerType;

namespace Arvenhold.Game.Gallery;

/// <summary>The kinds of field skill that no card of the set uses, each with an effect that a card could take.</summary>
public sealed class FieldSkillsPage : SkillStage
{
    private const int Queen = 107;
    /// <summary>
    /// Given to a skill and to its move alike, so that the black hole and its pull have the same
    /// length.
    /// </summary>
    private const float Lasts = 2;

    protected override void Build()
    {
        Open([Footmen, Queen]);
        Show(Kind.RoadOfDoom, 1);
        Show(Kind.PlagueAuraSkillController, 1);
        Show(Kind.ShieldAuraSkillController, 1);
        Show(Kind.NaturalCurtainController, 1.5f);
        Show(Kind.DragonFire, 0.8f);
        Show(Kind.ArrowWithEffect, 0.3f);
        Show(Kind.CrossBow, 0.5f);
        Show(Kind.FastArrow, 0.5f, copies: 5);
        Show(Kind.SwordInPoisionFire, 0.3f);
        Show(Kind.Fineknife, 0.45f);
        Show(Kind.BombExplode, 0.7f);
        Show(Kind.Storm, 0.8f);
        Show(Kind.DunJiaTianShu, 0.15f);
        Show(Kind.Elephant, 2);
        Show(Kind.ChooseGridAsTarget, 0.3f, new SkillAffect { affectParam = $"{Footmen},1,0,100" });
        Show(Kind.DevourSkillController, 1, Move(AffectMoveType.AffectMoveDevour, Lasts));
        Step("a black hole", () =>
        {
            Muster(Queen, Sparring.Them, z: 100);
            var hole = FieldSkill(Kind.BlackHole, Lasts, Move(AffectMoveType.AffectMoveBlackHole, Lasts));
            // Our boss casts this one, and the units that Muster returns are not used as casters.
            ShowAfter(0.35f, () => Cast(ArmyHelper.GetFriendBoss(CardFaction.Local)!, hole));
        });
        Step("a rope", () =>
        {
            var (caster, others) = Muster(Queen, Sparring.Them);
            // Leaves the last of the others alone on the field, so the rope has one unit to go
            // for; of three, the first two are destroyed.
            others[..^1].ForEach(unit => unit.ctrl.OnSyncForceDestroyArmy());
            Cast(caster, FieldSkill(Kind.PullSelfToTargetEffect, Lasts));
        });
        Step("a charge", () =>
        {
            var (caster, _) = Muster(Queen, Sparring.Them, z: 50);
            Cast(caster, FieldSkill(Kind.Charge2OpponentBossAndAffectArmy, Lasts));
            // Cast by the same unit on top of the charge from the line above, so it must come
            // second.
            ShowAfter(1, () => Cast(caster, Make("Self=0", Move(AffectMoveType.AffectMoveInCharge, 5, "1,0,0"))));
        });
        Step("a mark that grows with flags", () =>
        {
            var (caster, _) = Muster(Queen, Sparring.Them);
            Cast(caster, FieldSkill(Kind.DuYanMoWangEffectController));
            // Raised after the cast, so that the mark is there when the flags come.
            caster.ctrl.RaiseOnGetFlag(8, caster.Bid);
        });
        Step("a captain and his pawns", () =>
        {
            var (caster, _) = Muster(Queen, Sparring.Them);
            var summons = Make("Self=0", new SkillAffect { affectParam = $"{Footmen},2,-25,100" });
            summons.Base.type = SkillBaseType.SummonUnit;
            // The pawns are summoned first, since the circle cast below names the same card and
            // needs them on the field.
            Cast(caster, summons);
            ShowAfter(1.5f, () =>
                Cast(caster, FieldSkill(Kind.PawnGroupCircle, 0, new SkillAffect { affectParam = $"{Footmen},{Footmen}" })));
        });
    }

    private void Show(Kind kind, float seconds, SkillAffect? affect = null, int copies = 1) => Step($"{kind}", () =>
    {
        var (caster, others) = Muster(Queen, Sparring.Them);
        // Aims at the last of the others, so Muster has to return at least one.
        caster.AttackTargets = [others[^1]];
        // Without an affect of its own, a kind gets Hurt(). Copies becomes the summon count, 5 for
        // FastArrow and 1 for the rest, and the skill is entered in the caster's SkillActions
        // before the cast.
        var skill = FieldSkill(kind, Lasts, affect ?? Hurt());
        (skill.Base.SummonCount, caster.SkillActions[skill.ID]) = (copies, 0);
        ShowAfter(seconds, () => Cast(caster, skill));
    });
}
