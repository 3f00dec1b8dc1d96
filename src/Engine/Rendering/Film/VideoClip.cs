/*
 * Finds the picture size of an MP4 file without decoding it. The reader walks the file's boxes,
 * descending one name of the path at each recursion, and hands the size it finds to a clip that
 * only stores it.
 */
using System.Buffers.Binary;
using System.Text;

namespace Arvenhold.Engine;

/// <summary>An MP4 film on disk. Only its size is read here; a <see cref="VideoPlayer"/> decodes it.</summary>
public sealed class VideoClip : Asset
{
    internal VideoClip(string fullPath, int width, int height)
    {
        FullPath = fullPath;
        Width = width;
        Height = height;
    }

    public int Width { get; }
    public int Height { get; }

    internal string FullPath { get; }
}

internal sealed class VideoClipReader : AssetReader
{
    private const int LongestSide = 4096;

    public override Type AssetType => typeof(VideoClip);
    public override string[] Endings { get; } = [".mp4"];

    public override Asset Read(AssetFile file)
    {
        using var stream = File.OpenRead(file.FullPath);
        var size = FindPictureSize(stream, stream.Length, "moov", "trak", "tkhd");
        // A missing size fails this pattern too, so it throws just as a side above 4096 does.
        return size is (<= LongestSide and var width, <= LongestSide and var height)
            ? new VideoClip(file.FullPath, width, height)
            : throw new InvalidDataException("It has no picture track that could be played.");
    }

    /// <summary>
    /// An MP4 file is a tree of boxes, each led by its size and name. A track's header ends in its width and height.
    /// </summary>
    private static (int Width, int Height)? FindPictureSize(Stream stream, long end, params ReadOnlySpan<string> path)
    {
        if (path.IsEmpty)
        {
            // Both are 16.16 fixed point, so the shift drops the fraction: 0x07800000 becomes
            // 1920. A track with a zero side yields null, and the search moves on to the next
            // track.
            stream.Position = end - 8;
            var (width, height) = ((int)(ReadWord(stream) >> 16), (int)(ReadWord(stream) >> 16));
            return width > 0 && height > 0 ? (width, height) : null;
        }

        Span<byte> name = stackalloc byte[4];
        // Stepping sets the position anew from the box's start, wherever the recursion left the
        // stream.
        for (long start = stream.Position, size; start + 8 <= end; stream.Position = start += size)
        {
            size = ReadWord(stream);
            stream.ReadExactly(name);
            // Size 1 means that the real size follows the name as 64 bits, high word first.
            if (size == 1)
                size = (long)ReadWord(stream) << 32 | ReadWord(stream);
            // A box smaller than its own header would keep the loop from moving forward, so the
            // search ends here.
            if (size < 8)
                break;
            if (Ascii.Equals(name, path[0]) && FindPictureSize(stream, start + size, path[1..]) is { } found)
                return found;
        }
        return null;
    }

    private static uint ReadWord(Stream stream)
    {
        Span<byte> word = stackalloc byte[4];
        stream.ReadExactly(word);
        return BinaryPrimitives.ReadUInt32BigEndian(word);
    }
}
