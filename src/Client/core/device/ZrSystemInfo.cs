namespace Arvenhold.Client.Core;

public enum PerformanceEval { Low, Normal, Good, Great }

/// <summary>Rates the device once, from 36 to 100. Effect levels follow the rating, and match requests send the score.</summary>
public static partial class ZrSystemInfo
{
    private const float LowestRate = 40;

    /// <summary>Still a low grade, however strong the processor that has to do the drawing.</summary>
    private const float BestWithoutCard = 59;

    private static float? _score;

    static ZrSystemInfo() => World.Ended += () => _score = null;

    public static float performanceScore => _score ?? EvaluatePerformance();

    public static PerformanceEval performanceEval => LevelOf(performanceScore);

    public static float EvaluatePerformance()
    {
        var graphics = Device.Graphics;
        _score = Score(Device.ProcessorCount, Device.ProcessorMegahertz, Device.MemoryMegabytes, graphics.MemoryMegabytes,
            RateGraphicsFeatures(graphics));
        if (graphics.IsSoftware)
            _score = Math.Min(_score.Value, BestWithoutCard);
        return _score.Value;
    }

    /// <summary>A figure that the system does not tell (0) rates at the floor.</summary>
    public static float CalcScore(float min, float max, float val, float minScore = LowestRate) =>
        Math.Clamp((val - min) / (max - min) * 100, minScore, 100);

    public static float RateProcessorCount(int cores) => CalcScore(1, 4, cores);

    public static float RateProcessorFrequency(int megahertz) => CalcScore(1600, 2800, megahertz);

    public static float RateMemorySize(int megabytes) => CalcScore(256, 4096, megabytes);

    public static float RateGraphicsMemorySize(int megabytes) => CalcScore(128, 2048, megabytes);

    /// <summary>Image effects, shadows and depth sampling, 20 points each, all come with drawing into textures.</summary>
    public static float RateGraphicsFeatures(GraphicsFigures graphics) =>
        (graphics.ShaderLevel >= 30 ? 25 : 0)
        + (graphics.MaxTextureSize >= 4096 ? 15 : 0)
        + (graphics.MaxRenderTargets > 0 ? 60 : 0);

    internal static float Score(int cores, int megahertz, int memory, int graphicsMemory, float featuresRate) =>
        0.1f * RateProcessorCount(cores) + 0.3f * RateProcessorFrequency(megahertz) + 0.3f * RateMemorySize(memory)
        + 0.2f * RateGraphicsMemorySize(graphicsMemory) + 0.1f * featuresRate;

    internal static PerformanceEval LevelOf(float score) => score switch
    {
        < 60 => PerformanceEval.Low,
        < 75 => PerformanceEval.Normal,
        < 85 => PerformanceEval.Good,
        _ => PerformanceEval.Great,
    };
}
