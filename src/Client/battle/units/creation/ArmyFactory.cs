/*
 * Makes units from cards and brings them onto the field. CreateNewCard builds a lone unit or a
 * formation of pawns, and ArmyAdmission places a unit and starts its life through its controller.
 * The two steps are separate so that a unit can exist as a preview without entering;
 * DeletePreloadArmyFromBuffer clears such a one away. CallArmy runs both steps for a played card.
 */
using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>Turns cards into units on the field.</summary>
public static partial class ArmyFactory
{
    /// <summary>The outline of summoned units.</summary>
    private static readonly Color _summonColor = Color.FromBytes(0, 181, 255);

    /// <summary>Lets a played card's units enter the field. At a re-entry, pawns come back one by one and unannounced.</summary>
    public static void CallArmy(CardBaseModel info)
    {
        if (CreateNewCard(info, needPhalanx: !info.isReEnter, isPreview: false) is not { } card)
            return;

        // Only a formation has this component; it admits its own pawns, while a lone unit is
        // admitted here.
        var phalanx = card.Get<Phalanx>();
        if (phalanx != null)
            phalanx.ArmyAdmission(master: null);
        else
            ArmyAdmission(card, info.BornPos);
        // Raised after admission, so listeners get units that are already on the field. The spread
        // copies the pawn list, which shrinks as pawns die.
        if (!info.isReEnter)
            BattleFieldEventController.inst?.RaiseOnCreateArmies(phalanx != null ? [.. phalanx.PawnUnits] : [card]);
    }

    /// <summary>A unit, or a <see cref="Phalanx"/> of them, that has not entered the field yet.</summary>
    public static SceneObject? CreateNewCard(CardBaseModel info, bool needPhalanx, bool isPreview)
    {
        // Other kinds of card always give a single unit, whatever needPhalanx says.
        if (!needPhalanx || info is not PawnCardModel troop)
            return CreateArmyObject(info, isPreview);

        var phalanx = new SceneObject("Phalanx_" + info.Name);
        phalanx.Add<Phalanx>().InitPawns(troop, isPreview);
        return phalanx;
    }

    public static SceneObject? CreateArmyObject(CardBaseModel info, bool isPreview)
    {
        // Only picks the set of components. They are added further down, once the figure exists,
        // so a failed load leaves nothing half equipped.
        Func<SceneObject, ArmyBaseModel>? equip = info.Type switch
        {
            CardType.Hero => Equip<HeroView, HeroModel, HeroController>,
            CardType.Pawn => Equip<PawnView, PawnModel, PawnController>,
            CardType.Prop => Equip<PropView, PropModel, PropController>,
            CardType.Crystal => Equip<CrystalView, CrystalModel, CrystalController>,
            CardType.Tower => Equip<TowerView, TowerModel, TowerController>,
            _ => null,
        };
        if (equip == null || info is not ArmyCardModel card)
        {
            Log.Error("没有这个类型：" + info.Type);
            return null;
        }

        var crystal = card as CrystalCardModel;
        var army = crystal != null
            ? CreateCrystal(crystal, isPreLoadRes: false)
            : CreateCardObject(card, isPreLoadRes: false, isPreview);
        if (army == null)
        {
            Log.Error("ERROR! 卡牌加载失败：" + info.Name);
            return null;
        }

        // The model must know its card before the banner and the look are added.
        equip(army).init(card, isPreview);
        if (crystal is { signType: ArmySignType.Boss })
            CreateFlag(crystal, isPreLoadRes: false);
        InitShader(army, card);
        // A unit waits without an AI; CreateAI gives it one on admission.
        army.Get<BaseAI>()?.Remove();
        return army;
    }

    public static void ArmyAdmission(SceneObject card, Vector3 bornPos)
    {
        // Both skill components must be there before OnArmyAdmission, which fetches them and calls
        // them without a null check.
        card.GetOrAdd<SkillController>();
        card.GetOrAdd<SkillHandler>();
        var ctrl = card.Get<ArmyBaseController>()!;
        // The unit is moved first, so that its AI and its birth effect start from the right place.
        ctrl.InstantBorn(bornPos);
        ctrl.OnArmyAdmission();
    }

    /// <summary>Removes what <see cref="CreateNewCard"/> made for a preview.</summary>
    public static void DeletePreloadArmyFromBuffer(SceneObject? card)
    {
        if (card == null)
            return;
        if (card.Get<ArmyBaseModel>() is { } model)
        {
            // A unit is entered with the manager only on admission, which a preview has not had.
            ArmyManager.inst.DeleteArmy(model, needProcessArmyManager: false);
        }
        else if (card.Get<Phalanx>() is { } phalanx)
        {
            // The pawns are cleared while the formation that lists them still exists.
            phalanx.ClearPreloadPawns();
            phalanx.DestroyThis();
        }
    }

    /// <summary>Gives the unit the look that it has when nothing is the matter with it.</summary>
    public static void InitShader(SceneObject army, CardBaseModel info)
    {
        var view = army.Get<ArmyBaseView>()!;
        var look = info.Type != CardType.Crystal ? ShaderType.BattleUnitStandard
            : info.Race == CardRace.Thousands ? ShaderType.BattleUnitStandard3
            : ShaderType.BattleUnitStandard2;
        view.SetShader(look, Color.White, isInit: true, isContainsWepon: false);
        // Summoned units get the outlined look on top of the one just set, so this call has to
        // come second.
        if (info.isSummonUnit)
            view.SetShader(ShaderType.BattleUnitStandardWithOutLine, _summonColor, isInit: true, isContainsWepon: false);
    }

    private static ArmyBaseModel Equip<TView, TModel, TController>(SceneObject army)
        where TView : ArmyBaseView where TModel : ArmyBaseModel where TController : ArmyBaseController
    {
        // The controller comes last, because its OnAwake looks up the view and the model and hands
        // itself to the view.
        army.GetOrAdd<TView>();
        var model = army.GetOrAdd<TModel>();
        army.GetOrAdd<TController>();
        return model;
    }
}
