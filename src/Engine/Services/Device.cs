using System.Globalization;
using System.Runtime.InteropServices;
using Microsoft.Win32;

namespace Arvenhold.Engine;

/// <summary>What the graphics card can do. Without a window every figure is 0.</summary>
public sealed record GraphicsFigures
{
    private static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "SwiftShader", "Basic Render", "Software"];

    public string Name { get; init; } = "None";

    public string Version { get; init; } = "None";

    /// <summary>0 when the driver does not tell.</summary>
    public int MemoryMegabytes { get; init; }

    /// <summary>The shading language's version times ten: 33 for OpenGL 3.3.</summary>
    public int ShaderLevel { get; init; }

    public int MaxTextureSize { get; init; }

    public int MaxRenderTargets { get; init; }

    /// <summary>There is no card at all: the driver draws on the processor.</summary>
    public bool IsSoftware => SoftwareRenderers.Any(Name.Contains);
}

/// <summary>Facts about the machine.</summary>
public static class Device
{
    private const string IdFile = "device-id.txt";
    private const string WindowsProcessorKey = @"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\CentralProcessor\0";
    private const string WindowsBoardKey = @"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\BIOS";

    static Device() => World.Ended += () => (Id, Graphics) = (null!, new GraphicsFigures());

    /// <summary>
    /// Made once and kept in the data folder, apart from the preferences so that wiping those keeps it. Setting it, as the
    /// command line may, holds for this run only.
    /// </summary>
    public static string Id
    {
        get => field ??= ReadOrMakeId();
        set;
    }

    /// <summary>Filled in by the drawing code once it has a graphics context.</summary>
    public static GraphicsFigures Graphics { get; set; } = new();

    public static string Model => field ??=
        FromRegistry(WindowsBoardKey, "SystemProductName") ?? FromFile("/sys/class/dmi/id/product_name") ??
        (OperatingSystem.IsMacOS() ? "Mac" : "PC");

    /// <summary>Name and version of the operating system.</summary>
    public static string SystemText => $"{RuntimeInformation.OSDescription} ({RuntimeInformation.OSArchitecture})";

    public static string Processor => field ??=
        FromRegistry(WindowsProcessorKey, "ProcessorNameString") ?? FromProcessorTable("model name") ??
        RuntimeInformation.ProcessArchitecture.ToString();

    public static int ProcessorCount => Environment.ProcessorCount;

    /// <summary>0 when the system does not tell.</summary>
    public static int ProcessorMegahertz => (int)(
        Number(FromRegistry(WindowsProcessorKey, "~MHz")) ??
        Number(FromFile("/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq")) / 1000 ??
        Number(FromProcessorTable("cpu MHz")) ?? 0);

    public static int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    private static string ReadOrMakeId()
    {
        string path = Path.Combine(DataFolder.Root, IdFile);
        if (FromFile(path) is { } stored)
            return stored;

        string id = Guid.NewGuid().ToString("N");
        try
        {
            DataFolder.Replace(path, stream => stream.Write(System.Text.Encoding.ASCII.GetBytes(id)));
        }
        catch (Exception exception) when (DataFolder.IsFileFailure(exception))
        {
            Log.Error($"The device id could not be saved: {exception.Message}");
        }

        return id;
    }

    private static string? FromRegistry(string key, string name) =>
        OperatingSystem.IsWindows() ? Registry.GetValue(key, name, null)?.ToString()?.Trim() : null;

    private static string? FromProcessorTable(string name) =>
        FromFile("/proc/cpuinfo")?.Split('\n').FirstOrDefault(line => line.StartsWith(name))?.Split(':', 2)[^1].Trim();

    private static string? FromFile(string path)
    {
        try
        {
            return File.Exists(path) && File.ReadAllText(path).Trim() is { Length: > 0 } text ? text : null;
        }
        catch (Exception exception) when (DataFolder.IsFileFailure(exception))
        {
            return null;
        }
    }

    private static double? Number(string? text) =>
        double.TryParse(text, CultureInfo.InvariantCulture, out double number) ? number : null;
}
