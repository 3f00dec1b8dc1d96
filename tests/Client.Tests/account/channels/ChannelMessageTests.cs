/*
 * Pins down the exact text or argument that the channel adapters and kit wrappers hand to the
 * native side, and the single answer that each login or payment outcome must give. A recording
 * bridge takes the place of the native side, so a test calls an adapter and then reads the last
 * text or a captured argument. Replies from the kit are played by calling the adapter's callback
 * methods or a captured delegate. Logins go through LogIn, whose outcomes all land in _answers, so
 * comparing the whole list also proves that nothing was answered twice.
 */
using static Arvenhold.Client.Account.ZrLogInAccountChannel;

namespace Arvenhold.Client.Tests;

/// <summary>What the adapters say to their channels, to the letter, and what they make of odd answers.</summary>
public sealed class ChannelMessageTests : LogonTest
{
    private const string PayBack = "order.logic_payback.on_payback", Publisher = "logon.logic_3rd_account.";

    /// <summary>
    /// xUnit builds the class anew for each test case, so the recorder and the answers start empty
    /// every time.
    /// </summary>
    private readonly RecordingBridge _native = RecordingBridge.Install();
    private readonly List<string> _answers = [];

    /// <summary>
    /// A new map on each read, so an adapter that changes its order cannot affect a later use.
    /// </summary>
    private static MessageMap Order => new()
    {
        ["orderId"] = "77", ["goodsId"] = "501", ["goodsName"] = "Gems", ["desc"] = "A few", ["count"] = 1, ["price"] = "30",
        ["detailInfo"] = new MessageMap { ["payInfo"] = "sku", ["useSandBox"] = "1" },
    };

    [Fact]
    public void The_185_platform_gets_thirteen_fields_for_an_order_and_ten_for_a_role()
    {
        var adapter = Use<Logon185>();
        // The name holds the separator of the kit's text. It must arrive as "A,nn", or one field
        // would become two and shift those after it.
        BePlayer("A;nn");

        adapter.OrderGoods(Order, PaymentChannel.sy185);
        Assert.Equal("sy185pay(1;40;30;501;Gems;A few;9;3;A,nn;1000;全球同服;0;77)", _native.Last);
        Zr185SDK.SY185Event("zr_event_enter_game");
        Assert.Equal("submitExtraData(3;1000;全球同服;9;A,nn;3;40;aaa;aaa;0)", _native.Last);
        // The level passed in (12) wins over the model's 3, and "t" fills the ninth field while
        // the eighth keeps its filler.
        Zr185SDK.SY185Event("zr_event_level_up", "u", 12, "t");
        Assert.Equal("submitExtraData(4;1000;全球同服;9;A,nn;12;40;aaa;t;0)", _native.Last);
        // A new role is described by the map and not by the current player: 5 and Bo replace 9 and
        // A,nn, with level 1 and no diamonds.
        Zr185SDK.SY185Event(
            "zr_event_createPlayer", new MessageMap { ["pid"] = 5, ["nickName"] = "Bo", ["createTime"] = "noon" });
        Assert.Equal("submitExtraData(2;1000;全球同服;5;Bo;1;0;noon;aaa;0)", _native.Last);

        // The kit's empty answer leads to the game's own box. After Ok the callback has run once,
        // the game is quitting, and the last report carries code 5.
        adapter.Exit(() => _answers.Add("stays"));
        adapter.SDKExitCallBack("");
        Pilot.Click("Box/Ok");
        Assert.Equal(("stays", true), (_answers.Single(), Application.IsQuitting));
        Assert.StartsWith("submitExtraData(5;", _native.Last);
    }

    /// <summary>
    /// The state may come as text or as a number. 6 has a wording of its own, 9 falls back to the
    /// bare code, and a missing reply gives no code at all.
    /// </summary>
    [Theory]
    [InlineData("""{"state":"1","data":{"userID":"u7"}}""", "ok u7")]
    [InlineData("""{"state":6}""", "SERVER_ERROR:There is no such user.")]
    [InlineData("""{"state":"9"}""", "SERVER_ERROR Code:9")]
    [InlineData(null, "SERVER_ERROR")]
    public void Every_outcome_of_the_185_token_check_answers_the_login_once(string? check, string answer)
    {
        AllowError("came back empty");
        Answer(Publisher + "on_185Logon", check);
        var adapter = LogIn<Logon185>(SY185);
        adapter.OnLoginSuccess("""{"sdkUid":"7","token":"t"}""");
        // The kit repeats its success; the second one must not add a second answer.
        adapter.OnLoginSuccess("""{"sdkUid":"7","token":"t"}""");
        Settle();
        Assert.Equal([answer], _answers);
    }

    [Fact]
    public void The_publisher_s_kit_gets_its_texts_with_every_field_and_blank()
    {
        var adapter = Use<LogonMoxi>();
        BePlayer("Ann");
        Cookie.SetPublic(LogonCookieData.UserKey, "m1");

        // An empty order and, below, a null one must not throw: the server, player and user key
        // still go out, and the missing value leaves its field blank.
        adapter.OrderGoods([], PaymentChannel.moxi);
        Assert.Equal("moxiPay(1000;9;m1;)", _native.Last);
        adapter.OrderGoods(null, PaymentChannel.moxi_morepay);
        Assert.Equal("morePay(1000;9;m1)", _native.Last);
        ZrMoxiSdk.ShowFacebookActioncloseView("1", "2", "3", "x");
        Assert.Equal("startForGift(1;2;3; x)", _native.Last);

        // The flags are texts whose case varies, so they have to be read without regard to case.
        NativeAnswers.Send(adapter.SceneObject, "OnInitSuccess", """{"isTWD":"True","isFbShow":"false","isEvalShow":"TRUE"}""");
        Assert.Equal((true, false, true), (adapter.isTWD, adapter.isFbShow, adapter.isEvalShow));
        adapter.OnGetLocalCurrency("0");
        Assert.False(adapter.isTWD);
    }

    [Fact]
    public void The_publisher_s_kit_hears_once_of_a_player_who_has_stayed_for_twenty_minutes()
    {
        // The call is counted by its log line, so logging has to be on as well as the player
        // logged in.
        Log.IsForcedOn = Use<LogonMoxi>().IsLogined = true;
        int ReportsAfter(int seconds)
        {
            for (int frame = 0; frame < seconds * 4; frame++)
                World.RunFrame(0.25);
            return LogLines.Count(line => line.Contains(nameof(ZrMoxiSdk.SendStayInGameWith20MinWithUserName)));
        }

        // Quarter-second frames make 4 a second, and the count runs over the whole log. After 1195
        // seconds nothing has been sent; ten more pass the mark at 1200 and give exactly one.
        Assert.Equal((0, 1), (ReportsAfter(1195), ReportsAfter(10)));
    }

    /// <summary>
    /// One reply is read in two ways. Code 250 is a bare number to a login but a taken name to a
    /// registration, and code 200 passes its message on only when registering.
    /// </summary>
    [Theory]
    [InlineData("""{"status":1,"code":100,"data":{"user_id":"p1","user_password":"x"}}""", "ok p1", "registered")]
    [InlineData("""{"status":"1","code":"250"}""", "SERVER_ERROR Code:250", "That account name is taken. Try another.")]
    [InlineData("""{"status":0,"code":200,"message":"Too short"}""", "Wrong account name or password.", "Too short")]
    [InlineData("no JSON", "SERVER_ERROR Code:", "SERVER_ERROR Code:")]
    public void The_publisher_s_codes_differ_between_a_login_and_a_registration(string reply, params string[] answers)
    {
        Answer(Publisher + "on_moxiPCLogon", reply);
        Answer(Publisher + "on_moxiPCRegist", reply);
        // The login is sent before the registration, which fixes the order of the two answers.
        LogIn<LogonMoxiPC>(Moxi).Register3rd("ann", Password, "", () => _answers.Add("registered"), _answers.Add);
        Settle();
        Assert.Equal(answers, _answers);
    }

    /// <summary>
    /// A cut of 1 drops the token's first character. The rest still matches, yet the login has to
    /// fail.
    /// </summary>
    [Theory]
    [InlineData(0, "ok 42"), InlineData(1, "The login failed. Please log in again.")]
    public void The_4399_token_is_a_double_digest_of_which_every_character_counts(int cut, string answer)
    {
        ChannelSettings.Current = new() { TokenKey4399 = "K" };
        var adapter = Use<Logon4399>();
        adapter.InitSDK((_, _) => { });
        // The inner digest covers i, n, the key and c in that order ("42", "ann", "K", "noon");
        // the outer one adds the key again.
        string token = Simulation.Md5(Simulation.Md5("42annKnoon") + "K");

        // InitSDK handed this callback to the bridge. The test calls it as the kit would, before
        // the login that depends on it.
        _native.Argument<InitResultCallback>()($"n=ann&c=noon&x=&i=42&t={token[cut..]}");
        adapter.Logon3rd(PC4399, "", "", Succeed, _answers.Add, () => { });
        adapter.OrderGoods(Order, PaymentChannel.pc4399);

        Assert.Equal([answer], _answers);
        Assert.Equal(new MGPayInfo("Gems", 30, "1000", "77"), _native.Argument<MGPayInfo>());
        // Leaving out the first character lets the search find the whole token and the cut one
        // alike.
        Assert.DoesNotContain(LogLines, line => line.Contains(token[1..]));
    }

    [Theory]
    [InlineData(typeof(Logon185)), InlineData(typeof(Logon4399)), InlineData(typeof(LogonQQGame)), InlineData(typeof(LogonSteam))]
    [InlineData(typeof(LogonMoxi)), InlineData(typeof(LogonMoxiPC)), InlineData(typeof(LogonMoxiSteam))]
    [InlineData(typeof(LogonGoogle)), InlineData(typeof(LogonSamsung))]
    public void A_login_on_a_channel_that_the_adapter_does_not_serve_fails_once(Type type)
    {
        AllowError("渠道");
        // The running adapter has to go first, so that the one under test takes its place.
        LogonBase.inst.Remove();
        ((LogonBase)Startup.inst!.SceneObject.Add(type)).Logon3rd(UWP, "", "", Succeed, _ => _answers.Add("failed"), () => { });
        Assert.Equal(["failed"], _answers);
    }

    [Fact]
    public void UC_s_parameters_and_signature_are_as_its_server_reads_them()
    {
        var request = new SDKParams { ["b"] = "x&y", ["a"] = 1, ["c"] = null, ["sign"] = "s", ["signType"] = "MD5" };
        // Keys are sorted, the ampersand is dropped from "x&y", and the null value, sign and
        // signType are left out before the key is appended.
        Assert.Equal(Simulation.Md5("a=1b=xyK"), UCUtils.sign(request, "K"));
        Assert.Equal(1000, UCUtils.ConvertDateTimeInt(new DateTime(1970, 1, 1, 0, 0, 1)));

        var adapter = Use<LogonUC>();
        adapter.InitSDK((_, _) => { });
        Assert.Equal("initSDK(False|1000|True|False|1)", _native.Last);
        // Roles and servers change places on the way: the server (7, All) goes first, and the
        // final argument, 61, is not sent.
        adapter.SubmitRoleData(3, "9", "Ann", 7, "All", 60, 61);
        Assert.Equal("submitRoleData(7|All|9|Ann|3|60)", _native.Last);
        Assert.False(UCGameSdk.submitRoleData(new() { ["roleLevel"] = "3" }));
        AssertLogged("roleLevel");
    }

    [Fact]
    public void A_ticket_s_check_that_answers_another_request_ends_the_login_and_a_late_cancel_adds_nothing()
    {
        // The game server answers any post to its root, with no id.
        ChannelSettings.Current = new() { UCServer = $"http://{Server.Address}/?" };
        var adapter = LogIn<LogonUC>(Origin);
        adapter.OnLoginSuccess("sid");
        // The cancel follows the success before any frame has run, so the ticket's check is still
        // open; only its failure may be answered.
        adapter.OnLoginCancel();
        World.RunSeconds(1);

        Assert.Equal([LangDicChannels.ticketUnchecked.value], _answers);
        AssertLogged("another request");
    }

    [Fact]
    public void A_password_never_leaves_the_machine_over_plain_http()
    {
        ChannelSettings.Current = new() { KovalenService = "http://kovalen.invalid" };
        LogIn<LogonKovalen>(Origin);
        // No frame is run before this check, so the refusal has to come within the call itself.
        Assert.Equal([LangDicChannels.accountRequestFailed.value], _answers);
        AssertLogged("https");
    }

    /// <summary>
    /// #1, #2 and #3 stand for server, user key and goods. The key "a&amp;b" must be escaped, or
    /// its second half would start a new query parameter.
    /// </summary>
    [Theory]
    [InlineData("https://pay.example/?s=#1&u=#2&g=#3", "https://pay.example/?s=1000&u=a%26b&g=501")]
    [InlineData("file:///bin/#3", null), InlineData("", null)]
    public void The_recharge_page_is_a_web_address_with_escaped_values(string page, string? opened)
    {
        AllowError("支付失败");
        ZrUtils.Native = new MissingBridge();
        Application.AddressOpened += _answers.Add;
        Switches["url_kovalen_recharge"] = page;
        LogonBase.logonGSID = "1000";
        Cookie.SetPublic(LogonCookieData.UserKey, "a&b");
        Use<LogonKovalen>().OrderGoods(Order, PaymentChannel.vrelk);
        // More than one opened page would make SingleOrDefault throw, so this also proves that the
        // page opens at most once.
        Assert.Equal(opened, _answers.SingleOrDefault());
    }

    [Fact]
    public void A_store_s_success_is_noted_before_its_pay_back_goes_out_and_Apple_s_is_not_noted()
    {
        BePlayer("Ann");
        Answer(PayBack, null);
        Use<LogonGoogle>().OnPaySuccessed("""{"a":"b;c"};signed""");
        ZrIosIap.inst.Pay(Order);
        ZrIosIap.inst.CallBackPaymentState("5");
        ZrIosIap.inst.CallBackPayment("receipt");

        var records = Received(PayBack);
        // The purchase is JSON, a semicolon and a signature. The JSON has a semicolon of its own,
        // where the text must not be split.
        Assert.Equal(("""{"a":"b;c"}""", "signed"), (records[0].Text("originJson"), records[0].Text("signNature")));
        // The receipt names no order; the id comes from the order given to Pay.
        Assert.Equal(("ios_iap_origin", "77"), (records[1].Text("paymentChannel"), records[1].Text("orderId")));
        Assert.Single(LogLines, line => line.Contains("client_successed"));
    }

    [Fact]
    public void A_wallet_is_not_asked_for_an_order_without_its_text()
    {
        ZrAlipay.inst.Pay(Order);
        ZrWeChat.inst.Pay(new() { ["orderId"] = "78" });
        // The last native call is still Alipay's, so WeChat's order, which lacks detailInfo, never
        // reached the bridge.
        Assert.Equal("payV2(sku|1)", _native.Last);
        AssertShown(LangDicMall.payfailed.value);
        AssertLogged("支付失败");
    }

    [Fact]
    public void The_Windows_host_may_answer_on_any_thread_and_a_text_box_answers_once()
    {
        // Register trades delegates: the game gets this one for its messages to the host, and the
        // one it passes in, captured below, is the host's way back.
        _native.Results["Register"] = new InterOp.MessageOpData((_, _) => "");
        var field = new SceneObject("Field").Add<InputField>();
        UWPCNInputManager.Instance.ShowNativeTextBox(field.SceneObject.Add<UWPCNInputCtrl>().ShowInput);
        World.RunFrames();
        var game = _native.Argument<InterOp.MessageOpData>();

        var host = new Thread(() => Array.ForEach([(3, "odd"), (2, "one"), (2, "two")], sent => game(sent.Item1, sent.Item2)));
        host.Start();
        host.Join();
        // The host's thread has finished, yet the field is untouched: its messages wait for the
        // game's next frame.
        Assert.Empty(field.Value);
        World.RunFrames();
        // Message 3 changes nothing, and the first message 2 uses up the box, so "two" is dropped.
        Assert.Equal("one", field.Value);
    }

    [Fact]
    public void The_push_service_is_started_with_one_text()
    {
        PushManager.RestartService("h", 9000, "c");
        Assert.Equal($"RestartService(ip:h,port:9000,deviceId:{ZrUtils.DeviceInfo.deviceId},rpcCmdLogon:c)", _native.Last);
    }

    /// <summary>
    /// The texts expected above are built from these values: player 9, level 3, 40 diamonds and
    /// server 1000.
    /// </summary>
    private static void BePlayer(string name)
    {
        var model = Player.ForceGetLocalPlayer().model;
        model.PlayerID = "9";
        model.PlayerNickName = name;
        model.Level = 3;
        model.Diamond = 40;
        model.VsID = "1000";
        Cookie.InitCookiesPrivate("9");
    }

    private void Succeed(string account, string name, string password, string ext) => _answers.Add("ok " + account);

    /// <summary>
    /// Returns without waiting for an outcome, so that a test can send the kit's callbacks while
    /// the login is open.
    /// </summary>
    private T LogIn<T>(ZrLogInAccountChannel channel) where T : LogonBase
    {
        var adapter = Use<T>();
        adapter.Logon3rd(channel, "ann", Password, Succeed, _answers.Add, () => _answers.Add("cancelled"));
        return adapter;
    }
}
