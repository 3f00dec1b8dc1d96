/*
 * Plays the short effects around cost and card draws, and shows what the player may see of the
 * opponent's cards. Played cards go through a queue that a single coroutine, FlipWaitingCards,
 * empties one at a time. The opponent's next card is one icon that is kept and reused:
 * ShowOppentNextCard creates, hides or replaces it, and ShowOtherPlayerGetCard decides after a
 * draw whether it may be seen. Icons and cost tips are recycled or pooled, so each use must set
 * the state that the last one changed.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Collection;
using Arvenhold.Client.Corps;

namespace BattleLogic;

// The flashes around cost and draw pile, and what the player gets to see of the opponent's cards.
public partial class BattleFieldUIController
{
    private const string CostTipPath = "BuildOut/BattleTemplates/BattleCostTip.template";
    /// <summary>
    /// A played card takes 0.6 seconds to flip and 1.5 to be read, so the next one in the queue
    /// starts after about 2.1 seconds.
    /// </summary>
    private const float FlipSeconds = 0.6f, ReadingSeconds = 1.5f, MoveSeconds = 0.5f;

    public SceneObject Slider_cost = null!, CostLogo = null!;

    /// <summary>The cost has been filled up; its refill has become ready at once.</summary>
    public SceneObject Effect_Daojsfy = null!, Effect_PenQuan = null!;

    public SceneObject Effect_GetNextCard = null!, Effect_GetNextCardForSkill = null!;
    public SceneObject AnimationCardParent = null!;
    public ClipPlayer OpponentFlipCard = null!;
    public RawImage AnimationCardBack = null!, AnimationBackgroundCardBack = null!;
    public SceneObject HandCardsShowAnchor = null!;

    /// <summary>Where the players' phrases pass.</summary>
    public Transform PhraseLane = null!;

    /// <summary>What the opponent has played and the screen has not finished showing, the oldest first.</summary>
    private readonly Queue<CardBaseModel> _waitingShow = [];
    /// <summary>
    /// Null until the first card is shown. Hiding only fades it out, and the same icon serves the
    /// next card.
    /// </summary>
    private CardIconForBattleCtrl? _nextOppentCard;

    /// <summary>Lifts the cost bar above the tutorial's shade, or puts it back.</summary>
    public void SetSliderCost(bool isHigh)
    {
        var canvas = Slider_cost.GetOrAdd<Canvas>();
        canvas.OverrideOrder = isHigh;
        canvas.Order = isHigh ? 2 : 0;
    }

    public void ShowCostTip(float costNum)
    {
        var logo = CostLogo.Transform;
        logo.TweenScale(1.2f, 0.2f).OnComplete(() => logo.TweenScale(1, 0.2f));
        ZrResources.LoadAsync<Template>(CostTipPath, asset =>
        {
            // The template arrives later, and by then the logo may have been destroyed with the
            // screen.
            if (asset is not Template template || logo == null)
                return;
            var tip = ObjectPoolManager.CreatePooled(template);
            LogicUtils.SetParent(tip, CostLogo);
            var label = tip.Get<Text>()!;
            label.SetText($"+{costNum:0.00}");
            // A tip from the pool still has the half transparency at which its last use ended.
            label.Alpha = 1;
            tip.Transform.TweenLocalPosition(new Vector3(0, 50, 0), MoveSeconds);
            label.TweenAlpha(0.5f, MoveSeconds).OnComplete(() => ObjectPoolManager.DestroyPooled(tip));
        });
    }

    public void ShowCostValueToMaxEffect() => StartTask(ShowFor(Effect_Daojsfy, 2));

    public void ShowCostRecoverOKEffect() => StartTask(ShowFor(Effect_PenQuan, 2));

    public void ShowGetNextCardEffect(TypeForGet type) =>
        StartTask(ShowFor(type == TypeForGet.RandomForRule ? Effect_GetNextCard : Effect_GetNextCardForSkill, 1));

    /// <summary>Turns up the card that the opponent has played, after those that still wait.</summary>
    public void ShowCardPlayTip(BattlePlayerCtrl player, CardBaseModel cm)
    {
        _waitingShow.Enqueue(cm);
        // A card leaves the queue only after its turn, so a count of one means that no coroutine
        // is running. With more, the running one will reach this card, and a second would flip two
        // at once.
        if (_waitingShow.Count == 1)
            StartTask(FlipWaitingCards(player));
    }

    public void ShowOppentNextCard(BattlePlayerCtrl playerCtrl, bool isShow)
    {
        var next = playerCtrl.NextCard;
        if (isShow && next == null)
            Log.Info("敌军排堆没牌了");

        // Hides the icon, whether that was asked for or the pile has no next card. If none was
        // ever made, there is nothing to do.
        if (!isShow || next == null)
        {
            if (_nextOppentCard == null)
                return;
            // Stops a replacement under way, whose last step would fade the icon in again.
            _nextOppentCard.Transform.KillTweens();
            ZrAnimFade.ShowFadeOut(_nextOppentCard.SceneObject);
        }
        else if (_nextOppentCard == null)
        {
            _nextOppentCard = ShowIcon(next, OpponentPlayer.OppentNextCardAnchor, 0.6f, playerCtrl, showInfo: false);
            ZrAnimFade.ShowFadeIn(_nextOppentCard.SceneObject, duration: 0);
        }
        else
        {
            ReplaceNextCard(_nextOppentCard, next);
        }
    }

    /// <summary>Keeps the opponent's next card up to date for a player whom a status lets see it.</summary>
    public void ShowOtherPlayerGetCard(BattlePlayerCtrl player, TypeForGet getType)
    {
        // Only the opponent's regular draws matter here; cards gained in other ways leave the icon
        // as it is.
        if (player.Faction != CardFaction.Opponent || getType != TypeForGet.RandomForRule)
            return;
        var statuses = ArmyStatusBaseModel.GetStatusManagerByTargetId(StatusModelType.Player, LocalPlayer.PlayerId);
        // No status manager for the local player counts as not being allowed to see, and hides the
        // icon.
        ShowOppentNextCard(player,
            statuses?.LstStatusItems.Any(item => item.status.eventType == AffectEventType.ShowOppentNextCard) ?? false);
    }

    public IEnumerator ShowOpponentPlayerHandCards(List<CardBaseModel> cards, BattlePlayerCtrl player)
    {
        // ConvertAll makes the icons at once, so the loops below name and later recycle the same
        // ones. A lazy query would create them anew in each loop.
        var icons = cards.ConvertAll(card => ShowIcon(card, HandCardsShowAnchor, 0.3f, player, showInfo: true));
        foreach (var icon in icons)
            icon.SceneObject.Name = icon.Model!.Name;
        yield return Wait.Seconds(5);
        // An icon may have been destroyed during the five seconds, and is then skipped.
        foreach (var icon in icons)
            icon.OrNull()?.Recycle();
    }

    private static IEnumerator ShowFor(SceneObject effect, float seconds)
    {
        effect.Active = true;
        yield return Wait.Seconds(seconds);
        effect.Active = false;
    }

    private static CardIconForBattleCtrl ShowIcon(CardBaseModel card, SceneObject anchor, float scale, BattlePlayerCtrl player,
        bool showInfo) =>
        CardIconForBattleCtrl.ShowCard(card, anchor.Transform, scale, 0, false, CorpsType.Default, player, null, showInfo)
            .Get<CardIconForBattleCtrl>()!;

    /// <summary>
    /// Needs the opponent's model to be known already. Both pictures share the one texture.
    /// </summary>
    private void LoadOpponentCardBack()
    {
        string path = $"BuildOut/Textures/ResIcon/Res_256/CardBack_{Players.GetOpponentPlayerModel()!.CardBackId}.png";
        AnimationCardBack.Texture = AnimationBackgroundCardBack.Texture = ZrResources.Load<Texture>(path);
    }

    private IEnumerator FlipWaitingCards(BattlePlayerCtrl player)
    {
        // Peeks first and removes the card only after the loop's body, so that ShowCardPlayTip
        // sees the queue as busy while a card is being shown.
        for (; _waitingShow.TryPeek(out var card); _waitingShow.Dequeue())
        {
            var icon = ShowIcon(card, AnimationCardParent, 0.55f, player, showInfo: true);
            icon.CatchesPointer = false; // Its text shows by itself, and the large copy would not fit on the screen.
            // The card starts with its back to the viewer and is turned upright after the flip.
            icon.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
            OpponentFlipCard.Stop();
            OpponentFlipCard.Play();
            yield return Wait.Seconds(FlipSeconds);

            // Under the opponent's hand count, the local zero that the card flies to below is the
            // place of that count.
            icon.Transform.SetParent(OpponentPlayer.TextHandCards.Transform);
            icon.Transform.Rotation = Quaternion.Identity;
            icon.ShowCardInfoTipInBattle(AnchorPoint.Left);
            // With hand and pile both empty, no further card back should lie beneath the one being
            // turned.
            if (player.HandCards.Count + player.StackCards.Count == 0)
                AnimationBackgroundCardBack.SceneObject.Active = false;
            yield return Wait.Seconds(ReadingSeconds);

            icon.deleteCardInfoTip();
            icon.Transform.TweenScale(0, 1);
            // The loop does not wait for this flight. The icon is recycled after half a second,
            // before its one-second shrinking has ended.
            icon.Transform.TweenLocalPosition(Vector3.Zero, MoveSeconds).OnComplete(icon.Recycle);
        }
    }

    /// <summary>The card shown so far goes to the opponent's hand, and the next takes its place.</summary>
    private void ReplaceNextCard(CardIconForBattleCtrl icon, CardBaseModel next)
    {
        icon.Transform.KillTweens();
        icon.Transform.TweenScale(0, MoveSeconds);
        // Moves in world space, as the hand count has another parent. The icon stays under its
        // anchor, so local zero brings it back there, and its data changes only once it has
        // arrived.
        icon.Transform.TweenPosition(OpponentPlayer.TextHandCards.Transform.Position, MoveSeconds).OnComplete(() =>
        {
            icon.RefreshData(next);
            icon.Transform.LocalPosition = Vector3.Zero;
            icon.Transform.TweenScale(0.5f, MoveSeconds);
            ZrAnimFade.ShowFadeIn(icon.SceneObject);
        });
    }
}
