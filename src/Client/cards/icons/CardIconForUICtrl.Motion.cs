namespace Arvenhold.Client.Cards;

// The card's back, and the motions of deck editing.
public sealed partial class CardIconForUICtrl
{
    private const float FlipSeconds = 0.1f;

    private int _hadCardBack = -1;
    private Tween? _flip;

    private bool ShowsBack => _cardBack.SceneObject.Active;

    public void LoadCardBack(int cardBackId)
    {
        if (cardBackId == _hadCardBack)
            return;
        _hadCardBack = cardBackId;
        _cardBack.Texture = ZrResources.Load<Texture>("BuildOut/Textures/ResIcon/Res_256/CardBack_" + ValueText.Of(cardBackId));
    }

    public void ShowCardBack(bool isShow, int cardBackId)
    {
        if (isShow)
            LoadCardBack(cardBackId);
        _content.Active = !isShow;
        _cardBack.SceneObject.Active = isShow;
    }

    public void ShowCardBackWithAnimation(int cardBackId) => Flip(toBack: true, cardBackId);

    public void HideCardBackWithAnimation() => Flip(toBack: false, _hadCardBack);

    /// <summary>A faint copy swells and fades where the card was put down. The callback comes as it begins to fade.</summary>
    public void ShowCardPutDownEffect(ZrCallBackVoid? callback)
    {
        SetSelectHalo(false);
        var ghost = SceneObject.Copy();
        ghost.Name = "temp";
        ghost.Transform.SetParent(Transform.Parent);
        ghost.Transform.LocalPosition = Transform.LocalPosition + Vector3.UnitZ;
        ghost.Transform.LocalScale = Vector3.One;
        ghost.GetOrAdd<IgnoreRaycast>();
        var icon = ghost.Get<CardIconForUICtrl>()!;
        icon.Init();
        var veil = icon.StopInput();
        veil.Alpha = 0.2f;
        ghost.Transform.TweenScale(Transform.LocalScale * 1.5f, 0.2f).OnComplete(() =>
        {
            veil.TweenAlpha(0, 0.05f).OnComplete(ghost.Destroy);
            callback?.Invoke();
        });
    }

    /// <summary>The icon swells, fades and is destroyed; then the callback comes.</summary>
    public void ShowDestroyEffect(ZrCallBackVoid? callback)
    {
        Transform.TweenScale(1.2f, 0.1f);
        StopInput().TweenAlpha(0, 0.2f).OnComplete(() =>
        {
            SceneObject.Destroy();
            callback?.Invoke();
        });
    }

    private AlphaGroup StopInput()
    {
        isCanBeClick = false;
        SceneObject.Get<DragMe>()?.Enabled = false;
        return SceneObject.GetOrAdd<AlphaGroup>();
    }

    /// <summary>The sides change when the card stands on edge. The back is mirrored, being seen from behind.</summary>
    private void Flip(bool toBack, int cardBackId)
    {
        if (ShowsBack == toBack)
            return;
        _flip?.Kill();
        _flip = Transform.TweenLocalRotation(new Vector3(0, toBack ? 180 : 0, 0), FlipSeconds).OnStep(() =>
        {
            bool isTurnedAway = Vector3.Transform(Vector3.UnitZ, Transform.Rotation).Z <= 0;
            if (isTurnedAway != toBack || ShowsBack == toBack)
                return;
            _cardBack.Transform.LocalScale = new Vector3(toBack ? -1 : 1, 1, 1);
            ShowCardBack(toBack, cardBackId);
        });
    }
}
