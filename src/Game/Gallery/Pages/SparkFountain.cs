/*
 * Emits pooled sparks at a steady rate that doesn't depend on the frame rate. OnUpdate creates the
 * sparks that are due and gives each a random velocity, and Flight then moves it under gravity
 * until its time is up.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>Throws effects with trails into the air, each taken from the pool and given back a second later.</summary>
public sealed class SparkFountain : Component
{
    private const float Lifetime = 1;

    public int Rate = 200;

    private Template _spark = null!;
    private float _due;

    protected override void OnAwake() => _spark = Assets.Load<Template>("Gallery/Helpers/Spark")!;

    protected override void OnUpdate()
    {
        // The fraction left over is carried on. At a rate of 200 and a frame of 0.016 s, 3.2 are
        // due: three are made and 0.2 waits for the next frame.
        for (_due += Rate * Clock.Delta; _due >= 1; _due--)
        {
            var spark = ObjectPoolManager.CreatePooled(_spark, Transform.Position, Quaternion.Identity);
            // A spark from the pool may still have its Flight, so it is reused, and the velocity
            // is set anew because the old one has been changed by falling.
            spark.GetOrAdd<Flight>().Velocity = ZrRandom.RandomVector3(new(-3.2f, 12, -3), new(3.2f, 21, 3));
            ObjectPoolManager.DestroyPooled(spark, Lifetime);
        }
    }

    private sealed class Flight : Component
    {
        public Vector3 Velocity;

        protected override void OnUpdate()
        {
            Velocity.Y -= 24 * Clock.Delta;
            Transform.LocalPosition += Velocity * Clock.Delta;
        }
    }
}
