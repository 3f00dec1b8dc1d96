using BattleLogic;

namespace Arvenhold.LocalServer;

/// <summary>One thing that a skill does: a status for each of its targets, or a summons.</summary>
internal sealed class AffectDefinition
{
    private readonly string _parameter;
    private readonly AttributeType _attribute;
    private readonly AttributeChangeType _change;
    private readonly DamageType _damage;
    private readonly AttributeConflictResolution _conflict;
    private readonly AffectMoveType _move;
    private readonly AffectEventType _event;
    private readonly AffectType _class;
    private readonly BuffAnchor _anchor;
    private readonly int _every, _chance;
    private readonly double _seconds;

    public AffectDefinition(Node entry)
    {
        Sheet = new Sheet(entry, Content.Load("cards/affect-parents.json"));
        _attribute = Sheet["attribute"].AsEnum<AttributeType>();
        _change = Sheet["change"].AsEnum<AttributeChangeType>();
        _damage = Sheet["damage"].AsEnum<DamageType>();
        _conflict = Sheet["conflict"].AsEnum<AttributeConflictResolution>();
        _move = Sheet["move"].AsEnum<AffectMoveType>();
        _event = Sheet["event"].AsEnum<AffectEventType>();
        _class = Sheet["class"].AsEnum<AffectType>();
        _anchor = Sheet["anchor"].AsEnum<BuffAnchor>();
        _every = Sheet["every"].AsInt(min: 0);
        _chance = Sheet["chance"].AsInt(1, 100);
        _seconds = Sheet["seconds"].AsNumber();
        _parameter = IsSummons
            ? $"{Sheet["summons"].AsInt()},{Sheet["amount"].AsInt(min: 1)},{Sheet["ahead"].AsInt()},{_chance}"
            : Sheet.Filled(Sheet[Sheet["parameter"].AsText() == "" ? "amount" : "parameter"]);
        if (!IsSummons && Flaw() is { } flaw)
            throw entry.Error(flaw);
    }

    public Sheet Sheet { get; }

    /// <summary>It summons a card, or its event hands one out or turns a unit into one.</summary>
    public bool NamesCard => Sheet["summons"].AsInt() != 0;

    public bool IsSummons => NamesCard && _event == AffectEventType.None;

    /// <summary>What each unit on the field adds to the cost of the card whose skill this is.</summary>
    public int CostPerUnit => _event == AffectEventType.SubCostByArmyCount ? int.Parse(_parameter) : 0;

    /// <summary>The 22 positions that clients read.</summary>
    public List<object?> Record(int skillId, int id, string description) =>
    [
        skillId, SkillDefinition.Level, Sheet["id"].AsInt() is not 0 and var own ? own : id, _parameter,
        (int)_attribute, (int)_change, (int)_damage, (int)_conflict, _every,
        Flag("dispellable"), 0, Sheet["effect"].AsText(), (int)_anchor, "0", (int)_move, (int)_event, Flag("harmful"), _chance,
        SentSeconds, description, (int)_class, "0",
    ];

    /// <summary>What repeats would act once more than the card says, just as it ends. So it ends a little sooner.</summary>
    private double SentSeconds => _every > 0 && _seconds > 0 ? _seconds - 0.5 : _seconds;

    private int Flag(string key) => Sheet[key].AsBool() ? 1 : 0;

    /// <summary>The battle drops such a status with no more than a log line, so it is caught here.</summary>
    private string? Flaw()
    {
        if (new[] { (int)_attribute, (int)_move, (int)_event }.Count(kind => kind != 0) != 1)
            return "must have exactly one of \"attribute\", \"move\" and \"event\"";
        if (_damage != DamageType.None && _attribute != AttributeType.Hp)
            return "has a kind of damage but does not change life";
        if (_damage != DamageType.None && (_seconds != 0) != (_every != 0))
            return "must change life either once, or \"every\" so often for some \"seconds\"";
        if (_seconds == 0 && (_move != AffectMoveType.None || _conflict != AttributeConflictResolution.Coexist))
            return "must last some \"seconds\"";
        return null;
    }
}
