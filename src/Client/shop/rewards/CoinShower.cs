namespace Arvenhold.Client.Shop;

/// <summary>Throws a handful of coins into the air, from where they hurry into a counter one after another.</summary>
public sealed class CoinShower : Component
{
    private const float GoldenAngle = 2.4f;

    // Shares of the whole time.
    private const float Scatter = 0.18f, Stagger = 0.3f, Flight = 0.38f;

    /// <summary>An inactive child that is copied.</summary>
    public SceneObject Coin = null!;

    /// <summary>Lights up over the counter, which itself lies in the dark behind the dialog.</summary>
    public AlphaGroup Goal = null!;

    public int Count = 16;
    public float Radius = 230;

    public void Play(Transform counter, float seconds)
    {
        var goal = Goal.Transform.LocalPosition = new Vector3(counter.SceneObject.Rect!.BoundsIn(Transform).Center, 0);
        for (var i = 0; i < Count; i++)
            Throw(i, goal, seconds);

        var lastArrival = (Scatter + Stagger + Flight) * seconds;
        Goal.TweenAlpha(1, Scatter * seconds);
        Goal.Transform.TweenScale(1.4f, Stagger * seconds).WithDelay((Scatter + Flight) * seconds);
        Goal.TweenAlpha(0, seconds - lastArrival).WithDelay(lastArrival);
    }

    private void Throw(int index, Vector3 goal, float seconds)
    {
        var share = (index + 1f) / Count;
        var (sine, cosine) = MathF.SinCos(index * GoldenAngle);
        var coin = Coin.Copy();
        coin.Transform.SetParent(Transform, keepWorldPlacement: false);
        coin.Active = true;

        var peak = coin.Transform.LocalPosition + new Vector3(cosine, sine, 0) * Radius * MathF.Sqrt(share);
        var departure = (Scatter + Stagger * share) * seconds;
        coin.Transform.TweenLocalPosition(peak, Scatter * seconds).WithEase(Ease.OutCubic);
        coin.Transform.TweenScale(0.55f, Flight * seconds).WithDelay(departure).WithEase(Ease.InQuad);
        coin.Transform.TweenLocalPosition(goal, Flight * seconds).WithDelay(departure).WithEase(Ease.InQuad)
            .OnComplete(coin.Destroy);
    }
}
