namespace Arvenhold.Client.Account;

/// <summary>
/// The two sign-ins and the store, which answer <see cref="LogonGoogle"/>. Each call says whether it was taken.
/// </summary>
public static class ZrGoogleSdk
{
    public static bool LogInByGoogle() => ZrUtils.AndroidCall("signIn", "");

    public static bool LogOutByGoogle() => ZrUtils.AndroidCall("signOut", "");

    public static bool Pay(string sku) => ZrUtils.AndroidCall("pay", sku);

    public static bool LogInByFacebook() => ZrUtils.AndroidCall("signInWithFacebook", "");

    public static bool LogOutByFacebook() => ZrUtils.AndroidCall("signOutWithFacebook", "");
}
