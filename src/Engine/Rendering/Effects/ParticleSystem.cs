/*
 * Simulates the particles: starting and stopping, emission over time, motion and death. Begin,
 * Emit and OnEnabled enter the system in the ParticleRunner, which calls Run at its frame stage
 * and drops the system once Run returns false. Run hands the frame's time to Advance, which first
 * ages the living particles and then emits new ones through Emit, Spawn and Launch. The round's
 * state lies in _time, _owed and _hasBurst, which Begin resets together.
 */
using System.Runtime.InteropServices;

namespace Arvenhold.Engine;

/// <summary>Bursts, sparks, embers and smoke, in the world or in a canvas. Additive unless given another shader.</summary>
public sealed partial class ParticleSystem : QuadRenderer
{
    private const float PrewarmStep = 1f / 15;

    private readonly List<Particle> _particles = [];

    /// <summary>Time into the present round; below 0 during the delay.</summary>
    private float _time;
    /// <summary>
    /// The fraction of a particle carried to the next step: Rate 10 at 60 frames a second adds
    /// about 0.17 a frame, so one appears roughly every sixth frame.
    /// </summary>
    private float _owed;
    private bool _hasBurst;
    /// <summary>
    /// Mirrors membership in the runner's list. A second entry would advance the system twice a
    /// frame.
    /// </summary>
    private bool _isInRun;

    public bool IsEmitting { get; private set; }

    /// <summary>True while it emits or any of its particles lives.</summary>
    public bool IsPlaying => IsEmitting || _particles.Count > 0;

    public int ParticleCount => _particles.Count;

    private protected override string DefaultShader => "Particles/Additive";

    /// <summary>
    /// A window onto the list's own storage, so changes through it stick. Nothing may be added to
    /// or removed from the list while it is in use.
    /// </summary>
    private Span<Particle> Particles => CollectionsMarshal.AsSpan(_particles);

    /// <summary>Begins to emit; a system that is emitting already goes on undisturbed.</summary>
    public void Play(bool withChildren = true)
    {
        foreach (var system in Family(withChildren))
        {
            if (!system.IsEmitting)
                system.Begin();
        }
    }

    /// <summary>Ends the emitting. The living particles finish their lives unless they are cleared.</summary>
    public void Stop(bool withChildren = true, bool clear = false)
    {
        foreach (var system in Family(withChildren))
        {
            system.IsEmitting = false;
            if (clear)
                system._particles.Clear();
        }
    }

    /// <summary>Adds particles at once, whether the system is playing or not.</summary>
    public void Emit(int count)
    {
        // Particles emitted while the system is idle would otherwise neither age nor die.
        JoinRun();
        for (var i = 0; i < count && _particles.Count < MaxParticles; i++)
            _particles.Add(Spawn(World.Single<Dice>()));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (PlaysWhenEnabled)
            Begin();
        JoinRun();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        IsEmitting = false;
        _particles.Clear();
    }

    /// <returns>False when there is nothing to do until it plays again.</returns>
    internal bool Run()
    {
        // Set before returning, so that the flag agrees with the runner, which removes the system
        // on false.
        _isInRun = IsRunning && IsPlaying;
        if (!_isInRun)
            return false;
        // Holds only for a fresh start without a delay; later rounds never have a _time of exactly
        // 0.
        if (IsPrewarmed && IsEmitting && !_hasBurst && _time == 0)
        {
            for (var warmed = 0f; warmed < Lifetime.Max; warmed += PrewarmStep)
                Advance(PrewarmStep);
        }
        Advance(UsesRealTime ? Clock.UnscaledDelta : Clock.Delta);
        return true;
    }

    private IEnumerable<ParticleSystem> Family(bool withChildren) =>
        withChildren ? SceneObject.GetAllInChildren<ParticleSystem>() : [this];

    private void Begin()
    {
        IsEmitting = true;
        _time = -Delay;
        _owed = 0;
        _hasBurst = false;
        JoinRun();
    }

    private void JoinRun()
    {
        if (_isInRun)
            return;
        _isInRun = true;
        ParticleRunner.Current.Add(this);
    }

    /// <summary>
    /// Ageing comes first, so new particles do not lose part of their life in the step that bears
    /// them. _time stands still while nothing is emitted.
    /// </summary>
    private void Advance(float seconds)
    {
        Age(seconds);
        if (!IsEmitting || (_time += seconds) < 0)
            return;

        // Only time after the delay counts: a step of 0.1 that brings _time to 0.06 emits for 0.06
        // seconds.
        _owed += Rate * Math.Min(seconds, Math.Min(_time, Duration)) + (_hasBurst ? 0 : Burst);
        _hasBurst = true;
        Emit((int)_owed);
        // Particles refused because of MaxParticles are dropped here, not saved up for later.
        _owed %= 1;
        if (_time < Duration)
            return;
        if (Loops)
        {
            // The tiny addition keeps _time off exactly 0, which would set off prewarming again in
            // Run. The lower limit avoids a remainder by 0.
            _time = _time % Math.Max(Duration, 0.001f) + float.Epsilon;
            _hasBurst = false;
        }
        else
            IsEmitting = false;
    }

    /// <summary>
    /// Packs the survivors to the front in their order, then cuts off the tail. If the second of
    /// three dies, the third moves to index 1 and one entry is removed.
    /// </summary>
    private void Age(float seconds)
    {
        var fall = Gravity * seconds * (IsInWorldSpace ? Scale : 1);
        // Exponential decay makes the loss independent of the step length: Drag 2 over 0.5 seconds
        // keeps about 0.37, in one step or in many.
        var kept = MathF.Exp(-Drag * seconds);
        var particles = Particles;
        var living = 0;
        for (var index = 0; index < particles.Length; index++)
        {
            ref var particle = ref particles[index];
            particle.Age += seconds;
            if (particle.Age >= particle.Lifetime)
                continue;
            particle.Velocity = (particle.Velocity - Vector3.UnitY * fall) * kept;
            particle.Position += particle.Velocity * seconds;
            if (living < index)
                particles[living] = particle;
            living++;
        }
        _particles.RemoveRange(living, particles.Length - living);
    }

    /// <summary>
    /// World-space particles take on the object's placement and scale once, at birth; the others
    /// stay in its own space and are transformed when drawn. The least lifetime keeps Build from
    /// dividing by 0.
    /// </summary>
    private Particle Spawn(Random dice)
    {
        var (position, direction) = Launch(dice);
        var velocity = direction * Speed.Draw(dice);
        var toWorld = IsInWorldSpace ? Transform.LocalToWorld : Matrix4x4.Identity;
        return new Particle
        {
            Position = Vector3.Transform(position, toWorld),
            Velocity = Vector3.TransformNormal(velocity, toWorld),
            Lifetime = Math.Max(Lifetime.Draw(dice), 0.001f),
            Size = Size.Draw(dice),
            Rotation = Rotation.Draw(dice),
            Spin = Spin.Draw(dice),
            Phase = dice.NextSingle() * MathF.Tau,
        };
    }

    /// <summary>
    /// The square root spreads positions evenly over the disc: a roll of 0.25 gives half the
    /// radius, which encloses a quarter of the area. For the sphere, the arc cosine of an even roll
    /// from -1 to 1 likewise favours no direction.
    /// </summary>
    private (Vector3 Position, Vector3 Direction) Launch(Random dice)
    {
        var (sin, cos) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
        var (level, upright) = (new Vector3(cos, 0, sin), new Vector3(cos, sin, 0));
        var distance = Radius * MathF.Sqrt(dice.NextSingle());
        var tilt = Emitter == Emitter.Sphere
            ? MathF.Acos(dice.NextSingle() * 2 - 1)
            : float.DegreesToRadians(Angle) * MathF.Sqrt(dice.NextSingle());
        var tilted = level * MathF.Sin(tilt) + Vector3.UnitY * MathF.Cos(tilt);
        return Emitter switch
        {
            Emitter.Sphere => (tilted * distance, tilted),
            Emitter.Circle => (upright * distance, upright),
            Emitter.Ring => (level * Radius, level),
            Emitter.Cone => (level * distance, tilted),
            _ => ((new Vector3(dice.NextSingle(), dice.NextSingle(), dice.NextSingle()) - new Vector3(0.5f)) * Area, tilted),
        };
    }

    /// <summary>
    /// Position and Velocity are in world space or the object's own, as IsInWorldSpace says.
    /// Rotation and Spin are in degrees, Phase in radians.
    /// </summary>
    private struct Particle
    {
        public Vector3 Position;
        public Vector3 Velocity;
        public float Age;
        public float Lifetime;
        public float Size;
        public float Rotation;
        public float Spin;
        public float Phase;
    }

    /// <summary>Particles have dice of their own: an effect more or less must not change what the game rolls.</summary>
    private sealed class Dice() : Random(1);
}
