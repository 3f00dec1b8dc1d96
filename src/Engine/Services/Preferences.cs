using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Arvenhold.Engine;

/// <summary>
/// Small values by key, kept between runs in one file of the data folder. Changes reach the disk at <see cref="Save"/> and
/// when the game ends. Anyone can read the file: passwords and tokens belong in <see cref="ProtectedValues"/>.
/// </summary>
public static class Preferences
{
    public const string FileName = "preferences.txt";

    private static Store? _store;

    static Preferences() => World.Ended += Close;

    private static Store Current => _store ??= new Store(Path.Combine(DataFolder.Root, FileName));

    public static bool Has(string key) => Current.Table[key] != null;

    [return: NotNullIfNotNull(nameof(fallback))]
    public static string? GetText(string key, string? fallback = "") => Current.Table[key] ?? fallback;

    public static int GetInt(string key, int fallback = 0) =>
        int.TryParse(Current.Table[key], CultureInfo.InvariantCulture, out int value) ? value : fallback;

    public static float GetFloat(string key, float fallback = 0) =>
        float.TryParse(Current.Table[key], NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : fallback;

    public static void SetText(string key, string value) => Current.IsChanged |= Current.Table.Set(key, value);

    public static void SetInt(string key, int value) => SetText(key, value.ToString(CultureInfo.InvariantCulture));

    public static void SetFloat(string key, float value) => SetText(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Delete(string key) => Current.IsChanged |= Current.Table.Remove(key);

    public static void DeleteAll()
    {
        Current.Table.Clear();
        Current.IsChanged = true;
    }

    /// <summary>Writes the file now. A failure is logged; the values stay in memory and the next save tries again.</summary>
    public static void Save() => _store?.Save();

    /// <summary>Saves, and forgets what is in memory: the next use reads the file, as after a restart.</summary>
    public static void Close()
    {
        Save();
        _store = null;
    }

    private sealed class Store
    {
        private readonly string _path;

        public Store(string path)
        {
            _path = path;
            try
            {
                // Every entry ends its line, so a file that does not was cut short. What is left of it is better than nothing.
                Table.Read(DataFolder.ReadKept(path, bytes => bytes is [.., (byte)'\n'] ? bytes : null)
                    ?? DataFolder.ReadKept(path, bytes => bytes) ?? []);
            }
            catch (Exception exception) when (DataFolder.IsFileFailure(exception))
            {
                Log.Error($"The preferences could not be read: {exception.Message}");
            }
        }

        public TextTable Table { get; } = new();

        public bool IsChanged { get; set; }

        public void Save()
        {
            try
            {
                if (IsChanged)
                    DataFolder.Keep(_path, Table.Write);

                IsChanged = false;
            }
            catch (Exception exception) when (DataFolder.IsFileFailure(exception))
            {
                Log.Error($"The preferences could not be saved: {exception.Message}");
            }
        }
    }
}
