using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace BattleLogic;

public enum ResultShow { None = -1, WinInfo, RankInfo, ConsMatchWinInfo, VSInfo, FB2V1Win, StageStar }

/// <summary>
/// The result screen. Each tap leads to the mode's next page, then to what these pages have queued, and the last one out of
/// the battle.
/// </summary>
public sealed partial class FinallyDialogManager : ZrBaseDialog
{
    internal const string Folder = "BuildOut/SceneTemplates/FinallyDialog/";

    private const float CheckSeconds = 0.1f;
    private const int ChecksBeforeSkip = 100;

    private static readonly Dictionary<ResultShow, string> _dicResultShowPath = new()
    {
        [ResultShow.WinInfo] = "CommonFinishDialog",
        [ResultShow.RankInfo] = "RankingFinishDialog",
        [ResultShow.ConsMatchWinInfo] = "ConsMatchFinishDialog",
        [ResultShow.VSInfo] = "VSFinishDialog",
        [ResultShow.FB2V1Win] = "LegendHallFinishDialog",
        [ResultShow.StageStar] = "StageStarFinishDialog",
    };

    public string VictoryMusic = "", DefeatMusic = "";
    public RawImage BG = null!;
    public SceneObject Pages = null!, BtnGroup = null!, StageVdeoBtn = null!, StageOnceMoreBtn = null!;
    public SceneObject WaitPage = null!, SkipWait = null!;
    public Text ClickTip = null!;

    private readonly Queue<ZrCallBackVoid> _addCallBack = [];
    private Queue<ResultShow> _showList = [];
    private BaseFinallyDialog? _currentFinallyPage;
    private BattleFieldController _field = null!;
    private BattleResult _result = BattleResult.None;
    private BattleMode _cuBattleMode;
    private bool _isSettled, _isCleard;

    public static FinallyDialogManager? Instance { get => field.OrNull(); private set; }

    private static object? Settlement => BattleNet.inst.originalData;

    private static IEnumerable<MessageMap> SettlementEntries => (Settlement as List<object?>)?.OfType<MessageMap>() ?? [];

    public static FinallyDialogManager? GetInstance() => Instance;

    /// <summary>Takes the battle's controls away and opens the result. Who only watched gets a notice instead.</summary>
    public static void ShowFinallyManager(SyncFinalData data)
    {
        if (BattleFieldController.inst is not { } field)
            return;
        field.BattleFieldUIAnchor.OrNull()?.SceneObject.Destroy();
        if (!field.IsWatched)
        {
            LogicUtils.AddChild<FinallyDialogManager>(App.inst.defaultPanel, Folder + "FinallyDialogManager.template")
                ?.Init(field, data.result, BattlePlayerManager.inst.CurBattleMode);
            return;
        }

        AlertManager.ShowModalWithOnlyOk(LangDicFinallyDialog.vdeoTip.value, () =>
        {
            // The notice may stand until the player's own battle has taken this one's place.
            if (field == null)
                return;
            field.OnClearBattle();
            ZrSceneManager.inst.ReturnScene();
        }, 1, LangDicCardInfo.btnBack.value);
    }

    public static ResultShow[] PagesOf(BattleMode mode, BattleResult result, bool hasStars) => mode switch
    {
        BattleMode.OneVsOne when hasStars => [ResultShow.WinInfo, ResultShow.StageStar, ResultShow.RankInfo],
        BattleMode.OneVsOne => [ResultShow.WinInfo, ResultShow.RankInfo],
        BattleMode.ConstructionOneToOne when hasStars => [ResultShow.WinInfo, ResultShow.StageStar, ResultShow.ConsMatchWinInfo],
        BattleMode.ConstructionOneToOne => [ResultShow.WinInfo, ResultShow.ConsMatchWinInfo],
        BattleMode.Vs => [ResultShow.VSInfo],
        BattleMode.Stage when hasStars => [ResultShow.WinInfo, ResultShow.StageStar],
        BattleMode.FB2V1 when result == BattleResult.Victory => [ResultShow.WinInfo, ResultShow.FB2V1Win],
        _ => [ResultShow.WinInfo],
    };

    /// <param name="extraCallBack">Opens what a tap after the last page is to show.</param>
    public void AddExtraPage(ZrCallBackVoid? extraCallBack)
    {
        if (extraCallBack != null)
            _addCallBack.Enqueue(extraCallBack);
    }

    /// <summary>
    /// The same for news. An unlock may lead away from here, so whoever hears of it has what the battle has brought.
    /// </summary>
    public void AddExtraTips(List<object?> tips) =>
        AddExtraPage(tips.Count > 0 ? () => ResBoxSystem.GetInstance().TakeInNews(tips) : null);

    /// <summary>The tap.</summary>
    public void ContinueCallBack()
    {
        if (_currentFinallyPage != null)
            _currentFinallyPage.CloseDialog(GoOn);
        else if (_isSettled)
            GoOn();
    }

    public override void HandleInputOnEnterEvent(int inputDialogPageId) => ContinueCallBack();

    public void ClearData()
    {
        if (_isCleard)
            return;
        _isCleard = true;
        _field.OrNull()?.OnClearBattle();
    }

    protected override void OnEnabled() => Instance = this;

    protected override void OnDisabled()
    {
        Instance = null;
        ClearData();
    }

    private void Init(BattleFieldController field, BattleResult result, BattleMode mode)
    {
        _field = field;
        _result = Settled(result);
        _cuBattleMode = mode;
        EffectUtils.ShowBlurEffect(null, BG);
        ClickTip.SetText(LangDicFinallyDialog.clickScreenContinue);
        AudioManager.PlayClip(_result == BattleResult.Victory ? VictoryMusic : DefeatMusic);
        StartTask(WaitSettlementData());
        if (BattleTestOptions.instance.IsAutoTestAI)
            ZrSceneManager.inst.Forward(Scenes.MainScene);
    }

    /// <summary>Two players who give up at the same moment each see their own defeat, and only the server knows better.</summary>
    private static BattleResult Settled(BattleResult seen) =>
        SettlementEntries.FirstOrDefault(
            entry => entry.TryGetValue<string>("pid") == Player.ForceGetLocalPlayer().PlayerID)
            is { } own && own.ContainsKey("result") ? (BattleResult)own.TryGetValue<int>("result") : seen;

    private IEnumerator WaitSettlementData()
    {
        // The backdrop is a picture of this frame: a chest's dark veil must not be in it yet.
        yield return null;
        for (int misses = 0; _field != null && Settlement == null; misses++)
        {
            WaitPage.Active = true;
            SkipWait.Active = misses >= ChecksBeforeSkip;
            yield return Wait.Seconds(CheckSeconds);
        }

        // The battle may have been left meanwhile; this screen stays up until the next one has loaded.
        if (_field == null)
            yield break;
        WaitPage.Active = false;
        ClickTip.SceneObject.Active = _isSettled = true;
        _result = Settled(_result);
        _showList = new(PagesOf(_cuBattleMode, _result, SettlementEntries.Any(entry => entry.ContainsKey("starInfo"))));
        ShowModeFinallyWhithSettlementData();
    }

    private void GoOn()
    {
        if (_showList.Count > 0)
        {
            ShowModeFinallyWhithSettlementData();
        }
        else if (_addCallBack.TryDequeue(out var openExtraPage))
        {
            openExtraPage();
            CheckClickTipShow();
        }
        else
        {
            OnBack();
        }
    }

    /// <summary>A page without a template is passed over, so that the taps always lead out.</summary>
    private void ShowModeFinallyWhithSettlementData()
    {
        string ending = _result == BattleResult.Victory ? "_Win.template" : "_Fail.template";
        SceneObject? page = null;
        while (page == null && _showList.TryDequeue(out var kind))
            page = LogicUtils.AddSceneObjectChild(Pages, Folder + _dicResultShowPath[kind] + ending);

        if (page != null)
        {
            _currentFinallyPage.OrNull()?.SceneObject.Destroy();
            _currentFinallyPage = page.Get<BaseFinallyDialog>()!;
            _currentFinallyPage.ShowDialog(_result, Settlement);
            if (_cuBattleMode == BattleMode.Vs)
                _currentFinallyPage.SendObj(BattlePlayerManager.inst.GetOpponentPlayerModel()?.Nickname);
        }
        CheckClickTipShow();
    }

    private void CheckClickTipShow()
    {
        if (_showList.Count + _addCallBack.Count > 0)
            return;
        bool isLostStage = _cuBattleMode == BattleMode.Stage && _result == BattleResult.Fail;
        ClickTip.SetText(isLostStage ? LangDicFinallyDialog.stageFail : LangDicFinallyDialog.clickScreenLeave);
        BtnGroup.Active = _cuBattleMode != BattleMode.GuideTrain;
        StageVdeoBtn.Active = StageOnceMoreBtn.Active = isLostStage;
    }
}
