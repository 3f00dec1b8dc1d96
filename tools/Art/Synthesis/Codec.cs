namespace Arvenhold.Art.Synthesis;

/// <summary>A kind of sound file, and what ffmpeg is told to write it.</summary>
public sealed record Codec(string Ending, string Options)
{
    public static readonly Codec Mp3 = new("mp3", "-c:a libmp3lame -abr 1 -b:a 80k -id3v2_version 0");
    public static readonly Codec SmallMp3 = new("mp3", "-af pan=mono|c0=0.5*c0+0.5*c1 -c:a libmp3lame -b:a 64k -id3v2_version 0");
    public static readonly Codec Flac = new("flac", "-c:a flac -sample_fmt s16 -metadata_header_padding 0");
    public static readonly Codec Wav = new("wav", "-c:a pcm_s16le");
}
