/*
 * Checks when particle systems emit, stop and restart, how large their quads get, how long a trail
 * grows and what a loaded effect path contains. The tests build small effects from markup, run the
 * world for a chosen time and compare the counts with what delay, duration, rate and lifetime add
 * up to.
 */
namespace Arvenhold.Engine.Tests;

public sealed class EffectTests : WorldTest
{
    [Fact]
    public void ABurstPlaysOnceAndAgainAtEveryActivation()
    {
        var effect = Instantiate("""
            <object name="Burst"> <ParticleSystem Loops="false" Duration="0.2" Delay="0.1" Burst="10" Lifetime="0.5" /> </object>
            """);
        var system = effect.Get<ParticleSystem>()!;

        for (int round = 0; round < 2; round++)
        {
            World.RunFrames(3);
            // Three frames are still within the delay of 0.1, so the system plays without a
            // particle.
            Assert.Equal((true, 0), (system.IsPlaying, system.ParticleCount));
            World.RunSeconds(0.4);
            // Emission ends at 0.1 + 0.2 = 0.3 seconds, while the burst of 0.1 lives until 0.6.
            // The next 0.4 seconds outlast it.
            Assert.Equal((false, 10), (system.IsEmitting, system.ParticleCount));
            World.RunSeconds(0.4);
            Assert.False(system.IsPlaying);
            effect.Active = false;
            effect.Active = true;
        }
    }

    [Fact]
    public void StoppingReachesTheChildrenAndLetsLivingParticlesFinish()
    {
        var effect = Instantiate("""
            <object name="Fire">
              <ParticleSystem Duration="0.3" />
              <object name="Embers"> <ParticleSystem Duration="0.3" Rate="20" Lifetime="1" /> </object>
            </object>
            """);
        var embers = effect.Child("Embers")!.Get<ParticleSystem>()!;
        World.RunSeconds(2);

        effect.Get<ParticleSystem>()!.Stop();

        // A rate of 20 with a lifetime of 1 second keeps about 20 alive. Stopping the parent must
        // not remove them at once.
        Assert.InRange(embers.ParticleCount, 19, 21);
        World.RunSeconds(1.1);
        Assert.False(embers.IsPlaying);
    }

    [Fact]
    public void ParticlesGrowWithTheirObjectAndLeaveTheGamesDiceAlone()
    {
        Chance.Seed(7);
        // Notes the number that seed 7 gives first. After reseeding, the same number must still
        // come first, so the particles may not draw from Chance.
        int expected = Chance.Range(0, 1_000_000);
        Chance.Seed(7);
        var effect = Instantiate("""<object name="Glow" scale="3"> <ParticleSystem Burst="1" Speed="0" Size="2" /> </object>""");
        World.RunFrames();

        var quads = new UIMesh();
        effect.Get<ParticleSystem>()!.Build(quads, View.Overlay);

        // Size 2 times scale 3 gives a quad 6 wide, whose corner is 3 from the middle. Speed 0
        // keeps it there.
        Assert.Equal(new Vector3(3, 3, 0), quads.Vertices[1].Position);
        Assert.Equal(expected, Chance.Range(0, 1_000_000));
    }

    [Fact]
    public void ATrailForgetsItsWayWithTimeAndWhenCleared()
    {
        var trail = new SceneObject("Arrow").Add<TrailRenderer>();
        trail.Transform.TweenPosition(new Vector3(100, 0, 0), 2).WithEase(Ease.Linear);

        World.RunSeconds(1);
        // The arrow covers 100 units in 2 seconds, so a trail that remembers Duration seconds is
        // 50 times that long.
        Assert.Equal(50 * trail.Duration, trail.Bounds.Size.X, tolerance: 2);

        trail.Clear();
        Assert.True(trail.Bounds.Size.X < 1);
    }

    [Theory]
    [InlineData("BuildOut/Art/Effect_Q38/ef_not_made.prefab")]
    [InlineData("BuildOut/Art/Effect100/ef_ui_not_made.template")]
    public void EveryEffectPathGivesALineAndParticles(string path)
    {
        var effect = Assets.Load<Template>(path)!.Instantiate();

        Assert.NotNull(effect.Get<LineRenderer>());
        Assert.NotNull(effect.Get<ParticleSystem>());
    }
}
