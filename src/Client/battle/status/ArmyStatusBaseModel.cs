using System.Runtime.CompilerServices;

namespace BattleLogic;

public enum StatusModelType { None, Army, Player }

/// <summary>
/// Whatever carries statuses: a unit or a player. It keeps each attribute twice, as it was at first (origin) and as the statuses
/// have made it (dynamic).
/// </summary>
public abstract class ArmyStatusBaseModel : Component
{
    private const AttributeType FirstOfUnit = AttributeType.AttackMode;
    private const AttributeType FirstOfPlayer = AttributeType.SkillCardIncreasingAtkRatio;
    private const int UnitSlots = AttributeType.IsImmunePhague - FirstOfUnit + 1;
    private const int PlayerSlots = AttributeType.Vain - FirstOfPlayer + 1;

    private static readonly AttributeType[] Types = Enum.GetValues<AttributeType>()[1..];

    // Flat, because every unit's AI reads these many times a step. NaN marks an attribute that the owner does not have.
    private readonly float[] _arrAttributeOriginValue = NewTable();
    private readonly float[] _arrAttributeDynamicValue = NewTable();
    private readonly Dictionary<AttributeType, object> _structuredValues = [];

    public StatusModelType Type { get; private set; }

    /// <summary>A unit's battle id or a player's pid.</summary>
    public string ID { get; private set; } = "";

    public ArmyStatusManager StatusManager { get; private set; } = null!;

    /// <summary>Finds the owner that a command names. A dead unit counts until it is destroyed.</summary>
    public static ArmyStatusManager? GetStatusManagerByTargetId(StatusModelType type, string targetId)
    {
        ArmyStatusBaseModel? owner = type switch
        {
            StatusModelType.Player => BattlePlayerManager.inst.GetModelByPid(targetId),
            StatusModelType.Army when int.TryParse(targetId, out int bid) => ArmyManager.inst.GetArmyWithBid(bid, false),
            _ => null,
        };
        return owner.OrNull()?.StatusManager;
    }

    /// <summary>Call it once, after the attributes have been initialised.</summary>
    public void InitStatusManager(StatusModelType type, string id)
    {
        Type = type;
        ID = id;
        StatusManager = new ArmyStatusManager(this, type switch
        {
            StatusModelType.Army => new ArmyStatusHandlerForArmy(),
            StatusModelType.Player => new ArmyStatusHandlerForPlayer(),
            _ => null,
        });
    }

    public void InitAttribute(AttributeType type, float value)
    {
        _arrAttributeOriginValue[SlotOf(type)] = value;
        SetDynamic(type, value);
    }

    /// <summary>For an attribute that is no number. Statuses do not change it.</summary>
    public void InitAttribute<T>(AttributeType type, T value) where T : class => _structuredValues[type] = value;

    public void SetDynamic(AttributeType type, float value)
    {
        _arrAttributeDynamicValue[SlotOf(type)] = value;
        OnDynamicChanged(type);
    }

    /// <summary>An attribute that the owner does not have is logged and reads 0.</summary>
    public float GetOrigin(AttributeType type) => GetAttribute(_arrAttributeOriginValue, type);

    /// <inheritdoc cref="GetOrigin"/>
    public float GetDynamic(AttributeType type) => GetAttribute(_arrAttributeDynamicValue, type);

    public T? GetDynamic<T>(AttributeType type) where T : class
    {
        if (_structuredValues.GetValueOrDefault(type) is T value)
            return value;
        ReportMissing(type);
        return null;
    }

    /// <summary>Every attribute that the owner has and that is a number.</summary>
    internal IEnumerable<AttributeType> AllAttributes() =>
        Types.Where(type => SlotOf(type) is >= 0 and var slot && !float.IsNaN(_arrAttributeOriginValue[slot]));

    /// <summary>By their numbers, those that are not as they were at first.</summary>
    internal Dictionary<int, float> ChangedAttributes()
    {
        var changed = new Dictionary<int, float>();
        foreach (var type in Types)
        {
            if (SlotOf(type) is >= 0 and var slot && _arrAttributeDynamicValue[slot] is var value
                && value != _arrAttributeOriginValue[slot] && !float.IsNaN(value))
                changed[(int)type] = value;
        }
        return changed;
    }

    protected virtual void OnDynamicChanged(AttributeType type) { }

    protected override void OnFixedStep() => StatusManager?.LocalUpdateStatus();

    protected override void OnDestroyed() => StatusManager?.Destroy();

    private static float[] NewTable()
    {
        var table = new float[UnitSlots + PlayerSlots];
        Array.Fill(table, float.NaN);
        return table;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static int SlotOf(AttributeType type) =>
        type >= FirstOfPlayer ? type - FirstOfPlayer + UnitSlots : type - FirstOfUnit < UnitSlots ? type - FirstOfUnit : -1;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static float GetAttribute(float[] table, AttributeType type)
    {
        int slot = SlotOf(type);
        return (uint)slot < (uint)table.Length && !float.IsNaN(table[slot]) ? table[slot] : ReportMissing(type);
    }

    private static float ReportMissing(AttributeType type)
    {
        Log.Error($"Convert attribute failed, type:{type} The owner has no such attribute.");
        return 0;
    }
}
