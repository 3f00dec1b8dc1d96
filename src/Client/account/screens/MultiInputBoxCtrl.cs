using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Account;

/// <summary>Asks for several texts, one a row, and grows to hold them. Each use makes a new box.</summary>
public sealed class MultiInputBoxCtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/UITemplates/Dialog/MultiInputBox.template";

    public SceneObject InputParent = null!;
    public UIRect BtnParent = null!;

    /// <summary>The panel whose height follows the rows.</summary>
    public UIRect BG = null!;

    public RawImage ClickBG = null!;

    private readonly List<LogonInputItemCtrl> _itemList = [];
    private float _minHeight = 476;
    private float _space = 10;
    private float _topAndBottomPadding = 30;
    private ConfirmCallBackLst? _confirmCallBack;
    private ZrCallBackVoid? _cancelCallBack;

    /// <summary>Gets the rows' texts. It reports its own objections, and answers whether the box may close.</summary>
    public delegate bool ConfirmCallBackLst(List<object?> texts);

    public static MultiInputBoxCtrl GetMultiInputBox() =>
        LogicUtils.AddChild<MultiInputBoxCtrl>(AlertManager.Panel, TemplatePath, goName: "MultiInputBox")!;

    public void Init(IEnumerable<string> inputFieldTipList, ConfirmCallBackLst? confirmCallBack, ZrCallBackVoid? cancelCallBack)
    {
        foreach (var (index, tip) in inputFieldTipList.Index())
        {
            var row = LogonInputItemCtrl.GetItem(InputParent);
            row.Init(index, "", tip, InputContent.Standard);
            _itemList.Add(row);
        }

        SetItemPos(_itemList.LastOrDefault()?.Rect.Height ?? 0);
        _confirmCallBack = confirmCallBack;
        _cancelCallBack = cancelCallBack;
        EffectUtils.ShowBlurEffect(null, ClickBG);
        ShowDialog();
    }

    /// <summary>Centres the rows, with the buttons below them, in the panel.</summary>
    public void SetItemPos(float itemHeight)
    {
        float step = itemHeight + _space;
        float content = _itemList.Count * step + BtnParent.Height;
        BG.Height = Math.Max(_minHeight, content + 2 * _topAndBottomPadding);

        foreach (var (index, row) in _itemList.Index())
            row.Transform.LocalPosition = new Vector3(0, (content - itemHeight) / 2 - step * index, 0);
        BtnParent.Transform.LocalPosition = new Vector3(0, (BtnParent.Height - content) / 2, 0);
    }

    public void ClickConfirmCallBack()
    {
        if (_confirmCallBack?.Invoke([.. _itemList.Select(row => row.InputText)]) == true)
            HideDialog();
    }

    public void ClickCancelCallBack()
    {
        _cancelCallBack?.Invoke();
        HideDialog();
    }
}
