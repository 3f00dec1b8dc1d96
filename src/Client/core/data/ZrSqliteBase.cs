using Microsoft.Data.Sqlite;
using Row = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Arvenhold.Client.Core;

/// <summary>
/// A read-mostly SQLite database whose rows are maps from column name to text. Cached queries read a table once and then filter
/// it in memory, so they miss later changes until the next <see cref="Init"/>.
/// For scripts only.
/// </summary>
public class ZrSqliteBase : IDisposable
{
    /// <summary>Where scripts note the statements that they found slow. It is emptied when the database closes.</summary>
    public readonly List<string> SlowRecords = [];

    private readonly Dictionary<string, List<Row>> _tableCache = [];
    private SqliteConnection? _connection;

    /// <summary>
    /// Takes over the connection, which Destroy later disposes. An earlier connection is not closed
    /// here, so call Destroy before a second Init, as ZrSqlite does.
    /// </summary>
    public void Init(SqliteConnection connection)
    {
        _tableCache.Clear();
        connection.Open();
        _connection = connection;
        // With the journal off, SQLite cannot roll a transaction back. The exclusive mode holds
        // the file's lock until the connection closes.
        QueryWithoutResult("PRAGMA SYNCHRONOUS = OFF");
        QueryWithoutResult("PRAGMA JOURNAL_MODE = OFF");
        QueryWithoutResult("PRAGMA TEMP_STORE = MEMORY");
        QueryWithoutResult("PRAGMA LOCKING_MODE = EXCLUSIVE");
    }

    public void Destroy()
    {
        _connection?.Dispose();
        _connection = null;
        SlowRecords.Clear();
        Log.Info("释放Sqlite完成！");
    }

    void IDisposable.Dispose() => Destroy();

    public void QueryWithoutResult(string sql) => Run(sql, command => command.ExecuteNonQuery());

    public virtual List<Row> SqlQuery(string sql) => Run(sql, ReadRows);

    public virtual Row? SqlQueryOne(string sql) => SqlQuery(sql).FirstOrDefault();

    /// <summary>
    /// Returns the cached list itself, so callers share it. A failed query throws before anything
    /// is stored, and the next call tries again.
    /// </summary>
    public virtual IReadOnlyList<Row> CacheQuery(string tableName)
    {
        // Quotes inside the name are doubled, so that a"b is sent as "a""b" and stays one
        // identifier.
        if (!_tableCache.TryGetValue(tableName, out var rows))
            _tableCache[tableName] = rows = SqlQuery($"select * from \"{tableName.Replace("\"", "\"\"")}\"");
        return rows;
    }

    public virtual List<Row> CacheQuery(string tableName, string whereColumn, string value) =>
        CacheQuery(tableName, whereColumn, [value]);

    public virtual List<Row> CacheQuery(string tableName, string whereColumn, string[] inValues) =>
        [.. CacheQuery(tableName).Where(row => inValues.Contains(Cell(row, whereColumn, tableName)))];

    /// <summary>
    /// Columns and values pair up by position and all pairs must match as text: [a, b] with [1, x]
    /// keeps the rows where a is "1" and b is "x".
    /// </summary>
    public virtual List<Row> CacheQuery(string tableName, string[] whereColumns, string[] equalValues)
    {
        ZrUtils.Assert(whereColumns.Length == equalValues.Length);
        return [.. CacheQuery(tableName).Where(
            row => whereColumns.Select(column => Cell(row, column, tableName)).SequenceEqual(equalValues))];
    }

    public virtual Row? CacheQueryOne(string tableName, string whereColumn, string value) =>
        CacheQuery(tableName, whereColumn, value).FirstOrDefault();

    public virtual Row? CacheQueryOne(string tableName, string[] whereColumns, string[] equalValues) =>
        CacheQuery(tableName, whereColumns, equalValues).FirstOrDefault();

    private static string Cell(Row row, string column, string tableName)
    {
        // ReadRows stores no null, so a failed lookup means that the column is missing, not that
        // its cell is empty.
        if (!row.TryGetValue(column, out var text))
            ZrUtils.Assert(text, $"not find column:{column}, tableName:{tableName}");
        return text;
    }

    private static List<Row> ReadRows(SqliteCommand command)
    {
        using var reader = command.ExecuteReader();
        var columns = Enumerable.Range(0, reader.FieldCount).Select(reader.GetName).ToArray();
        var rows = new List<Row>();
        while (reader.Read())
        {
            var row = new OrderedDictionary<string, string>();
            // NULL becomes the empty text, and the two can't be told apart afterwards. When two
            // columns share a name, the later one's value stays.
            for (var i = 0; i < columns.Length; i++)
                row[columns[i]] = reader.IsDBNull(i) ? "" : ValueText.Of(reader.GetValue(i));
            rows.Add(row);
        }

        return rows;
    }

    /// <summary>
    /// The command is disposed as soon as execute returns, so execute must finish its reading
    /// first; ReadRows therefore fills a whole list.
    /// </summary>
    private T Run<T>(string sql, Func<SqliteCommand, T> execute)
    {
        try
        {
            using var command = new SqliteCommand(sql, _connection);
            return execute(command);
        }
        catch (Exception e)
        {
            Log.Error($"执行失败：{e.Message}, sql语句：{sql}");
            throw;
        }
    }
}
