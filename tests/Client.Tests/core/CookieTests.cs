/*
 * Checks the public scope and the scopes per uid of Cookie against what Preferences keeps on disk.
 * StartAgain stands for a new run of the program: it drops the state in memory and loads the
 * public scope, so later reads show what was really stored. A private scope opens only when
 * InitCookiesPrivate names its uid. Credentials must survive the same restart without showing up
 * in plain text.
 */
namespace Arvenhold.Client.Tests.Core;

public sealed class CookieTests : WorldTest
{
    public CookieTests() => Cookie.InitCookiesPublic();

    [Fact]
    public void Values_survive_a_restart_in_their_own_scope()
    {
        Cookie.SetPublic("a", "1,2#3");
        Cookie.SetPublic("b#c", "");
        Cookie.InitCookiesPrivate("7");
        Cookie.SetPrivate("a", "mine");
        // Each scope keeps a list of its keys, with a comma after every key, beside values stored
        // as scope#key.
        Assert.Equal("a,b#c,", Preferences.GetText("common#indexs"));
        Assert.Equal("mine", Preferences.GetText("7#a"));

        StartAgain();
        Assert.Equal("1,2#3", Cookie.GetPublic("a"));
        // A stored empty string counts as a value, so the default is not used.
        Assert.Equal("", Cookie.GetPublic("b#c", "absent"));
        Cookie.InitCookiesPrivate("8");
        Assert.Null(Cookie.GetPrivate("a", null));
        Cookie.InitCookiesPrivate("7");
        Assert.Equal("mine", Cookie.GetPrivate("a"));
    }

    [Fact]
    public void An_unchanged_value_writes_nothing()
    {
        Cookie.SetPublic("a", "1");
        Assert.True(Cookie.JudgeModified());
        // With the file gone, its return is proof of a write.
        File.Delete(Path.Combine(DataPath, Preferences.FileName));

        Cookie.SetPublic("a", "1");
        Assert.False(Cookie.JudgeModified());
        Assert.False(File.Exists(Path.Combine(DataPath, Preferences.FileName)));

        Cookie.SetPublic("a", "2");
        Assert.True(File.Exists(Path.Combine(DataPath, Preferences.FileName)));
    }

    [Fact]
    public void The_private_scope_gives_defaults_before_login()
    {
        Cookie.SetPrivate("a", "1");
        // Without a uid the store is dropped and the read falls back to its default. Both are
        // logged, not thrown.
        Assert.Equal("default", Cookie.GetPrivate("a", "default"));
        AssertLogged("err! 还没有设置uid!");
        AssertLogged("error! cookieId：");
    }

    [Fact]
    public void A_store_before_the_load_loses_no_earlier_key()
    {
        Cookie.SetPublic("old", "1");
        Restart();
        // Restart alone leaves the public scope unloaded, so a key that is on disk is reported as
        // absent.
        Assert.False(Cookie.ExistPublic("old"));
        AssertLogged("cookie还未初始化！isPublic:True, cookieId:common");

        // This store must not replace the key list on disk with one that holds only "new", or
        // "old" could no longer be found.
        Cookie.SetPublic("new", "2");
        StartAgain();
        Assert.Equal("1", Cookie.GetPublic("old"));
    }

    [Fact]
    public void Clear_deletes_every_preference_and_credential()
    {
        // This entry was not written through Cookie, and Clear has to remove it too.
        Preferences.SetText("of the account kit", "x");
        Cookie.SetPublic("Password", "secret");
        Cookie.InitCookiesPrivate("7");
        Cookie.SetPrivate("a", "1");

        Cookie.Clear();
        Assert.Equal("""{"common":{}}""", MessageJson.Write(Cookie.GetAll()));
        StartAgain();
        Assert.False(Preferences.Has("of the account kit") || Preferences.Has("7#a") || Cookie.ExistPublic("Password"));
    }

    [Fact]
    public void Credentials_are_in_no_plain_file_log_or_upload()
    {
        Cookie.InitCookiesPrivate("7");
        Cookie.SetPublic("Username", "ann");
        Cookie.SetPublic("Password", "open-sesame");
        Cookie.SetPublic("GuestPassword", "");
        Cookie.SetPrivate("legendHallRoomPassword", "open-sesame-too");

        Assert.Equal("""{"common":{"Username":"ann"},"7":{}}""", MessageJson.Write(Cookie.GetAll()));
        StartAgain();
        Assert.Equal("open-sesame", Cookie.GetPublic("Password"));
        Assert.True(Cookie.ExistPublic("GuestPassword"));
        Assert.False(Cookie.ExistPublic("3rdPassword"));
        // One search covers both passwords, because the private one begins with the public one.
        AssertNowhereInTheClear("open-sesame");
    }

    [Fact]
    public void A_plain_password_of_an_earlier_version_is_moved()
    {
        // Lays out the plain entries by hand, past Cookie, so that the next load finds a password
        // among them.
        Preferences.SetText("common#indexs", "Username,Password,");
        Preferences.SetText("common#Username", "ann");
        Preferences.SetText("common#Password", "open-sesame");
        Preferences.Save();

        StartAgain();
        Assert.Equal("open-sesame", Cookie.GetPublic("Password"));
        Assert.Equal("Username,", Preferences.GetText("common#indexs"));
        AssertNowhereInTheClear("open-sesame");
    }

    private void StartAgain()
    {
        Restart();
        Cookie.InitCookiesPublic();
    }

    private void AssertNowhereInTheClear(string secret)
    {
        // Reads every file below DataPath, subfolders included, and adds the log lines.
        var files = Directory.GetFiles(DataPath, "*", SearchOption.AllDirectories).Select(File.ReadAllText);
        Assert.DoesNotContain(files.Concat(LogLines), text => text.Contains(secret));
    }
}
