using System.Text.RegularExpressions;

namespace Arvenhold.LocalServer;

/// <summary>One edition of a card, plain or foil, as the content describes it.</summary>
public sealed partial class CardDefinition
{
    private const string FoilPrefix = "8000";

    // Every figure has one issue clip, which starts to cast and lets go at these times.
    private const string IssueAction = "0", IssueStart = "0.1", IssueReady = "0.5";

    private readonly MessageMap _common, _ofUnit;
    private readonly Node _entry;

    internal CardDefinition(Node entry, CardRace race, Node? changes = null)
    {
        var sheet = new Sheet(_entry = entry, Content.Load("cards/parents.json"), changes);
        Id = sheet["id"].AsInt(1, 9999);
        Race = race;
        Name = sheet["name"].AsLocalText();
        Type = sheet["card_type"].AsEnum<CardType>();
        Rarity = sheet["rarity"].AsEnum<CardRarity>();
        Handbook = sheet["in_handbook"].AsEnum<CardInHandBookState>();
        var skills = Type == CardType.Prop ? sheet["skills"].Items.Append(sheet["expiry"]) : sheet["skills"].Items;
        Skills = [.. skills.Select((skill, i) => new SkillDefinition(10_001 + Id * 10 + i, skill, Name))];
        if (Type == CardType.Skill && Skills.Count != 1)
            throw entry.Error("is a spell, and so needs exactly one skill");

        var values = sheet.ToMessage(except: ["skills", "model", "height", "radius", "expiry"]);
        var commonKeys = Content.Load("cards/parents.json")["card"]["defines"].AsMap();
        _common = new(values.Where(value => commonKeys.ContainsKey(value.Key)));
        _ofUnit = new(values.Where(value => !commonKeys.ContainsKey(value.Key)));
        AddNumbers(sheet);
        AddTexts(sheet);
        if (Type != CardType.Skill)
            AddFigure(sheet);
        if (Type == CardType.Prop)
            _ofUnit["lifetime"] = sheet["expiry"]["does"].Items.First()["amount"].AsInt(min: 1);
    }

    private CardDefinition(CardDefinition plain)
    {
        Id = plain.FoilId;
        IsFoil = true;
        Race = plain.Race;
        Name = plain.Name;
        Type = plain.Type;
        Rarity = plain.Rarity;
        Handbook = plain.Handbook;
        Skills = plain.Skills;
        _ofUnit = plain._ofUnit;
        _entry = plain._entry;
        _common = new(plain._common) { ["id"] = Id, ["flash_card"] = 1, ["same_card"] = ValueText.Of(plain.Id) };

        // Missions hand out plain cards only.
        _common["get_methods"] = $"{CardSources.ByChance};{CardSources.ByMaking}";
    }

    public int Id { get; }
    public bool IsFoil { get; }
    public int PlainId => IsFoil ? int.Parse(ValueText.Of(Id)[FoilPrefix.Length..]) : Id;
    public CardRace Race { get; }
    public CardType Type { get; }
    public CardRarity Rarity { get; }
    public CardInHandBookState Handbook { get; }
    public LocalText Name { get; }
    public IReadOnlyList<SkillDefinition> Skills { get; }

    /// <summary>False for what only stands on the field, such as a crystal.</summary>
    public bool IsCollectible => Handbook != CardInHandBookState.NotShow;

    public int Cost => (int)_common["cost"]!;

    /// <summary>What each hero and troop unit on the field adds to its cost; mostly 0.</summary>
    public int CostPerUnit => Skills.Sum(skill => skill.CostPerUnit);

    public int Life => (int)_common["hp"]!;

    /// <summary>How many units one play brings.</summary>
    public int Amount => Type == CardType.Pawn ? Convert.ToInt32(_ofUnit["amount"]) : 1;

    public int EssencePrice => Prices.Making(IsFoil);

    public CraftingPrices Prices => CraftingPrices.Of(Rarity);

    private int FoilId => int.Parse(FoilPrefix + Id);

    /// <summary>The "cardInfo" of a record. The simple form has only what every kind of card has.</summary>
    public MessageMap Info(Language language, bool isSimple, bool hasStory)
    {
        var info = LocalText.Resolve(isSimple ? _common : _common.Concat(_ofUnit), language);
        if (!hasStory)
            info["story"] = "";
        return info;
    }

    /// <summary>The card as one battle has it, such as a hero grown into a boss. A battle has but one skill of each id.</summary>
    internal CardDefinition With(Node changes) =>
        changes.Has("skills") ? throw changes["skills"].Error("need a card of their own") : Equipped(changes);

    /// <summary>
    /// As <see cref="With"/>, but with skills. Their ids are the card's, so no battle may have two such versions of it.
    /// </summary>
    internal CardDefinition Equipped(Node changes) => new(_entry, Race, changes);

    internal CardDefinition Foil() => new(this);

    private void AddNumbers(Sheet sheet)
    {
        _common["cost"] = sheet["cost"].AsInt(0, 10);
        _common["atk"] = sheet["atk"].AsInt(min: 0);
        _common["hp"] = sheet["hp"].AsInt(min: Type == CardType.Skill ? 0 : 1);
        _common["race"] = (int)Race;
        _common["face_id"] = sheet["face_id"].AsText() is { Length: > 0 } face ? face : ValueText.Of(Id);
        _common["flash_card"] = 0;
        _common["same_card"] = IsCollectible ? ValueText.Of(FoilId) : "0";
        _common["get_methods"] =
            IsCollectible ? $"{CardSources.ByChance};{Id};{CardSources.ByMaking}" : ValueText.Of(CardSources.Nowhere);
        _common["need_piece_count"] = Prices.Pieces;
        _common["need_res"] = Prices.Gold;
        _common["skill_ids"] = PerSkill(skill => ValueText.Of(skill.Id));
    }

    [GeneratedRegex(@"\[([^\]]*)\]")]
    private static partial Regex ToldBySkills();

    [GeneratedRegex(@"\{(\d)\.(\w+)\}")]
    private static partial Regex Placeholder();

    /// <summary>
    /// The tip and the tutorial's hints say the same: what the card is for, and its skills. What a description has in [brackets]
    /// is told by the skills, and left out wherever they stand beside it.
    /// </summary>
    private void AddTexts(Sheet sheet)
    {
        var marked = LocalText.Of(language => Placeholder().Replace(sheet["description"].AsLocalText()[language], found =>
            Skills.ElementAtOrDefault(found.Groups[1].Value[0] - '1')?.ValueOf(found.Groups[2].Value)
            ?? throw sheet["description"].Error($"has no value for {found.Value}")));
        var description = LocalText.Of(language => ToldBySkills().Replace(marked[language], "").Trim());
        _common["description"] = description;
        _common["skill_desc"] = LocalText.Of(language => string.Join('\n', Lines(language)));
        _common["guide_info"] = LocalText.Of(language => string.Join('&', Lines(language)));

        IEnumerable<string> Lines(Language language) => Skills.Select(skill => Line(skill, language))
            .Prepend(description[language]).Where(line => line != "");
    }

    private static string Line(SkillDefinition skill, Language language) =>
        (skill.HasOwnName, language) switch
    {
        (false, _) => skill.Description[language],
        (_, Language.fa or Language.ar) => $"<b>{skill.Name[language]}:</b> {skill.Description[language]}",
        (_, Language.cn or Language.tw) => $"{InGold(skill.Name[language] + "：")}{skill.Description[language]}",
        _ => $"{InGold(skill.Name[language] + ":")} {skill.Description[language]}",
    };

    private static string InGold(string name) => $"<color=#F5CE73><b>{name}</b></color>";

    private void AddFigure(Sheet sheet)
    {
        string model = sheet["model"].AsText();
        double height = sheet["height"].AsNumber();

        // On the information screen, in its units: a giant still fits, and a beetle is not lost on the plinth.
        _common["model_scale"] = Math.Round(sheet["model_scale"].AsNumber() * 315 / Math.Pow(height, 0.55));
        _ofUnit["model_role"] = $"{model}/{model}";
        _ofUnit["collider_height"] = height;
        _ofUnit["collider_center"] = height / 2;
        _ofUnit["collider_radius"] = sheet["radius"].AsNumber();
        _ofUnit["skill_actions"] = PerSkill(_ => IssueAction);
        _ofUnit["issue_start"] = PerSkill(_ => IssueStart);
        _ofUnit["issue_ready"] = PerSkill(_ => IssueReady);
    }

    private string PerSkill(Func<SkillDefinition, string> value) =>
        Skills.Count == 0 ? "0" : string.Join(';', Skills.Select(value));
}
