/*
 * Exercises the two stores in the data folder, plain preferences and encrypted protected values,
 * mostly by writing, restarting and reading again. Restart makes the stores read from disk, so a
 * value that lived on in memory alone would be missed. Damage is done directly to the files
 * between restarts, or a save is blocked by an obstacle, to see what the backup copies and later
 * saves recover. A last test checks that paths cannot leave the folder.
 */
using System.Text;

namespace Arvenhold.Tests;

public class StorageTests : WorldTest
{
    private const string Password = "correct horse battery";

    [Fact]
    public void Preferences_survive_a_restart_whatever_they_hold()
    {
        string[] texts = ["", "a\tb\nc\r\\n \"q\"", "汉字 😀", "cut \ud83d", "\\u0041"];
        foreach (string text in texts)
            Preferences.SetText("key " + text, text);
        Preferences.SetInt("int", -7);
        Preferences.SetFloat("float", 0.1f);

        Restart();

        Assert.All(texts, text => Assert.Equal(text, Preferences.GetText("key " + text, "missing")));
        Assert.Equal((-7, 0.1f), (Preferences.GetInt("int"), Preferences.GetFloat("float")));
        Assert.Equal(3, Preferences.GetInt("absent", 3));
    }

    [Fact]
    public void Deleting_all_preferences_spares_the_device_id_and_the_protected_values()
    {
        string id = Device.Id;
        Preferences.SetText("a", "1");
        Preferences.Save();
        ProtectedValues.Set("password", Password);

        // The device id and the password must outlive this, though "a" was already saved to the
        // file.
        Preferences.DeleteAll();
        Restart();

        Assert.False(Preferences.Has("a"));
        Assert.Equal((id, Password), (Device.Id, ProtectedValues.Get("password")));
    }

    [Fact]
    public void A_failed_save_keeps_the_old_file_and_is_made_up_for()
    {
        string file = Path.Combine(DataPath, Preferences.FileName);
        Preferences.SetText("a", "old");
        Preferences.Save();
        // A folder at the temporary file's path makes the save fail before the real file is
        // touched.
        Directory.CreateDirectory(file + ".tmp");

        Preferences.SetText("a", "new");
        Preferences.Save();

        AssertLogged("could not be saved");
        Assert.Contains("old", File.ReadAllText(file));
        Directory.Delete(file + ".tmp");
        // No value is set again in between: the failed save must have left the change marked as
        // unsaved.
        Preferences.Save();
        Assert.Contains("new", File.ReadAllText(file));
    }

    [Fact]
    public void Preferences_that_another_program_holds_come_from_their_copy()
    {
        string file = Path.Combine(DataPath, Preferences.FileName);
        Preferences.SetText("a", "1");
        Preferences.Close();

        // FileShare.None shuts out other openings of the file, so "a" has to come from the copy
        // while "b" is being set. The lock is gone before the restart, which must find both.
        using (new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Preferences.SetText("b", "2");
        Restart();

        Assert.Equal(("1", "2"), (Preferences.GetText("a"), Preferences.GetText("b")));
    }

    [Fact]
    public void A_damaged_line_costs_only_itself()
    {
        // The middle line has no tab and ends in an escape cut short. The last one lacks a line
        // break and ends in a single backslash, which is kept as it stands.
        File.WriteAllText(Path.Combine(DataPath, Preferences.FileName), "a\t1\n\0\0rubbish\\u12\nb\t2\\");

        Assert.Equal(("1", "2\\"), (Preferences.GetText("a"), Preferences.GetText("b")));
    }

    [Fact]
    public void Protected_values_are_nowhere_in_the_clear_and_an_empty_one_exists()
    {
        ProtectedValues.Set("password", Password);
        // An empty value differs from a missing one: Has must still report it after the restart.
        ProtectedValues.Set("token", "");
        Restart();

        Assert.True(ProtectedValues.Has("token"));
        foreach (string file in Directory.GetFiles(DataPath, "*", SearchOption.AllDirectories))
        {
            // Latin-1 turns each byte into one character, so the ASCII password would be found in
            // any binary file.
            Assert.DoesNotContain(Password, Encoding.Latin1.GetString(File.ReadAllBytes(file)));
            // Outside Windows, each file must be readable and writable by its owner and closed to
            // everybody else.
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }
    }

    [Fact]
    public void Tampered_protected_values_come_from_their_copy_or_are_forgotten_and_can_be_set_again()
    {
        ProtectedValues.Set("password", Password);
        string file = Path.Combine(DataPath, ProtectedValues.FileName);
        byte[] bytes = File.ReadAllBytes(file);
        // One flipped bit is enough to make the file fail its check, so the first restart must
        // fall back on the copy.
        bytes[^2] ^= 1;
        File.WriteAllBytes(file, bytes);
        Restart();
        Assert.Equal(Password, ProtectedValues.Get("password"));

        File.WriteAllBytes(file, bytes);
        // With the copy damaged as well there is nothing to recover from. The value counts as
        // absent, and the store must still accept a new one.
        File.WriteAllBytes(file + DataFolder.CopyEnding, bytes);
        Restart();
        Assert.False(ProtectedValues.Has("password"));
        ProtectedValues.Set("password", "new");
        Restart();
        Assert.Equal("new", ProtectedValues.Get("password"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Protected_values_that_a_full_disk_kept_from_the_file_are_saved_later(bool isSetAgain)
    {
        string obstacle = Path.Combine(DataPath, ProtectedValues.FileName + ".tmp");
        Directory.CreateDirectory(obstacle);
        ProtectedValues.Set("password", Password);
        AssertLogged("could not be saved");
        Directory.Delete(obstacle);

        // Setting the same value again must write the file even though the value in memory is
        // unchanged. In the other case the restart has to make up for the failed save.
        if (isSetAgain)
        {
            ProtectedValues.Set("password", Password);
            Assert.True(File.Exists(Path.Combine(DataPath, ProtectedValues.FileName)));
        }
        Restart();
        Assert.Equal(Password, ProtectedValues.Get("password"));
    }

    [Theory]
    [InlineData(ProtectedValues.FileName, false)]
    [InlineData(UserCipher.KeyFile, false)]
    [InlineData(UserCipher.KeyFile, true)]
    public void One_lost_or_damaged_file_costs_no_protected_value(string name, bool isChanged)
    {
        ProtectedValues.Set("password", Password);
        string file = Path.Combine(DataPath, name);
        // Inverting each byte damages the whole file while keeping its length. A file that does
        // not exist goes to Delete, which ignores a missing file.
        if (isChanged && File.Exists(file))
            File.WriteAllBytes(file, [.. File.ReadAllBytes(file).Select(value => (byte)~value)]);
        else
            File.Delete(file);
        Restart();
        // Writing after the recovery shows that the recovered state can be saved again without
        // losing the old password.
        ProtectedValues.Set("token", "new");
        Restart();

        Assert.Equal((Password, "new"), (ProtectedValues.Get("password"), ProtectedValues.Get("token")));
        // File and copy must be equal again, so the next loss can be survived too.
        Assert.Equal(File.ReadAllBytes(file + DataFolder.CopyEnding), File.ReadAllBytes(file));
    }

    [Fact]
    public void Nothing_is_written_over_protected_values_that_could_not_be_read()
    {
        ProtectedValues.Set("password", Password);
        string[] keys =
            [Path.Combine(DataPath, UserCipher.KeyFile), Path.Combine(DataPath, UserCipher.KeyFile) + DataFolder.CopyEnding];
        byte[] values = File.ReadAllBytes(Path.Combine(DataPath, ProtectedValues.FileName));
        // With the key and its copy both gone the values file is intact but cannot be decrypted.
        Array.ForEach(keys, File.Delete);
        Restart();

        ProtectedValues.Set("password", "another");
        Restart();
        Assert.Equal("another", ProtectedValues.Get("password"));
        // The unreadable bytes were set aside under another name before the new value took their
        // place.
        Assert.Equal(values, File.ReadAllBytes(Path.Combine(DataPath, ProtectedValues.FileName + ".unread1")));
    }

    [Theory]
    [InlineData("../outside.txt")]
    [InlineData("inside/../../outside.txt")]
    [InlineData("/outside.txt")]
    public void No_path_leads_out_of_the_data_folder(string path) =>
        Assert.Throws<ArgumentException>(() => DataFolder.PathOf(path));
}
