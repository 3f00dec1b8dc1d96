using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>
/// A player on the local map. The player's own tag opens the location that it was heading for; any other goes inside there and is
/// hidden.
/// </summary>
public sealed class PlayerTagMoveCtrl : ContactListener
{
    private const float LongestWalkSeconds = 8, PointSpacing = 30, IdleSeconds = 30;

    private static readonly Color OwnNameColor = Color.FromBytes(252, 255, 82);

    public SceneObject PlayerHeadParent = null!, TitleParent = null!;
    public Text Name = null!;
    public PlayerNameTextCtrl NameCtrl = null!;
    public Image TitleBg = null!;

    /// <summary>Tells the player's own tag from the crowd.</summary>
    public SceneObject OwnMark = null!;

    private PlayerSimpleData _headBoxNeedData = null!;
    private PlayerTitleCtrl? _playerTitle;
    private PlayerHeadshotCtrl? _headShot;
    private Action<SceneObject>? _pointCrateCallBack;
    private ZrCallBackString? _hideCallBack;
    private ZrCallBackVoid? _aniationKillCallBack;
    private TaskHandle? _idle;
    private Vector3 _lastPoint;
    private string _targetStageId = StageData.None;
    private int _speed;
    private bool _isLocal;

    /// <summary>The tag has touched the location that it is heading for.</summary>
    private bool _isHideOnComplete;

    public string PlayerId => _headBoxNeedData.Pid;

    private Vector3 Place => Transform.LocalPosition;

    /// <summary>The walk in progress.</summary>
    public Tween? CurrentTweener { get; private set; }

    public static PlayerTagMoveCtrl CreateOnePlayerTag(SceneObject parent) =>
        LogicUtils.AddChild<PlayerTagMoveCtrl>(parent, PVEMap.Templates + "PlayerTag")!;

    /// <param name="speed">In map units a second.</param>
    /// <param name="pointCrateCallBack">Drops a dot where the tag is.</param>
    public void Init(
        int speed, Vector3 initPos, Action<SceneObject>? pointCrateCallBack, PlayerSimpleData data, bool isLocal,
        ZrCallBackString? hideCallBack)
    {
        _speed = speed;
        _pointCrateCallBack = pointCrateCallBack;
        _headBoxNeedData = data;
        _isLocal = isLocal;
        _hideCallBack = hideCallBack;
        Transform.LocalPosition = initPos;
        _isHideOnComplete = false;
        OwnMark.Active = isLocal;

        LoadHead(PlayerHeadshotData.InitHeadData(data.FaceId, data.FaceFrameId, data.TopCount, data.RankLevel));
        Name.SetText(data.NickName);
        if (isLocal)
            Name.Color = OwnNameColor;
        LogicUtils.ShowBlueVip(NameCtrl, data.BlueVipInfo, true);
        TitleBg.Enabled = PlayerTitleCtrl.ShowTitle(data.PlayerTitle, ref _playerTitle, TitleParent);
    }

    /// <param name="finishCallBack">Runs only at the end of a walk that has reached its location.</param>
    /// <param name="killCallBack">Runs when the player's own walk is cut off.</param>
    /// <param name="moveCompleteCallBack">Runs at the end of any walk.</param>
    public Tween? MoveToTarget(
        Vector3 targetPos, ZrCallBackVoid? finishCallBack, ZrCallBackVoid? onUpdateCallBack, string targetStageId,
        ZrCallBackVoid? killCallBack = null, ZrCallBackVoid? moveCompleteCallBack = null)
    {
        CutOff();
        StopTask(_idle);
        _targetStageId = targetStageId;
        _isHideOnComplete = false;
        _aniationKillCallBack = _isLocal ? killCallBack : null;
        if (_pointCrateCallBack == null)
        {
            Log.Error("路径点创建回调不能为空");
            return null;
        }

        DropPoint();
        float seconds = Math.Min(Vector3.Distance(Place, targetPos) / _speed, LongestWalkSeconds);
        return CurrentTweener = Transform.TweenLocalPosition(targetPos, seconds).WithEase(Ease.Linear)
            .OnStep(() =>
            {
                if (Vector3.Distance(_lastPoint, Transform.LocalPosition) >= PointSpacing)
                    DropPoint();
                onUpdateCallBack?.Invoke();
            })
            .OnComplete(() =>
            {
                moveCompleteCallBack?.Invoke();
                Arrive(finishCallBack);
            });
    }

    public void FlashToTarget(Vector3 targetPos)
    {
        FinishCurrentAnimation();
        Transform.LocalPosition = targetPos;
        RememberPlace();
    }

    /// <summary>Cuts the walk off, unless it leads to that location.</summary>
    public void FinishCurrentAnimation(string stageId)
    {
        if (stageId != _targetStageId)
            FinishCurrentAnimation();
    }

    public void FinishCurrentAnimation()
    {
        CutOff();
        _targetStageId = StageData.None;
        _isHideOnComplete = false;
    }

    /// <summary>The player's own tag never hides.</summary>
    public void Hide()
    {
        if (_isLocal)
            return;
        FinishCurrentAnimation();
        SceneObject.Active = false;
        _hideCallBack?.Invoke(PlayerId);
    }

    public void ClickHeadIcon() => PVEMap.ShowHeadBox(_headBoxNeedData, _headShot!);

    protected override void OnContact(ContactPhase phase, Collider other)
    {
        if (other.SceneObject.Get<PVEStageItemCtrl>() is not { } stage)
            return;
        if (phase == ContactPhase.Exit)
        {
            if (_isLocal)
                stage.HideMissionIcon();
        }
        else if (_targetStageId == StageData.None)
        {
            if (_isLocal)
                stage.SetIsCanClick(true);
        }
        else if (!_isHideOnComplete)
        {
            // Not only at the first touch: the tag may be sent to a location that it is just passing through.
            _isHideOnComplete = stage.ShowMissionIcon(_targetStageId, _isLocal);
        }
    }

    private void LoadHead(PlayerHeadshotData data)
    {
        PlayerHeadshotCtrl.ShowHeadShot(ref _headShot, PlayerHeadParent, data, _isLocal ? null : ClickHeadIcon);

        // The own head must not stand in the way of a click on the location below it.
        _headShot.FaceIcon.CatchesPointer = _headShot.FaceFrame.CatchesPointer = !_isLocal;
    }

    private void DropPoint()
    {
        _lastPoint = Transform.LocalPosition;
        _pointCrateCallBack!(SceneObject);
    }

    private void CutOff()
    {
        if (CurrentTweener is not { } walk)
            return;
        CurrentTweener = null;
        walk.Kill();
        _aniationKillCallBack?.Invoke();
    }

    private void Arrive(ZrCallBackVoid? finishCallBack)
    {
        CurrentTweener = null;
        RememberPlace();
        if (_isHideOnComplete)
        {
            Hide();
            finishCallBack?.Invoke();
        }
        else if (!_isLocal && !_headBoxNeedData.IsRobot)
        {
            _idle = StartTask(YieldHideNoMoveOtherPlayer());
        }
    }

    private void RememberPlace()
    {
        if (_isLocal)
            Cookie.SetPrivate(PVEMap.PositionKey, LogicUtils.Vector3ToString(Transform.LocalPosition));
    }

    private IEnumerator YieldHideNoMoveOtherPlayer()
    {
        yield return Wait.Seconds(IdleSeconds);
        Hide();
    }
}
