namespace Arvenhold.Client.Modes;

/// <summary>The lobby's chest, into which the player's lands pay gold each day.</summary>
public sealed class StarBoxCtrl : Component
{
    public Text TipTxt = null!, BoxName = null!;
    public SceneObject BoxBG = null!;

    /// <summary>One or the other is shown: the call to collect, or the time until there is something to collect.</summary>
    public SceneObject Ready = null!, Waiting = null!;

    private MessageMap _starDic = [];
    private Action<MessageMap>? _callBack;
    private StarIncomeCtrl? itemCtrl;

    /// <param name="starDic">See <see cref="StarState"/>.</param>
    /// <param name="callBack">Hears every newer state.</param>
    public void ShowStarInfo(MessageMap starDic, Action<MessageMap>? callBack)
    {
        (_starDic, _callBack) = (starDic, callBack);
        var state = StarState.Of(starDic);
        BoxName.SetText(LangDicPveMainScene.incomeBox);
        LogicUtils.SetUI2Gray(BoxBG, !state.CanGet);
        (Ready.Active, Waiting.Active) = (state.CanGet, !state.CanGet);
        StopTasks();
        if (IsActiveAndEnabled)
            StartTask(CountDown(state));
    }

    public void BtnClickBox()
    {
        itemCtrl = StarIncomeCtrl.GetStarIncomeDialog();
        itemCtrl.Init(greyBox, _starDic);
    }

    public void greyBox() => Change(new MessageMap(_starDic) { ["canGet"] = false });

    // A card's screen hides the lobby for a while, which ends the count-down.
    protected override void OnEnabled()
    {
        if (_starDic.Count > 0)
            ShowStarInfo(_starDic, _callBack);
    }

    private void Change(MessageMap starDic)
    {
        if (this == null)
            return;
        _callBack?.Invoke(starDic);
        ShowStarInfo(starDic, _callBack);
    }

    // It always waits once, so that a server whose day has not turned yet is asked once a second, not in every frame.
    private IEnumerator CountDown(StarState state)
    {
        long? shownMinutes = null;
        do
        {
            long minutes = (state.SecondsLeft + 59) / 60;
            if (minutes != shownMinutes)
                TipTxt.SetText(minutes > 0 ? state.Countdown : "");
            shownMinutes = minutes;
            yield return TaskWaits.Seconds(1);
        }
        while (state.SecondsLeft > 0);

        RpcClient.For(this).Rpc("main.util_main.on_refreshRobber", null, reply =>
        {
            if (reply is not MessageMap starDic)
                return;
            Change(starDic);
            itemCtrl.OrNull()?.RefreshDateGoldList(StarState.Of(starDic).NextTime);
        }, error => Log.Error(error));
    }
}
