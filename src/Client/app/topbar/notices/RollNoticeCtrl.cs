namespace Arvenhold.Client.Shell;

/// <summary>The strip near the top of the screen across which one announcement scrolls.</summary>
public sealed class RollNoticeCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/Common/RollNotice";

    /// <summary>A roll lasts as long as its text is wide at this rate, however far it has to travel.</summary>
    private const float TextUnitsPerSecond = 100;

    private static RollNoticeCtrl? _instance;

    public Text lbText = null!;
    public UIRect ShowRectTrans = null!;
    public UIRect LabelRectTrans = null!;

    public static RollNoticeCtrl Instance => _instance = _instance.OrNull()
        ?? LogicUtils.AddChild<RollNoticeCtrl>(App.inst.rollNoticeParent, TemplatePath, goName: "RollNotice")!;

    /// <summary>For scripts only.</summary>
    public static bool isNeedShow(string curScene) => !Scenes.listScenesHideRollNotice.Contains(curScene);

    public static void destroyRollNotice() => _instance.OrNull()?.SceneObject.DestroyNow();

    /// <summary>Scrolls the text across once, against the direction of reading.</summary>
    public void JudgeShow(string info, ZrCallBackVoid finishCallBack)
    {
        Transform.LocalPosition = new Vector3(Transform.LocalPosition.X, 365, 0);
        ShowRectTrans.SetOffsets(ShowRectTrans.OffsetMin.WithX(200), ShowRectTrans.OffsetMax.WithX(-200));
        Transform.SetAsLastSibling();
        SceneObject.Active = true;
        lbText.SetText(info);
        LabelRectTrans.Width = lbText.PreferredWidth + 1;

        var label = LabelRectTrans.Transform;
        float outside = (ZrLanguage.isRightToLeft ? -1 : 1) * (ShowRectTrans.Width + LabelRectTrans.Width) / 2;
        label.LocalPosition = label.LocalPosition.WithX(outside);
        label.TweenLocalPosition(label.LocalPosition.WithX(-outside), LabelRectTrans.Width / TextUnitsPerSecond)
            .WithEase(Ease.Linear)
            .Unscaled()
            .OnComplete(finishCallBack.Invoke);
    }

    public void closeRollNotice() => SceneObject.Active = false;
}
