/*
 * Shows the gold waiting for each day and collects it, or sends a player without missions to the
 * PVE page. Init stores the box's state and callback, opens the dialog and calls GetData, whose
 * reply ShowIncome turns into rows, texts and the button's state. _hasMissions and _totoalIncome
 * carry that reply over to the button click. StarBoxCtrl calls RefreshDateGoldList when a new
 * day's state arrives.
 */
using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>Lists the days whose tribute is waiting, and collects it.</summary>
public sealed class StarIncomeCtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/PVEScene/StarIncomeDialog";

    public RawImage BG = null!;
    public SceneObject Content = null!;
    public Button ButtonGet = null!;
    public Text ContentTxt = null!, ButtomTxt = null!, Tip = null!, CountDownTxt = null!;

    /// <summary>
    /// The sum of the listed days: 30 and 50 give 80. It is sent with the request to collect and
    /// shown as the gold received.
    /// </summary>
    private int _totoalIncome;
    private bool _hasMissions;
    private StarState _state;
    private ZrCallBackVoid? _stopBoxAnim;

    public static StarIncomeCtrl GetStarIncomeDialog() =>
        LogicUtils.AddChild<StarIncomeCtrl>(App.inst.defaultPanel, TemplatePath, isSetSizeZero: true)!;

    /// <param name="stopBoxAnim">Runs when the gold has been collected.</param>
    /// <param name="starDic">See <see cref="StarState"/>.</param>
    public void Init(ZrCallBackVoid? stopBoxAnim, MessageMap starDic)
    {
        _stopBoxAnim = stopBoxAnim;
        _state = StarState.Of(starDic);
        ButtomTxt.SetText(LangDicPveMainScene.incomeButtomget);
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
        GetData();
    }

    public void GetData() =>
        RpcClient.For(this).Newest().Rpc("main.logic_pve_mainscene.on_showStarGlodsIcome", null, ShowIncome,
            error => AlertManager.Show(error));

    /// <summary>
    /// Only the time is replaced. GetData then rebuilds the rows and, if no day is waiting, starts
    /// the count-down towards the new time.
    /// </summary>
    public void RefreshDateGoldList(long nextTime)
    {
        _state = _state with { NextTime = nextTime };
        GetData();
    }

    public void BtnClickGetGolds()
    {
        if (_hasMissions)
        {
            RpcClient.For(this).Once(ButtonGet).RpcWait("main.logic_pve_mainscene.on_getStarGlodsIcome",
                new MessageMap { ["num"] = _totoalIncome }, OnCollected, error => AlertManager.Show(error));
            return;
        }
        MainScene.GetInstance()?.ChangeToTargetPage(MainScenePage.PVE);
        Hide();
    }

    public void Hide() => HideDialog();

    private void ShowIncome(object? reply)
    {
        var income = new RecordReader(reply);
        _hasMissions = income.Bool("hasMissions");
        int tomorrow = _hasMissions ? income.Int("tomorrowGolds") : 0;
        var days = _hasMissions
            ? RecordList.Read(income["sendData"], "day", day => new Day(day.Text("date"), day.Int("income")))
            : [];
        _totoalIncome = days.Sum(day => day.Gold);

        Tip.SetText($"{LangDicPveMainScene.incomeTip.value} :  {ZrLanguageBuiltin.day.Format(income.Int("days"))}");
        ContentTxt.SetText(
            _hasMissions ? LangDicPveMainScene.incomeTomorrowGold.value + ValueText.Of(tomorrow)
            : LangDicPveMainScene.incomeContentTip.value);
        ButtomTxt.SetText(_hasMissions ? LangDicPveMainScene.incomeButtomget : LangDicPveMainScene.incomeAdventrueBtn);
        // Without missions the button leads to the PVE page and stays usable; with missions it
        // needs at least one day to collect.
        ButtonGet.Interactable = !_hasMissions || days.Count > 0;

        LogicUtils.ClearAllOldContents(Content.Transform, clearImmedatia: true);
        foreach (var day in days)
            StarIncomeItemCtrl.GetStarIncomeItem(Content).Init(day.Date, day.Gold, isDue: true);
        CountDownTxt.Value = "";
        // A count-down from an earlier reply would otherwise go on writing to the text just
        // emptied, or run beside the one started below.
        StopTasks();
        // With days to collect there is no count-down; otherwise a single grey row for tomorrow is
        // shown with one.
        if (days.Count > 0)
            return;
        StarIncomeItemCtrl.GetStarIncomeItem(Content).Init(LangDicPveMainScene.incomeDateTomorrow.value, tomorrow, isDue: false);
        StartTask(CountDown());
    }

    /// <summary>
    /// Reads _state anew each second, so a changed time is picked up. At zero it just ends:
    /// fetching the next state is left to StarBoxCtrl.
    /// </summary>
    private IEnumerator CountDown()
    {
        while (_state.SecondsLeft > 0)
        {
            CountDownTxt.SetText(_state.Countdown);
            yield return TaskWaits.Seconds(1);
        }
    }

    private void OnCollected(object? reply)
    {
        // Any answer but "ok" leaves the dialog open and the box as it was.
        if (ValueText.Of(reply) != "ok")
            return;
        var gold = new ResData
        {
            boxResType = ResType.Gold, Id = "0", count = _totoalIncome, ResIconName = "Gold_0",
            resName = LangDicPveMainScene.incomeGold.value,
        };
        ResBoxSystem.GetInstance()
            .TakeIn(reply, next => ShowResDialogCtrl.GetShowResDialog().Show([gold], finishCallBack: next));
        Hide();
        _stopBoxAnim?.Invoke();
    }

    private sealed record Day(string Date, int Gold);
}
