using System.Security.Cryptography;

namespace Arvenhold.LocalServer;

/// <summary>
/// The development key pair that signs scripts and packages. It is made when missing or damaged and stays in the data
/// folder, the private half readable by its owner only.
/// </summary>
public sealed class SigningKey(ServerOptions options)
{
    private readonly Lazy<string> _privatePem = new(() => LoadOrCreate(Path.Combine(options.DataFolder, "signing-key.pem")));

    /// <summary>What a client needs as its setting to trust this server.</summary>
    public string PublicKey
    {
        get
        {
            using var key = Open();
            return Convert.ToBase64String(key.ExportSubjectPublicKeyInfo());
        }
    }

    public string Sign(ReadOnlySpan<byte> data)
    {
        using var key = Open();
        return Signature.Sign(data, key);
    }

    /// <summary>So that a folder which cannot be written stops the server's start, not a later call.</summary>
    internal void Load() => _ = _privatePem.Value;

    private static bool IsKey(string pem)
    {
        try
        {
            using var key = ECDsa.Create();
            key.ImportFromPem(pem);
            return true;
        }
        catch (Exception failure) when (failure is ArgumentException or CryptographicException)
        {
            return false;
        }
    }

    private ECDsa Open()
    {
        var key = ECDsa.Create();
        key.ImportFromPem(_privatePem.Value);
        return key;
    }

    private static string LoadOrCreate(string path)
    {
        if (File.Exists(path) && File.ReadAllText(path) is var stored && IsKey(stored))
            return stored;

        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var pem = key.ExportPkcs8PrivateKeyPem();
        var access = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            access.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using (var file = new StreamWriter(path + ".new", access))
            file.Write(pem);
        File.Move(path + ".new", path, overwrite: true);
        return pem;
    }
}
