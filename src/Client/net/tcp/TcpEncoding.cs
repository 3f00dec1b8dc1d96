using System.Text;

namespace QvAsynNet;

/// <summary>A text codec. The transport itself always speaks UTF-8. For scripts only.</summary>
public class TcpEncoding(TcpEncoding.EncodingMothord mothord = TcpEncoding.EncodingMothord.Default)
{
    public enum EncodingMothord { Default, Unicode, UTF8, ASCII }

    public virtual string? GetEncodingString(byte[] dataBytes, int start, int size) =>
        Choose()?.GetString(dataBytes, start, size);

    public virtual byte[]? GetTextBytes(string datagram) => Choose()?.GetBytes(datagram);

    private Encoding? Choose()
    {
        var encoding = mothord switch
        {
            EncodingMothord.Default => Encoding.Default,
            EncodingMothord.Unicode => Encoding.Unicode,
            EncodingMothord.UTF8 => Encoding.UTF8,
            EncodingMothord.ASCII => Encoding.ASCII,
            _ => null,
        };
        if (encoding == null)
            Log.Error("non-defined encoding format!");
        return encoding;
    }
}
