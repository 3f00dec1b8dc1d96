namespace Arvenhold.Client.Shell;

public static class ZrDefine
{
    public const string FILENAME_BUNDLE_CONFIG = "bundle_config.json";
    public const string FILENAME_BUNDLE_VER = "version.txt";

    /// <summary>Added to the asset paths of a unit's highest form. For scripts only.</summary>
    public const string FlagMaxModel = "_max";
}
