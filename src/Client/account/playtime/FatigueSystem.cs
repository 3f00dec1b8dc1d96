namespace Arvenhold.Client.Account;

public enum FatigueType { None = -1, NotRegist = 0, UnderAge = 1, Adult = 2 }

/// <summary>Reminds minors and players of unknown age how long they have been playing, where the product must.</summary>
public sealed class FatigueSystem : Component
{
    private const float SecondsBetweenLooks = 5;
    private const int SecondsOfGrace = 2;

    private static FatigueSystem? _instance;

    private long _nextTipTime = -1;

    public static void StartFatigueSystem()
    {
        if (_instance != null)
            return;
        _instance = new SceneObject("FatigueSys").Add<FatigueSystem>();
        _instance.SceneObject.KeepAcrossScenes();
        if (LogicUtils.IsOpenFatigue())
            _instance.GetPlayerFatigueInfo();
    }

    public static void CloseFatigueSystem() => _instance.OrNull()?.SceneObject.DestroyNow();

    /// <summary>The key of the notice for a player who has not proven an age.</summary>
    public static string GetTipKey(float hours) => float.IsNaN(hours) ? "" : $"NOTREGIST_{(int)Math.Clamp(hours, 0, 5)}H";

    /// <summary>The notice for a minor.</summary>
    public static string GetTipString(float hours) => hours switch
    {
        < 1 => LangDicFatigueTip.minorRules.value,
        < 3 => LangDicFatigueTip.minorReminder.Format((int)hours),
        < 5 => LangDicFatigueTip.minorTired.Format(ValueText.Of(MathF.Floor(hours * 2) / 2)),
        >= 5 => LangDicFatigueTip.minorExhausted.value,
        _ => "",
    };

    /// <summary>The real-name form. What is typed is neither sent nor stored. For scripts only.</summary>
    public void ShowRegistDialog() => MultiInputBoxCtrl.GetMultiInputBox().Init(
        [LangDicFatigueTip.realNameHint.value, LangDicFatigueTip.idNumberHint.value], typed =>
        {
            var problem = typed[0] is "" ? LangDicFatigueTip.realNameEmpty
                : typed[1] is "" ? LangDicFatigueTip.idNumberEmpty
                : null;
            if (problem != null)
                AlertManager.ShowMini(problem.value);
            return problem == null;
        }, null);

    private static void ShowTipInfo(FatigueType type, float hours)
    {
        if (type == FatigueType.UnderAge)
            AlertBoxWithTitle.GetBox().Show(LangDicFatigueTip.noticeTitle.value, GetTipString(hours), true, null);
        else if (type == FatigueType.NotRegist)
        {
            MysteryTipCtrl.Show(LangDicFatigueTip.GetLoadedString(GetTipKey(hours)) ?? "",
                isBlack: false, showNowBtn: true, showLaterBtn: true, null, null);
        }
    }

    // The timer runs only between a reply and the next check, so there is never a second check out. An error ends the checks.
    private void GetPlayerFatigueInfo() =>
        RpcClient.For(this).Rpc("main.logic_fatigueSys.on_checkPlayerOnlineTime", new MessageMap(), OnChecked, Log.Error);

    private void OnChecked(object? reply)
    {
        if (reply is not MessageMap state)
            return;
        var type = (FatigueType)state.NumberOf("type", (int)FatigueType.None);
        _nextTipTime = state.NumberOf("nextTipTime", long.MaxValue - SecondsOfGrace) + SecondsOfGrace;
        if (type != FatigueType.Adult)
            CallEvery(nameof(CheckTime), SecondsBetweenLooks, SecondsBetweenLooks);
        ShowTipInfo(type, state.NumberOf("totalOnline", 0) / 3600f);
    }

    private void CheckTime()
    {
        if (_nextTipTime >= RpcClient.inst.ServerTime)
            return;
        CancelCalls();
        GetPlayerFatigueInfo();
    }
}
