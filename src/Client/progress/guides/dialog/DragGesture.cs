namespace Arvenhold.Client.Progress;

/// <summary>A gloved hand that shows a drag again and again, along a row of dots. It goes on in a paused battle.</summary>
public sealed class DragGesture : Component
{
    private const float Seconds = 1.9f, Sets = 0.2f, Arrives = 0.75f, FadeShare = 0.1f;

    public Transform From = null!, To = null!, Dots = null!;
    public Graphic Hand = null!;

    private float _time;

    protected override void OnLateUpdate()
    {
        _time = (_time + Clock.UnscaledDelta / Seconds) % 1;
        float way = Math.Clamp((_time - Sets) / (Arrives - Sets), 0, 1);
        Hand.Transform.LocalPosition = Along(way * way * (3 - 2 * way));
        Hand.Alpha = Math.Min(1, Math.Min(_time, 1 - _time) / FadeShare);
        for (int i = 0; i < Dots.Children.Count; i++)
            Dots.Children[i].LocalPosition = Along((i + 1f) / (Dots.Children.Count + 1));
    }

    private Vector3 Along(float share) => Vector3.Lerp(From.LocalPosition, To.LocalPosition, share);
}
