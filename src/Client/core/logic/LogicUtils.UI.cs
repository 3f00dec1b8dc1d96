namespace Arvenhold.Client.Core;

public static partial class LogicUtils
{
    /// <summary>Raised when the tutorial lifts or lowers a control. The battle screen moves its cost bar along.</summary>
    public static event Action<bool>? HighlightChanged;

    public static void DisableAllColliders(SceneObject go)
    {
        foreach (var collider in go.GetAllInChildren<Collider>(includeInactive: true))
            collider.Enabled = false;
    }

    /// <summary>Greys the object's own graphic, not those of its children.</summary>
    public static void SetUI2Gray(SceneObject go, bool isGray) => go.Get<Graphic>()?.IsGrey = isGray;

    /// <summary>Labels that stand together are written as small as the smallest of them would be.</summary>
    public static void ShrinkTogether(IEnumerable<Text> labels)
    {
        var shown = labels.Where(label => label.Value != "").ToList();
        if (shown.Count == 0)
            return;
        int size = shown.Min(label => label.DrawnSize);
        shown.ForEach(label => label.Size = Math.Min(label.Size, size));
    }

    /// <summary>Lifts a control above a dimmed layer, where it still takes clicks, or puts it back.</summary>
    public static void HighlightSceneObject(SceneObject? go, bool isHigh, int order = 1)
    {
        if (go == null || (!isHigh && go.Get<Canvas>() == null))
            return;

        if (go.Get<Canvas>() == null)
            go.Add<LentCanvas>();
        var canvas = go.GetOrAdd<Canvas>();
        canvas.OverrideOrder = isHigh;
        canvas.Order = isHigh ? order : 0;
        if (isHigh)
            go.GetOrAdd<HitTester>();
        else
            go.Get<LentCanvas>()?.GiveBack();
        Listeners.Raise(HighlightChanged, isHigh);
    }

    /// <summary>Pops a number that has changed.</summary>
    public static void TextScaleAnimation(Transform trans) =>
        trans.TweenScale(2.5f, 0).Unscaled().OnComplete(() => trans.TweenScale(1, 0.5f).WithEase(Ease.InBounce).Unscaled());

    /// <summary>Once a frame. Acts on one key at most, and on none while a story guide talks. For scripts only.</summary>
    public static void SetShortcutKeyDown(
        ZrCallBackVoid? onKeyDownEsc, ZrCallBackVoid? onKeyDownSpace = null, ZrCallBackVoid? onKeyDownEnter = null)
    {
        if (IsShortcut(KeyCode.Escape))
            onKeyDownEsc?.Invoke();
        else if (IsShortcut(KeyCode.Space))
            onKeyDownSpace?.Invoke();
        else if (IsShortcut(KeyCode.Return))
            onKeyDownEnter?.Invoke();

        // The key comes first, since looking for the guide walks every object.
        static bool IsShortcut(KeyCode key) => Keyboard.WentDown(key) && !hasStoryGuideDialog() && noNet();
    }

    /// <summary>Marks a canvas that only a highlight needs. In the pool it would become a screen of its own.</summary>
    private sealed class LentCanvas : Component
    {
        public void GiveBack()
        {
            SceneObject.Get<HitTester>()?.Remove();
            SceneObject.Get<Canvas>()?.Remove();
            Remove();
        }
    }
}
