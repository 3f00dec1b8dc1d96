namespace Arvenhold.Client.Collection;

/// <summary>One of the two big bookmarks that choose between whole cards and pieces.</summary>
public sealed class CollectionRaceBtnParentCtrl : CollectionBaseRaceBtnCtrl
{
    public static CollectionRaceBtnParentCtrl GetBtn(SceneObject parent) =>
        SageBook.Make<CollectionRaceBtnParentCtrl>(parent, SageBook.CollectionTemplates + "RaceBtnParent", "RaceBtnParent");

    /// <summary>The cards' bookmark has the index 0, the pieces' 1.</summary>
    internal static (CollectionRaceBtnParentCtrl Card, CollectionRaceBtnParentCtrl Piece) GetPair(
        SceneObject parent, string cardName, Vector3 scale, ZrCallBackInt onClick)
    {
        var (card, piece) = (GetBtn(parent), GetBtn(parent));
        card.Init(0, cardName, "storybook_tip_om4", "storybook_tip_un4", scale, RedPointinfoType.None, onClick);
        piece.Init(1, LangDicCommon.resPiece.value, "storybook_tip_om3", "storybook_tip_un5", scale, RedPointinfoType.None,
            onClick);
        return (card, piece);
    }
}
