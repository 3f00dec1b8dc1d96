using BattleLogic;

using System.Text.RegularExpressions;

namespace Arvenhold.LocalServer;

/// <summary>
/// A card, skill or affect of the content, merged with the parents that it names in "like".
/// Every value remembers where it was written, so a mistake is reported there.
/// </summary>
internal sealed partial class Sheet
{
    private const int MostGenerations = 16;

    // Content writes these by name; clients read numbers.
    private static readonly Dictionary<string, Func<Node, int>> Enumerations = new()
    {
        ["card_type"] = Number<CardType>,
        ["rarity"] = Number<CardRarity>,
        ["sub_type"] = Number<CardSubType>,
        ["in_handbook"] = Number<CardInHandBookState>,
        ["army_services"] = Number<ArmyServices>,
        ["target_service"] = Number<ArmyServices>,
        ["AI"] = Number<AiType>,
        ["job"] = Number<CardJob>,
        ["sex"] = Number<CardSex>,
        ["ballistic"] = Number<AttackBallistic>,
        ["attack_mode"] = Number<AttackMode>,
        ["phalanx_type"] = Number<PhalanxType>,
        ["skill_trigger"] = Number<SkillTrigger>,
        ["skill_type"] = Number<SkillBaseType>,
        ["skill_controller"] = Number<EffectControllerType>,
        ["target_priority"] = Number<TargetPriority>,
        ["camera_type"] = Number<SkillCameraType>,
        ["earlyWarningAnchor"] = Number<BuffAnchor>,
    };

    private readonly OrderedDictionary<string, Node> _values = [];

    public Sheet(Node own, Node parents, Node? changes = null)
    {
        Own = own;
        Apply(own, parents, generation: 0);
        if (changes != null)
            Apply(changes, parents, generation: 0);
    }

    /// <summary>The entry as it is written, without its parents.</summary>
    public Node Own { get; }

    /// <summary>A value that the parents leave open must be given by the entry itself.</summary>
    public Node this[string key] => _values.GetValueOrDefault(key) is { Exists: true } value ? value : Own[key];

    public static int Number<T>(Node node) where T : struct, Enum => Convert.ToInt32(node.AsEnum<T>());

    public bool Has(string key) => this[key].Exists;

    /// <summary>A text of several fields, with the sheet's own values where it names them, as in "{amount},0".</summary>
    public string Filled(Node text) => Placeholder().Replace(text.AsText(), found =>
        this[found.Groups[1].Value] is { Exists: true } value
            ? value.AsText() : throw text.Error($"has no value for {found.Value}"));

    /// <summary>The values as clients read them, but for the keys that the caller turns into something else.</summary>
    public MessageMap ToMessage(params string[] except) =>
        new(_values.Keys.Except(except).Select(key => KeyValuePair.Create(key, MessageValue(key, this[key]))));

    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex Placeholder();

    private static object? MessageValue(string key, Node node) => node.Value switch
    {
        null => throw node.Error("is missing"),
        List<object?> => string.Join(';', node.Items.Select(item => ValueText.Of(MessageValue(key, item)))),
        MessageMap => node.AsLocalText(),
        _ => Enumerations.TryGetValue(key, out var read) ? read(node) : node.Value,
    };

    private void Apply(Node entry, Node parents, int generation)
    {
        if (generation > MostGenerations)
            throw entry.Error("is its own parent");

        var like = entry["like"];
        foreach (var name in like.Value is string ? [like] : like.Items)
        {
            var parent = parents[name.AsText()];
            Apply(parent.Exists ? parent : throw name.Error("names no parent"), parents, generation + 1);
        }

        foreach (var value in entry["defines"].Entries)
            _values[value.Key] = value;
        foreach (var value in entry.Entries.Where(value => value.Key is not ("like" or "defines")))
            Override(value);
    }

    private void Override(Node value)
    {
        if (!_values.TryGetValue(value.Key, out var inherited))
            throw value.Error("is a key that no parent defines");
        if (inherited.Value is long or double && value.Value is not (long or double))
            throw value.Error("must be a number");
        _values[value.Key] = value;
    }
}
