using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;

namespace Arvenhold.Engine;

/// <summary>
/// Passwords and tokens by key, enciphered and apart from the preferences. Every change is saved at once, and an empty
/// value still exists.
/// </summary>
public static class ProtectedValues
{
    public const string FileName = "protected.bin";

    private static TextTable? _table;
    private static bool _isUnread;

    static ProtectedValues() => World.Ended += Close;

    private static string FilePath => Path.Combine(DataFolder.Root, FileName);

    private static TextTable Table => _table ??= Load();

    public static bool Has(string key) => Table[key] != null;

    [return: NotNullIfNotNull(nameof(fallback))]
    public static string? Get(string key, string? fallback = "") => Table[key] ?? fallback;

    public static void Set(string key, string value)
    {
        if (Table.Set(key, value))
            Save();
    }

    public static void Delete(string key)
    {
        if (Table.Remove(key))
            Save();
    }

    public static void DeleteAll()
    {
        Table.Clear();
        Save();
    }

    /// <summary>Forgets what is in memory: the next use reads the file, as after a restart.</summary>
    public static void Close() => _table = null;

    private static TextTable Load()
    {
        var table = new TextTable();
        _isUnread = false;
        try
        {
            if (DataFolder.ReadKept(FilePath, UserCipher.Decipher) is { } plain)
                table.Read(plain);
            else
                _isUnread = DataFolder.IsKept(FilePath);
        }
        catch (Exception exception) when (DataFolder.IsFileFailure(exception))
        {
            Log.Warning($"The protected values are out of reach: {exception.Message}");
            _isUnread = true;
        }

        if (_isUnread)
            Log.Warning("The protected values cannot be read and will have to be entered again.");
        return table;
    }

    private static void Save()
    {
        using var plain = new MemoryStream();
        Table.Write(plain);
        try
        {
            if (_isUnread)
                SetAside();
            byte[] enciphered = UserCipher.Encipher(plain.ToArray());
            DataFolder.Keep(FilePath, stream => stream.Write(enciphered), isSecret: true);
        }
        catch (Exception exception) when (exception is CryptographicException || DataFolder.IsFileFailure(exception))
        {
            Log.Error($"The protected values could not be saved: {exception.Message}");
        }
    }

    // Somebody may still find the right key.
    private static void SetAside()
    {
        DataFolder.SetAside(FilePath);
        UserCipher.SetKeyAside();
        _isUnread = false;
    }
}
