using System.Reflection;

namespace Arvenhold.Engine;

public sealed record WorldOptions
{
    /// <summary>Where preferences, downloads and everything else that the game writes are kept.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The application's own, read-only files.</summary>
    public string AssetFolder { get; init; } = FindAssetFolder();

    /// <summary>Without window, graphics and sound, on virtual time.</summary>
    public bool IsHeadless { get; init; } = true;

    /// <summary>Searched, after the engine itself, for the components that templates name and for asset readers.</summary>
    public IReadOnlyList<Assembly> Assemblies { get; init; } = [];

    /// <summary>Makes <see cref="Chance"/> repeat itself.</summary>
    public int? Seed { get; init; }

    /// <summary>The UTC date at which a headless world begins; the real one when none is given.</summary>
    public DateTime? StartDate { get; init; }

    /// <summary>Beside the program when it is published, else further up in the checkout that it was built from.</summary>
    private static string FindAssetFolder()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            string assets = Path.Combine(folder.FullName, "assets");
            if (Directory.Exists(assets))
                return assets;
        }
        throw new DirectoryNotFoundException($"There is no folder \"assets\" in or above {AppContext.BaseDirectory}.");
    }
}
