/*
 * Writes the pieces of both song lists as MP3s, with hall, level and volume chosen for each list
 * in Make and passed on to Record.
 */
using Arvenhold.Art.Synthesis;

namespace Arvenhold.Art.Sounds;

public sealed class MusicWorkshop : Workshop
{
    public override string Name => "music";

    public override string Summary => "the lobby's and the battle's music (needs ffmpeg)";

    public override void Make(AssetFolder assets)
    {
        foreach (var piece in Songbook.Lobby)
            Record(assets, piece, decaySeconds: 2.4, wet: 0.55f, decibels: -22, volume: 0.7);

        // In a battle it never gives way, so it stays below the blows from the start.
        foreach (var piece in Songbook.Battle)
            Record(assets, piece, decaySeconds: 1.9, wet: 0.45f, decibels: -21, volume: 0.5);
    }

    /// <summary>
    /// The level is set after the hall is added, so it counts the echo too. WriteSound gets the
    /// performance as a function, not as finished samples.
    /// </summary>
    private static void Record(AssetFolder assets, Piece piece, double decaySeconds, float wet, double decibels, double volume) =>
        assets.WriteSound($"BGM/{piece.Name}", Codec.Mp3, group: "BGM", priority: 0,
            () => Performance.Of(piece).InHall(decaySeconds, wet).Levelled(decibels, stretchSeconds: 60), volume);
}
