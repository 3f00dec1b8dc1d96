/*
 * Times the story map in a tiny off-screen window, first with walking tags and then with marks at
 * its locations. OpenMaps logs in and leads to the map, and both measurements use the one it
 * returns. The crowd comes first, so its frames are drawn without the locations that MeasureMarks
 * adds.
 */
using Arvenhold.Engine.Windowing;
using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

public sealed class MapBenchmark : Benchmark
{
    private const int Locations = 100, Tags = 20, Frames = 180;

    public override string Summary =>
        "The story's local map: a step of a drag with 100 marked locations, and a frame with 20 walking tags.";

    protected override bool NeedsWorld => false;

    // The window is tiny, so that our share of a frame counts and the filling of pixels hardly does.
    protected override void Run()
    {
        var world = StartWorld();
        using var window = new GameWindow(new WindowOptions { Size = new Resolution(160, 90), IsOffScreen = true });
        using (world)
        {
            var maps = OpenMaps(new Pilot());
            window.DrawsUnseenFrames = true;
            MeasureCrowd(maps.CurrentLocalMap!);
            MeasureMarks(maps);
        }
    }

    internal static PVEMapCtrl OpenMaps(Pilot pilot)
    {
        GameScene.Open();
        DemoPlayer.LogIn(pilot);
        // Both values must be stored before the scene opens, since it picks its page and stage on
        // the way in.
        Cookie.SetPrivate(MainSceneBasePage.LastPageKey, "1");
        Cookie.SetPrivate(PVEMap.LastStageKey, StageData.None);
        ZrSceneManager.inst.Forward(Scenes.MainScene, null);
        pilot.WaitFor("OwnTag");
        pilot.Wait(1);
        return PVEMainScene.GetInstance()!.MapCtrl;
    }

    private void MeasureCrowd(PVELocalMapCtrl map)
    {
        // The method takes a change of scale, not a target: from 1.0 to a minimum of 0.5 it needs
        // -0.5.
        map.SetLocalMapScale(PVELocalMapCtrl.MapScaleMin - map.Scale);
        map.CentreOn(Vector3.Zero);
        // Each walker goes from x = -800 to 800 and mirrors its y, so walker 0 climbs from -400 to
        // 400 and all paths cross at the origin.
        for (int i = 0; i < Tags; i++)
        {
            map.RobotManager!.OnGetOtherPlayerMove(new MessageMap
            {
                ["pid"] = $"walker{i}", ["nickName"] = $"Walker {i}", ["faceId"] = i % 10 + 1,
                ["faceFrameId"] = 1, ["targetStageId"] = StageData.None,
                ["startPos"] = ValueText.Of(new Vector3(-800, i * 40 - 400, 0)),
                ["endPos"] = ValueText.Of(new Vector3(800, 400 - i * 40, 0)),
                ["startTime"] = RpcClient.inst.MainServerTime,
            });
        }
        // Lets the walk get under way, so that the timed frames show tags in motion.
        World.Current.RunSeconds(2.2);
        Measure("frame with 20 tags and their dots", Frames, () => World.Current.RunFrames());
        Report("draw calls", Graphics.DrawCalls, "calls");
    }

    private void MeasureMarks(PVEMapCtrl maps)
    {
        var (map, marks) = (maps.CurrentLocalMap!, MissionManager.GetInstance().StageMissionDic);
        // Fills up to 100 from what the map already has: with 30 locations it adds extra30 to
        // extra99, and with 100 or more none.
        for (int i = maps.StageItemDic.Count; i < Locations; i++)
        {
            var item = maps.StageItemDic[$"extra{i}"] = PVEStageItemCtrl.GetStageItem(map.StageNameParent);
            // Ten to a row, 400 apart in x and 250 in y: i = 37 lands at (1000, -350).
            item.Init(new($"extra{i}", "", "", "", StageType.Branch, new(i % 10 * 400 - 1800, i / 10 * 250 - 1100),
                new(200), "", "", 0, "0", false), null);
        }
        // Every location borrows the missions of the first stage, so that each one carries a mark.
        foreach (string id in maps.StageItemDic.Keys)
            marks[id] = marks[StageData.First];

        int step = 0;
        // Twenty steps right and twenty left: the map swings 100 units and returns every 40 steps,
        // so it does not drift away.
        Measure("drag step with 100 marks", 5000, () => map.UpdateMap(new Vector2(step++ % 40 < 20 ? 5 : -5, 0)));
    }
}
