using System.Security.Cryptography;
using System.Text;

namespace Arvenhold.Protocol;

/// <summary>How a remote call proves its session without the token ever travelling.</summary>
public static class RequestSign
{
    public static string Of(string sendId, string uid, string token) =>
        Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(sendId + uid + token)));
}
