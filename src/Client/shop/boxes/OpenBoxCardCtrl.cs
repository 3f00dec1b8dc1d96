/*
 * Carries one item from the deal to the turn and through later swaps. GetOpenBoxCard creates it,
 * the longer ShowCard stores its data and callbacks, builds the face and flies it in, and the
 * shorter ShowCard turns it. Cards with an entry in Ceremonies travel to the centre and back
 * before they call back; the rest turn on the spot. For a swap, OnClickRefresh calls the refresh
 * callback, while updateNewCardShow takes the new data and has ShowNewFace redraw the card after a
 * delay.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Shop;

public delegate void CallBackResData(ResData data, int idx);

/// <summary>One item out of a chest: dealt face down, and turned with as much ceremony as it deserves.</summary>
public sealed class OpenBoxCardCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/OpenBoxEff/CardEffObject";
    private const string Effects = "BuildOut/Art/Effect_Q38/", Sounds = "BuildOut/Sounds/UI/";
    private const string AppearClip = "ef_ui_fanpai_Ani_001", TurnClip = "ef_ui_fanpai_Ani_002";
    private const string RestClip = "ef_ui_fanpai_Ani_003", SpecialTurnClip = "ef_ui_fanpai_Ani_004";
    private const float TurnSeconds = 0.5f, ToCentreSeconds = 0.2f, InCentreSeconds = 0.8f, HomeSeconds = 0.28f;
    private const float FlightSeconds = 0.4f, ChangeSeconds = 0.6f;
    private const float FrameEffectScale = 260, RarityEffectScale = 10;

    private static readonly Vector3 Reversed = new(0, 180, 0);

    /// <summary>The stem of the effects' names, and the sound, of the cards that are shown in the centre.</summary>
    private static readonly Dictionary<CardRarity, (string Effects, string Sound)> Ceremonies = new()
    {
        [CardRarity.Purple] = ("zika", "ui_purple_cardturn.asset"),
        [CardRarity.Orange] = ("chengka", "ui_orange_cardturn.asset"),
    };

    private static Template? _cardEffOringinal;

    public SceneObject EffParent = null!, CardParent = null!, FlopCardEff = null!, ChangeCardMask = null!,
        ChangeEffParent = null!;
    public ClipPlayer CurrentAnimation = null!;
    public RawImage CardBack = null!;

    /// <summary>All that is seen of the item: it flies out of the chest to where the item itself already lies.</summary>
    public Transform Body = null!;

    /// <summary>Takes the clicks until the item is turned.</summary>
    public SceneObject Catcher = null!;

    private ResData _currentData = null!;
    /// <summary>
    /// Set by MakeFace for a card only; the other methods take null to mean that the item is
    /// something else.
    /// </summary>
    private CardIconForUICtrl? _cardIcon;
    private int _idx;
    /// <summary>
    /// True from updateNewCardShow until ShowNewFace, which keeps a second refresh from being asked
    /// for meanwhile.
    /// </summary>
    private bool _isChanging;
    /// <summary>
    /// The item's place at the time it is dealt, so the caller must position it before the longer
    /// ShowCard. The turn returns to it, and so does OnDisabled.
    /// </summary>
    private Vector3 _cardPos;
    private TaskHandle? _appearing;
    private SceneObject? _changeCardEff;
    private ZrCallBackobject? _clickCallBack;
    private ZrCallBackVoid? _showSpeicalCardFinish;
    private CallBackResData? _refreshCallBack;

    /// <summary>
    /// A static constructor runs once, so the handler is attached once however many items there
    /// are, and the shared template is let go when the world ends.
    /// </summary>
    static OpenBoxCardCtrl() => World.Ended += ClearCardEff;

    public ResData GetResData => _currentData;

    public bool IsTurned { get; private set; }

    /// <summary>
    /// Any clip but the rest clip counts as motion, and so does playing none at all.
    /// </summary>
    public bool IsInMotion => !CurrentAnimation.IsPlayingClip(RestClip);

    private static string BackPath => $"ResIcon/Res_256/CardBack_{Player.ForceGetLocalPlayer().CardBackId}.png";

    /// <summary>
    /// Null for what is no card and for a card whose rarity has no entry. The check of _cardIcon
    /// comes first because other items may have no cardInfo.
    /// </summary>
    private (string Effects, string Sound)? Ceremony =>
        _cardIcon != null && Ceremonies.TryGetValue(_currentData.cardInfo!.Rarity, out var ceremony) ? ceremony : null;

    public static OpenBoxCardCtrl GetOpenBoxCard(SceneObject parent) =>
        LogicUtils.AddChild<OpenBoxCardCtrl>(parent, TemplatePath, isSetSizeZero: true)!;

    /// <summary>What all items show as they take off is read before the first one does.</summary>
    public static void InitCardEff()
    {
        _cardEffOringinal ??= ZrResources.Load<Template>(Effects + "ef_ui_newckkb_zl.prefab");
        ZrResourcesHelper.LoadTextureFromContainerAsync(BackPath, null);
    }

    public static void ClearCardEff() => _cardEffOringinal = null;

    /// <summary>Lights up the card below that parent, if it is one of the rarer kinds.</summary>
    internal static IEnumerable<SceneObject> Adorn(SceneObject cardParent, CardRarity rarity) =>
        Ceremonies.TryGetValue(rarity, out var ceremony)
            ? [
                .. new[]
                {
                    AddEffect($"ef_ui_{ceremony.Effects}_hou", cardParent, RarityEffectScale, sibling: 0),
                    AddEffect($"ef_ui_{ceremony.Effects}_qian", cardParent, RarityEffectScale),
                    AddEffect($"ef_ui_{ceremony.Effects}_baozha", cardParent, RarityEffectScale),
                }.OfType<SceneObject>(),
            ]
            : [];

    /// <summary>Deals the item, face down, to where it stands.</summary>
    public void ShowCard(
        ResData data, int idx, ZrCallBackobject? cardClickCallBack, ZrCallBackVoid? showSpeicalCardFinish,
        CallBackResData? refreshCallBack)
    {
        _currentData = data;
        _idx = idx;
        _cardPos = Transform.LocalPosition;
        _clickCallBack = cardClickCallBack;
        _showSpeicalCardFinish = showSpeicalCardFinish;
        _refreshCallBack = refreshCallBack;
        SceneObject.Name = $"Card{idx + 1}";
        // While the template is null, as it is before InitCardEff, the item simply goes without
        // this effect.
        _cardEffOringinal.OrNull()?.Instantiate(EffParent.Transform).Transform.LocalScale =
            new(FrameEffectScale, FrameEffectScale, 1);
        ZrResourcesHelper.LoadTextureToRawImage(CardBack, BackPath);
        MakeFace().LocalEulerAngles = Reversed;

        // Negating the place puts Body at the parent's origin, if the item is neither scaled nor
        // rotated. An item at (120, 40) starts with its Body at (-120, -40), which then glides to
        // zero.
        Body.LocalPosition = -_cardPos;
        Body.TweenLocalPosition(Vector3.Zero, FlightSeconds).WithEase(Ease.OutCubic);
        _appearing = StartTask(Appear());
    }

    /// <summary>Turns the item.</summary>
    /// <param name="isNeedWait">It is shown in the centre first, and calls back when it has returned.</param>
    /// <returns>The seconds until the next item may be turned.</returns>
    public float ShowCard(out bool isNeedWait)
    {
        // Appear would otherwise notice that its clip no longer plays and switch to the rest clip,
        // cutting the turn short.
        StopTask(_appearing);
        // Marked at the start of the turn, not its end, so that further clicks during it are
        // ignored.
        SetClicked();
        isNeedWait = Ceremony != null;
        if (!isNeedWait)
        {
            // The clip's length is dropped here: the next item may be turned after a fixed 0.5
            // seconds.
            PlayAnimation(TurnClip);
            return TurnSeconds;
        }

        // The last sibling is drawn on top, so the card passes over its neighbours.
        Transform.SetAsLastSibling();
        // The chain takes 0.2 + 0.8 + 0.28 = 1.28 seconds until the callback. WithTarget ties it
        // to this component, by which OnDisabled finds it.
        Tween.Chain()
            .Append(Transform.TweenLocalPosition(Vector3.Zero, ToCentreSeconds))
            .AppendPause(InCentreSeconds)
            .Append(Transform.TweenLocalPosition(_cardPos, HomeSeconds))
            .AppendCallback(() => _showSpeicalCardFinish?.Invoke())
            .WithTarget(this);
        // The clip runs beside the chain, and it is the clip's length, not the chain's, that the
        // caller receives.
        return PlayAnimation(SpecialTurnClip);
    }

    public void OnClick()
    {
        if (!IsTurned)
            _clickCallBack?.Invoke(this);
    }

    public void SetClicked()
    {
        IsTurned = true;
        Catcher.Active = false;
    }

    /// <summary>A card that has not been seen yet is not swapped.</summary>
    public void OnClickRefresh()
    {
        if (!_isChanging)
            _refreshCallBack?.Invoke(_currentData, _idx);
    }

    /// <summary>Only a card can be swapped.</summary>
    public void ShowEnterChangeModelAnimation()
    {
        ChangeCardMask.Active = _cardIcon != null;
        EffParent.Restart();
    }

    /// <summary>
    /// For a card the new data must carry cardInfo too, since Ceremony and PlayTurnEffects read the
    /// rarity from it.
    /// </summary>
    public void updateNewCardShow(ResData data)
    {
        _currentData = data;
        // Created at the first swap and kept; later swaps replay it by restarting its parent.
        _changeCardEff ??= AddEffect("ef_ui_huankp", ChangeEffParent, scale: 1);
        ChangeEffParent.Restart();
        _isChanging = true;
        AudioManager.PlayClip(Sounds + "ui_changecard.asset");
        // The old face stays until the effect has run for 0.6 seconds.
        CallAfter(nameof(ShowNewFace), ChangeSeconds);
    }

    public float PlayAnimation(string name)
    {
        CurrentAnimation.Play(name);
        // The length is read after Play, so that it belongs to the clip just started. The task
        // adds sound and effects to it and ends in the rest clip.
        StartTask(PlayTurnEffects(CurrentAnimation.Length));
        return CurrentAnimation.Length;
    }

    protected override void OnEnabled()
    {
        // Only a turned item goes back to rest here; an unturned one is left to Appear.
        if (IsTurned)
            CurrentAnimation.Play(RestClip);
    }

    protected override void OnDisabled()
    {
        Tween.KillAll(this, complete: true);
        // The item may have been caught on its way to or from the centre. Before it is dealt,
        // _cardPos is still zero.
        Transform.LocalPosition = _cardPos;
    }

    /// <summary>
    /// Gives null if the effect could not be added, which Adorn filters out. Sibling 0 puts an
    /// effect ahead of the parent's other children, as Adorn does with its first.
    /// </summary>
    private static SceneObject? AddEffect(string name, SceneObject parent, float scale, int sibling = -1)
    {
        var effect = LogicUtils.AddSceneObjectChild(parent, $"{Effects}{name}.prefab", sibling);
        effect?.Transform.LocalScale = new Vector3(scale, scale, 1);
        return effect;
    }

    private Transform MakeFace()
    {
        // Anything but a card with its cardInfo gets the award view and leaves _cardIcon null.
        // Both branches return the transform that ShowCard reverses.
        if (_currentData is not { boxResType: ResType.Card, cardInfo: { } card })
            return AwardResCardItemCtrl.Show(CardParent, _currentData, isPlayAudio: false).Transform;
        _cardIcon = CardIconForUICtrl.ShowCard(card, CardParent.Transform, corpsType: CorpsType.Default)
            .Get<CardIconForUICtrl>()!;
        _cardIcon.ShowNewCardTag(_currentData.IsNewCard);
        return _cardIcon.Transform;
    }

    private void ShowNewFace()
    {
        _isChanging = false;
        _cardIcon?.RefreshData(_currentData.cardInfo);
        _cardIcon?.ShowNewCardTagBySelf();
    }

    private IEnumerator Appear()
    {
        CurrentAnimation.Play(AppearClip);
        while (CurrentAnimation.IsPlayingClip(AppearClip))
            yield return TaskWaits.EndOfFrame;
        CurrentAnimation.Play(RestClip);
    }

    private IEnumerator PlayTurnEffects(float length)
    {
        string? stem = Ceremony?.Effects;
        if (stem != null)
            AddEffect($"{stem}_fanpai", FlopCardEff, scale: 1);
        AudioManager.PlayClip(Sounds + (Ceremony?.Sound ?? "ui_cardturn.asset"));
        // With a clip of one second, the sound comes at 0, the lights at 0.5 and the rest clip at
        // 1.
        yield return Wait.Seconds(length / 2);

        // Adorn builds its list at once rather than lazily, so the call adds the effects although
        // the result is dropped. A rarity without a ceremony adds none.
        if (_cardIcon != null)
            Adorn(CardParent, _currentData.cardInfo!.Rarity);
        yield return Wait.Seconds(length / 2);
        CurrentAnimation.Play(RestClip);
    }
}
