/*
 * Checks a report locally, sends it with its kind, and on success thanks the player and calls the
 * caller's finish callback. Show must run first, since it sets the username, the callback and the
 * choices of the dropdown. Closing by hand ends in the same callback, so the caller cannot tell
 * the two apart.
 */
namespace Arvenhold.Client.Account;

/// <summary>Tells the service about a problem: its kind, and the player's own words.</summary>
public sealed class ZrSDKReportBugView : ZrSDKView
{
    private const int Kinds = 5, ShortestReport = 5;

    public Dropdown selectorType = null!;
    public InputField inputContent = null!;

    private string _username = "";
    private ZrCallBackVoid? _onFinish;
    private string? _lastContent;

    public static void Show(string username, ZrCallBackVoid? onFinish)
    {
        var view = Manager.Show(Manager.ContentReportBug);
        view._username = username;
        view._onFinish = onFinish;
        view.selectorType.Options = [.. Enumerable.Range(0, Kinds).Select(KindAt)];
    }

    public void OnClickSubmit()
    {
        string content = Typed(inputContent);
        // The empty test comes first because empty text is also too short. Length counts trimmed
        // characters: four are refused, five pass.
        string? problem = content == "" ? "BUG_REPORT_VIEW_SUBMIT_EMPTY"
            : content.Length < ShortestReport ? "BUG_REPORT_VIEW_SUBMIT_TOOSHORT"
            : content == _lastContent ? "BUG_REPORT_VIEW_SUBMIT_REPEAT"
            : null;
        if (problem != null)
        {
            // Puts the minimum length, 5, in place of each "#" in the message.
            ZrSDKLoginAlertInfo.Show(ZrSDKTextLanguage.GetLang(problem).Replace("#", ValueText.Of(ShortestReport)));
            return;
        }

        _lastContent = content;
        Send("zrsdk.logic_reportBug.onSubmit", new()
        {
            ["username"] = _username, ["questionType"] = KindAt(selectorType.Value), ["questionContent"] = inputContent.Value,
        }, _ =>
        {
            ZrSDKLoginAlertInfo.Show(ZrSDKTextLanguage.GetLang("BUG_REPORT_VIEW_BUTTON_SUBMIT_SUCCESS"));
            OnClickClose();
        });
    }

    public void OnClickClose() => _onFinish?.Invoke();

    /// <summary>
    /// The dropdown counts from 0 and the text keys from 1, so index 0 gives BUG_REPORT_VIEW_Q1.
    /// </summary>
    private static string KindAt(int index) => ZrSDKTextLanguage.GetLang($"BUG_REPORT_VIEW_Q{index + 1}");
}
