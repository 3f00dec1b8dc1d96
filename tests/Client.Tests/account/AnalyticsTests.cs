namespace Arvenhold.Client.Tests;

public sealed class AnalyticsTests : WorldTest, IAndroidBridge
{
    private readonly List<string> _sent = [];

    [Fact]
    public void Known_events_reach_the_Android_side_under_their_names_there()
    {
        ZrUtils.Android = this;

        ZrAnalytics2Firebase.LogEvent("zr_event_level_up", "u1", 7, "t");
        ZrAnalytics2Firebase.LogEvent("zr_event_register", "ann");
        ZrAnalytics2Firebase.LogEvent("zr_event_recharge", "goods");
        ZrAnalytics2Firebase.LogEvent("zr_event_enter_game");

        Assert.Equal(
            ["""level_up;{"character":"u1","level":7}""", "add_payment_info;{}", """zr_event_enter_game;{"character":null}"""],
            _sent);
    }

    void IAndroidBridge.CallActivity(string methodName, object?[] args) => _sent.Add((string)args[0]!);

    void IAndroidBridge.CallStatic(string className, string methodName, object?[] args) => Assert.Fail(methodName);

    int IAndroidBridge.GetStaticInt(string className, string fieldName) => 0;
}
