namespace Arvenhold.Engine;

/// <summary>Many asset paths come from servers and from other players, so none is trusted.</summary>
public static class AssetPath
{
    private const string PictureFolder = "BuildOut/Textures/";

    /// <summary>False for an empty or rooted path, a drive letter, ".." and control characters.</summary>
    public static bool StaysInside(string? path) =>
        !string.IsNullOrEmpty(path) && path[0] is not ('/' or '\\') && !path.Contains(':') && !path.Any(char.IsControl) &&
        !(path.Contains("..") && path.Split('/', '\\').Any(step => step.TrimEnd(' ') == ".."));

    /// <summary>One spelling for all the ways of writing a folder.</summary>
    public static string Normalize(string path) => path.Replace('\\', '/').Replace("UIPrefabs/", "UITemplates/");

    /// <summary>The paths that may be meant, the likelier first: a picture may be named from the picture folder.</summary>
    internal static string[] Readings(string path, Type type) =>
        type == typeof(Texture) ? [Normalize(path), PictureFolder + Normalize(path)] : [Normalize(path)];
}
