namespace Arvenhold.Game.Gallery.Pages;

/// <summary>A page whose cards come from a real local server, as a new player of it owns them.</summary>
public abstract class CardPage : GalleryPage
{
    private Transform? _table;

    protected void LogIn()
    {
        OpenGame();
        DemoPlayer.LogIn(Pilot);
    }

    protected List<CardBaseModel> Load(params IEnumerable<int> ids)
    {
        List<CardBaseModel>? loaded = null;
        CardDataManager.GetInstence().GetCardAndSkillInfosByBatch(
            [.. ids.Select(id => ValueText.Of(id))], Player.LocalPlayer.PlayerID,
            hasStory: true, isSimple: false, isCardId: true, (cards, _) => loaded = cards, error => Log.Error(error));
        Pilot.Until("the cards", () => loaded != null);
        return [.. loaded!.OrderBy(card => card.CardId)];
    }

    protected CardBaseModel Card(int id) => Load(id)[0];

    /// <summary>The next place on a table of cards, with a line above it.</summary>
    protected Transform Place(string caption)
    {
        _table ??= Show("Gallery/Cards/Table").Transform;
        var place = Instantiate("Gallery/Cards/Place", _table);
        place.Child("Caption")!.Get<Text>()!.Value = caption;
        return place.Transform;
    }

    protected CardIconForUICtrl Icon(string caption, CardBaseModel card, CorpsType context = CorpsType.None,
        CorpsCardModel? entry = null) =>
        CardIconForUICtrl.ShowCard(card, Place(caption), corpsType: context, corpsCardModel: entry).Get<CardIconForUICtrl>()!;

    protected CardIconPieceCtrl PieceIcon(string caption, int id, int pieces)
    {
        var icon =
            CardIconPieceCtrl.ShowCard(Card(id), Place(caption), isPiece: true, isShowProgress: true).Get<CardIconPieceCtrl>()!;
        icon.UpdatePieceCount(pieces, isShow: true);
        return icon;
    }

    /// <summary>Presses a card for long enough to bring up its tip, and keeps the button down.</summary>
    protected void HoldDown(SceneObject icon)
    {
        Pilot.Hover(Pilot.Reach(icon));
        Pilot.SetButton(down: true);
        Pilot.WaitFor("CardInfoTip");
    }
}
