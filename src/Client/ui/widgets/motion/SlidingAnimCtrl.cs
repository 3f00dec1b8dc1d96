namespace Arvenhold.Client.UI;

/// <summary>Puts its object back into its place again and again, whatever else has moved it. For scripts only.</summary>
public sealed class SlidingAnimCtrl : Component
{
    public float duration = 0.7f;

    protected override void OnStart() => StartTask(PutBack(Transform.LocalPosition));

    private IEnumerator PutBack(Vector3 originPos)
    {
        while (true)
        {
            Transform.LocalPosition = originPos;
            yield return Wait.Seconds(duration);
        }
    }
}
