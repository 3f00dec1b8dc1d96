namespace Arvenhold.LocalServer;

/// <summary>What can be done with an account of the service: an address, a new password, its deletion, a report.</summary>
[Module("zrsdk")]
public sealed class UserCentreModule(
    ServiceAccounts accounts, OwnAccountModule own, VerifyCodes codes, FailedLogins failures, Database db, Refusals texts)
{
    private const int LongestKind = 100, LongestReport = 2000, ReportsShown = 20, MostReports = 1000;

    public PasswordHash? HashGiven(Call call) => own.HashGiven(call);

    public PasswordHash HashForGuest(Call call) => Passwords.Hash(call.Data.Text("guestNewPassword"));

    public PasswordHash HashRecovered(Call call) => Passwords.Hash(call.Data.Text("password_new"));

    public (PasswordHash?, PasswordHash) HashOldAndNew(Call call) =>
        (own.HashGiven(call), Passwords.Hash(call.Data.Text("password_repeat1")));

    /// <summary>A guest keeps its name, by which the game knows the player.</summary>
    [Route("logic_bindContact.ajaxConfirmBind", Open = true, Prepare = nameof(HashForGuest))]
    public MessageMap Bind(Call call)
    {
        var (account, address) = (accounts.Of(call), call.Data.Text("destAddress"));
        string password = account.IsGuest ? call.Data.Text("guestNewPassword") : "";
        if (account.IsGuest)
            own.SetPassword(call, account.Name, password, (PasswordHash)call.Prepared!);
        codes.UseUp(call, VerifyCodes.Bind, account.Name, address);
        accounts.Save(account = account with { Address = address, IsGuest = false });
        return new()
        {
            ["newUsername"] = account.Name, ["newPassword"] = password,
            ["bindedPhone"] = account.Phone, ["bindedEmail"] = account.Email,
        };
    }

    [Route("logic_modify.ajaxModify", Open = true, Prepare = nameof(HashOldAndNew))]
    public string ChangePassword(Call call)
    {
        var (old, fresh) = ((PasswordHash?, PasswordHash))call.Prepared!;
        string name = own.CheckPassword(call, old), password = call.Data.Text("password_repeat1");
        if (password != call.Data.Text("password_repeat2"))
            throw texts.Refuse(call, "passwordsDiffer");
        own.SetPassword(call, name, password, fresh);
        return PasswordChanged(call, name);
    }

    [Route("logic_forget.getBindInfo", Open = true)]
    public MessageMap WhereCodesGo(Call call) =>
        new() { ["destAddress"] = VerifyCodes.Masked(codes.AddressOf(accounts.Find(call.Data.Text("username")), call)) };

    [Route("logic_forget.ajaxModify", Open = true, Prepare = nameof(HashRecovered))]
    public string RecoverPassword(Call call)
    {
        string name = call.Data.Text("username"), address = codes.AddressOf(accounts.Find(name), call);
        own.SetPassword(call, name, call.Data.Text("password_new"), (PasswordHash)call.Prepared!);
        codes.UseUp(call, VerifyCodes.Forget, name, address);
        return PasswordChanged(call, name);
    }

    [Route("logic_deleteUser.ajaxConfirmDelete", Open = true, Prepare = nameof(HashGiven))]
    public void Delete(Call call)
    {
        var account = accounts.Of(call);
        own.CheckPassword(call, call.Prepared as PasswordHash);
        codes.UseUp(call, VerifyCodes.Delete, account.Name, codes.AddressOf(account, call));
        accounts.DeleteLater(account);
    }

    [Route("logic_deleteUser.restoreDeletingUser", Open = true)]
    public void Restore(Call call) => accounts.Save(accounts.Of(call) with { DeletedAt = null });

    [Route("logic_reportBug.onSubmit", Open = true)]
    public void Report(Call call)
    {
        long number = db.Scalar<long>($"""
            INSERT INTO service_reports VALUES ({accounts.Of(call).Name}, substr({call.Data.Text("questionType")}, 1, {LongestKind}),
                substr({call.Data.Text("questionContent")}, 1, {LongestReport})) RETURNING rowid
            """);
        db.Execute($"DELETE FROM service_reports WHERE rowid <= {number - MostReports}");
    }

    [ConsoleCommand("problems", "lists the latest problems that players have reported")]
    public string Problems(string arguments) => string.Join('\n', db.Query(
        $"SELECT * FROM service_reports ORDER BY rowid DESC LIMIT {ReportsShown}",
        row => $"{row.Text("name")}: {MessageJson.Write(row.Text("kind"))} {MessageJson.Write(row.Text("words"))}"));

    private string PasswordChanged(Call call, string name)
    {
        failures.Forget(name);
        failures.Welcome(call, name);
        accounts.LogOutOtherDevices(call, name);
        return ServiceLoginModule.Texts.LocalText("PASSWORD_CHANGED")[call.Language];
    }
}
