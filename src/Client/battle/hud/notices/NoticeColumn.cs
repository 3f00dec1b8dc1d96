namespace BattleLogic;

/// <summary>A column of short notices, in which a new one pushes the older ones on.</summary>
public abstract class NoticeColumn<TNotice> : Component where TNotice : BattleNotice
{
    public Transform killInfoPanel = null!;
    public Vector3 movePreInfoOffset = new(0, 100, 0);

    /// <summary>The newest first.</summary>
    public List<TNotice> ListInfoShow { get; } = [];

    protected void Push(TNotice notice)
    {
        foreach (var older in ListInfoShow)
            older.Content.Transform.LocalPosition += movePreInfoOffset;
        ListInfoShow.Insert(0, notice);
        notice.Gone = () => ListInfoShow.Remove(notice);
    }
}

/// <summary>It rises for two seconds, fades, and goes back to its pool.</summary>
public abstract class BattleNotice : Component
{
    private const float RiseSeconds = 2, Height = 50;

    /// <summary>What the column moves when newer notices come.</summary>
    public SceneObject Content = null!;

    public Image background = null!;

    internal Action? Gone { get; set; }

    protected static TNotice Make<TNotice>(Transform parent, string templatePath) where TNotice : BattleNotice
    {
        var made = ObjectPoolManager.CreatePooled(ZrResources.Load<Template>(templatePath)!);
        made.Transform.SetParent(parent, keepWorldPlacement: false);
        made.Transform.NormalizeLocal();
        var notice = made.Get<TNotice>()!;
        notice.Content.Transform.LocalPosition = Vector3.Zero;
        ZrAnimFade.ShowFadeIn(made, duration: 0);
        made.Transform.TweenLocalPosition(Axis.Y, Height, RiseSeconds)
            .OnComplete(() => ZrAnimFade.ShowFadeOut(made, notice.PutAway));
        return notice;
    }

    private void PutAway()
    {
        Gone?.Invoke();
        ObjectPoolManager.DestroyPooled(SceneObject);
    }
}
