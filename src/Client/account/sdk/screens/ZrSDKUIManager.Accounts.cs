namespace Arvenhold.Client.Account;

/// <summary>An account that was used on this device. The password is empty when it is not remembered.</summary>
public readonly record struct RememberedAccount(string Username, string Password);

// The accounts of this device, and apart from them its guests. Names are preferences; passwords are protected values.
public sealed partial class ZrSDKUIManager
{
    public static void SaveLoginCookie(bool isGuest, string username, string password)
    {
        var accounts = StoredAccounts(isGuest);
        accounts.RemoveAll(account => account.Username == username);
        accounts.Add(new(username, password));
        ProtectedValues.Set(PrefixOf(isGuest) + "passwords", ListText(account => account.Password));
        Preferences.SetText(PrefixOf(isGuest) + "usernames", ListText(account => account.Username));
        Preferences.Save();

        string ListText(Func<RememberedAccount, object?> part) => MessageJson.Write(accounts.Select(part).ToList());
    }

    /// <summary>The one used last comes last.</summary>
    public static List<RememberedAccount> GetLoginCookie(bool isGuest)
    {
        // Earlier versions kept a single account, and its password in the open.
        string earlier = isGuest ? "guest_" : "";
        string name = Preferences.GetText(earlier + "username"), password = Preferences.GetText(earlier + "password");
        Preferences.Delete(earlier + "password");
        if (name != "" && !StoredAccounts(isGuest).Exists(account => account.Username == name))
            SaveLoginCookie(isGuest, name, password);
        return StoredAccounts(isGuest);
    }

    /// <summary>Anything but a JSON list reads as an empty one.</summary>
    public static List<string> DeserializeListString(string json) =>
        MessageJson.TryRead(json, out var value) && value is List<object?> list ? [.. list.Select(ValueText.Of)] : [];

    private static string PrefixOf(bool isGuest) => isGuest ? "zrsdk_guest_" : "zrsdk_";

    // When one of the two files was lost the lists are out of step, and no password can be trusted to belong to its name.
    private static List<RememberedAccount> StoredAccounts(bool isGuest)
    {
        var names = DeserializeListString(Preferences.GetText(PrefixOf(isGuest) + "usernames"));
        var passwords = DeserializeListString(ProtectedValues.Get(PrefixOf(isGuest) + "passwords"));
        bool areInStep = passwords.Count == names.Count;
        return [.. names.Select((name, index) => new RememberedAccount(name, areInStep ? passwords[index] : ""))];
    }
}
