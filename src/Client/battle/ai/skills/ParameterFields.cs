namespace BattleLogic;

/// <summary>The fields of a skill's or a status's parameter. Reading one that is missing or malformed throws.</summary>
/// <exception cref="FormatException">From every read.</exception>
internal readonly struct ParameterFields(string? text, char separator = ',', StringSplitOptions options = default)
{
    private readonly string[] _fields = (text ?? "").Split(separator, options);

    public int Count => _fields.Length;

    public string this[int index] =>
        index < Count ? _fields[index] : throw new FormatException($"\"{text}\" has no field {index + 1}.");

    public int Whole(int index) => RecordReader.ParseInt(this[index], text ?? "");

    public float Number(int index) => RecordReader.ParseFloat(this[index], text ?? "");

    /// <summary>One field that is a list itself.</summary>
    public ParameterFields Split(int index, char innerSeparator) => new(this[index], innerSeparator);

    public int AnyWhole() => Whole(Chance.Range(0, Count));

    public List<int> Wholes()
    {
        var numbers = new List<int>(Count);
        for (int i = 0; i < Count; i++)
            numbers.Add(Whole(i));
        return numbers;
    }
}
