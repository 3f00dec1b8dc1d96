/*
 * Turns the living particles into world-space quads for one view, and works out the box around
 * them. Build takes each quad's heading from Turn or, when Stretch is above 0, from Flight, and
 * its colour from ColorAt. It only reads the particles, so drawing more than one view does not
 * disturb their motion.
 */
namespace Arvenhold.Engine;

public sealed partial class ParticleSystem
{
    private const float SwayRadiansPerSecond = 2.4f;

    public override Box Bounds
    {
        // The box starts at the object's own position, so it holds that point even without
        // particles. Shrinking particles still count at full size: Size.Max 2 with Growth 0.5 adds
        // 2.
        get
        {
            var toWorld = ParticlesToWorld;
            var (min, max) = (Transform.Position, Transform.Position);
            foreach (ref readonly var particle in Particles)
            {
                var position = Vector3.Transform(particle.Position, toWorld);
                min = Vector3.Min(min, position);
                max = Vector3.Max(max, position);
            }
            return Around([min, max], (Size.Max * Math.Max(Growth, 1) + Sway + Speed.Max * Stretch) * Scale);
        }
    }

    private Matrix4x4 ParticlesToWorld => IsInWorldSpace ? Matrix4x4.Identity : Transform.LocalToWorld;

    internal override void Build(UIMesh quads, in View view)
    {
        var (toWorld, scale) = (ParticlesToWorld, Scale);
        var (texture, region) = Sprite == null ? PictureOf(Look) : (Sprite.Texture, Sprite.Uv);
        var aspect = Sprite == null ? 1 : Sprite.Size.X / Sprite.Size.Y;
        var (right, up) = IsFlat ? (Vector3.UnitX, Vector3.UnitZ) : (view.Right, view.Up);
        foreach (ref readonly var particle in Particles)
        {
            var life = particle.Age / particle.Lifetime;
            // Growth is quick at first and then levels off: at half its life a particle has done
            // 0.75 of it, so Size 2 and Growth 3 make half 2.5 at scale 1.
            var half = particle.Size * float.Lerp(1, Growth, life * (2 - life)) * scale / 2;
            var centre = Vector3.Transform(particle.Position, toWorld) - view.Forward * (Lift * scale)
                + right * (Sway * scale * MathF.Sin(particle.Phase + particle.Age * SwayRadiansPerSecond));

            var (heading, extra) = Stretch > 0 ? Flight(particle, toWorld, right, up) : (Turn(particle), 0);
            var along = (right * heading.X + up * heading.Y) * (half * aspect + extra);
            var across = (up * heading.X - right * heading.Y) * half;
            var color = ColorAt(life);
            quads.AddQuad(
                texture,
                Corner(centre - along + across, region.Min.X, region.Max.Y, color),
                Corner(centre + along + across, region.Max.X, region.Max.Y, color),
                Corner(centre + along - across, region.Max.X, region.Min.Y, color),
                Corner(centre - along - across, region.Min.X, region.Min.Y, color));
        }
    }

    private static Vector2 Turn(in Particle particle)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(particle.Rotation + particle.Spin * particle.Age));
        return new Vector2(cos, sin);
    }

    /// <summary>The way a spark flies as the viewer sees it, and how much longer each half of it gets.</summary>
    private (Vector2 Heading, float Extra) Flight(in Particle particle, in Matrix4x4 toWorld, Vector3 right, Vector3 up)
    {
        var velocity = Vector3.TransformNormal(particle.Velocity, toWorld);
        var seen = new Vector2(Vector3.Dot(velocity, right), Vector3.Dot(velocity, up));
        var speed = seen.Length();
        // Speed 4 and Stretch 0.1 add 0.2 to each half. Without visible motion there is no heading
        // to divide out, so the quad stays unstretched.
        return speed > 1e-6f ? (seen / speed, speed * Stretch / 2) : (Vector2.UnitX, 0);
    }

    private Color ColorAt(float life)
    {
        var color = Color.Lerp(StartColor, EndColor ?? StartColor, life);
        // With FadeIn 0.05 and FadeOut 0.5, life 0.75 gives the smaller of 15 and 0.5. A fade of 0
        // skips its division.
        var opacity = Math.Min(FadeIn > 0 ? life / FadeIn : 1, FadeOut > 0 ? (1 - life) / FadeOut : 1);
        return color with { A = color.A * Math.Min(opacity, 1) };
    }
}
