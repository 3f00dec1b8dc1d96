using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Corps;

/// <summary>Makes the icons of the editors' strips and wheels.</summary>
internal static class DeckIcons
{
    /// <summary>An icon that can be dragged up out of a stack, or down out of a deck.</summary>
    /// <param name="showsCanAdd">It says whether the deck takes another copy, in place of its own count.</param>
    /// <param name="dialog">What the card's information screen returns to.</param>
    public static CardIconForUICtrl Make(
        CorpsCardModel entry, Transform parent, float scale, bool isInStack, bool showsCanAdd, SceneObject? dialog)
    {
        var context = isInStack ? CorpsType.CorpsSceneInHead : CorpsType.CorpSceneInCorp;
        var icon = CardIconForUICtrl.ShowCard(entry.CM, parent, scale, corpsType: context, cardDialogParent: dialog,
            corpsCardModel: entry).Get<CardIconForUICtrl>()!;
        icon.OriginPos = icon.Transform.Position;
        icon.SelectTweenMode = SelectTweenMode.Scale;
        icon.SceneObject.Add<DragMe>().dragDirection = DragDirection.Vertical;
        if (showsCanAdd)
            icon.SetCanAddToCurCorpsState();
        else
            icon.ShowCardCount(entry.Count);
        return icon;
    }
}
