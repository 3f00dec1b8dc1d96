/*
 * Covers moving a player from one server line to another and measuring the delay of the lines.
 * Both classes replace Echo.Transport, so delays come from the test and null means no answer.
 * LineSwitchTests works through the user interface against the local server, while LineDelayTests
 * sets up two lines of its own and reads the panel rows or the averages in CountPing.
 */
namespace Arvenhold.Client.Tests;

public sealed class LineSwitchTests : GameTest
{
    [Fact]
    public void A_player_moves_to_the_other_line_and_stays_logged_in()
    {
        Echo.Transport = (_, _) => Task.FromResult<int?>(12);
        Launch();

        PlaySteps("lines");

        Assert.Equal(Server.SlowLine.TcpPort, RpcClient.inst.GateData!.connTcpPort);
        Assert.Null(CountPing.inst.callback_getNowPingData);
    }

    [Fact]
    public void A_line_that_does_not_answer_leaves_the_player_on_the_old_one()
    {
        const int ClosedPort = 1;
        AllowError("Connection refused");
        Echo.Transport = (_, _) => Task.FromResult<int?>(null);
        Launch();
        PlaySteps("new-player");
        var home = RpcClient.inst.GateData!;
        // The entry shares the host of the current line but has a closed port, so the attempt to
        // switch is refused.
        RpcClient.inst.Lines["dead"] = new RpcCommon.ConnectorAddress(home.connHost, ClosedPort, ClosedPort, 0);

        Pilot.Click("Main/Lines");
        Pilot.Click("dead/Switch");

        Pilot.WaitFor("\"This line does not answer. You stay on yours.\"");
        Assert.Equal(home, RpcClient.inst.GateData);
        // Closing the box and opening another scene shows that the game can still be used on the
        // old line after the failed switch.
        Pilot.Click("SwitchConnector/Box/Close");
        Pilot.Click("HeadBannerBtn7");
        Pilot.WaitFor("MailBoxScene");
    }
}

public sealed class LineDelayTests : PlayerTest
{
    private readonly Dictionary<string, int?> _delays = new() { ["10.0.0.1"] = null, ["10.0.0.2"] = 20 };
    private int _echoes;

    public LineDelayTests()
    {
        // The delay is looked up at the moment of the echo, so a test can change a line in mid-run
        // by writing to _delays. An address without an entry there would throw.
        Echo.Transport = (address, _) =>
        {
            _echoes++;
            return Task.FromResult(_delays[address]);
        };
        RpcClient.inst.Lines.Clear();
        RpcClient.inst.Lines["far"] = new RpcCommon.ConnectorAddress("10.0.0.1", 1, 2, 0);
        RpcClient.inst.Lines["near"] = new RpcCommon.ConnectorAddress("10.0.0.2", 1, 2, 0);
    }

    private static IEnumerable<string> Rows =>
        Panel.GetAllInChildren<PingInfoCtrl>().Select(row => $"{row.area.Value}: {row.avgPing.Value}, {row.nowPing.Value}");

    [Fact]
    public void Each_row_shows_its_own_line_whichever_answers_first()
    {
        SwitchConnectorCtrl.GetSwitchConnector().init();

        World.RunSeconds(1);
        Assert.Equal(["far: …, …", "near: 20 ms, 20 ms"], Rows);
        World.RunSeconds(2);
        Assert.Equal(["far: 999 ms, 999 ms", "near: 20 ms, 20 ms"], Rows);

        _delays["10.0.0.1"] = 300;
        _delays["10.0.0.2"] = 25;
        World.RunSeconds(3);
        // A second round of samples has come in. The near line averages (20 + 25) / 2 = 22.5. The
        // far line gives (-1 + 300) / 2 = 149.5, so its unanswered first sample enters the average
        // as -1 although the row showed 999 ms.
        Assert.Equal(["far: 149.5 ms, 300 ms", "near: 22.5 ms, 25 ms"], Rows);
    }

    [Fact]
    public void Only_the_last_ten_samples_count_and_a_second_start_ends_the_first()
    {
        RpcClient.inst.startCountPingTime(RpcClient.inst.Lines);
        World.RunSeconds(1);
        RpcClient.inst.startCountPingTime(RpcClient.inst.Lines);
        World.RunSeconds(1);

        _delays["10.0.0.2"] = 50;
        _echoes = 0;
        World.RunSeconds(50);

        // Twenty echoes in 50 seconds are ten for each of the two lines, one every five seconds; a
        // first start that was still running would add its own. An average of exactly 50 shows
        // that the earlier samples of 20 have dropped out.
        Assert.Equal((50f, 20), (CountPing.inst.getAvgPingTime("near"), _echoes));
        Assert.Equal(-1, CountPing.inst.getAvgPingTime("moon"));
        AssertLogged("不存在地区 (moon)的数据");
    }
}
