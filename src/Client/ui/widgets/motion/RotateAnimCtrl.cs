namespace Arvenhold.Client.UI;

/// <summary>Sets its object upright again and again, whatever else has turned it. For scripts only.</summary>
public sealed class RotateAnimCtrl : Component
{
    public float aniDuration = 2;

    protected override void OnStart() => StartTask(SetUpright());

    private IEnumerator SetUpright()
    {
        while (true)
        {
            Transform.LocalRotation = Quaternion.Identity;
            yield return Wait.Seconds(aniDuration);
        }
    }
}
