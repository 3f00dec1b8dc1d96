using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Shell;

/// <summary>A column of buttons that hangs from the top bar, and folds away into it.</summary>
public sealed partial class HeadBannerBtnGroupCtrl : Component
{
    private const float RoomForControl = 40;

    private static readonly RedPointinfoType[] BadgesShownWhenFolded =
    [
        RedPointinfoType.MailTip, RedPointinfoType.WonderfulReportForRankLevelNewTip, RedPointinfoType.WonderfulReportNewTip,
        RedPointinfoType.BoxCount,
    ];

    public UIRect BtnList = null!;
    public UIRect? ControlBtn;

    /// <summary>On the control button; it stands for the badges that are folded away.</summary>
    public RedPointCtrl RedPoint = null!;

    public GridLayout GridGroup = null!;

    private readonly Dictionary<string, HeadBannerBtnCtrl> _btnDic = [];
    private readonly float _animationTime = 0.3f;
    private readonly Vector3 _controlBtnShowAngle = new(0, 0, 45);
    private List<HeadBannerBtnData> _btnDataList = [];
    private bool _isShow = true;

    /// <summary>From 0, folded, to 1.</summary>
    private float _openness = 1;

    private Tween? _sequence;

    /// <summary>Without a list, the group shows itself if it has buttons.</summary>
    public void InitShow(List<HeadBannerBtnData>? dataList)
    {
        if (dataList != null)
            UpdateBtnData(dataList);
        else
            SceneObject.Active = _btnDataList.Count > 0;
    }

    /// <summary>A button keeps the place that it first got, and stays when later lists leave it out.</summary>
    public void UpdateBtnData(List<HeadBannerBtnData> dataList)
    {
        _btnDataList = dataList.FindAll(data => data.Id is not ("8" or "9"));
        SceneObject.Active = true;
        foreach (var data in _btnDataList)
        {
            if (!_btnDic.TryGetValue(data.Id, out var button))
                button = _btnDic[data.Id] = HeadBannerBtnCtrl.GetBtn(BtnList.SceneObject);
            button.Show(data, ActionOf(data.Id));
        }
        SetOpenness(_openness);
    }

    public void OnBtnClick()
    {
        if (_isShow)
            HideList();
        else
            ShowList();
    }

    public void ShowList()
    {
        RedPoint.ShowRedPoint(0);
        Fold(isShow: true);
    }

    public void HideList()
    {
        CheckRedPoint();
        Fold(isShow: false);
    }

    /// <summary>For scripts only.</summary>
    public void ShowListImmediate()
    {
        _sequence?.Kill();
        SetOpenness(1);
        ControlBtn?.Transform.LocalRotation = Quaternion.Euler(_controlBtnShowAngle);
    }

    public void CheckRedPoint()
    {
        if (BadgesShownWhenFolded.Any(kind => RedPointManager.Inst.GetRedPointByType(kind) is { IsInShow: true }))
            RedPoint.ShowRedPoint(1);
    }

    private void Fold(bool isShow)
    {
        _isShow = isShow;
        _sequence?.Kill();
        _sequence = Tween.To(() => _openness, SetOpenness, isShow ? 1f : 0f, _animationTime).WithTarget(this);
    }

    // The control button lies on the foot of the open list, and hangs below the folded one.
    private void SetOpenness(float openness)
    {
        _openness = openness;
        float height = ((GridGroup.CellSize.Y + GridGroup.Spacing.Y) * _btnDataList.Count + RoomForControl) * openness;
        BtnList.SizeDelta = BtnList.SizeDelta with { Y = height };
        if (ControlBtn == null)
            return;

        float drop = height + ControlBtn.Size.Y * (0.5f - openness);
        ControlBtn.Transform.LocalPosition = BtnList.Transform.LocalPosition - new Vector3(0, drop, 0);
        ControlBtn.Transform.LocalRotation = Quaternion.Euler(new Vector3(0, 0, 180 * (1 - openness)));
    }
}
