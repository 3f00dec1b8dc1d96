/*
 * Copies what remains of one stream into another and flushes it, leaving both open.
 */
namespace Arvenhold.Client.Core;

/// <summary>For scripts only.</summary>
public static class ZrUtilStream
{
    public static void CopyStream(Stream input, Stream output)
    {
        input.CopyTo(output, bufferSize: 4096);
        output.Flush();
    }
}
