namespace BattleLogic;

/// <summary>What the screen tells about the battle is strong at first and soon pale, so that nobody takes old news for new.</summary>
internal static class News
{
    private const float Pale = 0.45f, OutdatingSeconds = 0.3f;

    /// <param name="seconds">After half of them it is clearly going.</param>
    public static Tween ShowFresh(SceneObject news, float seconds)
    {
        var group = news.GetOrAdd<AlphaGroup>();
        Tween.KillAll(group);
        group.Alpha = 1;
        return group.TweenAlpha(Pale, seconds).WithEase(Ease.InOutCubic);
    }

    /// <summary>Something newer has happened.</summary>
    public static void Outdate(SceneObject news)
    {
        var group = news.GetOrAdd<AlphaGroup>();
        Tween.KillAll(group);
        if (group.Alpha > Pale)
            group.TweenAlpha(Pale, OutdatingSeconds);
    }
}
