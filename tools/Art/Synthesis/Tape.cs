using System.Runtime.InteropServices;

namespace Arvenhold.Art.Synthesis;

/// <summary>A stereo recording that sounds are laid onto, and that is then given a room, levelled and encoded.</summary>
public sealed class Tape(double seconds)
{
    private const float Ceiling = 0.8f;

    private static readonly int[] Paths = [1693, 2029, 2393, 2801, 3253, 3673, 4177, 4789];

    private readonly Vector2[] _frames = new Vector2[(int)(seconds * Signal.Rate)];

    /// <param name="sound">Mono.</param>
    /// <param name="at">Seconds from the start.</param>
    /// <param name="gain">1 leaves it as it is.</param>
    /// <param name="pan">From -1, left, to 1.</param>
    public Tape Lay(float[] sound, double at = 0, double gain = 1, double pan = 0)
    {
        var sides = (float)gain * Vector2.SquareRoot(new Vector2((float)(1 - pan), (float)(1 + pan)));
        int start = Math.Max(0, (int)(at * Signal.Rate));
        for (int i = 0; i < sound.Length && start + i < _frames.Length; i++)
            _frames[start + i] += sides * sound[i];
        return this;
    }

    /// <summary>Adds a hall: eight echoing paths that feed each other and lose their highs, as between wood and cloth.</summary>
    public Tape InHall(double decaySeconds, float wet)
    {
        var lines = Array.ConvertAll(Paths, length => new float[length]);
        var kept = Array.ConvertAll(Paths, length => (float)Math.Pow(0.001, length / (decaySeconds * Signal.Rate)));
        Vector2[][] diffusers = [new Vector2[167], new Vector2[263], new Vector2[449], new Vector2[709]];
        var heard = new float[Paths.Length];
        var rumble = Vector2.Zero;
        for (int i = 0; i < _frames.Length; i++)
        {
            rumble += (_frames[i] - rumble) * 0.02f;
            var entering = _frames[i] - rumble;
            foreach (var diffuser in diffusers)
            {
                var delayed = diffuser[i % diffuser.Length];
                entering = delayed - 0.65f * (diffuser[i % diffuser.Length] = entering + 0.65f * delayed);
            }

            float sum = 0;
            for (int n = 0; n < lines.Length; n++)
                sum += heard[n] += (lines[n][i % Paths[n]] * kept[n] - heard[n]) * 0.5f;
            for (int n = 0; n < lines.Length; n++)
                lines[n][i % Paths[n]] = heard[n] - sum * 2 / lines.Length + (n < 4 ? entering.X : -entering.Y);
            _frames[i] += wet / 2 * new Vector2(heard[0] - heard[2] + heard[5] - heard[7],
                heard[1] - heard[3] + heard[4] - heard[6]);
        }
        return this;
    }

    /// <summary>
    /// Brings the mean level of the loudest stretch of that length to the one given, and rounds off stray peaks.
    /// </summary>
    public Tape Levelled(double decibels, double stretchSeconds)
    {
        int stretch = Math.Min(_frames.Length, (int)(stretchSeconds * Signal.Rate));
        double energy = 0, loudest = 0;
        for (int i = 0; i < _frames.Length; i++)
        {
            energy += _frames[i].LengthSquared() - (i < stretch ? 0.0 : _frames[i - stretch].LengthSquared());
            loudest = Math.Max(loudest, energy);
        }

        static float Rounded(float sample) => sample / MathF.Pow(1 + MathF.Pow(MathF.Abs(sample) / Ceiling, 6), 1f / 6);
        double gain = Math.Pow(10, decibels / 20) / Math.Sqrt(loudest / stretch / 2);
        double lastFade = 0.15 * Math.Min(_frames.Length, 8 * Signal.Rate);
        for (int i = 0; i < _frames.Length; i++)
        {
            var frame = _frames[i] * (float)(gain * Signal.Ease((_frames.Length - i) / lastFade));
            _frames[i] = new Vector2(Rounded(frame.X), Rounded(frame.Y));
        }
        return this;
    }

    /// <summary>The file has no tags or version marks, so that the same sound gives the same bytes.</summary>
    public byte[] Encode(Codec codec)
    {
        const string Bare = "-map_metadata -1 -fflags +bitexact -flags:a +bitexact";
        using var ffmpeg = new Ffmpeg();
        ffmpeg.AddInput("tape.raw", MemoryMarshal.AsBytes(_frames.AsSpan()));
        return ffmpeg.Encode($"-f f32le -ar {Signal.Rate} -ac 2 -i tape.raw {Bare} {codec.Options}", codec.Ending);
    }
}
