using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Arvenhold.Protocol;

/// <summary>zlib data (RFC 1950) of bytes, streams, files and texts. Safe on any thread.</summary>
public static class ZlibCompress
{
    // .NET writes nothing at all for empty input, which no other zlib reads.
    private static ReadOnlySpan<byte> Empty => [0x78, 0x9c, 0x03, 0x00, 0x00, 0x00, 0x00, 0x01];

    public static byte[]? CompressBytes(byte[] SourceByte) =>
        SourceByte == null ? null : CompressStream(new MemoryStream(SourceByte))?.ToArray();

    /// <summary>Null unless the bytes are whole, undamaged zlib data that inflates to no more than the limit.</summary>
    public static byte[]? DecompressBytes(byte[] SourceByte, int maxBytes = int.MaxValue) =>
        SourceByte == null ? null : DecompressStream(new MemoryStream(SourceByte), maxBytes)?.ToArray();

    /// <summary>Reads the source to its end. The result stands at its own end; null on failure.</summary>
    public static MemoryStream? CompressStream(Stream SourceStream)
    {
        var result = new MemoryStream();
        return Try(Deflate, SourceStream, result) ? result : null;
    }

    /// <inheritdoc cref="CompressStream"/>
    public static MemoryStream? DecompressStream(Stream SourceStream, int maxBytes = int.MaxValue)
    {
        try
        {
            return Inflate(SourceStream, maxBytes);
        }
        catch (Exception)
        {
            return null;
        }
    }

    /// <summary>Base64 of the zlib data of the text's UTF-8 bytes.</summary>
    public static string? CompressString(string SourceString) =>
        CompressBytes(Encoding.UTF8.GetBytes(SourceString)) is { } packed ? Convert.ToBase64String(packed) : null;

    /// <summary>Null when the text is Base64 of something other than zlib data, or of more bytes than the limit.</summary>
    /// <exception cref="FormatException">The text is not Base64.</exception>
    public static string? DecompressString(string SourceString, int maxBytes = int.MaxValue) =>
        DecompressStream(new MemoryStream(Convert.FromBase64String(SourceString)), maxBytes) is { } plain
            ? Encoding.UTF8.GetString(plain.GetBuffer(), 0, (int)plain.Length)
            : null;

    /// <summary>False when the copy fails. A source that cannot be opened throws and leaves the destination alone.</summary>
    public static bool CompressFile(string FileName, string CompressedFileName) =>
        BetweenFiles(FileName, CompressedFileName, Deflate);

    /// <inheritdoc cref="CompressFile"/>
    public static bool DecompressFile(string CompressedFileName, string DecompressFileName) =>
        BetweenFiles(CompressedFileName, DecompressFileName,
            (source, destination) => Inflate(source, int.MaxValue).WriteTo(destination));

    /// <summary>Copies the rest of the input. A failed write throws: what was written is of no use.</summary>
    public static void CopyStream(Stream input, Stream output)
    {
        input.CopyTo(output);
        output.Flush();
    }

    private static bool BetweenFiles(string from, string to, Action<Stream, Stream> transform)
    {
        using var source = File.OpenRead(from);
        using var destination = new FileStream(to, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0);
        return Try(transform, source, destination);
    }

    private static bool Try(Action<Stream, Stream> transform, Stream source, Stream destination)
    {
        try
        {
            transform(source, destination);
            return true;
        }
        catch (Exception)
        {
            return false;
        }
    }

    private static void Deflate(Stream source, Stream destination)
    {
        using (var deflater = new ZLibStream(destination, CompressionLevel.Optimal, leaveOpen: true))
            source.CopyTo(deflater);
        if (destination.Position == 0)
            destination.Write(Empty);
    }

    // .NET takes data that was cut short for complete, so the trailer is compared here.
    private static MemoryStream Inflate(Stream source, int maxBytes)
    {
        var packed = new MemoryStream();
        CopyStream(source, packed);
        if (packed.Length < Empty.Length)
            throw new InvalidDataException("Too short for zlib data.");
        var trailer = BinaryPrimitives.ReadUInt32BigEndian(packed.GetBuffer().AsSpan((int)packed.Length - 4));

        packed.Position = 0;
        var plain = new MemoryStream();
        using var inflater = new ZLibStream(packed, CompressionMode.Decompress);
        Span<byte> chunk = stackalloc byte[8192];
        while (inflater.Read(chunk) is > 0 and var count)
        {
            if (plain.Length + count > maxBytes)
                throw new InvalidDataException($"The zlib data holds more than {maxBytes} bytes.");
            plain.Write(chunk[..count]);
        }
        if (Adler32(plain.GetBuffer().AsSpan(0, (int)plain.Length)) != trailer)
            throw new InvalidDataException("The zlib data is incomplete.");
        return plain;
    }

    private static uint Adler32(ReadOnlySpan<byte> bytes)
    {
        const uint Modulus = 65521;
        const int LongestRunWithoutOverflow = 5552;
        uint low = 1, high = 0;
        while (!bytes.IsEmpty)
        {
            var run = Math.Min(bytes.Length, LongestRunWithoutOverflow);
            foreach (var value in bytes[..run])
                high += low += value;
            low = low % Modulus;
            high = high % Modulus;
            bytes = bytes[run..];
        }
        return high << 16 | low;
    }
}
