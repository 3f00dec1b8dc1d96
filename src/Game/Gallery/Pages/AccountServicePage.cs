/*
 * Walks through the account service's dialogs in one chain, where steps click controls that
 * earlier steps left on screen, so their order matters. Build points the service at the demo
 * server and takes the place of the server's code courier. The code that the server issues thus
 * lands in _code, from where FillInAddress types it into the form. Clicks and Fill are shorthands
 * for runs of clicks and for typing into a field.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>The account service's screens, with a local server behind them: a guest's way to a full account.</summary>
public sealed class AccountServicePage : GalleryPage
{
    private string _code = "";

    protected override void Build()
    {
        OpenGame();
        // Must be set before CodeRow/Send is clicked, or _code would still be empty when it is
        // typed. A later code replaces an earlier one.
        DemoPlayer.Server.Get<VerifyCodes>().Courier = (_, code) => _code = code;
        // Dropped before Init, so that the run does not start from a consent stored by an earlier
        // one.
        Preferences.Delete(ZrSDKLoginAlertService.ConsentKey);
        ZrSDK.Init("http://" + DemoPlayer.Server.Address, "gallery", "cn");

        Step("privacy policy", () => Pilot.Click("Box/Agree"));
        Step("login", () =>
        {
            Pilot.Click("Box/Agree");
            ZrSDK.Logon(isSwitch: false, (_, _, _) => { }, null);
            Pilot.Click("Login/Confirm");
        });
        Clicks("recent accounts", "UserRow/Recent");
        Step("register", () =>
        {
            Pilot.Click(new Vector2(100, 100));
            Pilot.Click("Others/NewAccount");
            Pilot.Click("RegisterByCode/Confirm");
        });
        Clicks("register by name", "RegisterByCode/Switch");
        Clicks("guest", "Register/Back", "Others/Guest");
        Clicks("identity check", "Box/Verify");
        Clicks("user centre", "Realname/Close", "ZrSDKLoginFloatIcon/Knob");
        Step("secure the account", FillInAddress);
        Clicks("secured", "Bind/Confirm");
        Clicks("change password", "Actions/Change");
        Clicks("forgotten password", "Modify/Back", "Actions/Forgot");
        Clicks("delete", "Forget/Back", "Actions/Delete");
        Clicks("report", "Delete/Close", "Actions/Report", "Report/Kind");
        Step("pay", () =>
        {
            Pilot.Click("Report/Close");
            Pilot.Click("ZrSDKLoginFloatWindow/Box/Close");
            ZrSDKUIManager.InitNonageMaxPayPrice(false, 30);
            // The guest login of an earlier step has to have filled lastLoginRst by now.
            ZrSDK.lastLoginRst!.needCheckRealname = false;
            ZrSDK.Pay("1000", "nobody", "502", 30, LangDicCommon.sceneShop.value, "0", "", null);
        });
        Step("pay page", () =>
        {
            ZrSDKUIManager.inst!.OnClickClose();
            ZrWebViewInterface.inst.Hint.SetText(LangDicAccount.pageInBrowser);
        });
    }

    private void Clicks(string name, params string[] targets) => Step(name, () => Array.ForEach(targets, Pilot.Click));

    private void FillInAddress()
    {
        Pilot.Click("Actions/Bind");
        Fill("Bind/Address", "aldith@example.org");
        Pilot.Click("CodeRow/Send");
        Fill("Bind/Password", "lantern-42");
        // _code is read at this moment, so the courier must have been called since the click on
        // Send.
        Fill("CodeRow/Code", _code);
    }

    private void Fill(string field, string text)
    {
        Pilot.Click(field);
        Pilot.Type(text);
    }
}
