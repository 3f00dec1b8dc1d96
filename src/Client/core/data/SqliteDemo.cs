/*
 * On start, builds a small table in an in-memory SQLite database through ZrSqliteBase and shows
 * two query results in a text field as JSON, one under the other.
 */
using Microsoft.Data.Sqlite;

namespace Arvenhold.Client.Core;

/// <summary>Shows that the database library works on a device. For scripts only.</summary>
public sealed class SqliteDemo : Component
{
    public Text resultText = null!;

    protected override void OnStart()
    {
        using var database = new ZrSqliteBase();
        // The data lives only as long as this connection, so the statements must share the one
        // database object.
        database.Init(new SqliteConnection("Data Source=:memory:"));
        database.QueryWithoutResult("create table test(a int unique, b string);");
        database.QueryWithoutResult("insert into test(a,b) values(123,'abc');");
        database.QueryWithoutResult("insert into test(a,b) values(456,'def');");
        resultText.Value = MessageJson.Write(database.SqlQuery("select a from test;")) + "\n"
            + MessageJson.Write(database.SqlQuery("select * from test;"));
    }
}
