using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;

namespace Arvenhold.Engine;

/// <summary>
/// Passwords and tokens by key, enciphered and apart from the preferences. Every change is saved at once, and an empty
/// value still exists. What could not be saved is tried again with the next change and when the game ends.
/// </summary>
public static class ProtectedValues
{
    public const string FileName = "protected.bin";

    private static Store Current => World.Single<Store>();

    public static bool Has(string key) => Current.Table[key] != null;

    [return: NotNullIfNotNull(nameof(fallback))]
    public static string? Get(string key, string? fallback = "") => Current.Table[key] ?? fallback;

    public static void Set(string key, string value) => Current.Save(Current.Table.Set(key, value));

    public static void Delete(string key) => Current.Save(Current.Table.Remove(key));

    public static void DeleteAll()
    {
        Current.Table.Clear();
        Current.Save(isChanged: true);
    }

    /// <summary>Reads the file again, which another window of the game may have changed.</summary>
    public static void ReadAnew() => Current.ReadAnew();

    private sealed class Store : IDisposable
    {
        private readonly string _path = Path.Combine(DataFolder.Root, FileName);
        private bool _isUnread;
        private bool _isUnsaved;

        public Store() => Read();

        public TextTable Table { get; } = new();

        public void Dispose() => Save(isChanged: false);

        public void ReadAnew()
        {
            Save(isChanged: false);
            Table.Clear();
            Read();
        }

        public void Save(bool isChanged)
        {
            _isUnsaved |= isChanged;
            if (!_isUnsaved)
                return;
            using var plain = new MemoryStream();
            Table.Write(plain);
            try
            {
                if (_isUnread)
                    SetAside();
                byte[] enciphered = UserCipher.Encipher(plain.ToArray());
                DataFolder.Keep(_path, stream => stream.Write(enciphered), isSecret: true);
                _isUnsaved = false;
            }
            catch (Exception exception) when (exception is CryptographicException || DataFolder.IsFileFailure(exception))
            {
                Log.Error($"The protected values could not be saved: {exception.Message}");
            }
        }

        private void Read()
        {
            _isUnread = false;
            try
            {
                if (DataFolder.ReadKept(_path, UserCipher.Decipher) is { } plain)
                    Table.Read(plain);
                else
                    _isUnread = DataFolder.IsKept(_path);
            }
            catch (Exception exception) when (DataFolder.IsFileFailure(exception))
            {
                Log.Warning($"The protected values are out of reach: {exception.Message}");
                _isUnread = true;
            }

            if (_isUnread)
                Log.Warning("The protected values cannot be read and will have to be entered again.");
        }

        // Somebody may still find the right key.
        private void SetAside()
        {
            DataFolder.SetAside(_path);
            UserCipher.SetKeyAside();
            _isUnread = false;
        }
    }
}
