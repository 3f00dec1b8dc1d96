namespace BattleLogic;

/// <summary>A column of short notices. Each rises, stays two seconds and fades; a new one pushes the older ones on.</summary>
public abstract class NoticeColumn<TNotice> : Component where TNotice : BattleNotice
{
    private const float StaySeconds = 2, Rise = 50;

    public Transform killInfoPanel = null!;
    public Vector3 movePreInfoOffset = new(0, 100, 0);

    /// <summary>The newest first.</summary>
    public List<TNotice> ListInfoShow { get; } = [];

    protected TNotice AddNotice(string templatePath)
    {
        var made = ObjectPoolManager.CreatePooled(ZrResources.Load<Template>(templatePath)!);
        made.Transform.SetParent(killInfoPanel, keepWorldPlacement: false);
        made.Transform.NormalizeLocal();
        var notice = made.Get<TNotice>()!;
        notice.Content.Transform.LocalPosition = Vector3.Zero;
        foreach (var older in ListInfoShow)
            older.Content.Transform.LocalPosition += movePreInfoOffset;
        ListInfoShow.Insert(0, notice);

        ZrAnimFade.ShowFadeIn(made, duration: 0);
        made.Transform.TweenLocalPosition(Axis.Y, Rise, StaySeconds).OnComplete(() => ZrAnimFade.ShowFadeOut(made, () =>
        {
            ListInfoShow.Remove(notice);
            ObjectPoolManager.DestroyPooled(made);
        }));
        return notice;
    }
}

public abstract class BattleNotice : Component
{
    /// <summary>What the column moves when newer notices come.</summary>
    public SceneObject Content = null!;

    public Image background = null!;
}
