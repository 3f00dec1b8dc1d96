namespace Arvenhold.Server.Tests;

public sealed class FrameTests
{
    // Fixed bytes: client and server share this code, so a round trip alone would prove nothing.
    [Theory]
    [InlineData(1, "66a300020000010014000000000000006f776f68")]
    [InlineData(253, "66a70002000001001400000000000000938b6d6e")]
    public void The_heartbeat_answer_has_these_bytes(byte key, string bytes)
    {
        Assert.Equal(bytes, Convert.ToHexStringLower(new Frame(0, 1, "null").ToBytes(key)));
        Assert.Equal(new Frame(0, 1, "null"), Frame.Read(Convert.FromHexString(bytes), key));
    }

    [Theory]
    [InlineData('a', 1024, false)]
    [InlineData('中', 1024, false)]
    [InlineData('a', 1025, true)]
    public void Texts_of_more_than_1024_units_are_compressed(char letter, int length, bool isCompressed)
    {
        var frame = new Frame(10, 11, new string(letter, length));
        var bytes = frame.ToBytes(key: 7);

        Assert.Equal(isCompressed, Frame.IsCompressed(bytes));
        Assert.Equal(frame, Frame.Read(bytes, key: 7));
    }

    [Fact]
    public void Compression_that_lengthens_a_text_is_dropped()
    {
        var random = new Random(1);
        var noise = string.Concat(Enumerable.Range(0, 1025).Select(_ => (char)random.Next(0x4e00, 0x9fff)));

        Assert.False(Frame.IsCompressed(new Frame(10, 11, noise).ToBytes(key: 7)));
    }

    [Theory]
    [InlineData("66000000000000000140010000000000", "数据包超长， 接收到包大小：81921")]
    [InlineData("66000000000000000f00000000000000", "数据包非法，比包头还小，接收到包大小：15")]
    [InlineData("65000000000000001000000000000000", "数据包版本错误，接收到包版本：101")]
    public void An_impossible_header_is_refused(string header, string error) =>
        Assert.Equal(error, Assert.Throws<FrameException>(() => Frame.ReadLength(Convert.FromHexString(header))).Message);

    [Fact]
    public void Zlib_data_that_was_cut_short_is_not_taken_for_whole()
    {
        var plain = new byte[20_000];
        new Random(1).NextBytes(plain);
        var packed = ZlibCompress.CompressBytes(plain)!;

        Assert.Equal(plain, ZlibCompress.DecompressBytes(packed));
        Assert.Null(ZlibCompress.DecompressBytes(packed[..^1]));
        Assert.Null(ZlibCompress.DecompressBytes(packed[..200]));
    }

    [Fact]
    public void Compressed_texts_cover_the_empty_and_the_foreign()
    {
        Assert.Equal("eJwDAAAAAAE=", ZlibCompress.CompressString(""));
        Assert.Equal("", ZlibCompress.DecompressString("eJwDAAAAAAE="));
        Assert.Equal("hello", ZlibCompress.DecompressString("eJzLSM3JyQcABiwCFQ=="));
        Assert.Null(ZlibCompress.DecompressString("bm90IHpsaWIgZGF0YQ=="));
        Assert.Throws<FormatException>(() => ZlibCompress.DecompressString("not Base64!"));
    }

    [Fact]
    public void A_missing_source_file_leaves_the_destination_alone()
    {
        var destination = Path.GetTempFileName();
        File.WriteAllText(destination, "precious");

        Assert.Throws<FileNotFoundException>(() => ZlibCompress.CompressFile(destination + ".missing", destination));

        Assert.Equal("precious", File.ReadAllText(destination));
        File.Delete(destination);
    }
}
