/*
 * Checks what ZrAnalytics2Firebase.LogEvent hands to the Android side, as caught by a recording
 * bridge.
 */
namespace Arvenhold.Client.Tests;

public sealed class AnalyticsTests : WorldTest
{
    [Fact]
    public void Known_events_reach_the_Android_side_under_their_names_there()
    {
        var android = RecordingBridge.Install();

        ZrAnalytics2Firebase.LogEvent("zr_event_level_up", "u1", 7, "t");
        ZrAnalytics2Firebase.LogEvent("zr_event_register", "ann");
        ZrAnalytics2Firebase.LogEvent("zr_event_recharge", "goods");
        ZrAnalytics2Firebase.LogEvent("zr_event_enter_game");

        // Four events go in and three come out: the register event is not passed on, and a missing
        // character is written as null.
        Assert.Equal(
            ["""level_up;{"character":"u1","level":7}""", "add_payment_info;{}", """zr_event_enter_game;{"character":null}"""],
            android.Calls.Select(call => call.Args[0]));
    }
}
