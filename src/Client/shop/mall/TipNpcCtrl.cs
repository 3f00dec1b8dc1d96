namespace Arvenhold.Client.Shop;

/// <summary>The shopkeeper in the screen's corner, and what he has to say about a page.</summary>
public sealed class TipNpcCtrl : Component
{
    public const string NoNpc = "-1";

    private const string Silent = "0";
    private const float FadeSeconds = 0.5f;

    public AlphaGroup Npc = null!;
    public UIRect NpcRect = null!, TipBoxParent = null!;

    private readonly SpeechBubble _tipBox = new();

    public static TipNpcCtrl GetTipNpc(SceneObject parent) =>
        LogicUtils.AddChild<TipNpcCtrl>(parent, MallScene.Templates + "TipNpc.prefab", goName: "TipNpc")!;

    /// <param name="key">The words themselves, or "0" for none.</param>
    /// <param name="autoHide">After how many seconds he goes again; "0" for never.</param>
    public void Show(string key, string autoHide)
    {
        if (key == NoNpc)
            Log.Error("参数错误，不能传入-1");
        else if (key == Silent)
            ShowNpcOnly();
        else if (int.TryParse(autoHide, out int waitTime) && waitTime != 0)
            StartTask(ShowNpcWithTipAndAutoHide(key, waitTime));
        else
            ShowNpcWithTip(key);
    }

    public void ShowNpcOnly() => Npc.TweenAlpha(1, FadeSeconds);

    public void ShowNpcWithTip(string tip)
    {
        ShowNpcOnly();
        _tipBox.Say(tip, TipBoxParent);
    }

    public IEnumerator ShowNpcWithTipAndAutoHide(string tip, int waitTime)
    {
        ShowNpcWithTip(tip);
        yield return Wait.Seconds(waitTime);
        Npc.TweenAlpha(0, FadeSeconds);
        _tipBox.Close();
    }
}
