/*
 * Drives one player's panel on the battle screen. Init must come first: it stores the faction and
 * whether the panel shares its side with another, fills in the name and head, and places the parts
 * at their starting positions. ShowUI then fades the panel in and slides those parts to their
 * resting places. During the battle the card counts and the crystal's life are pushed in from
 * outside, and the last values shown are remembered so that unchanged ones start no animation.
 */
using Arvenhold.Client.Players;

namespace BattleLogic;

/// <summary>
/// One player's corner of the battle screen: head, name, the crystal's life and the card counts. The opponent's stands in a
/// mirrored parent, and turns back whatever must be read.
/// </summary>
public sealed class BattleFieldPlayerUICtrl : Component
{
    private const string TemplatePath = "BuildOut/BattleTemplates/BattleFieldUI/PlayerInfo.template";
    private const float SlideSeconds = 1;
    /// <summary>
    /// A share of full life, compared inclusively: 30 of 100 already lights the glow.
    /// </summary>
    private const float LowHealth = 0.3f;
    private const int FewCards = 3;

    private static readonly Vector3 _cardsHeapInfoNormalPos = new(20, -140, 0), _cardsHeapInfoN2V1Pos = new(368, 0, 0);
    private static readonly Vector3 _buffAnchorNormalPos = new(-60, -50, 0), _buffAnchor2V1Pos = new(385, 34, 0);

    public SceneObject HeadParent = null!;
    public Transform BuffAnchorFor = null!;

    /// <summary>Glows while the crystal is in danger.</summary>
    public SceneObject BloodBarEffect = null!;

    public SceneObject OppentNextCardAnchor = null!;
    public UIRect BloodBar = null!, CardsHeapInfo = null!;
    public GridLayout CardsHeapInfoGridLayout = null!;
    public Slider SliderBloodBar = null!;

    /// <summary>Follows the crystal's life more slowly, and so shows what a blow has cost.</summary>
    public HpBarShadow LostLife = null!;

    public Image SliderFill = null!, Crystal = null!;
    public Text TextPlayerName = null!, TextCrystalHealth = null!, TextStackCards = null!, TextHandCards = null!,
        VoiceInfo = null!;
    public PlayerNameTextCtrl NameCtrl = null!;

    private PlayerHeadshotCtrl? _headShot;
    private CardFaction _faction = CardFaction.Undefined;
    /// <summary>
    /// True for the local player and the teammate in FB2V1, never for the opponent. Init sets it,
    /// and ShowUI relies on it to know whether the card counts slide.
    /// </summary>
    private bool _sharesItsSide;
    /// <summary>
    /// Starts at -1, which no count can equal, so that even a first count of 0 is written to the
    /// label.
    /// </summary>
    private (int Pile, int Hand) _shownCounts = (-1, -1);
    /// <summary>
    /// The share the bar was last sent to. It starts at 1, so a first report of full life moves
    /// nothing.
    /// </summary>
    private float _lifeShare = 1;

    public string PlayerId { get; private set; } = "";

    public static BattleFieldPlayerUICtrl GetPlayerUI(SceneObject parent) =>
        LogicUtils.AddChild<BattleFieldPlayerUICtrl>(parent, TemplatePath, goName: "PlayerInfo")!;

    public void Init(BattleMode mode, BattlePlayerModel data, CardFaction faction)
    {
        PlayerId = data.Pid;
        _faction = faction;
        _sharesItsSide = mode == BattleMode.FB2V1 && faction != CardFaction.Opponent;
        Transform.LocalRotation = Quaternion.Identity;
        TextPlayerName.SetText(data.Nickname);
        if (!string.IsNullOrEmpty(data.BlueVipInfo))
            LogicUtils.ShowBlueVip(NameCtrl, data.BlueVipInfo, isLeft: true);
        PlayerHeadshotCtrl.ShowHeadShot(ref _headShot, HeadParent, PlayerHeadshotData.InitHeadData(
            ValueText.Of(data.FaceId), ValueText.Of(data.FaceFrameId), data.TopCount, (PlayerRankLevel)data.PlayerRankLevel));

        // The constraint must be set before HoldBothCounts, which takes the grid's preferred
        // width.
        CardsHeapInfoGridLayout.Constraint = _sharesItsSide ? GridConstraint.FixedColumnCount : GridConstraint.FixedRowCount;
        if (_sharesItsSide)
            HoldBothCounts();
        // On an unshared side the counts start at x -50, and ShowUI slides them in. On a shared
        // side they are put at their final place at once.
        CardsHeapInfo.Transform.LocalPosition = _sharesItsSide ? _cardsHeapInfoN2V1Pos : _cardsHeapInfoNormalPos.WithX(-50);
        BuffAnchorFor.LocalPosition = _sharesItsSide ? _buffAnchor2V1Pos : _buffAnchorNormalPos;
        // Starting heights from which ShowUI lowers the bar to 0: 90 on an unshared side,
        // otherwise 290 for the local player and 190 for the teammate.
        BloodBar.Transform.LocalPosition = Vector3.UnitY * (!_sharesItsSide ? 90 : faction == CardFaction.Local ? 290 : 190);

        string fill = faction switch { CardFaction.Local => "battle_blood1", CardFaction.Teammate => "battle_blood5",
            _ => "battle_blood2" };
        SliderFill.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("UIBattleAtlas", fill);
        Crystal.Color = SideColors.Of(faction);
        if (faction == CardFaction.Opponent)
            UndoMirroring();
    }

    public void ShowUI()
    {
        ZrAnimFade.ShowFadeIn(SceneObject);
        BloodBar.Transform.TweenLocalPosition(Axis.Y, 0, SlideSeconds);
        if (!_sharesItsSide)
            CardsHeapInfo.Transform.TweenLocalPosition(Axis.X, _faction == CardFaction.Opponent ? 75 : 20, SlideSeconds);
    }

    /// <summary>
    /// Only the local player's counts pop when they change. The pile's colour is set on every call,
    /// and turns red at three cards or fewer.
    /// </summary>
    public void SetPlayerCardsCount(BattlePlayerCtrl player)
    {
        bool pops = player.Pid == Player.ForceGetLocalPlayer().PlayerID;
        ShowCount(TextStackCards, ref _shownCounts.Pile, player.StackCards.Count, pops);
        ShowCount(TextHandCards, ref _shownCounts.Hand, player.HandCards.Count, pops);
        TextStackCards.Color = player.StackCards.Count > FewCards ? Color.White : Color.Red;
    }

    public void SetBossHealthPoint(ArmyBaseModel model)
    {
        // A MaxHp of zero gives a share of 0 instead of a division by zero, and so lights the glow
        // as well.
        float share = model.MaxHp > 0 ? (float)model.Hp / model.MaxHp : 0;
        TextCrystalHealth.SetText($"{Math.Max(model.Hp, 0)} / {model.MaxHp}");
        BloodBarEffect.Active = share <= LowHealth;
        // The text and the glow are already up to date here, since MaxHp can change while the
        // share stays the same: 50 / 100 and 100 / 200 both give 0.5.
        if (share == _lifeShare)
            return;
        _lifeShare = share;
        // Ends the tween of an earlier blow, which would otherwise go on pulling the bar towards
        // an outdated share.
        Tween.KillAll(SliderBloodBar);
        SliderBloodBar.TweenValue(share, 0.5f);
        LostLife.OnHpChanged(share);
    }

    public void RefreshVoiceInfo(bool isOpenVoice)
    {
        VoiceInfo.Color = isOpenVoice ? Color.Green : Color.White;
        VoiceInfo.SetText(isOpenVoice ? LangDicBattlefield.realTimeVoiceOpen : LangDicBattlefield.realTimeVoiceClose);
    }

    /// <summary>
    /// Takes the remembered count by reference and updates it along with the label, so a repeated
    /// count neither rewrites the text nor pops.
    /// </summary>
    private static void ShowCount(Text label, ref int shown, int count, bool pops)
    {
        if (shown == count)
            return;
        label.SetText(ValueText.Of(shown = count));
        if (pops)
            LogicUtils.TextScaleAnimation(label.Transform);
    }

    /// <summary>
    /// Widens the counts' group to the right, for two columns. In Persian and Arabic a grid begins at its right edge, and a narrow
    /// one would run over the name.
    /// </summary>
    private void HoldBothCounts()
    {
        // The distance from the left edge to the pivot. Dividing it by the new width keeps that
        // edge where it is: a width of 100 with pivot 0.5 gives 50, and at a width of 200 the
        // pivot becomes 0.25, which is 50 again.
        float left = CardsHeapInfo.Pivot.X * CardsHeapInfo.Width;
        CardsHeapInfo.Width = CardsHeapInfoGridLayout.PreferredWidth;
        CardsHeapInfo.Pivot = CardsHeapInfo.Pivot.WithX(left / CardsHeapInfo.Width);
    }

    /// <summary>
    /// Turns each readable part half round its vertical axis, against the mirrored parent. A new
    /// text or picture that must not appear reversed on the opponent's side belongs in this list.
    /// </summary>
    private void UndoMirroring()
    {
        Transform[] readable =
        [
            CardsHeapInfo.Transform, NameCtrl.Transform, TextCrystalHealth.Transform, VoiceInfo.Transform, HeadParent.Transform,
            OppentNextCardAnchor.Transform,
        ];
        foreach (var part in readable)
            part.LocalEulerAngles = new Vector3(0, -180, 0);
        TextPlayerName.Align = Alignment.Right;
    }
}
