namespace Arvenhold.Client.Tests.Core;

public sealed class DiagnosticsTests : WorldTest
{
    [Fact]
    public void A_debug_build_takes_its_switches_from_the_settings_file()
    {
        AppBuildInfo.buildType = ZrBuildType.Debug;
        WriteSettings("""
            [BattleOptions]
            ForceBattleResult = Draw
            IsTypo = true
            IsTestRobot = true
            [LogicOptions]
            testNetDelay = 0.5
            """);
        Assert.Equal((BattleResult.Draw, true), (BattleOptions.instance.ForceBattleResult, BattleOptions.instance.IsTestRobot));
        Assert.Equal(0.5f, LogicOptions.instance.testNetDelay);
        AssertLogged("debug.ini: [BattleOptions] IsTypo");
    }

    [Fact]
    public void A_debug_build_keeps_the_first_set_that_wakes()
    {
        AppBuildInfo.buildType = ZrBuildType.Debug;
        Instantiate("""<object><LogicOptions ignoreLock="true" /></object>""");
        var second = Instantiate("<object><LogicOptions /></object>");
        World.RunFrames(1);
        Assert.True(LogicOptions.instance.ignoreLock && second.IsDestroyed);
    }

    [Fact]
    public void A_release_build_has_the_defaults_unless_a_scene_carries_a_set()
    {
        WriteSettings("[LogicOptions]\nignoreLock=true");
        Assert.Same(LogicOptions.instance, LogicOptions.instance);
        Assert.False(LogicOptions.instance.ignoreLock);

        var placed = Instantiate("""<object><LogicOptions ignoreLock="true" /></object>""");
        Assert.True(LogicOptions.instance.ignoreLock);
        placed.DestroyNow();
        Assert.False(LogicOptions.instance.ignoreLock);
    }

    [Fact]
    public void A_logger_keeps_its_last_1500_entries()
    {
        var owner = new SceneObject();
        using var logger = new ZrLogger("test", owner) { callingStack = 1000 };
        for (var i = 0; i <= 1500; i++)
            logger.AddEntry(ZrLogType.Info, $"{i}");
        logger.enabled = false;
        logger.AddEntry(ZrLogType.Error, "unheard");
        Assert.Equal((1500, "1", "1500"), (logger.logs.Count, logger.logs[0].message, logger.logs[^1].message));
        Assert.Same(owner, logger.logs[0].obj);
    }

#if DEBUG
    [Fact]
    public void An_objects_log_starts_at_the_caller_and_ends_with_the_object()
    {
        var component = new SceneObject().Add<KeyDownHelper>();
        component.ZrLogWarning("careful", "keys");
        var entry = Assert.Single(Assert.Single(ZrLogger.RegisteredLoggers()).logs);
        Assert.Equal(GetType(), entry.stackTrace[0].GetMethod()!.DeclaringType);
        component.SceneObject.DestroyNow();
        Assert.Empty(ZrLogger.RegisteredLoggers());
    }
#endif

    [Theory]
    [InlineData(8, 2000, 3000, 1024, 100, 62.770836f, PerformanceEval.Normal)]
    [InlineData(4, 2800, 4096, 2048, 100, 100, PerformanceEval.Great)]
    [InlineData(4, 2800, 4096, 0, 0, 78, PerformanceEval.Good)]
    [InlineData(0, 0, 0, 0, 0, 36, PerformanceEval.Low)]
    public void The_device_is_rated_from_36_to_100(
        int cores, int megahertz, int memory, int graphicsMemory, float features, float score, PerformanceEval level)
    {
        Assert.Equal(score, ZrSystemInfo.Score(cores, megahertz, memory, graphicsMemory, features), 4);
        Assert.Equal(level, ZrSystemInfo.LevelOf(score));
    }

    [Fact]
    public void The_device_id_is_cleaned_and_cut()
    {
        Device.Id = "a/b'" + new string('c', 200);
        Assert.Equal("a*b*" + new string('c', 123), ZrUtils.DeviceInfo.deviceId);
    }

    private void WriteSettings(string text) => ZrUtilFile.IOWriteUTF8(Path.Combine(DataPath, "debug.ini"), text);
}
