using Microsoft.Data.Sqlite;

namespace Arvenhold.LocalServer;

/// <summary>The current row of a query, by column name. Valid only inside the query's callback.</summary>
public readonly struct Row(SqliteDataReader reader)
{
    public bool IsNull(string column) => reader.IsDBNull(reader.GetOrdinal(column));

    public string Text(string column) => reader.GetString(reader.GetOrdinal(column));

    public int Int(string column) => reader.GetInt32(reader.GetOrdinal(column));

    public long Long(string column) => reader.GetInt64(reader.GetOrdinal(column));

    public double Number(string column) => reader.GetDouble(reader.GetOrdinal(column));

    public bool Bool(string column) => Long(column) != 0;

    public byte[] Bytes(string column) => reader.GetFieldValue<byte[]>(reader.GetOrdinal(column));

    public DateTimeOffset Time(string column) => DateTimeOffset.FromUnixTimeMilliseconds(Long(column));

    /// <summary>The message value of a column that holds JSON.</summary>
    public object? Json(string column) => MessageJson.Read(Text(column));
}
