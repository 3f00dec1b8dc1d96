namespace Arvenhold.Engine;

/// <summary>The objects that wait for their deferred destruction.</summary>
internal sealed class DoomedObjects
{
    private readonly List<(SceneObject Object, double Due)> _waiting = [];

    public void Add(SceneObject doomed, float seconds) => _waiting.Add((doomed, Clock.ExactTime + seconds));

    /// <summary>Also destroys what the destroyed hooks doom meanwhile.</summary>
    public void DestroyDue()
    {
        for (int i = 0; i < _waiting.Count; i++)
        {
            if (_waiting[i].Due <= Clock.ExactTime + Clock.Tolerance)
                _waiting[i].Object.DestroyNow();
        }
        _waiting.RemoveAll(static entry => entry.Object.IsDestroyed);
    }
}
