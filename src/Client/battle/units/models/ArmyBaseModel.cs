using Arvenhold.Client.Cards;

namespace BattleLogic;

public enum HealthState { Normal, Dying, Dead }

public enum RoadState { None, LeftRoad, MiddleRoad, RightRoad }

/// <summary>Asks for other clips than the usual ones together with an action.</summary>
public sealed record ArmyChangeClipParam(string? roleClipPath, string? horseClipPath, object? extParam);

/// <summary>What a unit on the field is: its card's settings, its attributes, its state and its other parts.</summary>
public partial class ArmyBaseModel : ArmyStatusBaseModel
{
    private const float RoadBorder = 30;
    private const double DyingShare = 0.1;
    private const float NotMeasured = -1;
    private static readonly Vector3 OffTheField = new(-2000);

    public bool IsRevived;
    public bool IsInRoadOfDoom;

    /// <summary>It has been healed at some time.</summary>
    public bool IsTreated;

    /// <summary>Somebody has just infected it, and the plague may still be on its way.</summary>
    internal float PlagueComesUntil;

    /// <summary>The unit that leads it.</summary>
    public SceneObject? Master;

    /// <summary>Whom its last attack command named. Every command brings a new list.</summary>
    public List<ArmyBaseModel>? AttackTargets;
    public NetCasterData? KillerData;
    public int KillNumber;
    public int SkillDamageKillNumber;

    /// <summary>Who struck it last; used up by the first skill that aims at the attacker.</summary>
    public ArmyBaseModel? AttackerData;

    /// <summary>Whose birth or death triggered the skill that is being prepared; used up like the attacker.</summary>
    public ArmyBaseModel? CurSkillTrigger;

    private Vector3 _areaFoundAt = Vector3.NaN, _scaleOutside;
    private Transform _thisTransform = null!;
    private ActionState _action;
    private float _bodyRange = NotMeasured;
    private float _bodyRadius = NotMeasured;

    public CardBaseModel CardModel { get; private set; } = null!;
    public ArmyAnimator AnimationCtrl { get; private set; } = null!;
    public ArmyBaseView view { get; private set; } = null!;
    public ArmyBaseController ctrl { get; private set; } = null!;
    public Collider ArmyCollider { get; private set; } = null!;

    /// <summary>None before its admission.</summary>
    public SkillHandler skillHandler { get; private set; } = null!;

    /// <summary>None on every client but the authority's.</summary>
    public BaseAI? baseAI { get => field.OrNull(); private set; }

    public bool IsDead => Hp < 1;

    /// <summary>A building, a tower or a crystal.</summary>
    public bool IsStructure => TypeOfArmy is CardType.Prop or CardType.Crystal or CardType.Tower;

    /// <summary>For scripts only.</summary>
    public HealthState PhysicalCondition =>
        IsDead ? HealthState.Dead : MaxHp * DyingShare >= Hp ? HealthState.Dying : HealthState.Normal;

    /// <summary>Where a unit will stand again that is out of the field, inside another one.</summary>
    internal Vector3? SwallowedAt { get; private set; }

    public RoadState Road => Position.X switch
    {
        > RoadBorder => RoadState.LeftRoad,
        < -RoadBorder => RoadState.RightRoad,
        _ => RoadState.MiddleRoad,
    };

    public Vector3 Position
    {
        get => _thisTransform.Position;
        set => _thisTransform.Position = value;
    }

    /// <summary>Of the cell under it. Every enemy in reach asks in every step, so it is looked up only after a move.</summary>
    public AreaName? Area
    {
        get
        {
            if (_areaFoundAt != Position)
                field = BattleFieldController.inst!.GridManager.PositionToBattleGridCtrl(
                    _areaFoundAt = Position)?.GridData.AreaName;
            return field;
        }
    }

    public ArmyBaseModel? FirstAttackTarget => AttackTargets is [var first, ..] ? first : null;

    /// <summary>The body's length, measured once.</summary>
    public float BodyRange => _bodyRange != NotMeasured ? _bodyRange : _bodyRange = MeasureBody(1);

    public float BodyRadius => _bodyRadius != NotMeasured ? _bodyRadius : _bodyRadius = MeasureBody(0.5f);

    /// <summary>The object carries its view and controller already.</summary>
    /// <param name="cm">An <see cref="ArmyCardModel"/>.</param>
    /// <param name="isPreview">The figure that hangs on the pointer while a card is placed; only the view cares.</param>
    public virtual void init(CardBaseModel cm, bool isPreview)
    {
        var card = (ArmyCardModel)cm;
        CardModel = card;
        AnimationCtrl = SceneObject.Get<ArmyAnimator>()!;
        view = SceneObject.Get<ArmyBaseView>()!;
        ctrl = SceneObject.Get<ArmyBaseController>()!;
        ArmyCollider = SceneObject.Get<Collider>()!;

        TakeIdentity(card);
        TakeAssets(card);
        TakeBehaviour(card);
        InitAttributes(card);
        IsProcessReEnter = card.isReEnter;
        NeedDeployByPlay = card.NeedDeployByPlay;

        view.initWithModel(this, isPreview);
        InitStatusManager(StatusModelType.Army, ValueText.Of(Bid));
    }

    public ActionState GetAction() => _action;

    public void SetAction(ActionState action, ArmyChangeClipParam? changeParam = null)
    {
        _action = action;
        view.PlayAnim(action, changeParam);
    }

    /// <summary>The seconds between two attacks; -1 for a unit that never attacks.</summary>
    public float GetAttackCooldown() => Agile > 0 ? 1 / Agile : -1;

    public bool IsAbleToMove() => MoveSpeed > 0 && !view.IsInEffectMove && !IsDead;

    /// <summary>
    /// What the unit has been through, as far as its skills go by it. No command tells of that, and every client counts for
    /// itself.
    /// </summary>
    internal int[] Past
    {
        get
        {
            var (target, blows) = ctrl.LastTarget;
            return [KillNumber, SkillDamageKillNumber, IsTreated ? 1 : 0, target, blows, .. skillHandler.Counters];
        }
        set
        {
            KillNumber = value[0];
            SkillDamageKillNumber = value[1];
            IsTreated = value[2] != 0;
            ctrl.LastTarget = (value[3], value[4]);
            skillHandler.Counters = value[5..];
        }
    }

    /// <summary>It has a skill that goes by who has struck it.</summary>
    internal bool BearsGrudges => Skills.Any(static skill =>
        skill.Base.EffectControllerType == EffectControllerType.ShieldAuraSkillController
        || skill.Base.SkillTargets.ContainsKey(SkillTargets.ArmyOnceDamageMe));

    /// <summary>A new record each time, so that its custom data may be written.</summary>
    public NetCasterData ConvertToCasterData() => new(Pid, PrId, Bid);

    public ArmyStatus? GetStatusByEvent(AffectEventType eventType)
    {
        if (!StatusManager.HasEvents)
            return null;
        var items = StatusManager.LstStatusItems;
        for (int i = 0; i < items.Count; i++)
        {
            if (items[i].status.eventType == eventType)
                return items[i].status;
        }

        return null;
    }

    /// <summary>For <see cref="ArmyManager.ChangeArmyFaction"/>, which also files the unit anew.</summary>
    public void ChangeFaction(CardFaction newFaction)
    {
        Faction = newFaction;
        view.OnFactionChanged();
    }

    public void OnArmyAdmission()
    {
        InitComponents();
        ArmyFrameBuffer.MarkDirty();
    }

    /// <summary>Looks up what the unit has only since its admission.</summary>
    public void InitComponents() => skillHandler = SceneObject.Get<SkillHandler>()!;

    public void ProcessRevive() => IsRevived = true;

    /// <summary>Takes it off the field, into another's mouth.</summary>
    internal void Vanish()
    {
        (SwallowedAt, _scaleOutside) = (Position, Transform.LocalScale);
        (Position, Transform.LocalScale) = (OffTheField, Vector3.Zero);
    }

    /// <summary>Puts it back where it was swallowed, if it was.</summary>
    internal void Reappear()
    {
        if (SwallowedAt is not { } place)
            return;
        SwallowedAt = null;
        (Position, Transform.LocalScale) = (place.WithY(0), _scaleOutside);
    }

    public void SetAI(BaseAI? ai) => baseAI = ai;

    public void SetSignType(ArmySignType signType)
    {
        SignType = signType;
        ArmyFrameBuffer.MarkDirty();
    }

    public void SetAIType(AiType aiType) => TypeOfAi = aiType;

    public void SetBornPos(Vector3 position) => BornPosition = position;

    public void OnRevive(ArmyBaseModel? casterModel, int reviveHp) => ctrl.OnNetRevive(casterModel, reviveHp);

    protected override void OnDynamicChanged(AttributeType type)
    {
        if (type is AttributeType.Hp or AttributeType.Strength)
            World.Single<ArmySpots>().LookCloselyAt(this);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _thisTransform = Transform;
    }

    private float MeasureBody(float share)
    {
        if (ArmyCollider != null)
            return ArmyCollider.Bounds.Size.Z * share;
        Log.Error("没有找到collider，物体名称：" + SceneObject.Name);
        return Transform.LocalScale.Z;
    }
}
