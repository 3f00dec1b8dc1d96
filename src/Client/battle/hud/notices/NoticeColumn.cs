namespace BattleLogic;

/// <summary>
/// A column of short notices. Each rises, stays two seconds and fades; a new one pushes the older ones on, and is the strongest.
/// </summary>
public abstract class NoticeColumn<TNotice> : Component where TNotice : BattleNotice
{
    private const float StaySeconds = 2;
    private const int MostShown = 2;

    public Transform killInfoPanel = null!;
    public Vector3 movePreInfoOffset = new(0, 100, 0);

    /// <summary>How far a notice moves while it is shown.</summary>
    public float rise = 50;

    /// <summary>The newest first.</summary>
    public List<TNotice> ListInfoShow { get; } = [];

    /// <summary>Where the next notice goes.</summary>
    protected virtual Transform Panel => killInfoPanel;

    /// <param name="subject">What it tells of. An older notice of the same makes way for it.</param>
    protected TNotice AddNotice(string templatePath, object subject, float seconds = StaySeconds)
    {
        if (!Withdraw(subject) && ListInfoShow.Count == MostShown)
            Remove(ListInfoShow[^1]);

        var made = ObjectPoolManager.CreatePooled(ZrResources.Load<Template>(templatePath)!);
        made.Transform.SetParent(Panel, keepWorldPlacement: false);
        made.Transform.NormalizeLocal();
        var notice = made.Get<TNotice>()!;
        notice.Subject = subject;
        notice.Content.Transform.LocalPosition = Vector3.Zero;
        foreach (var older in ListInfoShow)
        {
            older.Content.Transform.LocalPosition += movePreInfoOffset;
            News.Outdate(older.Content);
        }
        ListInfoShow.Insert(0, notice);
        News.ShowFresh(notice.Content, seconds);

        ZrAnimFade.ShowFadeIn(made, duration: 0);
        made.Transform.TweenLocalPosition(Axis.Y, rise, seconds)
            .OnComplete(() => ZrAnimFade.ShowFadeOut(made, () => Remove(notice)));
        return notice;
    }

    /// <returns>Whether there was a notice of it.</returns>
    protected bool Withdraw(object subject)
    {
        if (ListInfoShow.Find(notice => notice.Subject.Equals(subject)) is not { } outdated)
            return false;
        Remove(outdated);
        return true;
    }

    private void Remove(TNotice notice)
    {
        int place = ListInfoShow.IndexOf(notice);
        foreach (var older in ListInfoShow[(place + 1)..])
            older.Content.Transform.LocalPosition -= movePreInfoOffset;
        ListInfoShow.RemoveAt(place);

        var made = notice.SceneObject;
        made.Transform.KillTweens();
        made.Get<ZrAnimFadeAttach>()?.currentTweener?.Kill();
        ObjectPoolManager.DestroyPooled(made);
    }
}

public abstract class BattleNotice : Component
{
    /// <summary>What the column moves when newer notices come.</summary>
    public SceneObject Content = null!;

    public Image background = null!;

    public object Subject { get; set; } = null!;
}
