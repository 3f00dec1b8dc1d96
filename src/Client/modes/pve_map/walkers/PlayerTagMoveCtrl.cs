using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>
/// A player on the local map. The player's own tag opens the location that it was heading for; any other goes inside there and is
/// hidden.
/// </summary>
public sealed class PlayerTagMoveCtrl : ContactListener
{
    /// <summary>Whoever has clicked on a place does not want to wait for it.</summary>
    private const float LongestOwnWalkSeconds = 2;

    private const float LongestWalkSeconds = 8, PointSpacing = 30, IdleSeconds = 30;
    private const float NameHeight = 36, NameGap = 16;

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
    private float _nameX;
    private string _targetStageId = StageData.None;
    private int _speed;
    private bool _isLocal;

    /// <summary>The tag has touched the location that it is heading for.</summary>
    private bool _isHideOnComplete;

    public string PlayerId => _headBoxNeedData.Pid;

    private Vector3 Place => Transform.LocalPosition;

    private float NameWidth => Math.Max(Name.PreferredWidth, TitleBg.Enabled ? TitleBg.Rect.Width : 0);

    /// <summary>The walk in progress.</summary>
    public Tween? CurrentTweener { get; private set; }

    /// <summary>Where several stand in one place, their names stand side by side, with their middle over it.</summary>
    public static void SetNamesApart(List<PlayerTagMoveCtrl> tags)
    {
        tags.Sort((one, other) => one.Place.X.CompareTo(other.Place.X));
        int first = 0;
        for (int i = 0; i < tags.Count; i++)
        {
            var tag = tags[i];
            tag._nameX = tag.Place.X;
            for (int j = 0; j < i; j++)
            {
                if (Math.Abs(tag.Place.Y - tags[j].Place.Y) < NameHeight)
                    tag._nameX = Math.Max(tag._nameX, tags[j]._nameX + (tag.NameWidth + tags[j].NameWidth) / 2 + NameGap);
            }
            if (tag._nameX == tag.Place.X)
                Centre(tags, ref first, i);
        }
        Centre(tags, ref first, tags.Count);
    }

    /// <summary>A traveller's name steps back while it would lie over a place's.</summary>
    /// <param name="places">In the map's units.</param>
    public void KeepNameOff(List<Rect> places)
    {
        var middle = Place.XY + NameCtrl.Transform.LocalPosition.XY;
        var name = new Rect(middle.X - NameWidth / 2, middle.Y - NameHeight / 2, NameWidth, TitleBg.Enabled ? NameHeight * 2 : NameHeight);
        bool isClear = true;
        foreach (var place in places)
            isClear &= !place.Overlaps(name);
        NameCtrl.SceneObject.Active = isClear;
        TitleParent.Active = isClear;
    }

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
        NameCtrl.Transform.LocalPosition = NameCtrl.Transform.LocalPosition.WithX(0);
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
        var (start, map) = (Transform.LocalPosition, SceneObject.GetInParents<PVELocalMapCtrl>());
        float seconds = Math.Min(
            Vector3.Distance(start, targetPos) / _speed, _isLocal ? LongestOwnWalkSeconds : LongestWalkSeconds);
        return CurrentTweener = Tween.Between(0, 1, seconds, MoveAlong).WithTarget(this).WithEase(Ease.Linear)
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

        // Straight on, and round the bays.
        void MoveAlong(float share)
        {
            var point = Vector3.Lerp(start, targetPos, share);
            Transform.LocalPosition = map?.KeepDry(point) ?? point;
        }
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
        (_targetStageId, _isHideOnComplete) = (StageData.None, false);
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

    /// <summary>Shifts the row of names that begins at the first by half of what its last has given way.</summary>
    private static void Centre(List<PlayerTagMoveCtrl> tags, ref int first, int end)
    {
        float shift = end > first ? (tags[end - 1]._nameX - tags[end - 1].Place.X) / 2 : 0;
        for (; first < end; first++)
        {
            var tag = tags[first];
            foreach (var sign in (ReadOnlySpan<Transform>)[tag.NameCtrl.Transform, tag.TitleParent.Transform])
                sign.LocalPosition = sign.LocalPosition.WithX(tag._nameX - tag.Place.X - shift);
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
