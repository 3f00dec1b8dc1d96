using Microsoft.Data.Sqlite;

namespace Arvenhold.Server.Tests;

public sealed class SavesTests : ServerTest
{
    private string File => Path.Combine(Server.Options.DataFolder, "server.db");

    [Fact]
    public void Saves_of_a_newer_version_are_left_alone()
    {
        Server.Run(() => Server.Get<Database>().Execute($"UPDATE migrations SET steps = steps + 1 WHERE owner = 'players'"));

        var failure = Assert.Throws<StorageException>(Restart);

        Assert.Equal((StorageTrouble.Newer, File), (failure.Trouble, failure.Path));
    }

    [Fact]
    public void Damage_while_the_server_runs_is_said_and_what_was_earned_until_then_is_in_the_copy()
    {
        var ann = LogIn("ann");
        Restart(); // Only then does everything lie in the file itself.
        Server.Run(() => Server.Get<Database>().Execute($"UPDATE clock SET ahead = 77"));
        System.IO.File.WriteAllText(File, "rubbish");

        Server.KeepCopy();

        Assert.Equal(Refusal.SavesDamaged, ann.Refused("main.logic_player.on_getServerTime"));
        Assert.Contains("damaged", Assert.Single(Faults));
        Faults.Clear();
        Restart();
        Assert.NotNull(Server.RestoredFrom);
        Assert.Equal(77, Server.Run(() => Server.Get<Database>().Scalar<long>($"SELECT ahead FROM clock")));
    }
}
