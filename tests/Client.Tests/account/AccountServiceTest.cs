/*
 * Gives tests of the account service a common start and the steps that they share. The constructor
 * moves the clock, lets the courier put each code into LastCode and starts the LogonZrSDK adapter.
 * Register then chains BeginLogin, EnterCode and PassIdentityCheck in the order of the screens,
 * while BeginLogin collects each outcome in Answers.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>The game scene at noon with the account service's adapter.</summary>
public abstract class AccountServiceTest : LogonTest
{
    protected const string CheckNeed = "zrsdk.logic_realname.checkNeed", AskMode = "zrsdk.logic_login.getLoginUIType";

    protected AccountServiceTest()
    {
        // The clock moves forward only: at 10:00 it runs 2 hours, at 13:00 it runs (12 - 13 + 24)
        // % 24 = 23 hours.
        MoveClockTo(12);
        Server.Get<VerifyCodes>().Courier = (_, code) => LastCode = code;
        Use<LogonZrSDK>().InitSDK((_, _) => { });
    }

    protected string LastCode { get; private set; } = "";

    protected List<(int Code, string Error, string Name)> Answers { get; } = [];

    protected static ZrSDKLoginOnlineChecker Checker => ZrSDKLoginOnlineChecker.inst;

    /// <summary>
    /// A null age means that the identity is still unknown: needRealname becomes true and
    /// realNameAge 0.
    /// </summary>
    protected static MessageMap StateOf(int? age, bool isGuest = false, bool needBind = false, bool hasRules = true) => new()
    {
        ["isRealnamePattern"] = hasRules, ["needRealname"] = age == null, ["realNameAge"] = age ?? 0, ["needBind"] = needBind,
        ["bindedPhone"] = "", ["bindedEmail"] = "", ["isGuest"] = isGuest, ["isDeleting"] = false,
    };

    /// <summary>Ahead to that local hour, in one frame.</summary>
    protected void MoveClockTo(double hour) => World.RunFrame((hour - Clock.Now.TimeOfDay.TotalHours + 24) % 24 * 3600);

    protected void BeginLogin(bool isSwitch = false) =>
        ZrSDK.Logon(isSwitch, (code, error, name) => Answers.Add((code, error, name)), null);

    protected void Fill(string field, string text)
    {
        Pilot.Click(field);
        Pilot.WaitFor(field).Get<InputField>()!.Value = text;
    }

    protected void Click(params string[] targets) => Array.ForEach(targets, Pilot.Click);

    protected bool IsShown(string fragment) => Pilot.Texts.Any(text => text.Contains(fragment));

    /// <summary>Through the screens, as an adult whose account is named by that address.</summary>
    protected void Register(string address)
    {
        BeginLogin(isSwitch: true);
        Click("Others/NewAccount", "Terms/Agree", "Privacy/Agree");
        Fill("RegisterByCode/User", address);
        Fill("RegisterByCode/Password", Password);
        EnterCode();
        Click("RegisterByCode/Confirm");
        PassIdentityCheck(30);
        Click("AlertBox/Box/Ok");
    }

    protected void EnterCode()
    {
        // The notice must be awaited before LastCode is read, or the field would get an earlier
        // code or none.
        Click("CodeRow/Send");
        AssertShown("A code is on its way");
        Fill("CodeRow/Code", LastCode);
    }

    protected void PassIdentityCheck(int age)
    {
        Fill("Realname/Name", " Ann Lee ");
        // The birthday was two days ago, so the age is just reached. The blanks around name and
        // number must be tolerated.
        Fill("Realname/Number", $" 110101{Clock.UtcNow.AddYears(-age).AddDays(-2):yyyyMMdd}123X ");
        Click("Realname/Confirm");
        RunUntil(() => !ZrSDKUIHelper.IsBusy);
    }
}
