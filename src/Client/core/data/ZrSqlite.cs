using Microsoft.Data.Sqlite;

namespace Arvenhold.Client.Core;

/// <summary>The one local database that scripts open. For scripts only.</summary>
public sealed class ZrSqlite : ZrSqliteBase
{
    private ZrSqlite()
    {
    }

    public static ZrSqlite inst => World.Single<ZrSqlite>();

    public string Init(string sqliteLocalPath)
    {
        Log.Info("开始加载sqlite：" + sqliteLocalPath);
        if (!File.Exists(sqliteLocalPath))
            throw new FileNotFoundException("没有找到sqlite路径：" + sqliteLocalPath);
        Destroy();

        // A pooled connection would keep its exclusive lock on the file after it is closed.
        var settings = new SqliteConnectionStringBuilder { DataSource = sqliteLocalPath, Pooling = false };
        Init(new SqliteConnection(settings.ConnectionString));
        Log.Info("sqlite加载完毕");
        return sqliteLocalPath;
    }
}
