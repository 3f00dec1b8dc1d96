/*
 * Tests the file, path and ini helpers and the SQLite wrapper on real files below DataPath. Write
 * gives each file its own name as content, so a moved file can be recognised by its text. The
 * database tests share the one ZrSqlite instance, and OpenDatabase points it at an emptied file
 * before each use.
 */
namespace Arvenhold.Client.Tests.Core;

public sealed class FileTests : WorldTest
{
    [Fact]
    public void An_enciphered_file_reads_back_only_with_the_cipher()
    {
        // The folder "new" does not exist yet, so the write has to create it.
        Assert.True(ZrUtilFile.IOWriteUTF8(At("new/a.txt"), "文本", needEncrypt: true));
        Assert.Equal("文本", ZrUtilFile.IOReadUTF8(At("new/a.txt"), needDecrypt: true));
        Assert.Equal("文本", ZrUtilFile.WebReadText(At("new/a.txt"), needDecrypt: true));
        Assert.NotEqual("文本", ZrUtilFile.IOReadUTF8(At("new/a.txt")));
        // The hash is that of the deciphered text, not of the bytes on disk.
        Assert.Equal(ZrUtils.GetMD5("文本"), DataModule.GetMD5FromFileAndDecrypt(At("new/a.txt")));
        Assert.Null(ZrUtilFile.IOReadBytes(At("missing")));
    }

    [Fact]
    public void A_failed_move_or_backup_keeps_every_file()
    {
        Write("source", "dest", "file");
        // A path below a plain file can never be created, which forces the failure. The write
        // reports it by false and a log line, while the move and the replacement throw.
        Assert.False(ZrUtilFile.IOWriteUTF8(At("file/below"), ""));
        AssertLogged("WriteFile failed: ");
        Assert.ThrowsAny<IOException>(() => ZrUtilFile.FileMove(At("source"), At("file/below")));
        Assert.ThrowsAny<IOException>(() => ZrUtilFile.FileReplace(At("source"), At("dest"), At("file/below")));

        ZrUtilFile.FileReplace(At("source"), At("dest"), At("backup"));
        // Source has taken the place of dest, and the old dest is now the backup. This also shows
        // that the failed attempts left both files whole.
        Assert.Equal([null, "source", "dest"],
            new[] { "source", "dest", "backup" }.Select(name => ZrUtilFile.IOReadUTF8(At(name))));
    }

    [Fact]
    public void The_walk_takes_files_first_skips_tool_folders_and_can_be_stopped()
    {
        Write("t/a/deep", "t/z", "t/.svn/hidden");
        var seen = new List<string>();
        // A callback that returns false ends the walk, and the walk then returns false itself.
        Assert.False(ZrUtilFile.ProcessAllFiles(At("t"), _ => false));
        Assert.True(ZrUtilFile.ProcessAllFiles(At("t"), path =>
        {
            seen.Add(Path.GetFileName(path));
            return true;
        }));
        // "z" comes before "deep" because a folder's own files are visited before its subfolders,
        // whatever the alphabet says.
        Assert.Equal(["z", "deep"], seen);
    }

    /// <summary>
    /// The first two bytes decide and three are dropped, so EFBB0041 also becomes 41. Input shorter
    /// than three bytes stays as it is.
    /// </summary>
    [Theory]
    [InlineData("EFBBBF41", "41")]
    [InlineData("EFBB0041", "41")]
    [InlineData("41EFBBBF", "41EFBBBF")]
    [InlineData("EFBB", "EFBB")]
    public void A_byte_order_mark_is_dropped(string bytes, string expected) =>
        Assert.Equal(expected, Convert.ToHexString(ZrUtilFile.FilterBOM(Convert.FromHexString(bytes))));

    /// <summary>
    /// Split names a bundle after the first folder, in lower case, and Mini after the whole path
    /// with dashes for slashes. The Atlas root is still named per folder under Mini, and its
    /// backslashes are accepted. An unknown root gives null and a log line.
    /// </summary>
    [Theory]
    [InlineData(ZrBundleType.Split, ZrUtilPath.DirBuildOut, "UI/Shop/Icon.png", "buildout@ui")]
    [InlineData(ZrBundleType.Split, ZrUtilPath.DirBuildOut, "Icon.png", "buildout@")]
    [InlineData(ZrBundleType.Mini, ZrUtilPath.DirBuildOut, "UI/Shop/Icon.png", "ui-shop-icon.png")]
    [InlineData(ZrBundleType.Mini, @"Assets\Atlas\", @"Common\Frame.png", "atlas@common")]
    [InlineData(ZrBundleType.Full, "Assets/Other/", "a.png", null)]
    public void Bundles_are_named_per_folder_or_per_file(ZrBundleType type, string root, string path, string? expected)
    {
        Assert.Equal(expected, ZrUtilPath.GetBundleNameByAssetPath(type, root, root + path));
        if (expected == null)
            AssertLogged("未定义此目录的处理方式");
    }

    [Fact]
    public void Ini_text_has_sections_and_comments()
    {
        var ini = ZrUtilIni.ReadWholeIni("[a]\r\n k = v # c\n[ignored] # note\n[b]\nx=1=2");
        // Only the first "=" separates key from value, so x keeps "1=2".
        Assert.Equal(["a.k=v", "b.x=1=2"], ini.SelectMany(s => s.Value.Select(entry => $"{s.Key}.{entry.Key}={entry.Value}")));
    }

    [Fact]
    public void Cached_queries_filter_a_table_as_it_was_first_read()
    {
        var db = OpenDatabase();
        db.QueryWithoutResult("create table t(a int, b text, c real); insert into t values (1,'x',0.5), (2,null,3.0), (3,'x',1)");
        // Values come back as text: null turns into an empty string and 3.0 into "3".
        Assert.Equal(["2", "", "3"], db.CacheQueryOne("t", "a", "2")!.Values);
        db.QueryWithoutResult("insert into t values (4,'x',1)");
        // Row 4 also matches but is missing, because the table was cached by the query before the
        // insert. Init below drops that cache, and all four rows appear.
        Assert.Equal(["1", "3"], db.CacheQuery("t", "b", "x").Select(row => row["a"]));
        Assert.Equal("3", db.CacheQueryOne("t", ["b", "c"], ["x", "1"])!["a"]);
        Assert.Contains("not find column:z, tableName:t", Assert.ThrowsAny<Exception>(() => db.CacheQuery("t", "z", "")).Message);

        db.Init(At("local;.db"));
        Assert.Equal(4, db.CacheQuery("t").Count);
    }

    [Fact]
    public void A_table_name_cannot_change_the_statement()
    {
        var db = OpenDatabase();
        db.QueryWithoutResult("create table t(a int)");
        Assert.ThrowsAny<Exception>(() => db.CacheQuery("t\"; drop table t; --"));
        AssertLogged("执行失败：");
        // Had the second statement in the name been run, the table would be gone and this query
        // would fail.
        Assert.Empty(db.CacheQuery("t"));
    }

    private ZrSqlite OpenDatabase()
    {
        // SQLite takes a file of zero bytes as an empty database. The semicolon in the name would
        // split a connection string if the path were not quoted.
        ZrUtilFile.IOWriteBytes(At("local;.db"), []);
        ZrSqlite.inst.Init(At("local;.db"));
        return ZrSqlite.inst;
    }

    private string At(string name) => Path.Combine(DataPath, name);

    private void Write(params string[] names) => Array.ForEach(names, name => ZrUtilFile.IOWriteUTF8(At(name), name));
}
