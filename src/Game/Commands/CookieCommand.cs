/*
 * Prints the local store or one of its values, and with two words stores a value first, in a world
 * of its own.
 */
namespace Arvenhold.Game;

public sealed class CookieCommand : Command
{
    public override string Usage => "--cookie [KEY [VALUE]]";

    public override string Summary => "Prints the local store or one value; with VALUE, stores it and restarts first.";

    public override int Run(Arguments arguments)
    {
        var words = arguments.Values("--cookie");
        if (words.Count > 2)
            throw new UsageException("--cookie takes a key and a value at most.");

        if (words is [var newKey, var newValue])
        {
            // This world is disposed at the end of the block, before the next one starts, so the
            // value is read back after a restart.
            using var earlierRun = GameWorld.Start(arguments);
            Cookie.InitCookiesPublic();
            Cookie.SetPublic(newKey, newValue);
            Console.WriteLine("Stored. Starting again.");
        }

        using var world = GameWorld.Start(arguments);
        Cookie.InitCookiesPublic();
        Console.WriteLine(words is [var key, ..] ? $"{key} = {Describe(key)}" : MessageJson.Write(Cookie.GetAll()));
        return 0;
    }

    /// <summary>
    /// Null is tested first, so a missing credential shows as absent; a present one is confirmed
    /// without its value.
    /// </summary>
    private static string Describe(string key) => Cookie.GetPublic(key, null) switch
    {
        null => "(absent)",
        _ when CredentialKeys.Contains(key) => "(in the protected store)",
        var value => value,
    };
}
