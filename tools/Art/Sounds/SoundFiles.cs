using Arvenhold.Art.Synthesis;

namespace Arvenhold.Art.Sounds;

internal static class SoundFiles
{
    /// <summary>Writes the recording, and beside it the record by which the game asks for it.</summary>
    /// <param name="path">Below the sound folder, without an ending.</param>
    /// <param name="volume">Half as much is 6 dB less.</param>
    public static void WriteSound(
        this AssetFolder assets, string path, Codec codec, string group, int priority, Func<Tape> record, double volume = 1)
    {
        assets.Write($"BuildOut/Sounds/{path}.{codec.Ending}", () => record().Encode(codec));
        string level = volume == 1 ? "" : $" volume=\"{volume}\"";
        assets.Write($"BuildOut/Sounds/{path}.asset",
            $"<sound clip=\"{Path.GetFileName(path)}.{codec.Ending}\" group=\"{group}\" priority=\"{priority}\"{level} />\n");
    }
}
