using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>
/// The chat of a room for two. The room keeps the history and sends; this only shows, and is hidden between uses.
/// </summary>
public sealed class LegendHallRoomChatDialogCtrl : ZrBaseDialog
{
    private const string Folder = "BuildOut/SceneTemplates/LegendHall/Room/";

    public InputField Input = null!;
    public ScrollListCtrl ScrollList = null!;
    public Text SendBtnText = null!;
    public SceneObject NoneTip = null!;

    private readonly List<LegendHallRoomChatData> _dataList = [];
    private ZrCallBackString? _localSendCallBack;
    private ZrCallBackVoid? _hideCallBack;

    /// <param name="parent">It must fill the screen.</param>
    public static LegendHallRoomChatDialogCtrl GetDialog(SceneObject parent) =>
        LogicUtils.AddChild<LegendHallRoomChatDialogCtrl>(parent, Folder + "LegendHallRoomChatDialog", isSetSizeZero: true)!;

    /// <param name="localSendCallBack">Gets what was typed, which may be nothing.</param>
    public void Init(IEnumerable<LegendHallRoomChatData> lines, ZrCallBackString? localSendCallBack, ZrCallBackVoid? hideCallBack)
    {
        _localSendCallBack = localSendCallBack;
        _hideCallBack = hideCallBack;
        SceneObject.Active = true;
        _dataList.AddRange(lines);
        ShowLines();
        SendBtnText.SetText(LangDicChat.chatBtnSend);
        Input.Focus();
    }

    /// <param name="removeCount">What <see cref="LegendHallRoomChatDataManager.AddData"/> has answered.</param>
    public void AddData(LegendHallRoomChatData line, int removeCount)
    {
        if (removeCount < 0 && _dataList.Count > 0)
            _dataList.RemoveAt(0);
        _dataList.Add(line);
        ShowLines();
    }

    public void ClickSend()
    {
        _localSendCallBack?.Invoke(Input.Value);
        Input.Value = "";
        Input.Focus();
    }

    public void Hide()
    {
        SceneObject.Active = false;
        _dataList.Clear();
        ScrollList.PutAway();
        _hideCallBack?.Invoke();
    }

    // Filled anew, so that the newest line is in view however far back the player has read.
    private void ShowLines()
    {
        NoneTip.Active = _dataList.Count == 0;
        ScrollList.PutAway();
        ScrollList.Init(_dataList.Count, CreateRow);
    }

    private ScrollBaseItem? CreateRow(ScrollBaseItem? item, Transform parent, int idx)
    {
        if (item is not LegendHallRoomChatItemCtrl row)
            return LogicUtils.AddChild<LegendHallRoomChatItemCtrl>(parent.SceneObject, Folder + "LegendHallRoomChatItem");
        if (idx < 0 || idx >= _dataList.Count)
            return null;

        row.Transform.SetParent(parent, keepWorldPlacement: false);
        row.Init(_dataList[row.Idx = idx], ScrollList.ShowRect.Width);
        return row;
    }
}

/// <summary>A speech bubble as large as its words: the player's own on the right, the other's on the left.</summary>
public sealed class LegendHallRoomChatItemCtrl : ScrollBaseItem
{
    private const float WidestShare = 0.75f;

    public Image TextBg = null!;
    public Text Msg = null!;
    public float UpPadding, DownPadding, LeftPadding, RightPadding;
    public Color OwnColor, OtherColor;

    public void Init(LegendHallRoomChatData line, float maxWidth)
    {
        bool isOwn = line.Pid == Player.LocalPlayer.PlayerID;
        Msg.Rect.Width = maxWidth * WidestShare - LeftPadding - RightPadding;
        Msg.SetText(line.Msg);
        Msg.Rect.Width = Math.Min(Msg.Rect.Width, Msg.PreferredWidth + 1);
        Msg.Rect.Height = Msg.PreferredHeight + 1;

        var bubble = Msg.Rect.Size + new Vector2(LeftPadding + RightPadding, UpPadding + DownPadding);
        Rect.Size = new Vector2(maxWidth, bubble.Y);
        TextBg.Rect.Size = bubble;
        TextBg.Rect.AnchoredPosition = new Vector2((isOwn ? 1 : -1) * ((maxWidth - bubble.X) / 2 - RightPadding), 0);
        TextBg.Color = isOwn ? OwnColor : OtherColor;
    }
}
