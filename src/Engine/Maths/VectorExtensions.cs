namespace Arvenhold.Engine;

/// <summary>Space is left-handed: x right, y up, z forward.</summary>
public static class VectorExtensions
{
    private const float NearDistanceSquared = 1e-10f;

    extension(Vector2 vector)
    {
        /// <summary>Of length 1, or zero when the vector is too short to have a direction.</summary>
        public Vector2 Normalized => vector.LengthSquared() > NearDistanceSquared ? Vector2.Normalize(vector) : Vector2.Zero;

        public bool NearlyEquals(Vector2 other) => Vector2.DistanceSquared(vector, other) < NearDistanceSquared;

        public Vector2 WithX(float x) => new(x, vector.Y);

        public Vector2 WithY(float y) => new(vector.X, y);

        public Vector3 WithZ(float z) => new(vector, z);
    }

    extension(Vector3 vector)
    {
        public Vector2 XY => new(vector.X, vector.Y);

        /// <summary>The point on the ground.</summary>
        public Vector2 XZ => new(vector.X, vector.Z);

        /// <summary>Of length 1, or zero when the vector is too short to have a direction.</summary>
        public Vector3 Normalized => vector.LengthSquared() > NearDistanceSquared ? Vector3.Normalize(vector) : Vector3.Zero;

        public bool NearlyEquals(Vector3 other) => Vector3.DistanceSquared(vector, other) < NearDistanceSquared;

        public Vector3 WithX(float x) => new(x, vector.Y, vector.Z);

        public Vector3 WithY(float y) => new(vector.X, y, vector.Z);

        public Vector3 WithZ(float z) => new(vector.X, vector.Y, z);

        /// <summary>At most <paramref name="step"/> nearer to the goal, and never past it.</summary>
        public Vector3 MovedTowards(Vector3 goal, float step) =>
            Vector3.Distance(vector, goal) is var left && left > step ? vector + (goal - vector) * (step / left) : goal;

        /// <summary>The angle between two directions, 0 to 180.</summary>
        public float AngleTo(Vector3 other) =>
            MathF.Atan2(Vector3.Cross(vector, other).Length(), Vector3.Dot(vector, other)) * Maths.RadiansToDegrees;
    }
}
