using Arvenhold.Art.Synthesis;

namespace Arvenhold.Art.Sounds;

internal static class SoundFiles
{
    /// <summary>Writes the recording, and beside it the record by which the game asks for it.</summary>
    /// <param name="path">Below the sound folder, without an ending.</param>
    public static void WriteSound(
        this AssetFolder assets, string path, Codec codec, string group, int priority, Func<Tape> record)
    {
        assets.Write($"BuildOut/Sounds/{path}.{codec.Ending}", () => record().Encode(codec));
        assets.Write($"BuildOut/Sounds/{path}.asset",
            $"<sound clip=\"{Path.GetFileName(path)}.{codec.Ending}\" group=\"{group}\" priority=\"{priority}\" />\n");
    }
}
