/*
 * Times the fixed step in melees of growing size, then a whole battle between robots, each in a
 * fresh world. MeasureMelee musters the units, lets them fight for a while and then meters what
 * lies between two stages of each frame.
 */
using System.Diagnostics;
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

public sealed class BattleBenchmark : Benchmark
{
    private const int Steps = 1000;

    public override string Summary => "Fixed steps with 20 to 240 fighting units, and a whole battle between robots, headless.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        // The first melee only has the runtime compile the hot methods for good.
        MeasureMelee(120, isReported: false);
        foreach (int units in (int[])[20, 60, 120, 240])
            MeasureMelee(units, isReported: true);
        MeasureWholeBattle();
    }

    /// <summary>
    /// The bytes are those of the calling thread alone, so what other threads allocate is not in
    /// the figure.
    /// </summary>
    private static (long Ticks, long Bytes) Meters() => (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());

    private void MeasureMelee(int units, bool isReported)
    {
        using var world = StartWorld();
        var pilot = new Pilot();
        Melee.Open(pilot, Melee.Sparring);
        Melee.Muster(units, pilot);
        // A frame as long as a fixed step holds one step, which lets the sums be divided by the
        // number of frames.
        world.FrameLength = Clock.Step;
        world.RunSeconds(isReported ? 10 : 120);
        if (!isReported)
            return;

        // The fixed steps lie between these two stages of a frame.
        (long Ticks, long Bytes) start = default, sum = default;
        // The meters are hooked in only after the run-up, so that its frames stay out of the sums.
        world.On(FrameStage.Input, () => start = Meters());
        world.On(FrameStage.Triggers, () =>
        {
            var (ticks, bytes) = Meters();
            sum = (sum.Ticks + ticks - start.Ticks, sum.Bytes + bytes - start.Bytes);
        });
        Measure($"{units} units, whole frame", Steps, () => world.RunFrames());
        // GetElapsedTime turns the stopwatch's own ticks into time, whatever their frequency. A
        // sum of 2 s over 1000 steps gives 2 ms.
        Report($"{units} units, fixed step, mean", Stopwatch.GetElapsedTime(0, sum.Ticks).TotalMilliseconds / Steps, "ms");
        Report($"{units} units, fixed step, allocated", (double)sum.Bytes / Steps, "bytes");
    }

    private void MeasureWholeBattle()
    {
        using var world = StartWorld();
        Melee.Open(new Pilot(), new Sparring { Robot = RobotGrade.Fair });
        BattlePlayerManager.inst.LetRobotPlayForViewer();

        float start = Clock.Time;
        double taken =
            Milliseconds(() => world.RunUntil(() => BattleFieldController.inst!.IsBattleCompleted, limitSeconds: 1200));
        Report("a whole battle lasts", Clock.Time - start, "s");
        // The clock counts seconds and taken is in milliseconds: 300 s of battle played in 6000 ms
        // are 50 times real time.
        Report("a whole battle runs faster than real time", (Clock.Time - start) * 1000 / taken, "times");
    }
}
