using System.Diagnostics.CodeAnalysis;

namespace Arvenhold.Client.Core;

/// <summary>
/// The local store: texts by key, in a public scope for the device and a private one for each player. Every change is saved at
/// once. Keys must not hold a comma. Nothing here throws; to forget a value, store the empty text.
/// </summary>
public static class Cookie
{
    private const string PublicId = "common";

    private static readonly OrderedDictionary<string, CookieScope> _allCookies = [];
    private static string? _privateId;
    private static bool _isModified;

    static Cookie() => World.Ended += () =>
    {
        _allCookies.Clear();
        _privateId = null;
        _isModified = false;
    };

    public static void InitCookiesPublic() => InitCookies(isPublic: true);

    public static void InitCookiesPrivate(string privateId)
    {
        _privateId = privateId;
        InitCookies(isPublic: false);
    }

    public static void SetPublic(string k, string v) => SaveKey(isPublic: true, k, v);

    public static void SetPrivate(string k, string v) => SaveKey(isPublic: false, k, v);

    [return: NotNullIfNotNull(nameof(defaultIfNull))]
    public static string? GetPublic(string k, string? defaultIfNull = "") => GetValue(isPublic: true, k) ?? defaultIfNull;

    [return: NotNullIfNotNull(nameof(defaultIfNull))]
    public static string? GetPrivate(string k, string? defaultIfNull = "") => GetValue(isPublic: false, k) ?? defaultIfNull;

    public static bool ExistPublic(string k) => GetValue(isPublic: true, k) != null;

    /// <summary>For scripts only.</summary>
    public static bool ExistPrivate(string k) => GetValue(isPublic: false, k) != null;

    /// <summary>Scope id → key → value of every loaded scope, ready to be sent. Credentials are never in it.</summary>
    public static MessageMap GetAll()
    {
        var all = new MessageMap();
        foreach (var (id, scope) in _allCookies)
            all[id] = new MessageMap(scope.Values.Select(entry => KeyValuePair.Create(entry.Key, (object?)entry.Value)));
        return all;
    }

    /// <summary>Whether anything was loaded or changed since the last call.</summary>
    public static bool JudgeModified() => Interlocked.Exchange(ref _isModified, false);

    /// <summary>Deletes every preference and credential of the application, not only the store's own.</summary>
    public static void Clear()
    {
        _privateId = null;
        _allCookies.Clear();
        Guarded(() =>
        {
            Preferences.DeleteAll();
            Preferences.Save();
            ProtectedValues.DeleteAll();
        });
        InitCookiesPublic();
    }

    private static void InitCookies(bool isPublic)
    {
        _isModified = true;
        if (GetCookieId(isPublic) is not { } id)
            return;
        Log.Info($"初始化cookie，类型是否是公共类型：{isPublic}，cookieId：{id}");
        _allCookies.TryAdd(id, new CookieScope(id));
        Guarded(_allCookies[id].Load);
    }

    private static void SaveKey(bool isPublic, string key, string value) => Guarded(() =>
    {
        if (GetCookieId(isPublic) is not { } id)
            return;

        // A store rewrites the index from memory, which would drop every earlier key of a scope that is not loaded.
        if (!_allCookies.ContainsKey(id))
            InitCookies(isPublic);
        if (_allCookies[id].Find(key) == value)
            return;
        _isModified = true;
        _allCookies[id].Store(key, value);
    });

    private static string? GetValue(bool isPublic, string k)
    {
        if (GetCookieId(isPublic) is not { } id)
            return null;
        if (_allCookies.TryGetValue(id, out var scope))
            return scope.Find(k);
        Log.Error($"cookie还未初始化！isPublic:{isPublic}, cookieId:{id}");
        return null;
    }

    private static string? GetCookieId(bool isPublic)
    {
        var id = isPublic ? PublicId : _privateId;
        if (!string.IsNullOrEmpty(id))
            return id;
        Log.Error("err! 还没有设置uid!");
        Log.Error("error! cookieId：");
        return null;
    }

    private static void Guarded(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Log.Error(e.ToString());
        }
    }
}
