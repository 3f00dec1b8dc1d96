/*
 * Runs a visit to the pool, from the server's setup through each wish to what follows from it.
 * Fill builds the buttons, the news lines and the prize strip from the reply to on_enter. A click
 * then leads to Wish, which starts the effect, the waiting task and the request together. OnWished
 * stores the outcome in _wishingRst, AwaitOutcome shows it when effect and reply are both done,
 * and Follow acts on it once its dialog is finished. If the player leaves first, FollowElsewhere
 * does that work without the scene.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Shop;

/// <summary>The wishing pool: the player throws in gold, and its keeper tells what comes of it.</summary>
public sealed class LuckyPoolScene : ZrBaseScene
{
    internal const string Module = "main.logic_lucky_pool.", Templates = "BuildOut/SceneTemplates/LuckyPool/";

    private const string Effects = "BuildOut/Art/Effect_Q38/", OwnNameColor = "#DB3838FF";
    private const float WishSeconds = 2;

    public SceneObject BtnParent = null!, EffParent = null!;
    public Text[] OthersTextList = [];
    public LuckyPoolTipDialogCtrl TipInfo = null!;
    public LuckyPoolScrollCtrl ScrollCtrl = null!;

    private readonly List<LuckyPoolBtnCtrl> _btnList = [];
    /// <summary>
    /// _isInWishing lasts from the click until a usable reply or an error, while _isEffFinish is
    /// false from the click until AwaitOutcome is through. The reply may come before or after the
    /// effect's time is up, so Wish needs both to be clear before it starts another.
    /// </summary>
    private bool _isInWishing, _isEffFinish = true;

    /// <summary>Until the player has been told of it.</summary>
    private MessageMap? _wishingRst;

    private SceneObject? _wishEff;

    public override void OnSceneForwarded()
    {
        RpcClient.For(this).Rpc(Module + "on_enter", null, Fill, Failures.TellAndLog);
        LogicUtils.AddSceneObjectChild(EffParent, Effects + "ef_ui_xuyuanchi.prefab");
    }

    // A prize's card may be looked at meanwhile, and its information screen hides this one, which ends its tasks.
    protected override void OnEnabled()
    {
        if (!_isEffFinish)
            StartTask(AwaitOutcome());
    }

    /// <summary>
    /// An outcome that has come but was not yet followed up is settled here. If the reply is still
    /// on its way, _wishingRst is null and nothing happens; OnWished then does it later.
    /// </summary>
    protected override void OnDestroyed()
    {
        if (!World.Current.IsEnding)
            FollowElsewhere();
    }

    private static void Tell(Text line, string tip, string name) => line.SetText(tip.Replace(
        "{0}", name == Player.LocalPlayer.PlayerNickname ? ZrLanguageHelper.GetStringWithColor(name, OwnNameColor) : name));

    private void Fill(object? data)
    {
        var reply = new RecordReader(data);
        bool canWishing = reply.Bool("canWishing");
        foreach (var size in reply.Records("config"))
        {
            _btnList.Add(LuckyPoolBtnCtrl.GetBtn(BtnParent));
            _btnList[^1].Init(size.Int("level"), size.Text("gold"), canWishing, Wish);
        }
        // Zip stops at the shorter side: with five lines and three news, the last two lines keep
        // the text they had.
        foreach (var (line, news) in OthersTextList.Zip(reply.Records("otherTips")))
            Tell(line, news.Text("tip"), news.Text("playerNickName"));
        ScrollCtrl.ScrollInit(reply.Map);
        TipInfo.ShowOnlyWord((canWishing ? LangDicLuckyPool.npcStartTip : LangDicLuckyPool.npcEndTip).value);
    }

    private void Wish(int level)
    {
        if (_isInWishing || !_isEffFinish)
            return;
        _isInWishing = true;
        _wishingRst = null;
        PlayWishEffect();
        StartTask(AwaitOutcome());
        // The call is bound to the player and not to this scene, because OnWished must still
        // handle an outcome after the scene is destroyed. After an error _wishingRst is still
        // null, so AwaitOutcome ends without telling anything and the player can wish again.
        RpcClient.For(Player.LocalPlayer).Rpc(Module + "on_wishing", new MessageMap { ["level"] = level }, OnWished, error =>
        {
            Failures.TellAndLog(error);
            _isInWishing = false;
        });
    }

    private void PlayWishEffect()
    {
        _isEffFinish = false;
        (_wishEff ??= LogicUtils.AddSceneObjectChild(EffParent, Effects + "ef_ui_xuyuanbz.prefab"))?.Restart();
        AudioManager.PlayClip("BuildOut/Sounds/UI/ui_wish.asset");
    }

    private IEnumerator AwaitOutcome()
    {
        // This is the least the effect gets: a reply after one second is still held until two have
        // passed, and one after five seconds is told no earlier than that. When OnEnabled starts
        // the task again, the count begins anew.
        yield return Wait.Seconds(WishSeconds);

        // The player may have claimed a prize of the strip meanwhile.
        while (_isInWishing || ZrBaseDialog.IsAnyOpen || AlertManager.IsWaiting)
            yield return null;
        _isEffFinish = true;
        ShowOutcome();
    }

    private void OnWished(object? data)
    {
        // The wish stays pending: there is none to be made on this visit.
        if (data is "alredy awishing")
        {
            AlertManager.ShowMini(LangDicLuckyPool.hadWishing.value);
            if (this != null)
                RefreshButtons(canWishing: false);
            return;
        }

        var reply = new RecordReader(data);
        _wishingRst = reply.Record("info").Map;
        if (this == null)
        {
            FollowElsewhere();
            return;
        }

        // The news goes into the first empty line, and replaces the last one when none is empty.
        Tell(Array.Find(OthersTextList, line => line.Value == "") ?? OthersTextList[^1], reply.Text("tip"),
            Player.LocalPlayer.PlayerNickname);
        ScrollCtrl.UpdateCurrentTotal();
        _isInWishing = false;
    }

    private void ShowOutcome()
    {
        if (_wishingRst is not { } outcome)
            return;
        string words = outcome.TryGetValue<string>("desc");
        TipInfo.Show(words);

        ShowResDialogCtrl.GetShowResDialog().Show(
            [new ResData { boxResType = ResType.StringTip, Tip = words }], finishCallBack: Follow);
    }

    /// <summary>Only the first of the keys counts.</summary>
    private void Follow()
    {
        if (_wishingRst is not { } outcome)
            return;
        // Cleared before the rest, so that an outcome is followed only once, even if the dialog's
        // callback and the scene's end both lead here.
        _wishingRst = null;
        bool isGift = outcome.TryGetValue("GetRes", out var gift), isMerchant = !isGift
            && outcome.ContainsKey("MysteryBussinessman");
        ResBoxSystem.GetInstance().TakeIn(gift);
        if (isMerchant)
            ZrSceneManager.inst.WhenLoaded(OfferMerchant);
        if (this != null)
            RefreshButtons(canWishing: !isGift && !isMerchant && outcome.ContainsKey("WishingChance"));
    }

    /// <summary>The player has left before the water told. A blessing has nothing to show but its words.</summary>
    private void FollowElsewhere()
    {
        // The lambda holds on to the local outcome, since Follow clears the field before the
        // message may be shown.
        if (_wishingRst is { } outcome && !outcome.ContainsKey("GetRes") && !outcome.ContainsKey("MysteryBussinessman"))
            ZrSceneManager.inst.WhenLoaded(() => AlertManager.ShowMini(outcome.TryGetValue<string>("desc")));
        Follow();
    }

    private static void OfferMerchant() => MysteryTipCtrl.Show(
        LangDicMysteryTip.talkInfo.value, isBlack: false, showNowBtn: true, showLaterBtn: true,
        () => Scenes.Open(Scenes.MallScene, (int)ShopDefine.MysteryShop), null);

    private void RefreshButtons(bool canWishing) => _btnList.ForEach(button => button.Refresh(canWishing));
}
