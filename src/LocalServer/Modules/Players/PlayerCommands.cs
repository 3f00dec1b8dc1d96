/*
 * Lets the operator list players, grant rewards and send letters from the console. Arguments are
 * split at spaces, then the player and the numbers are resolved, and bad input ends in a Refusal
 * that says what was expected.
 */
namespace Arvenhold.LocalServer;

/// <summary>Console commands that take a player's id or name. Clients see a change at their next refresh.</summary>
public sealed class PlayerCommands(Players players, Wallet wallet, Rewards rewards, MailModule mail)
{
    [ConsoleCommand("players", "lists the players")]
    public string List(string arguments) => string.Join('\n', players.All()
        .Select(player => $"  {player.Id}  {player.NickName}, level {player.Level}, {wallet.Total(player.Id, ResType.Gold)} gold")
        .DefaultIfEmpty("There are no players yet."));

    [ConsoleCommand("grant PLAYER KIND COUNT [ID]", "gives a player Gold, Diamond, CrystalEssence, a Box, a Card, a Title ...")]
    public string Grant(string arguments)
    {
        // The slice takes whatever follows the count: nothing, or one id. Without an id the reward
        // gets 1.
        if (Words(arguments) is not [var who, var kind, var count, .. var id] || id.Length > 1)
            throw new Refusal("Say who gets how many of what.");
        if (!Enum.TryParse<ResType>(kind, ignoreCase: true, out var type))
            throw new Refusal($"The kinds are {string.Join(", ", Enum.GetValues<ResType>().Where(each => each > 0))}.");

        var player = Named(who);
        var reward = new Reward(type, Number(count), id is [var given] ? Number(given) : 1);
        var granted = rewards.Grant(player.Id, [reward], Language.en);
        // One reward went in, so the first entry describes it.
        return $"{player.NickName} got {count} x {((MessageMap)granted[0]!)["name"]}.";
    }

    [ConsoleCommand("mail PLAYER COUNT", "sends a player so many letters")]
    public string Mail(string arguments)
    {
        if (Words(arguments) is not [var who, var count])
            throw new Refusal("Say who has how many letters.");
        var player = Named(who);
        // The mailbox's capacity bounds the loop, however large the number typed.
        for (int left = Math.Min(Number(count), MailModule.Capacity); left > 0; left--)
            mail.Send(player.Id, "company");
        return $"{player.NickName} was sent {count} letter(s).";
    }

    /// <summary>
    /// A nickname with a space falls into two words, so its owner has to be given by id.
    /// </summary>
    private static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private static int Number(string text) =>
        int.TryParse(text, out var number) && number >= 0 ? number : throw new Refusal($"\"{text}\" is no number from 0 upward.");

    /// <summary>
    /// Ids are tried first: if one player's name equals another's id, the owner of the id is meant.
    /// </summary>
    private PlayerRecord Named(string who) =>
        players.Find(who) ?? players.FindByName(who) ?? throw new Refusal($"There is no player {who}. Try \"players\".");
}
