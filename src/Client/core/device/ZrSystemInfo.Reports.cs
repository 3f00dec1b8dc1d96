/*
 * Builds the two text reports on the device, with colour tags for the text field that shows them.
 * GenSystemInfo lists figures from Device and Screen together with the performance rating, and
 * GenSystemFeaturesInfo derives feature support from a few graphics figures.
 */
using System.Text;

namespace Arvenhold.Client.Core;

public static partial class ZrSystemInfo
{
    public static string ColoredBool(bool value) => $"<color={(value ? "green" : "red")}>{value}</color>";

    /// <summary>The display's diagonal; 0 when its density is unknown.</summary>
    public static float calcScreenInch() =>
        Screen.Dpi > 0 ? new Vector2(Screen.DisplayResolution.Width, Screen.DisplayResolution.Height).Length() / Screen.Dpi : 0;

    /// <summary>
    /// Reading performanceScore rates the device if that has not been done yet. The size is the
    /// pixel diagonal over the density: 1920 x 1080 at 96 DPI is about 2203 / 96, or 22.9 inches.
    /// </summary>
    public static string GenSystemInfo() => $"""
        {Device.SystemText} OS
        {Device.Processor} {Device.ProcessorCount} Cores CPU
        {Device.ProcessorMegahertz} Mhz Core Frequency
        {Device.Graphics.Name} Graphics Device
        {Device.Graphics.Version} Graphics Driver
        {Device.MemoryMegabytes} Mb Memory
        {Device.Graphics.MemoryMegabytes} Mb Graphics Memory

        Performance Evaluation Level: {performanceEval}({ValueText.Of(performanceScore)})
        Screen Resolution:{Screen.DisplayResolution.Width} x {Screen.DisplayResolution.Height} @ {Screen.RefreshRate}Hz
        Screen DPI:{ValueText.Of(Screen.Dpi)}
        Screen Size:{calcScreenInch():N1} inch

        """;

    /// <summary>What the engine can use on this device, which is nothing that needs a graphics card when there is none.</summary>
    public static string GenSystemFeaturesInfo()
    {
        var graphics = Device.Graphics;
        // One render target is enough to count as able to draw, and most answers below follow from
        // this alone. Compute shaders depend on the shader level instead, and the entries set to
        // false are the same on every device.
        var draws = graphics.MaxRenderTargets > 0;
        (string Name, bool IsSupported)[] features =
        [
            ("Multi Thread Rendering", false), ("3D Textures", draws), ("Accelerometer", false),
            ("Compute Shader", graphics.ShaderLevel >= 43), ("Gyroscope", false), ("Image Effects", draws),
            ("GPU Draw Call Instancing", draws), ("Location Service", false), ("Raw Shadow Depth Sampling", draws),
            ("Render to Cubemap", draws), ("Built-in Shadows", draws), ("Sparse Textures", false), ("Viration", false),
        ];

        // The shader level is held as tens, so 43 prints as 4.3.
        var report = new StringBuilder()
            .Append($"Shader Model: {graphics.ShaderLevel / 10f:N1}\n")
            .Append($"Max Texture Size: {graphics.MaxTextureSize}\n")
            .Append($"Max Render Target Count: {graphics.MaxRenderTargets}\n")
            .Append($"NPOT Support: {(draws ? "Full" : "None")}\n");
        // The array's order is the order of the lines in the report.
        foreach (var (name, isSupported) in features)
            report.Append($"{name} Support: {ColoredBool(isSupported)}\n");
        return report
            .Append($"\nRender Texture Format Supports: \n\tRGBA8: {ColoredBool(draws)}\n\tDepth24: {ColoredBool(draws)}\n")
            .Append($"\nTexture Format Supports: \n\tRGBA8: {ColoredBool(draws)}\n")
            .ToString();
    }
}
