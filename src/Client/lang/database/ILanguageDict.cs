namespace ZrLanguageInternal;

/// <summary>What the database needs of a key table.</summary>
public interface ILanguageDict
{
    string name { get; }

    /// <summary>Reads the table's texts, by language and key; null when there is nothing to read.</summary>
    Dictionary<ZrLanguage.Language, Dictionary<string, string>>? InitData();

    /// <summary>Makes the table's single instance, which hands its texts to the database, unless it exists.</summary>
    void EnsureLoaded();
}
