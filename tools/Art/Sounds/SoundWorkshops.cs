/*
 * Records the game's music and noises, and saves each as a sound file with a small .asset record
 * beside it. Both workshops turn a description into a Tape, bring it to its level and pass it to
 * SoundFiles.Save with the encoder's options.
 */
namespace Arvenhold.Art.Sounds;

public sealed class MusicWorkshop : Workshop
{
    public override string Name => "music";

    public override string Summary => "The lobby's and the battle's music (needs ffmpeg).";

    public override void Make(AssetFolder assets)
    {
        // The pieces of a set are recorded in parallel, so their names must differ: each becomes a
        // file name.
        Parallel.ForEach(Songbook.Lobby, piece => Record(piece, decaySeconds: 2.4, wet: 0.55f, decibels: -22));
        Parallel.ForEach(Songbook.Battle, piece => Record(piece, decaySeconds: 1.9, wet: 0.45f, decibels: -21));

        void Record(Piece piece, double decaySeconds, float wet, double decibels)
        {
            // Levelling comes last, so that the hall's echo counts towards the level.
            var tape = Performance.Of(piece).InHall(decaySeconds, wet).Levelled(decibels, stretchSeconds: 60);
            SoundFiles.Save(assets, $"BGM/{piece.Name}.mp3", tape, "-c:a libmp3lame -abr 1 -b:a 80k -id3v2_version 0", "BGM",
                priority: 0);
        }
    }
}

public sealed class NoiseWorkshop : Workshop
{
    public override string Name => "sounds";

    public override string Summary => "The sounds of the interface and of units (needs ffmpeg).";

    public override void Make(AssetFolder assets)
    {
        foreach (var noise in Noises.All)
        {
            // The seed is the sum of the path's character codes, so a noise draws the same random
            // numbers on each run: a path AB would give 65 + 66 = 131. Renaming a noise changes
            // its seed.
            var tape = noise.Make(new Random(noise.Path.Sum(letter => letter))).Levelled(noise.Decibels, stretchSeconds: 0.05);
            int priority = noise.Group == "Effect" ? 128 : 64;
            SoundFiles.Save(assets, noise.Path + ".flac", tape, "-c:a flac -sample_fmt s16 -metadata_header_padding 0",
                noise.Group, priority);
        }
    }
}

internal static class SoundFiles
{
    /// <summary>Writes the recording, and beside it the record by which the game asks for it.</summary>
    public static void Save(AssetFolder assets, string path, Tape tape, string codecOptions, string group, int priority)
    {
        string file = Path.Combine(assets.Root, "BuildOut/Sounds", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // Comes before the record, so if encoding throws, no new record is written.
        tape.Encode(file, codecOptions);
        File.WriteAllText(
            Path.ChangeExtension(file, ".asset"),
            $"<sound clip=\"{Path.GetFileName(file)}\" group=\"{group}\" priority=\"{priority}\" />\n");
    }
}
