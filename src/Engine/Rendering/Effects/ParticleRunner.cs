namespace Arvenhold.Engine;

/// <summary>
/// Moves the particles of a world's systems, once everything else has moved. Most systems are bursts that were over long ago:
/// those are not looked at until they play again.
/// </summary>
internal sealed class ParticleRunner
{
    private readonly List<ParticleSystem> _playing = [];

    private ParticleRunner() => World.Current.On(FrameStage.Particles, () => _playing.RemoveAll(static system => !system.Run()));

    public static ParticleRunner Current => World.Single<ParticleRunner>();

    public void Add(ParticleSystem system) => _playing.Add(system);
}
