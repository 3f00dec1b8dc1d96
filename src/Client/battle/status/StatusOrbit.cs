/*
 * Keeps a list of effects that ring a unit. Add lists an effect and sets where it starts; Step,
 * given the unit, moves the listed effects to their places and then advances the shared turn. An
 * effect's place follows from its index, so Remove moves the later ones back by one.
 */
namespace BattleLogic;

/// <summary>The effects that circle one unit. Ten places share the circle; an eleventh sits on the first.</summary>
internal sealed class StatusOrbit
{
    private const int Places = 10;
    private const float SecondsATurn = 8;
    private const float Clearance = 10;
    private const float ApproachSpeed = 70;

    private readonly List<SurroundEffectData> _orbiters = [];
    private float _turnTime;

    public bool IsEmpty => _orbiters.Count == 0;

    /// <summary>An effect that a unit's death has caused flies in from where that unit fell.</summary>
    public void Add(SceneObject effect, NetCasterData caster)
    {
        var orbiter = new SurroundEffectData(effect);
        _orbiters.Add(orbiter);
        if (caster.GetCustomData(CasterExtParamType.ForTriggeredDeadOtherArmy) is { } start
            && int.TryParse(caster.GetCustomData(CasterExtParamType.ForSenderTeam), out int team))
        {
            effect.Transform.Position = LogicUtils.TransformVector3ByTeam(LogicUtils.StringToVector3(start), (BattleTeam)team);
            return;
        }

        Log.Warning("ERROR! 触发参数获取失败，直接到达环绕位置！");
        // Step then sets it straight onto the ring, with no flight.
        orbiter.IsReached = true;
    }

    public void Remove(SceneObject? effect)
    {
        if (!IsEmpty)
            _orbiters.RemoveAll(orbiter => orbiter.Effect == effect);
    }

    public void Step(ArmyBaseModel unit)
    {
        for (int i = 0; i < _orbiters.Count; i++)
        {
            // Both terms are fractions of a turn: index 1 at time 2 gives 0.1 + 0.25, or 126
            // degrees.
            var (sin, cos) = MathF.SinCos(MathF.Tau * ((float)i / Places + _turnTime / SecondsATurn));
            var place = unit.Transform.Position + new Vector3(cos, 0, sin) * (unit.BodyRadius + Clearance);
            var (orbiter, transform) = (_orbiters[i], _orbiters[i].Effect.Transform);
            transform.Position = orbiter.IsReached ? place : transform.Position.MovedTowards(place, ApproachSpeed * Clock.Step);
            // Once set it stays set, so the effect keeps to the moving ring instead of chasing it.
            orbiter.IsReached |= transform.Position.NearlyEquals(place);
        }
        // Wrapping after a whole turn causes no jump in the angle.
        _turnTime = (_turnTime + Clock.Step) % SecondsATurn;
    }

    private sealed record SurroundEffectData(SceneObject Effect)
    {
        public bool IsReached { get; set; }
    }
}
