namespace Arvenhold.Client.Account;

/// <summary>Whose account a player logs in with. Stored as its number, sent as its name.</summary>
public enum ZrLogInAccountChannel
{
    /// <summary>Stands for the channel that was used last.</summary>
    None = -10,

    /// <summary>The game's own accounts.</summary>
    Origin = 0,
    Google = 10,
    Facebook = 20,
    Steam = 30,
    PC4399 = 40,
    Moxi = 50,
    UWP = 60,
    SY185 = 70,
    QQGame = 80,
}
