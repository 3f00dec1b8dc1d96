/*
 * Tries to log the stored account in without any input. OnSceneForwarded starts LogIn, which waits
 * for the scene change, sets up the adapter and hands over to LogInAsStored. That reads the stored
 * credentials, preloads resources behind a progress bar and logs in by account or as a guest; both
 * ways meet in EnterGame. With nothing stored, or after a failed setup, login or entry, LogonErr
 * opens the logon scene.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Account;

/// <summary>The first screen: logs the remembered account in unasked, and hands over to the logon scene when it cannot.</summary>
public sealed class AutoLogonCtrl : ZrBaseScene
{
    private const int AdapterTries = 3;
    private const float SecondsBetweenTries = 1, SecondsBetweenLooks = 0.1f, SecondsToMoveBar = 0.05f;

    public Slider LoadingSceneProgressBar = null!;
    public Text LoadingSceneProgressValue = null!;
    public Text LoadingSceneProgressTip = null!;
    public SceneObject ProgressParent = null!;
    public SceneObject IOSVerifyProgressParent = null!;

    private int _loadedResCount;

    /// <summary>This screen's look as a loading dialog. It logs nobody in.</summary>
    public static AlertLoadingFullWithProgressBar GetDialog() => LogicUtils.AddChild<AlertLoadingFullWithProgressBar>(
        App.inst.defaultPanel, Scenes.AutoLogonScene, goName: "Loading")!;

    public override void OnSceneForwarded()
    {
        var isInReview = LogicUtils.IsOpenIOSVerifying();
        ProgressParent.Active = !isInReview;
        IOSVerifyProgressParent.Active = isInReview;
        StartTask(LogIn());
    }

    private IEnumerator LogIn()
    {
        yield return Wait.Until(() => !ZrSceneManager.inst.isLoading);
        for (var attempt = 1; attempt <= AdapterTries; attempt++)
        {
            // Null means no answer yet, so the wait below works whether the callback comes at once
            // or later. An empty error text means success.
            bool? isReady = null;
            Log.Info("step1_InitSDK");
            AdapterSetup.Run(error => isReady = error == "");
            yield return Wait.Until(() => isReady != null);
            if (isReady == true)
            {
                yield return LogInAsStored();
                yield break;
            }
            // The pause also follows the third failure, so the handover comes a second after it.
            yield return Wait.Seconds(SecondsBetweenTries);
        }

        // The logon scene tries again, and says what is wrong.
        LogonErr("");
    }

    private IEnumerator LogInAsStored()
    {
        var stored = LogonCookieData.Read();
        // EnterGame reads this field once a login has succeeded, so it must be set before either
        // login starts.
        LogonBase.inst._gs = ServerInfoModel.Default;
        if (stored.user == "" && stored.guestUserId == "")
        {
            LogonErr("");
            yield break;
        }

        yield return ShowLoadRes();
        // When both an account name and a guest id are stored, the account wins.
        if (stored.user != "")
            ProgressLogonByAccount(stored.user, stored.pass);
        else
            ProgressLogonByGuest();
    }

    private IEnumerator ShowLoadRes()
    {
        var paths = new PreloadUIResInfo().GetPreloadResInfo();
        foreach (var path in paths)
            ZrResources.LoadAsync(path, _ => _loadedResCount++);
        // The loop ends when ZrResources has nothing left to load, whatever the share says. It
        // looks at least once, so the bar also moves when everything loads within the first wait.
        do
        {
            yield return Wait.Seconds(SecondsBetweenLooks);
            SetLoadingProgress((float)_loadedResCount / paths.Count);
        }
        while (ZrResources.loadingResourcesCount > 0);
    }

    private void SetLoadingProgress(float share)
    {
        // The bar is switched on only once something has loaded; a share of 0 leaves it as it is.
        if (share > 0)
            LoadingSceneProgressBar.SceneObject.Active = true;
        // Bar and text are written together on each step, so they agree: 5 of 20 resources give a
        // share of 0.25, which ends as "25%". A move takes 0.05 seconds, less than the 0.1 between
        // looks, so it can finish before the next one starts.
        Tween.To(() => LoadingSceneProgressBar.Value, value =>
        {
            LoadingSceneProgressBar.Value = value;
            LoadingSceneProgressValue.SetText($"{value * 100:F0}%");
        }, share, SecondsToMoveBar).WithTarget(this);
    }

    private static void ProgressLogonByAccount(string username, string password)
    {
        var channel = LogonBase.inst.ChannelToUse;
        Log.Info("登录渠道：" + channel);
        LogonBase.inst.Logon(channel, username, password, result =>
        {
            // A login can succeed and still bring a maintenance notice. Then the notice is shown
            // and the player lands on the logon scene without entering the game.
            if (result.maintainTips == "")
            {
                Log.Info("开始登陆游戏服务器,username:" + username);
                EnterGame();
                return;
            }
            AlertManager.Show(result.maintainTips);
            LogonErr("");
        }, LogonErr, () => LogonErr(""));
    }

    private static void ProgressLogonByGuest()
    {
        var channel = LogonBase.inst.OwnChannel;
        Log.Info("游客登录 " + channel);
        LogonBase.inst.GuestLogin3rd(channel, _ => EnterGame(), LogonErr);
    }

    private static void EnterGame() => LogonBase.inst.EnterGame(LogonBase.inst._gs,
        hasRole => GameEntry.Proceed(hasRole, () => GameEntry.OpenTrainingOrLobby(withLoadingDialog: false)), LogonErr);

    private static void LogonErr(string? error)
    {
        // Null or empty text forwards silently, which the callers use when there is nothing to
        // tell the player.
        if (!string.IsNullOrEmpty(error))
            AlertManager.ShowMini(RpcCommon.BuiltinText(error));
        ZrSceneManager.inst.Forward(Scenes.LogonQuick);
    }
}
