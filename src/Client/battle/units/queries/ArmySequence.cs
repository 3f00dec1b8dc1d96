using System.Runtime.InteropServices;

namespace BattleLogic;

/// <summary>
/// A lazy search for units: every pass reads its list anew. Every unit's AI searches in every step, so the usual conditions
/// are fields of this value and not filters; making, narrowing and walking one allocates nothing.
/// </summary>
public readonly struct ArmySequence : IEnumerable<ArmyBaseModel>
{
    private static readonly List<ArmyBaseModel> Nobody = [];

    private ArmySequence(List<ArmyBaseModel>? list, bool isOfDead = false)
    {
        List = list;
        IsOfDead = isOfDead;
    }

    /// <summary>The register's table of the living.</summary>
    public static ArmySequence Alive => new(null);

    public static ArmySequence Dead => new(null, isOfDead: true);

    private List<ArmyBaseModel>? List { get; }
    private bool IsOfDead { get; }
    private int FactionsLeftOut { get; init; }
    private int TypesLeftOut { get; init; }
    private bool OnlyLiving { get; init; }
    private bool OnlyVisible { get; init; }
    private bool HasCircle { get; init; }
    private Vector3 Center { get; init; }
    private float Radius { get; init; }
    private ArmyBaseModel? Excepted { get; init; }
    private ArmyFilterDelegate?[]? Filters { get; init; }

    public static implicit operator ArmySequence(List<ArmyBaseModel> list) => new(list);

    public ArmySequence OfFactions(int mask) => this with { FactionsLeftOut = FactionsLeftOut | ~mask };

    public ArmySequence OfTypes(int mask) => this with { TypesLeftOut = TypesLeftOut | ~mask };

    public ArmySequence Living(bool onlyLiving = true) => this with { OnlyLiving = OnlyLiving || onlyLiving };

    public ArmySequence Visible() => this with { OnlyVisible = true };

    /// <summary>Those whose bodies reach into the circle. It replaces an earlier one.</summary>
    public ArmySequence Within(Vector3 center, float radius) => this with { HasCircle = true, Center = center, Radius = radius };

    /// <summary>Those whose bodies are at most that far from the unit's, where it stands now.</summary>
    public ArmySequence Within(ArmyBaseModel unit, float range) => Within(unit.Position, range + unit.BodyRadius);

    /// <summary>All but this unit. It replaces an earlier one.</summary>
    public ArmySequence Except(ArmyBaseModel unit) => this with { Excepted = unit };

    public ArmySequence Without(ArmyFilterDelegate?[]? filters) =>
        filters is null or [] ? this : this with { Filters = Filters == null ? filters : [.. Filters, .. filters] };

    public Enumerator GetEnumerator() => new(this);

    IEnumerator<ArmyBaseModel> IEnumerable<ArmyBaseModel>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private bool Keeps(ArmyBaseModel army) =>
        !army.IsDestroyed
        && !(HasCircle && !ArmyFilter.IsInCircle(army, Center, Radius, calcCollider: true))
        && !ArmyHelper.IsPassMask(FactionsLeftOut, army.Faction)
        && !ArmyHelper.IsPassMask(TypesLeftOut, army.TypeOfArmy)
        && !ReferenceEquals(army, Excepted)
        && !(OnlyLiving && army.IsDead)
        && !(OnlyVisible && army.IsInvisible)
        && !ArmyFilter.IsFiltered(army, Filters);

    /// <summary>Walks by index, since the list may be refilled on the way.</summary>
    public struct Enumerator : IEnumerator<ArmyBaseModel>
    {
        private readonly ArmySequence _search;
        private List<ArmyBaseModel> _list;
        private int _next;

        /// <summary>The living are walked faction by faction, so that those of the wrong side are never looked at.</summary>
        private int _factionsAhead;

        internal Enumerator(ArmySequence search)
        {
            _search = search;
            _list = search.List ?? (search.IsOfDead ? ArmyFrameBuffer.GetAllDeadArmies() : Nobody);
            _factionsAhead = ReferenceEquals(_list, Nobody) ? ~search.FactionsLeftOut & (1 << (int)CardFaction.End) - 1 : 0;
        }

        public ArmyBaseModel Current { get; private set; } = null!;

        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            do
            {
                var armies = CollectionsMarshal.AsSpan(_list);
                for (int i = _next; i < armies.Length; i++)
                {
                    if (armies[i] is { } army && _search.Keeps(army))
                    {
                        Current = army;
                        _next = i + 1;
                        return true;
                    }
                }
            }
            while (TurnToNextFaction());
            return false;
        }

        readonly void IEnumerator.Reset() => throw new NotSupportedException("Begin a new pass instead.");

        readonly void IDisposable.Dispose() { }

        private bool TurnToNextFaction()
        {
            if (_factionsAhead == 0)
                return false;
            _list = ArmyFrameBuffer.GetAllAliveArmies((CardFaction)BitOperations.TrailingZeroCount(_factionsAhead));
            _next = 0;
            _factionsAhead &= _factionsAhead - 1;
            return true;
        }
    }
}
