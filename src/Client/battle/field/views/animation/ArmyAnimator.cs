namespace BattleLogic;

/// <summary>
/// Plays a unit's actions on its figure and its mount. The rules hang on it: a blow leaves, and a cast takes effect, when the
/// clip passes the event that this adds to it.
/// </summary>
public partial class ArmyAnimator : Component
{
    /// <summary>The share of the death clip at which the figure stays lying.</summary>
    private const float LastPose = 0.9f;

    private Animator _animRole = null!;
    private Animator? _animHorse;
    private ArmyAnimClipData _roleClipData = null!;
    private ArmyAnimClipData? _horseClipData;
    private ArmyBaseView? _armyView;
    private ArmyBaseModel? _armyModel;
    private SkillController? _skillCtrl;

    /// <summary>The action last asked for; the graph may have gone on to idle by itself.</summary>
    private ActionState _state;

    /// <summary>Corrects the pace of the walk, so that the feet keep up with the ground.</summary>
    public float MoveAmendRatio { private get; set; } = 1;

    public bool IsBorn => !IsPlayingForState(ActionState.Build) && !IsPlayingForState(ActionState.Birth);

    public static bool IsLoop(ActionState state) =>
        state is ActionState.Build or ActionState.Idle or ActionState.Move or ActionState.Win;

    public void Init(ArmyAnimPreloadInfo roleAnimInfo, ArmyAnimPreloadInfo? horseAnimInfo, SceneObject? horse,
        bool ignoreSmallAnim)
    {
        _animRole = InitAnimator(SceneObject);
        _roleClipData = new ArmyAnimClipData(_animRole, roleAnimInfo, ignoreSmallAnim);
        if (horse == null)
            return;
        _animHorse = InitAnimator(horse);
        if (horseAnimInfo != null)
            _horseClipData = new ArmyAnimClipData(_animHorse, horseAnimInfo, ignoreSmallAnim);
    }

    public void OnArmyAdmission()
    {
        _armyModel = SceneObject.Get<ArmyBaseModel>();
        _armyView = SceneObject.Get<ArmyBaseView>();
        _skillCtrl = SceneObject.Get<SkillController>();
        SetupEvents(ActionState.Attack, null);
    }

    public void OnRevive()
    {
        PauseAnimation(false);
        Play(ActionState.Build);
    }

    /// <summary>A looping action that is playing already just goes on; any other starts again.</summary>
    public void Play(ActionState state, ArmyChangeClipParam? changeParam = null)
    {
        if (state == ActionState.None || (state == _state && IsLoop(state)))
            return;
        _state = state;
        BeginPlayAnim(state, changeParam);
    }

    private void BeginPlayAnim(ActionState state, ArmyChangeClipParam? changeParam)
    {
        if (changeParam != null)
            ChangeClip(state, changeParam);
        if (state == ActionState.Move)
            SetAnimMoveSpeed();
        else if (state == ActionState.Attack && _armyModel != null)
            SetAnimAtkSpeed(_armyModel.Agile);

        ArmyAnimatorHelper.PlayAnim(_animRole, state);
        if (_animHorse != null)
            ArmyAnimatorHelper.PlayAnim(_animHorse, state);
    }

    /// <summary>Gives an action another clip without playing it.</summary>
    public void ChangeClip(ActionState state, ArmyChangeClipParam changeParam)
    {
        _roleClipData.SetNewClip(state, changeParam.roleClipPath);
        _horseClipData?.SetNewClip(state, changeParam.horseClipPath);
        SetupEvents(state, changeParam);
    }

    /// <summary>Only moving and attacking have a pace of their own, and an attack never plays slower than it was made.</summary>
    public void SetStateSpeed(ActionState state, float speedRatio)
    {
        if (state is not (ActionState.Move or ActionState.Attack))
        {
            Log.Error("暂无此定义，需要先到通用动作控制器中添加相应参数！ " + state);
            return;
        }
        var (factor, value) = state == ActionState.Move ? ("SpeedRun", speedRatio) : ("SpeedAtk", Math.Max(speedRatio, 1));
        _animRole.SetSpeedFactor(factor, value);
        _animHorse?.SetSpeedFactor(factor, value);
    }

    public void SetAnimAtkSpeed(float agile) =>
        SetStateSpeed(ActionState.Attack, ArmyAnimatorHelper.GetNormalizedLength(_animRole, ActionState.Attack) * agile);

    public void SetAnimMoveSpeed()
    {
        if (_armyModel == null)
            return;
        float origin = _armyModel.OriginMoveSpeed;
        SetStateSpeed(ActionState.Move, MoveAmendRatio * (origin > 0 ? _armyModel.MoveSpeed / origin : 1));
    }

    public void PauseAnimation(bool isPause)
    {
        _animRole.Speed = isPause ? 0 : 1;
        _animHorse?.Speed = _animRole.Speed;
    }

    public void IgnoreTimeScale(bool isIgnore)
    {
        _animRole.IsUnscaled = isIgnore;
        _animHorse?.IsUnscaled = isIgnore;
    }

    public AnimClipLoadState GetClipLoadState(ActionState state) => _roleClipData.GetClipLoadState(state);

    /// <summary>The whole part counts the finished passes of the present action.</summary>
    public float GetPlayCount() => _animRole.NormalizedTime;

    public bool IsPlayingForState(ActionState state) => _animRole.State == ArmyAnimatorHelper.StateName(state);

    protected override void OnUpdate()
    {
        if (_animRole is not { Enabled: true })
            return;

        switch (_animRole.State)
        {
            case nameof(ActionState.Build) when _armyModel != null && !IsStillBuilding():
                Play(ActionState.Birth);
                break;
            case nameof(ActionState.Birth) when GetClipLoadState(ActionState.Birth) != AnimClipLoadState.LoadNormal:
                Play(ActionState.Idle);
                break;
            case nameof(ActionState.Dead) when _animRole.NormalizedTime >= LastPose:
                _animRole.Play(nameof(ActionState.Dead), LastPose);
                _animRole.Enabled = false;
                break;
        }
    }

    private static Animator InitAnimator(SceneObject figure)
    {
        figure.DestroyComponent<ClipPlayer>();
        var animator = figure.GetOrAdd<Animator>();
        animator.Graph = ArmyAnimatorHelper.SharedGraph.Copy();
        return animator;
    }

    private bool IsStillBuilding() =>
        _armyModel is PropModel { BuildTime: > 0 } prop && GetClipLoadState(ActionState.Build) == AnimClipLoadState.LoadNormal
        && _animRole.NormalizedTime * _animRole.Length <= prop.BuildTime;
}

/// <summary>A building's, by another name. For scripts only.</summary>
public class PropAnimator : ArmyAnimator;

/// <summary>A crystal's, by another name. For scripts only.</summary>
public sealed class CrystalAnimator : PropAnimator;

/// <summary>A tower's, by another name. For scripts only.</summary>
public sealed class TowerAnimator : PropAnimator;
