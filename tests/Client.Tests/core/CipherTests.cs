/*
 * Checks ZrUtilEncrypt by fixed results and by round trips. Fixed results catch a changed key or
 * padding, which a round trip would miss because both directions would change together.
 */
using System.Text;

namespace Arvenhold.Client.Tests;

public sealed class CipherTests
{
    // Fixed bytes: files that one build enciphered must be read by the next.
    [Theory]
    [InlineData("", "ecae90fc561bd3bc")]
    [InlineData("8 bytes!", "da3629c567b2d140c45b946965a0e044")]
    public void Des_gives_the_same_bytes_for_arrays_and_streams(string text, string cipher)
    {
        var stream = new MemoryStream();
        ZrUtilEncrypt.DESEncrypt(new MemoryStream(Encoding.UTF8.GetBytes(text)), stream);

        // Padding is always added: empty text fills one block of 8 bytes, and 8 bytes of text fill
        // two.
        Assert.Equal(cipher, Convert.ToHexStringLower(stream.ToArray()));
        Assert.Equal(stream.ToArray(), ZrUtilEncrypt.DESEncrypt(Encoding.UTF8.GetBytes(text)));
        Assert.Equal(text, Encoding.UTF8.GetString(ZrUtilEncrypt.DESDecrypt(stream.ToArray())));
    }

    [Fact]
    public void Triple_des_takes_keys_of_two_parts_and_of_three()
    {
        var cipher = ZrUtilEncrypt.DES3Encrypt("hello", "0123456789abcdef");

        // A 16-character key uses its first 8 characters again as the third part, so the
        // 24-character key that repeats them deciphers the same text.
        Assert.Equal("hello", ZrUtilEncrypt.DES3Decrypt(cipher, "0123456789abcdef01234567"));
        Assert.Equal("", ZrUtilEncrypt.DES3Decrypt(cipher, "short"));
        Assert.Equal("", ZrUtilEncrypt.DES3Decrypt("not Base64!", "0123456789abcdef"));
    }

    [Fact]
    public void The_short_digest_is_the_middle_of_the_long_one()
    {
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", ZrUtilEncrypt.MD5Encrypt("abc"));
        // The short form skips 8 of the 32 digits, keeps the next 16 and is in upper case.
        Assert.Equal("3CD24FB0D6963F7D", ZrUtilEncrypt.MD5Encrypt16("abc", Encoding.UTF8));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("longer than the key, 中文")]
    public void A_scrambled_text_comes_back(string? text) =>
        Assert.Equal(text, ZrUtilEncrypt.ZrDecrypt(ZrUtilEncrypt.ZrEncrypt(text)));
}
