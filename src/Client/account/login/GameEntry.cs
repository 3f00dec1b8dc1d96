using Arvenhold.Client.Modes;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Account;

/// <summary>Where the login screens send a player once the game server has answered.</summary>
internal static class GameEntry
{
    private const string LogonCountKey = "LogonCount";

    /// <summary>Goes on after <see cref="LogonBase.EnterGame"/>: by the caller's way with a role, else to make one.</summary>
    public static void Proceed(bool hasRole, Action withRole)
    {
        if (hasRole)
            withRole();
        else
            ZrSceneManager.inst.Forward(LogicUtils.IsOpenIOSVerifying() ? Scenes.CreateCharacter : Scenes.WelcomeScene);
        App.inst.StartUpdateServerTime();
        MatchListener.inst.Forget();
    }

    /// <summary>A new player's training, or else the lobby, which counts as one of the day's logins.</summary>
    public static void OpenTrainingOrLobby(bool withLoadingDialog)
    {
        if (Player.ForceGetLocalPlayer().IsNewPlayer)
        {
            ZrSceneManager.inst.Forward(Scenes.GuideTrainScene);
            return;
        }
        SetLogonCount();
        OpenLobby(withLoadingDialog);
    }

    /// <summary>Opens the lobby on its first page.</summary>
    public static void OpenLobby(bool withLoadingDialog)
    {
        Cookie.SetPrivate("lastStageId", "-2");
        Cookie.SetPrivate("lastPage", "0");
        if (withLoadingDialog)
            LoadLobby();
        else
            ZrSceneManager.inst.Forward(Scenes.MainScene, MainScene.FromLogOn);
        AnnounceSystem.GetInstance();
    }

    public static void LoadLobby() => AlertLoadingFullWithProgressBar.GetDialog().Show(Scenes.MainScene, MainScene.FromLogOn);

    /// <summary>Stores "day of the month;logins on that day", by which the lobby picks its reminders.</summary>
    public static void SetLogonCount()
    {
        if (LogicUtils.IsOpenIOSVerifying())
        {
            Cookie.SetPrivate(LogonCountKey, "-1;5");
            return;
        }

        var today = ValueText.Of(Clock.Now.Day);
        var earlier = Cookie.GetPrivate(LogonCountKey).Split(';') is [var day, var text] && day == today
            && int.TryParse(text, out var count) ? count : 0;
        Cookie.SetPrivate(LogonCountKey, $"{today};{earlier + 1}");
    }
}
