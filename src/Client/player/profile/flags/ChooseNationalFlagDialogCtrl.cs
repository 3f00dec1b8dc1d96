/*
 * Lets the player pick a national flag. GetDialog creates the dialog and Init asks the server for
 * the list, which waits in a queue. ShowFlag starts FillPage, which turns up to 50 queued entries
 * into items, and scrolling to the end starts the next page. A click only changes the remembered
 * id; Close passes it to the opener and destroys the dialog.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Players;

/// <summary>Lists the flags page by page, and tells its opener the chosen one as it closes.</summary>
public sealed class ChooseNationalFlagDialogCtrl : ZrBaseDialog
{
    /// <summary>
    /// Counts entries taken from the queue, not items shown. A list of 120 is taken as 50, 50 and
    /// 20.
    /// </summary>
    private const int _pageCount = 50;

    // One edition does not offer one flag.
    private const string Edition = "vrelk", LeftOutOfEdition = "77";

    public RawImage BG = null!;
    public SceneObject FlagParent = null!;
    public ScrollRectCtrl ScrollCtrl = null!;

    private readonly Dictionary<string, NationalFlagItemCtrl> _itemDic = [];
    /// <summary>
    /// The flags not yet shown. It is empty both before the reply and after the last page.
    /// </summary>
    private Queue<(string Id, string Name)> _rstList = [];
    private string _currentSelectFlag = PlayerModel.DefaultNationalFlagId;
    private ZrCallBackString? _finishCallBack;
    /// <summary>
    /// True while FillPage runs, so that further scroll events don't start a second one beside it.
    /// </summary>
    private bool _isInsShowFlag;

    public static ChooseNationalFlagDialogCtrl GetDialog(string currentFlag, ZrCallBackString? finishCallBack)
    {
        var dialog = LogicUtils.AddChild<ChooseNationalFlagDialogCtrl>(
            ZrBaseApp.inst!.defaultPanel, PlayerInfoSceneSubPageCtrl.Templates + "ChooseNationalFlagDialog",
            isSetSizeZero: true)!;
        dialog.Init(currentFlag, finishCallBack);
        return dialog;
    }

    public void Init(string currentFlag, ZrCallBackString? finishCallBack)
    {
        EffectUtils.ShowBlurEffect(SceneObject, BG);
        _currentSelectFlag = currentFlag;
        _finishCallBack = finishCallBack;
        RpcClient.For(this).Rpc(PlayerInfoSceneSubPageCtrl.Routes + "on_getNationalFlagInfo", null, reply =>
        {
            // A reply that is not a list counts as an empty one.
            _rstList = new((reply as List<object?> ?? []).Select(entry => new RecordReader(entry))
                .Select(flag => (flag.Text("id"), flag.Text("name"))));
            ShowFlag();
        }, AlertManager.ShowMini);
    }

    /// <summary>Adds the next page, a flag a frame.</summary>
    public void ShowFlag()
    {
        // A call while the dialog is hidden does nothing; OnEnabled calls again once it is
        // visible.
        if (_rstList.Count > 0 && !_isInsShowFlag && SceneObject.IsActiveInTree)
            StartTask(FillPage());
    }

    public void OnvalueChange(Vector2 position)
    {
        // A height of 0 or less is taken as the end of the list.
        if (position.Y <= 0)
            ShowFlag();
    }

    public void ItemClickCallBack(string id)
    {
        // The chosen flag may still be in the queue and have no item. Its item is then created
        // unmarked, because FillPage compares with the id chosen by that time.
        _itemDic.GetValueOrDefault(_currentSelectFlag)?.Deselect();
        _currentSelectFlag = id;
    }

    public void Close()
    {
        // Called even if nothing was clicked, and then with the flag that the dialog was opened
        // with.
        _finishCallBack?.Invoke(_currentSelectFlag);
        SceneObject.DestroyNow();
    }

    // The blur hides the dialog until the frame's end, and a quick reply may come before that.
    protected override void OnEnabled() => ShowFlag();

    private IEnumerator FillPage()
    {
        _isInsShowFlag = true;
        // The count is tested before the queue is touched; the other way round, the entry after a
        // full page would be taken out and lost.
        for (int i = 0; i < _pageCount && _rstList.TryDequeue(out var flag); i++)
        {
            bool isLeftOut = flag.Id == LeftOutOfEdition && AppBuildInfo.productId.Contains(Edition);
            // A repeated id gets no second item, though it still uses up one of the page's entries
            // and a frame.
            if (!isLeftOut && !_itemDic.ContainsKey(flag.Id))
            {
                _itemDic[flag.Id] = NationalFlagItemCtrl.GetItem(FlagParent);
                _itemDic[flag.Id].InitShow(flag.Id, flag.Name, flag.Id == _currentSelectFlag, ItemClickCallBack);
            }
            yield return null;
        }
        ScrollCtrl.SetConnectSizeDelta();
        _isInsShowFlag = false;
    }
}
