namespace Arvenhold.Server.Tests;

public sealed class AccountServiceTests : ServerTest
{
    private const string Ann = "ann@example.org", Password = "lantern-42";
    private const string Recover = "zrsdk.logic_forget.ajaxModify", CheckNeed = "zrsdk.logic_realname.checkNeed";
    private const string EnterGame = "logon.logic_3rd_account.on_logon";

    private static readonly string Own = new('a', 64), Other = new('b', 64);

    private readonly TestClient _client;
    private string _code = "";

    public AccountServiceTests()
    {
        _client = Connect();
        AskForCode(VerifyCodes.Register);
        Register(Own);
    }

    [Theory]
    [InlineData(CheckNeed)]
    [InlineData("zrsdk.logic_realname.submitRealname")]
    [InlineData("zrsdk.logic_deleteUser.restoreDeletingUser")]
    [InlineData("zrsdk.logic_deleteUser.ajaxConfirmDelete")]
    [InlineData("zrsdk.logic_bindContact.ajaxConfirmBind")]
    [InlineData("zrsdk.logic_reportBug.onSubmit")]
    [InlineData(EnterGame)]
    public void Naming_an_account_is_not_enough(string route) =>
        Assert.Contains("could not be confirmed", _client.Refused(route, From(Other)));

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(4, 599, true)]
    [InlineData(5, 0, false)]
    [InlineData(0, 601, false)]
    public void A_code_works_once_within_ten_minutes_and_five_guesses(int wrongGuesses, int seconds, bool works)
    {
        Assert.Equal("a***@example.org", _client.Call("zrsdk.logic_forget.getBindInfo", From(Other)).Text("destAddress"));
        AskForCode(VerifyCodes.Forget, destAddress: "thief@example.org");
        Assert.Contains("60 seconds", AskForCode(VerifyCodes.Forget).Text("backError"));
        for (int i = 0; i < wrongGuesses; i++)
            _client.Refused(Recover, new(From(Other)) { ["verifyCode"] = "guess" });
        Time.Now += TimeSpan.FromSeconds(seconds);

        if (works)
        {
            _client.Call(Recover, From(Other));
            _client.Refused(CheckNeed, From(Own));
        }
        Assert.Contains("no longer valid", _client.Refused(Recover, From(Other)));
        Assert.DoesNotContain(Logged, line => line.Contains(_code));
    }

    [Theory]
    [InlineData("110101201203041234", 18)]
    [InlineData("11010120120305123X", 17)]
    [InlineData("110101203103041234", null)]
    [InlineData("110101201213041234", null)]
    [InlineData("20120304", null)]
    public void The_age_is_read_off_the_number_and_then_stands(string number, int? age)
    {
        const string submit = "zrsdk.logic_realname.submitRealname";
        var identity = new MessageMap(From(Own)) { ["realname"] = "Ann Lee", ["idnumber"] = number };

        if (age != null)
            Assert.Equal(age, _client.Call(submit, identity).Int("realNameAge"));

        Assert.Contains(age == null ? "18 digits" : "verified already", _client.Refused(submit, identity));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_fifteen_days_a_deleted_name_is_free_and_leads_to_another_user(bool isTakenBack)
    {
        string uid = _client.Call(EnterGame, From(Own)).Text("uid");
        AskForCode(VerifyCodes.Delete);
        _client.Call("zrsdk.logic_deleteUser.ajaxConfirmDelete", From(Own));
        if (isTakenBack)
            _client.Call("zrsdk.logic_deleteUser.restoreDeletingUser", From(Own));
        Time.Now += TimeSpan.FromDays(15);
        Restart();

        if (!isTakenBack)
        {
            AskForCode(VerifyCodes.Register);
            Register(Other);
            _client.Refused(CheckNeed, From(Own));
        }
        Assert.Equal(isTakenBack, _client.Call(EnterGame, From(isTakenBack ? Own : Other)).Text("uid") == uid);
    }

    [Fact]
    public void A_device_has_one_guest_whom_no_password_opens_and_guessing_is_slowed()
    {
        string GuestOf(string device) => _client.Call("zrsdk.logic_login.ajaxLoginGuest", From(device)).Text("username");
        string Guess() => _client.Refused("zrsdk.logic_login.ajaxLogin", new(From(Other)) { ["username"] = GuestOf(Own) });

        Assert.NotEqual(GuestOf(Own), GuestOf(Other));
        Assert.All(Enumerable.Range(0, 4), _ => Assert.Contains("Wrong account name", Guess()));
        Assert.Contains("Too many", Guess());
    }

    [Fact]
    public void A_password_from_the_operator_ends_the_logins_that_the_old_one_opened()
    {
        _client.Call(EnterGame, From(Own));
        Server.Run(() => Server.Get<OwnAccountModule>().ReplacePassword($"{Ann} another-one"));
        Connect().Refused(EnterGame, From(Own));
    }

    private MessageMap From(string device) => new()
    {
        ["__deviceKey"] = device, ["username"] = Ann, ["password"] = Password, ["verifyCode"] = _code, ["destAddress"] = Ann,
        ["password_new"] = "another-one", ["guestNewPassword"] = "",
        ["serviceKey"] = device, ["accountId"] = Ann, ["accountType"] = Account.Origin,
    };

    private void Register(string device) =>
        _client.Call("zrsdk.logic_register.ajaxRegister", new(From(device)) { ["isVerifyRegister"] = true });

    private Node AskForCode(string purpose, string destAddress = Ann)
    {
        Server.Get<VerifyCodes>().Courier = (address, code) => _code = address == Ann ? code : "sent astray";
        var request = new MessageMap(From(Own)) { ["verifyType"] = purpose, ["destAddress"] = destAddress };
        return _client.Call("zrsdk.logic_verify_code.ajaxGetVerifyCode", request);
    }
}
