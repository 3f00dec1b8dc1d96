namespace Arvenhold.Client.UI;

/// <summary>Drifts between two local positions. Chance decides to which it goes first. For scripts only.</summary>
public sealed class UpAndDownAnimCtrl : RhythmAnim
{
    public Vector3 topVec, bottomVec;
    public float time = 2;

    protected override void OnStart() => StartTask(Drift());

    private IEnumerator Drift()
    {
        for (bool isUp = Chance.Range(0, 2) == 0; ; isUp = !isUp)
            yield return Beat(Transform.TweenLocalPosition(isUp ? topVec : bottomVec, time), time);
    }
}
