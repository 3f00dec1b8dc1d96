/*
 * Counts play time in two coroutines that step every CHECK_INTERVAL real seconds, one for a
 * guest's trial and one for a minor's day. Each writes its running count to Preferences, so a
 * restarted game goes on from there. The guest's count has one key for the device, while the
 * minor's count and its day are stored per username. A spent trial opens the real-name check
 * without a close button. A minor out of time gets the quit alert again at each step until the
 * task is stopped.
 */
namespace Arvenhold.Client.Account;

/// <summary>Keeps the time for guests, who have one trial on a device, and for minors, who have so much a day.</summary>
public sealed class ZrSDKLoginOnlineChecker : Component
{
    public const int CHECK_INTERVAL = 5, GUEST_TIMEOUT_SECONDS = 3600;
    public const string GuestSecondsKey = "_GUEST_SECONDS";
    public const string NonageSecondsKey = "_NONAGE_SECONDS_", NonageDayKey = "_NONAGE_LAST_RECORD_DAY_INDEX_";

    private const int NonageSecondsADay = 5400, WarningSeconds = 60, FirstHour = 8, LastHour = 21;

    private static readonly Wait Step = Wait.RealSeconds(CHECK_INTERVAL);

    /// <summary>
    /// Read once. From then on this field leads, and each step overwrites the stored value with it.
    /// </summary>
    private int _guestSeconds = Preferences.GetInt(GuestSecondsKey);
    private TaskHandle? _guestTask;
    private TaskHandle? _nonageTask;

    public static ZrSDKLoginOnlineChecker inst => Resident.Of<ZrSDKLoginOnlineChecker>();

    /// <summary>
    /// LastHour counts in full, so 8 and 21 allow play from 8:00 to 21:59.
    /// </summary>
    public static bool IsNonageInTime => Clock.Now.Hour is >= FirstHour and <= LastHour;

    public int GuestRemainTime => Math.Max(0, GUEST_TIMEOUT_SECONDS - _guestSeconds);

    /// <summary>The service's sentence about the minutes that a guest has left.</summary>
    public string GuestRemainTips =>
        ZrSDKTextLanguage.GetLang("REALNAME_GUEST_REMAINTIME_TIPS").Replace("#", ValueText.Of((GuestRemainTime + 59) / 60));

    public bool IsCheckingGuest { get; private set; }

    /// <summary>The minor whose time is being kept, if any.</summary>
    public string? NonageUsername { get; private set; }

    private static bool AreScreensInUse => ZrSDKUIHelper.IsBusy || ZrSDKLoginAlertGuestMode.inst != null;

    public void StartCheckGuest(string zrsdkServerUrl, string appId, string username)
    {
        // A second start is ignored while a check runs, even for another username.
        if (IsCheckingGuest)
            return;
        IsCheckingGuest = true;
        _guestTask = StartTask(CheckGuest(zrsdkServerUrl, appId, username));
    }

    public void StopCheckGuest()
    {
        IsCheckingGuest = false;
        _guestTask?.Stop();
    }

    public void StartCheckNonage(string username)
    {
        if (NonageUsername == username)
            return;
        StopCheckNonage();
        NonageUsername = username;
        _nonageTask = StartTask(CheckNonage(username));
    }

    /// <summary>
    /// Ends the loop of quit alerts too: CheckNonage clears NonageUsername before that loop, but
    /// _nonageTask still holds the task.
    /// </summary>
    public void StopCheckNonage()
    {
        NonageUsername = null;
        _nonageTask?.Stop();
    }

    /// <summary>The alert comes back after its OK, for a platform that does not end the game at once.</summary>
    public static void AlertQuit(string tips) => AlertManager.ShowModalWithOnlyOk(tips, () =>
    {
        Application.Quit();
        AlertQuit(tips);
    });

    private static void Keep(string key, int value)
    {
        Preferences.SetInt(key, value);
        Preferences.Save();
    }

    /// <summary>Begins the count anew, and says so, when the stored one is of another day.</summary>
    private static bool TurnDay(string username)
    {
        int today = ZrUtilTime.GetDayIndex(), stored = Preferences.GetInt(NonageDayKey + username);
        if (stored == today)
            return false;
        // With no day on record the seconds stay as they are. The reset needs no save of its own,
        // since Keep saves right after it.
        if (stored != 0)
            Preferences.SetInt(NonageSecondsKey + username, 0);
        Keep(NonageDayKey + username, today);
        return true;
    }

    private IEnumerator CheckGuest(string zrsdkServerUrl, string appId, string username)
    {
        for (bool isWarned = false; GuestRemainTime > 0;)
        {
            if (!isWarned && GuestRemainTime <= WarningSeconds)
            {
                // The banner lasts three seconds and ignores clicks while the screens are busy, so
                // it waits for them. The trial's count stands still meanwhile.
                while (AreScreensInUse)
                    yield return Step;
                isWarned = true;
                ZrSDKLoginAlertInfo.ShowAlertRealname(
                    zrsdkServerUrl, appId, username, LangDicAccount.guestLastMinute.value);
            }
            yield return Step;
            Keep(GuestSecondsKey, _guestSeconds += CHECK_INTERVAL);
        }

        while (AreScreensInUse)
            yield return Step;
        // Cleared so that StartCheckGuest works again. With no time left, it skips the loop and
        // comes straight back to this check.
        IsCheckingGuest = false;
        ZrSDKUIHelper.BeginWithCheckRealname(
            zrsdkServerUrl, appId, username, "", showClose: false, ZrSDKHelper.AlertIfFailed);
    }

    private IEnumerator CheckNonage(string username)
    {
        string key = NonageSecondsKey + username;
        // Needed before the loop, or yesterday's used-up count would lock the minor out today.
        TurnDay(username);
        for (bool isWarned = false; IsNonageInTime && Preferences.GetInt(key) < NonageSecondsADay;)
        {
            if (!isWarned && NonageSecondsADay - Preferences.GetInt(key) <= WarningSeconds)
            {
                isWarned = true;
                AlertManager.Show(LangDicAccount.minorLastMinute.value);
            }
            yield return Step;
            // The step in which the day turns is not added, so the new day's count starts at 0.
            if (!TurnDay(username))
                Keep(key, Preferences.GetInt(key) + CHECK_INTERVAL);
        }

        // All alerts share one box, so any other would take this one's place for good.
        NonageUsername = null;
        string reason = (IsNonageInTime ? LangDicAccount.minorTimeUsedUp : LangDicAccount.minorForbiddenHours).value;
        while (true)
        {
            AlertQuit(reason);
            yield return Step;
        }
    }
}
