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
    public void A_file_that_lacks_a_table_is_damaged_and_one_that_is_locked_cannot_be_written()
    {
        Server.Dispose();
        using var other = Database.Connect(File);
        using (var dropping = new SqliteCommand("DROP TABLE clock; PRAGMA locking_mode = EXCLUSIVE; BEGIN EXCLUSIVE", other))
            dropping.ExecuteNonQuery();

        var started = System.Diagnostics.Stopwatch.StartNew();
        Assert.Equal(StorageTrouble.Unwritable, Assert.Throws<StorageException>(Restart).Trouble);
        Assert.InRange(started.Elapsed.TotalSeconds, 0, 20);

        other.Close();
        var failure = Assert.Throws<StorageException>(Restart);
        Assert.Equal((StorageTrouble.Damaged, File), (failure.Trouble, failure.Path));
    }

    [Fact]
    public void When_only_the_lock_is_in_the_way_it_is_named()
    {
        Server.Dispose();
        string path = Path.Combine(Server.Options.DataFolder, "server.lock");
        System.IO.File.Delete(path);
        Directory.CreateDirectory(path);

        var failure = Assert.Throws<StorageException>(Restart);

        Assert.Equal((StorageTrouble.Unwritable, path), (failure.Trouble, failure.Path));
    }

    [Theory]
    [InlineData("")]
    [InlineData("-wal")]
    public void A_folder_in_the_place_of_a_file_gives_way_to_the_copy(string ending)
    {
        Server.Run(() => Server.Get<Database>().Execute($"UPDATE clock SET ahead = 77"));
        Server.Dispose();
        System.IO.File.Delete(File + ending);
        Directory.CreateDirectory(File + ending);

        Restart();

        Assert.NotNull(Server.RestoredFrom);
        Assert.Equal(77, Server.Run(() => Server.Get<Database>().Scalar<long>($"SELECT ahead FROM clock")));
    }

    /// <summary>When the game is killed, the log that lies beside the file may be damaged.</summary>
    [Fact]
    public void What_was_bought_does_not_depend_on_the_log()
    {
        string pid = Server.Run(() => Server.Get<Players>().Create("ann", "1", "Ann", faceId: 1).Id);
        Server.Run(() =>
        {
            var (mall, buyer) = (Server.Get<Mall>(), Server.Get<Players>().Find(pid)!);
            int shop = mall.Shops.First(shop => mall.GoodsOf(pid, shop.Id).Count > 0).Id;
            mall.Deliver(buyer, shop, mall.GoodsOf(pid, shop)[0], Language.en);
        });

        System.IO.File.Copy(File, File + ".killed");

        using var left = new Database(File + ".killed");
        Assert.Equal(1, left.Scalar<int>($"SELECT COUNT(*) FROM purchases WHERE pid = {pid}"));
    }

    [Fact]
    public void Damage_while_the_server_runs_is_said_and_what_was_earned_until_then_is_in_the_copy()
    {
        var ann = LogIn("ann");
        Restart(); // Only then does everything lie in the file itself.
        Server.Run(() => Server.Get<Database>().Execute($"UPDATE clock SET ahead = 77"));
        System.IO.File.WriteAllText(File, "rubbish");

        Server.KeepCopy();

        Assert.Equal(InWords(Refusal.SavesDamaged), ann.Refused("main.logic_player.on_getServerTime"));
        Assert.Contains("damaged", Assert.Single(Faults));
        Faults.Clear();
        Restart();
        Assert.NotNull(Server.RestoredFrom);
        Assert.Equal(77, Server.Run(() => Server.Get<Database>().Scalar<long>($"SELECT ahead FROM clock")));
    }
}
