namespace Arvenhold.Client.Account;

/// <summary>
/// The arrow from a newcomer's pages to the login screen. Without a logout the next start would lead to them again.
/// </summary>
public sealed class NewcomerBack : Component
{
    public void LogOut() => LogonBase.inst.LogOut3rd();
}
