namespace Arvenhold.Client.Account;

/// <summary>The calls to the 185 platform, which answers <see cref="Logon185"/>. Each says whether it was taken.</summary>
public static class Zr185SDK
{
    public static bool Login() => ZrUtils.AndroidCall("sy185login");

    public static bool Logout() => ZrUtils.AndroidCall("sy185logout");

    public static bool Pay(string message) => ZrUtils.AndroidCall("sy185pay", message);

    public static bool Exit() => ZrUtils.AndroidCall("sy185exit");

    public static bool SubmitExtraData(string msg) => ZrUtils.AndroidCall("submitExtraData", msg);

    /// <summary>For the channel's script to put in place of <see cref="ZrAnalytics"/>: turns events into role reports.</summary>
    public static void SY185Event(string eventStr, params object?[] pars)
    {
        if (LogonBase.inst is not Logon185 adapter)
            return;
        switch (eventStr, pars)
        {
            case ("zr_event_createPlayer", [MessageMap role, ..]):
                adapter.SubmitExtraDataCreateRole(role.TextOf("pid"), role.TextOf("nickName"), role.TextOf("createTime"));
                break;
            case ("zr_event_enter_game", _):
                adapter.SubmitExtraData(Logon185.GameEntered, null, null);
                break;
            case ("zr_event_level_up", [_, var level, var time, ..]):
                adapter.SubmitExtraData(Logon185.LevelUp, ValueText.Of(time), ValueText.Of(level));
                break;
        }
    }
}
