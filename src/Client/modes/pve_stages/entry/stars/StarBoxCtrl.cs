namespace Arvenhold.Client.Modes;

/// <summary>The lobby's chest, into which the player's lands pay gold each day.</summary>
public sealed class StarBoxCtrl : Component
{
    private const float SecondsBetweenRefreshes = 5;

    public Text TipTxt = null!, BoxName = null!;
    public SceneObject BoxBG = null!;

    private MessageMap _starDic = [];
    private Action<MessageMap>? _callBack;
    private StarIncomeCtrl? itemCtrl;

    /// <param name="starDic">See <see cref="StarState"/>.</param>
    /// <param name="callBack">Hears every newer state.</param>
    public void ShowStarInfo(MessageMap starDic, Action<MessageMap>? callBack)
    {
        _starDic = starDic;
        _callBack = callBack;
        var state = StarState.Of(starDic);
        BoxName.SetText(LangDicPveMainScene.incomeBox);
        LogicUtils.SetUI2Gray(BoxBG, !state.CanGet);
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

    private IEnumerator CountDown(StarState state)
    {
        // A server whose day has not turned yet is not asked again at once.
        if (state.SecondsLeft <= 0)
        {
            TipTxt.SetText("");
            yield return TaskWaits.Seconds(SecondsBetweenRefreshes);
        }

        for (long shownMinutes = 0; state.SecondsLeft > 0;)
        {
            if (state.MinutesLeft != shownMinutes)
                TipTxt.SetText(state.Countdown);
            shownMinutes = state.MinutesLeft;
            yield return TaskWaits.Seconds(1);
        }

        RpcClient.For(this).Rpc("main.util_main.on_refreshRobber", null, reply =>
        {
            if (reply is not MessageMap starDic)
                return;
            Change(starDic);
            itemCtrl.OrNull()?.RefreshDateGoldList(StarState.Of(starDic).NextTime);
        }, error => Log.Error(error));
    }
}
