namespace Arvenhold.Client.Tests;

public sealed class RestingLobbyTests : LobbyTest
{
    [Fact]
    public void A_resting_lobby_allocates_nothing_from_frame_to_frame_or_second_to_second()
    {
        // A running tournament's clock writes a new text each second.
        Answer("main.logic_knockoutGame.on_getNowStageInfo", new MessageMap { ["stageId"] = 11, ["nextTime"] = 0 });
        EnterLobby();
        Pilot.Hover(Pilot.Reach("Items/2/Plate"));
        CountAllocatingFrames(300);

        // A heartbeat, its answer and a new minute on the tribute's clock may fall into these ten seconds.
        Assert.InRange(CountAllocatingFrames(600), 0, 5);
    }

    private int CountAllocatingFrames(int frames)
    {
        int count = 0;
        for (int frame = 0; frame < frames; frame++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            World.RunFrames();
            UIDrawList.Current.Build();
            count += GC.GetAllocatedBytesForCurrentThread() > before ? 1 : 0;
        }
        return count;
    }
}
