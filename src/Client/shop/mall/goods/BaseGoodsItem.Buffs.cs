/*
 * Chooses, shows and ends the bonus on a goods item. ShowBuff sends goods with a wish's percentage
 * to ShowLuckyPoolBuff, which also starts the countdown, and others to the tag for a first
 * purchase if they have one. _shownBuff holds the object on show, and BuyFinish takes it down,
 * called by the countdown when time is up or by OnBought.
 */
namespace Arvenhold.Client.Shop;

// An item shows one bonus at a time: that of a wish while it lasts, else the double of a first purchase.
public partial class BaseGoodsItem
{
    private static readonly Vector3 TagPlace = new(92, 210, 0);

    public Image? SpecialTag;
    public Text? CountDownTime;

    private LuckyPoolBuffTagCtrl? _luckyPoolBuff;
    private SceneObject? _shownBuff;
    private TaskHandle? _buffCountDown;
    private long _buffEnd;
    private bool _isInShowLuckyPoolBuff, _isShowFirstChargeBuff;

    /// <summary>Ends the bonus on show. After that of a wish, the double may take its place.</summary>
    public void BuyFinish()
    {
        _shownBuff?.Active = false;
        _shownBuff = null;
        if (!_isInShowLuckyPoolBuff)
            return;

        _isInShowLuckyPoolBuff = false;
        StopTask(_buffCountDown);
        CountDownTime?.SceneObject.Active = false;
        // Without this, ShowBuff would choose the wish again and not come to the double.
        _goodsInfo.LuckyPoolBuffPersent = GoodsInfo.None;
        ShowBuff(_goodsInfo);
    }

    // Tasks end while the page is hidden, as it is behind a card's information screen.
    protected override void OnEnabled()
    {
        if (_isInShowLuckyPoolBuff)
            StartBuffCountDown();
    }

    private void ShowBuff(GoodsInfo info)
    {
        if (info.LuckyPoolBuffPersent == GoodsInfo.None)
        {
            if (info.FirstChargeAward != 0 && info.HadFirstCharge)
                ShowFirstChargeBuff();
        }
        else if (int.TryParse(info.LuckyPoolBuffPersent, out int percent)
            && long.TryParse(info.LuckyPoolBuffFinishTime, out long end))
            ShowLuckyPoolBuff(percent, end);
    }

    private void ShowLuckyPoolBuff(int percent, long end)
    {
        // An end equal to the server's time already counts as over.
        if (RpcClient.inst.MainServerTime >= end)
            return;
        _buffEnd = end;
        _luckyPoolBuff ??= LuckyPoolBuffTagCtrl.GetTag(SceneObject);
        _luckyPoolBuff.Show(percent);
        _luckyPoolBuff.Transform.LocalPosition = TagPlace;
        _shownBuff = _luckyPoolBuff.SceneObject;
        _isInShowLuckyPoolBuff = true;
        _shownBuff.Active = true;
        StartBuffCountDown();
    }

    private void ShowFirstChargeBuff()
    {
        // An item without the tag leaves the flag false, so OnBought calls the page's callback.
        if (SpecialTag == null)
            return;
        SpecialTag.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("UI", "Double");
        _shownBuff = SpecialTag.SceneObject;
        _isShowFirstChargeBuff = true;
        _shownBuff.Active = true;
    }

    /// <summary>
    /// Items without a label for the time show the tag but run no countdown.
    /// </summary>
    private void StartBuffCountDown()
    {
        if (CountDownTime != null)
            _buffCountDown = StartTask(CountBuffDown(CountDownTime));
    }

    private IEnumerator CountBuffDown(Text label)
    {
        label.SceneObject.Active = true;
        // The rest is taken from the server's clock on each pass, so a late pass does not lengthen
        // the bonus. With 2 seconds left it shows 2, then 1, then ends.
        while (_buffEnd - RpcClient.inst.MainServerTime is > 0 and var left)
        {
            // A rest too large for an int becomes the largest int and does not wrap to a negative
            // time.
            label.SetText(ZrUtilTime.CovertToSimpleNumberTime(int.CreateSaturating(left)));
            yield return Wait.Seconds(1);
        }
        BuyFinish();
    }

    /// <summary>
    /// Call it only once the tasks are stopped, as ClearItem does: a countdown still running would
    /// write to the label again and end the bonus of the next goods.
    /// </summary>
    private void ClearBuff()
    {
        _shownBuff?.Active = false;
        _shownBuff = null;
        _isInShowLuckyPoolBuff = _isShowFirstChargeBuff = false;
        CountDownTime?.Value = "";
    }
}
