namespace Arvenhold.Client.Account;

// The accounts of this device, and apart from them its guests. Names are preferences; passwords are protected values.
public sealed partial class ZrSDKUIManager
{
    private const string Usernames = "usernames", Passwords = "passwords";

    public static void SaveLoginCookie(bool isGuest, string username, string password)
    {
        var accounts = StoredAccounts(isGuest);
        var (names, passwords) = (accounts[Usernames], accounts[Passwords]);
        int known = names.IndexOf(username);
        if (known >= 0)
        {
            names.RemoveAt(known);
            passwords.RemoveAt(known);
        }
        names.Add(username);
        passwords.Add(password);
        ProtectedValues.Set(PrefixOf(isGuest) + Passwords, MessageJson.Write(passwords));
        Preferences.SetText(PrefixOf(isGuest) + Usernames, MessageJson.Write(names));
        Preferences.Save();
    }

    /// <summary>
    /// The "usernames" and their "passwords", which are empty where none is remembered. The account used last comes last.
    /// </summary>
    public static Dictionary<string, List<string>> GetLoginCookie(bool isGuest)
    {
        // Earlier versions kept a single account, and its password in the open.
        string earlier = isGuest ? "guest_" : "";
        string name = Preferences.GetText(earlier + "username"), password = Preferences.GetText(earlier + "password");
        Preferences.Delete(earlier + "password");
        if (name != "" && !StoredAccounts(isGuest)[Usernames].Contains(name))
            SaveLoginCookie(isGuest, name, password);
        return StoredAccounts(isGuest);
    }

    /// <summary>Anything but a JSON list reads as an empty one.</summary>
    public static List<string> DeserializeListString(string json) =>
        MessageJson.TryRead(json, out var value) && value is List<object?> list ? [.. list.Select(ValueText.Of)] : [];

    private static string PrefixOf(bool isGuest) => isGuest ? "zrsdk_guest_" : "zrsdk_";

    private static Dictionary<string, List<string>> StoredAccounts(bool isGuest)
    {
        var names = DeserializeListString(Preferences.GetText(PrefixOf(isGuest) + Usernames));
        var passwords = DeserializeListString(ProtectedValues.Get(PrefixOf(isGuest) + Passwords));

        // When one of the two files was lost the lists are out of step, and no password can be trusted to belong to its name.
        if (passwords.Count != names.Count)
            passwords = names.ConvertAll(_ => "");
        return new() { [Usernames] = names, [Passwords] = passwords };
    }
}
