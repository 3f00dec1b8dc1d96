using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Corps;

// Which cards may change sides, and what the player is told meanwhile.
public partial class TeamEditCtrl : ICardTable
{
    public SceneObject DropAreaForCorps = null!, DropAreaForHead = null!;
    public SceneObject OperationPinter = null!, UpPinter = null!, DownPinter = null!;
    public Text OperationName = null!;

    /// <summary>Holds a card while it fades or flies back.</summary>
    public Transform CardStop = null!;

    /// <summary>Takes all input while a move plays.</summary>
    public SceneObject goMask = null!;

    private CardDrag? _drag;

    /// <summary>A card is in the hand, or its move still plays. There is one move at a time.</summary>
    public bool InCardChanging { get; private set; }

    public void EndMove() => InCardChanging = goMask.Active = false;

    /// <summary>Says where the card in the hand may go.</summary>
    public void ShowOperationPinter(bool isUp)
    {
        InfoForCardAssistant.Active = TipsInfo.Active = false;
        OperationName.SetText(isUp ? LangDicTeamEdit.addToCorps : LangDicTeamEdit.removeToCorps);
        UpPinter.Active = isUp;
        DownPinter.Active = !isUp;
        OperationPinter.Active = true;
    }

    /// <summary>A guide that asks for this very drag gets it, whatever the deck says.</summary>
    bool ICardTable.MayLift(CardIconForUICtrl icon) => IsLoaded && !InCardChanging
        && (IsInStack(icon) ? Admits(icon.CorpsCardModel!) || _isHadGuide : IsInDeck(icon));

    void ICardTable.OnLifted(CardIconForUICtrl icon)
    {
        InCardChanging = true;
        DropAreaForCorps.Active = DropAreaForHead.Active = true;
        ShowOperationPinter(isUp: IsInStack(icon));
    }

    bool ICardTable.Takes(CardIconForUICtrl icon, SceneObject slot) => IsInStack(icon)
        ? slot == DropAreaForCorps && Admits(icon.CorpsCardModel!)
        : slot == DropAreaForHead;

    void ICardTable.OnPutBack(CardIconForUICtrl icon)
    {
        if (IsInStack(icon))
            icon.SetCanAddToCurCorpsState();
        else
            icon.ShowCardCount(icon.CorpsCardModel!.Count);
        goMask.Active = true;
        OperationPinter.Active = DropAreaForCorps.Active = DropAreaForHead.Active = false;
        InfoForCardAssistant.Active = InCardAssitanting;
        TipsInfo.Active = !InCardAssitanting && MissingCards > 0;
    }

    void ICardTable.Move(CorpsCardModel card)
    {
        if (StackCards?.Contains(card) != true)
            RemoveFromCorps(card);
        else if (_replaceDotHaveCard != null)
            RemoveFromCorpsForDotHave(_replaceDotHaveCard, card);
        else
            AddToCorps(card);
    }

    private static bool Admits(CorpsCardModel entry) =>
        Corps.CanAddToCardInCorp(entry, (_, reason, _) => AlertManager.ShowMini(reason));

    private bool IsInStack(CardIconForUICtrl icon) => StackCards?.Contains(icon.CorpsCardModel!) == true;

    private bool IsInDeck(CardIconForUICtrl icon) => CorpsCards?.Contains(icon.CorpsCardModel!) == true;
}
