/*
 * Many tests here begin with BecomeGuestThenEmpty, which plays until a guest has a player, closes
 * the game and empties the named files. They then damage or restore more, start again, and compare
 * the PlayerID after GoHome to tell the same player from a new one. Others leave the files alone
 * and spoil the server's replies, sessions or database.
 */
using Arvenhold.Game;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>Damaged files and a server that misbehaves: the player is told, and there is a way on.</summary>
public sealed class DeadEndTests : GameTest
{
    private string ServerFolder => EmbeddedServer.FolderIn(DataPath);

    /// <summary>
    /// No row empties protected.bin together with its copy, so the guest's password can still be
    /// recovered. The next test takes both away.
    /// </summary>
    [Theory]
    [InlineData("preferences.txt")]
    [InlineData("preferences.txt", "preferences.txt.copy")]
    [InlineData("protected.bin")]
    [InlineData(".keys/protected.key")]
    [InlineData("server/signing-key.pem")]
    public void An_emptied_file_does_not_cost_a_guest_the_account(params string[] files)
    {
        string pid = BecomeGuestThenEmpty(files);
        StartGame();
        GoHome();

        Assert.Equal(pid, Player.LocalPlayer.PlayerID);
    }

    [Theory]
    [InlineData("protected.bin", "protected.bin.copy")]
    [InlineData("protected.bin", "protected.bin.copy", "preferences.txt", "preferences.txt.copy")]
    public void A_guest_whose_password_is_gone_is_led_back_by_the_games_own_server(params string[] files)
    {
        string pid = BecomeGuestThenEmpty(files);
        StartGame();
        // Without the preferences and their copy the game no longer knows that the terms were
        // accepted or who played, so both steps have to be made by hand.
        if (files.Contains("preferences.txt"))
        {
            PlaySteps("terms");
            Pilot.Click("Choice/Guest");
        }
        GoHome();
        Assert.Equal(pid, Player.LocalPlayer.PlayerID);

        // The second start shows that the recovered login was stored and did not work just once.
        CloseGame();
        StartGame();
        GoHome();
        Assert.Equal(pid, Player.LocalPlayer.PlayerID);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_restored_backup_leads_a_guest_back_to_its_player(bool isOfAnotherDevice)
    {
        string pid = BecomeGuestThenEmpty();
        string saves = Path.Combine(ServerFolder, "server.db");
        byte[] backup = File.ReadAllBytes(saves);
        if (isOfAnotherDevice)
        {
            // The device now belongs to a second guest, while the backup written back below holds
            // the first one. The first one's player is expected.
            StartOver();
            BecomeGuestThenEmpty();
        }
        else
        {
            // The guest gets a new password, which the backup does not know.
            File.Delete(Path.Combine(DataPath, "protected.bin"));
            File.Delete(Path.Combine(DataPath, "protected.bin.copy"));
            StartGame();
            GoHome();
            CloseGame();
        }
        File.WriteAllBytes(saves, backup);

        StartGame();
        GoHome();
        Assert.Equal(pid, Player.LocalPlayer.PlayerID);
    }

    [Fact]
    public void A_guest_of_another_server_whose_password_is_gone_is_offered_a_new_start()
    {
        string pid = BecomeGuestThenEmpty("protected.bin", "protected.bin.copy");
        StartGame();
        // Takes away the way back that the game's own server offers, as on a foreign server. What
        // remains is the offer to start as a new guest.
        NetSettings.inst.ReopenGuest = null;
        Pilot.Click("Choice/Guest");
        Pilot.WaitFor("\"Start again as a new guest?\"");
        Pilot.Click("AlertBox/Box/Ok");
        GoHome();

        Assert.NotEqual(pid, Player.LocalPlayer.PlayerID);
    }

    [Fact]
    public void A_guest_whose_password_is_gone_hears_of_a_full_disk_and_is_let_in_once_there_is_room()
    {
        string pid = BecomeGuestThenEmpty("protected.bin", "protected.bin.copy");
        StartGame();
        // With query_only set, SQLite refuses every write, which the player is told as a full
        // disk. Reading still works, and setting it back to 0 makes room again.
        Server.Run(() => Server.Get<Database>().Execute($"PRAGMA query_only = 1"));
        Pilot.Click("Choice/Guest");
        Pilot.WaitFor("\"The disk is full\"");

        Server.Run(() => Server.Get<Database>().Execute($"PRAGMA query_only = 0"));
        Pilot.Click("Choice/Guest");
        GoHome();
        Assert.Equal(pid, Player.LocalPlayer.PlayerID);
    }

    /// <summary>
    /// 0 leaves an empty file, 5000 one that breaks off after its first 5000 bytes.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(5000)]
    public void A_damaged_database_is_named_and_left_alone_until_it_is_mended(int bytesLeft)
    {
        string pid = BecomeGuestThenEmpty();
        string file = Path.Combine(ServerFolder, "server.db");
        byte[] whole = File.ReadAllBytes(file);
        File.WriteAllBytes(file, whole[..bytesLeft]);
        // With the copy in place the server would go on from it, as the next test shows, and never
        // report the damage.
        File.Delete(file + ".copy");

        Launch();
        Pilot.WaitFor($"\"{file}\"");
        AssertLogged("is damaged");
        // The damaged file must keep its bytes, so that the player can still try to rescue it.
        Assert.Equal(whole[..bytesLeft], File.ReadAllBytes(file));

        // The whole file returns while the message is showing, so "Try Again" has to open the
        // database without a new start of the game.
        File.WriteAllBytes(file, whole);
        Pilot.Click("\"Try Again\"");
        GoHome();
        Assert.Equal(pid, Player.LocalPlayer.PlayerID);
    }

    /// <summary>
    /// With null the database is missing altogether; with 5000 it exists but is cut short.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData(5000)]
    public void A_lost_or_damaged_database_is_replaced_by_its_copy_and_the_player_is_told(int? bytesLeft)
    {
        string pid = BecomeGuestThenEmpty();
        string file = Path.Combine(ServerFolder, "server.db");
        byte[] left = File.ReadAllBytes(file)[..(bytesLeft ?? 0)];
        File.Delete(file);
        if (bytesLeft != null)
            File.WriteAllBytes(file, left);

        Launch();
        Pilot.WaitFor("\"You go on from its copy\"");
        Pilot.Click("LoadingAlert/Box/Buttons/Ok");
        GoHome();
        Assert.Equal(pid, Player.LocalPlayer.PlayerID);
    }

    [Fact]
    public void A_second_copy_of_the_game_is_told_and_can_quit()
    {
        // Holds the folder until the test ends, so the server that the launched game starts finds
        // it taken.
        using var first = GameServer.Start(new ServerOptions { DataFolder = ServerFolder });
        Launch();
        Pilot.WaitFor("\"Another copy of the game\"");
        Pilot.Click("\"Quit\"");

        AssertLogged("Another server");
        Assert.True(Application.IsQuitting);
    }

    [Fact]
    public void A_folder_that_cannot_be_written_is_named()
    {
        // A file at the folder's own path keeps the folder from being created.
        File.WriteAllText(ServerFolder, "a file in the folder's place");
        Launch();
        Pilot.WaitFor("\"cannot save here\"");
        AssertLogged("cannot be written");
    }

    [Fact]
    public void After_the_server_has_forgotten_the_session_the_first_action_still_works()
    {
        StartGame();
        PlaySteps("new-player");
        AllowError("");
        var (uid, outcome) = (Player.LocalPlayer.UserID, "");
        // Subscribed before the connection is dropped, so that the request is the first action
        // after the reconnection. An error's text also lands in outcome, which lets the last
        // assertion show it.
        RpcClient.inst.OnReconnected += () =>
            RpcClient.inst.Rpc("main.logic_player.on_getServerTime", null, _ => outcome = "answered", error => outcome = error);

        // The session is closed before the connections drop; otherwise the client could reconnect
        // to a session that still exists.
        Server.Run(() => Server.Get<Sessions>().Close(uid));
        Server.Get<Connections>().DropAll();
        using (World.Hold())
            RunUntil(() => !RpcClient.inst.isConnected);
        RunUntil(() => outcome != "");

        Assert.Equal("answered", outcome);
    }

    /// <summary>
    /// Each row gives a pattern and the text that replaces what it matches: "checkTimeout":10, for
    /// instance, becomes "checkTimeout":-1.
    /// </summary>
    [Theory]
    [InlineData("\"connector_TcpPort\":\"?\\d+\"?", "\"connector_TcpPort\":1")]
    [InlineData("\"connector_TcpPort\":\"?\\d+\"?", "\"connector_TcpPort\":0")]
    [InlineData("\"connector_Host\":\"[^\"]*\"", "\"connector_Host\":\"no such host\"")]
    [InlineData("\"data\":\\{\"IOSVerifying.*", "\"data\":7}")]
    [InlineData("\"checkTimeout\":\\d+", "\"checkTimeout\":-1")]
    [InlineData("\"pageInfo\"", "\"gone\"")]
    [InlineData("\"item\":\"2;[\\d;]*\"", "\"item\":\"\"")]
    [InlineData("\"bundleUrl\":\"\"", "\"bundleUrl\":\"nowhere\"")]
    [InlineData("\"answer\":\"[^\"]*\"", "\"answer\":\"\"")]
    public void A_bad_reply_on_the_way_in_is_asked_for_again_or_replaced_by_a_default(string pattern, string replacement)
    {
        AllowError("");
        // Set as soon as a reply has really been changed. Later replies pass untouched, so a
        // repeated request gets a good answer.
        bool isSpoilt = false;
        Server.Get<Switches>().Tamper = json =>
        {
            string changed = isSpoilt ? json : System.Text.RegularExpressions.Regex.Replace(json, pattern, replacement);
            isSpoilt |= changed != json;
            return changed;
        };
        Launch();
        GoHome();

        // Guards against a pattern that matches nothing, with which the test would pass without
        // any bad reply.
        Assert.True(isSpoilt);
    }

    [Fact]
    public void A_full_disk_is_told_at_the_first_start_after_a_logout()
    {
        StartGame();
        PlaySteps("new-player");
        LogonBase.inst.LogOut3rd();
        CloseGame();
        // Set while the game is closed, so that the login at the next start already meets the
        // refusal.
        Server.Get<Router>().Override("logon.logic_official_account.on_logon", _ => throw new Refusal(Refusal.DiskFull));
        StartGame();

        Pilot.WaitFor("\"The disk is full\"");
    }

    private void GoHome() => new WayHome(Pilot).Go(after: "the start");

    /// <summary>
    /// Returns the player's id from before the damage. The game is closed first, so that it cannot
    /// write the files again, and names without a file are skipped.
    /// </summary>
    private string BecomeGuestThenEmpty(params string[] files)
    {
        StartGame();
        PlaySteps("new-player");
        string pid = Player.LocalPlayer.PlayerID;
        CloseGame();
        foreach (string file in files.Select(file => Path.Combine(DataPath, file)).Where(File.Exists))
            File.WriteAllBytes(file, []);
        return pid;
    }
}
