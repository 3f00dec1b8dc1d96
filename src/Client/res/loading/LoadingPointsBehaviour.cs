namespace Arvenhold.Client.Res;

/// <summary>Lets its children swell one after another: a sign of life while a bar stands still.</summary>
public sealed class LoadingPointsBehaviour : Component
{
    /// <summary>The seconds from one point to the next.</summary>
    public float duration = 0.2f;

    /// <summary>The scale of a point at its largest.</summary>
    public Vector3 pressed = new(1.5f);

    private Transform[] ps = [];
    private Vector3 mScale;

    protected override void OnStart()
    {
        ps = [.. Transform.Children];
        mScale = ps[0].LocalScale;
    }

    protected override void OnUpdate()
    {
        // The swell begins before the first point and ends after the last, which leaves a rest between two rounds.
        float place = (float)(Clock.RealTime / duration % (ps.Length + 2)) - 1;
        for (int i = 0; i < ps.Length; i++)
            ps[i].LocalScale = Vector3.Lerp(pressed, mScale, Math.Min(1, Math.Abs(place - i)));
    }
}
