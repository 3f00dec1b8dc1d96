using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Corps;

/// <summary>
/// The base of the dialogs that offer an editor decks to start from: a row of plaques, or one deck laid out. Of each kind one is
/// open at a time.
/// </summary>
public abstract class DeckOffersDialog<TDialog> : ZrBaseDialog where TDialog : DeckOffersDialog<TDialog>
{
    private static TDialog? _instance;

    public RawImage BG = null!;
    public ScrollRectCtrl ScrollCtrl = null!;
    public SceneObject ItemContainer = null!, SelectCorpParent = null!;

    /// <summary>The two views, of which one shows at a time.</summary>
    public SceneObject ItemListAlpha = null!, CorpDetailAlpha = null!;

    public void ClickCloseDialog()
    {
        _instance = null;
        HideDialog();
    }

    public void ClickReturnBtn()
    {
        ItemListAlpha.Active = true;
        CorpDetailAlpha.Active = false;
    }

    protected static TDialog OpenOrNew(string template) => _instance = _instance.OrNull()
        ?? LogicUtils.AddChild<TDialog>(AlertManager.Panel, template, isSetSizeZero: true)!;

    // A destroyed dialog would keep the editor in memory, with every icon of its card list.
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (ReferenceEquals(_instance, this))
            _instance = null;
    }

    protected void Open()
    {
        Transform.SetAsLastSibling();
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
    }

    protected void ShowPlaques<T>(IEnumerable<T> decks, Action<T> makePlaque)
    {
        LogicUtils.ClearAllOldContents(ItemContainer.Transform, clearImmedatia: true);
        foreach (var deck in decks)
            makePlaque(deck);

        ClickReturnBtn();
        ScrollCtrl.SetConnectSizeDelta();
        float start = Math.Max(0, ScrollCtrl.Content.Width - ScrollCtrl.Rect.Width) / 2;
        ScrollCtrl.Content.AnchoredPosition = new Vector2(ZrLanguage.isRightToLeft ? -start : start, 0);
    }

    protected void ShowDetail()
    {
        ItemListAlpha.Active = false;
        CorpDetailAlpha.Active = true;
    }
}
