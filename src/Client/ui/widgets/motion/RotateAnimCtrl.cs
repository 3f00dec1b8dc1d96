namespace Arvenhold.Client.UI;

/// <summary>Makes one whole turn after another, clockwise.</summary>
public sealed class RotateAnimCtrl : RhythmAnim
{
    public float aniDuration = 2;

    protected override void OnStart() => StartTask(Turn());

    private IEnumerator Turn()
    {
        while (true)
        {
            TurnTo(0);
            yield return Beat(Tween.To(() => 0f, TurnTo, -360, aniDuration), aniDuration, Ease.Linear);
        }
    }

    private void TurnTo(float degrees) => Transform.LocalRotation = Quaternion.Euler(new Vector3(0, 0, degrees));
}
