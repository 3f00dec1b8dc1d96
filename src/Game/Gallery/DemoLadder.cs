using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>Gives the local player a past on the ladder of a real server, for gallery pages, tests and benchmarks.</summary>
public sealed class DemoLadder(GameServer server, Pilot pilot)
{
    private static Player Me => Player.ForceGetLocalPlayer();

    public void Place(PlayerRankLevel rank, int trophies, Func<Standing, Standing>? change = null)
    {
        var standing = new Standing(Me.PlayerID, trophies).In(rank) with { Wins = 12, Battles = 20, Streak = 2, BestStreak = 2 };
        server.Run(() =>
        {
            server.Get<Seasons>().CatchUp();
            server.Get<Standings>().Save(change?.Invoke(standing) ?? standing);
        });
        bool isFresh = false;
        Me.UpdatePlayerData(() => isFresh = true);
        pilot.Until("the player's record", () => isFresh);
    }

    /// <summary>The leaderboards are renewed.</summary>
    public void EndDay() => server.Run(() => server.Get<Events>().Raise(new LadderDayEnds()));

    public void WinChests(int count) => server.Run(() =>
    {
        for (int i = 0; i < count; i++)
            server.Get<ChestSlots>().Win(Me.PlayerID);
    });

    public PVPScene Open()
    {
        App.inst.StartUpdateServerTime();
        StageBattleSystem.GetInstance().EnterBattle("2", null);
        pilot.WaitFor("CorpInfo");
        pilot.Wait(3);
        return PVPScene.GetInstance()!;
    }

    /// <summary>
    /// A league of so many made-up players, each with a trophy less than the one before, as the server would send it.
    /// </summary>
    public static MessageMap League(int count)
    {
        var places = Enumerable.Range(0, count).ToList();
        return new()
        {
            ["localBattleList"] = places.ConvertAll<object?>(i => new MessageMap
            {
                ["playerId"] = $"p{i}", ["trophyCount"] = 900 - i, ["winCount"] = 9, ["battleCount"] = 20,
                ["winStreakCount"] = i % 6, ["updateTime"] = 0, ["rankLevel"] = 3, ["battleZoneBattleCount"] = i % 60,
            }),
            ["returnBattleZoneData"] = places.ConvertAll<object?>(i => new MessageMap
            {
                ["playerId"] = $"p{i}", ["faceId"] = 1 + i % 12, ["faceFrameId"] = 1 + i % 3, ["nickName"] = $"Player {i}",
            }),
            ["oldBattleZonePid"] = places.ConvertAll<object?>(i => $"p{i ^ 1}"),
        };
    }
}
