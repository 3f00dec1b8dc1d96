using System.Text.RegularExpressions;
using BattleLogic;

namespace Arvenhold.LocalServer;

/// <summary>One skill of a card, read from the content into the form that the battle runs.</summary>
public sealed partial class SkillDefinition
{
    public const int Level = 1;

    private readonly MessageMap _base;
    private readonly AffectDefinition[] _affects;
    private readonly Sheet _sheet;

    /// <param name="cardName">The name of a skill that has none, as a spell's.</param>
    internal SkillDefinition(int id, Node entry, LocalText cardName)
    {
        var sheet = _sheet = new Sheet(entry, Content.Load("cards/skill-parents.json"));
        Id = id;
        Cooldown = sheet["cool"].AsNumber();
        _affects = [.. sheet["does"].Items.Select(affect => new AffectDefinition(affect))];
        if (_affects.Length == 0)
            throw entry.Error("does nothing");
        bool summons = sheet["skill_type"].AsEnum<SkillBaseType>() is SkillBaseType.SummonUnit
            or SkillBaseType.SummonAndSummonUnit;
        if (Array.Find(_affects, affect => affect.IsSummons != summons) is { } stray)
            throw stray.Sheet.Own.Error("must summon if its skill is like \"summons\", and only then");

        Name = sheet.Has("name") ? sheet["name"].AsLocalText() : cardName;
        HasOwnName = sheet.Has("name") && Name[Language.en] != "";
        Description = Describe(sheet);
        _base = sheet.ToMessage(
            except: ["id", "name", "desc", "does", "targets", "cool", "startsReady", "shows", "marks", "count"]);
        foreach (string key in (string[])["trigger_parameter", "base_dps_target"])
            _base[key] = sheet.Filled(sheet[key]);
        AddLooks(sheet);
        _base["name"] = Name;
        _base["desc"] = Description;
        if (sheet["icon"].AsText() == "0")
            _base["icon"] = _affects[0].Sheet["icon"].AsText();
        _base["cool"] = $"{sheet["cool"].AsText()},{(sheet["startsReady"].AsBool() ? 0 : 1)}";
        _base["skill_targets"] = string.Join(';', sheet["targets"].Entries.Select(Selector));
        _base["targets_params"] = string.Join(';', sheet["targets"].Entries.Select(sheet.Filled));
    }

    public int Id { get; }

    /// <summary>Seconds between two uses.</summary>
    public double Cooldown { get; }

    public string Icon => ValueText.Of(_base["icon"]);

    public LocalText Name { get; }

    public bool HasOwnName { get; }

    public LocalText Description { get; }

    /// <summary>The ids of the cards that it brings, each where it is written.</summary>
    internal IEnumerable<Node> Summons => _affects.Where(affect => affect.NamesCard).Select(affect => affect.Sheet["summons"]);

    internal int CostPerUnit => _affects.Sum(affect => affect.CostPerUnit);

    /// <summary>One of its own values as texts show it; null when it has none of that name.</summary>
    internal string? ValueOf(string key) => _sheet[key] is { Exists: true } value ? value.AsText() : null;

    /// <summary>The skill record, without the cards that it summons.</summary>
    public MessageMap Record(Language language) => new()
    {
        ["id"] = Id,
        ["lv"] = Level,
        ["dicSkBase"] = LocalText.Resolve(_base, language),
        ["arrTargetAffects"] = _affects.Select(object? (affect, i) => affect.Record(Id, Id * 10 + i, Name[language])).ToList(),
        ["arrTargetAffectsRelValueGrow"] = _affects.Select(object? (_) => 0).ToList(),
    };

    private static int Selector(Node target) =>
        Enum.TryParse<SkillTargets>(target.Key, out var selector) ? (int)selector : throw target.Error("names no kind of target");

    [GeneratedRegex(@"\{(?:(\d)\.)?(\w+)\}")]
    private static partial Regex Placeholder();

    /// <summary>A skill that puts something on the field is seen in that; others on the caster, or where the card was put.</summary>
    private void AddLooks(Sheet sheet)
    {
        const string Effects = "BuildOut/Art/Effect/Skill/", Sounds = "BuildOut/Sounds/Skill/";
        var (shows, marks) = (sheet["shows"].AsText(), sheet["marks"].AsText());
        string stage = sheet["skill_type"].AsEnum<SkillBaseType>()
            is SkillBaseType.Summon or SkillBaseType.SummonAndSummonUnit or SkillBaseType.NoneDirective or SkillBaseType.Directive
            ? "rail"
            : "issue";
        if (marks != "")
            _base["suffer_effect"] = Effects + marks;
        if (shows != "")
        {
            _base[stage + "_effect"] = Effects + shows;
            _base[stage + "_sound"] = Sounds + shows;
        }

        // A mark is heard only where nothing else tells of its coming.
        if (marks != "" && (shows == "" || sheet["earlyWarningTime"].AsNumber() > 0))
            _base["suffer_sound"] = Sounds + marks;
    }

    private LocalText Describe(Sheet sheet)
    {
        var text = sheet["desc"].AsLocalText();
        return LocalText.Of(language => Placeholder().Replace(text[language], found =>
        {
            var source = found.Groups[1].Success ? _affects.ElementAtOrDefault(found.Groups[1].Value[0] - '1')?.Sheet : sheet;
            return source?[found.Groups[2].Value] is { Exists: true } value
                ? value.AsText()
                : throw sheet["desc"].Error($"has no value for {found.Value}");
        }));
    }
}
