using System.Globalization;
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Corps;

/// <summary>
/// A deck in a ring of decks. The one that the ring turns to becomes the player's selected deck. For scripts only.
/// </summary>
public sealed class CorpsSlotCtrl : UIBaseItemCtrl
{
    /// <summary>Shown while the slot is lit.</summary>
    public SceneObject CorpsInfo = null!;

    public RawImage RaceBg = null!;
    public Text TxtWinRate = null!, TxtUsageCount = null!;
    public DeckCountsView Counts = null!;
    public Button Button = null!;

    private CorpsModel? _model;

    public delegate void OnSelectCorpsHandler(int index, CorpsModel model, CorpsSlotCtrl ctrl);

    /// <summary>Raised by every slot: a screen must unsubscribe when it closes.</summary>
    public static event OnSelectCorpsHandler? SelectCorps;

    public override void InitWithData(object? data)
    {
        if (data is not CorpsModel deck)
            return;
        base.InitWithData(_model = deck);
        SetName(deck.CorpsName);
        RaceBg.Load(DeckPictures.Plate(deck.BaseRace, isSelected: true));
        TxtWinRate.SetText((deck.WinRate * 100).ToString("0.00", CultureInfo.InvariantCulture) + "%");
        TxtUsageCount.SetText(ValueText.Of(deck.UsageCount));
        Counts.Show(deck);
        DeHilighted();
    }

    public override void Hilighted()
    {
        CorpsInfo.Active = Button.Chosen = true;
        if (_model != null)
            Player.LocalPlayer.SelectedCorpsId = _model.CorpsId;
    }

    public override void DeHilighted() => CorpsInfo.Active = Button.Chosen = false;

    public void OnClickSelect()
    {
        if (_model == null)
            return;
        Player.LocalPlayer.SelectedCorpsId = _model.CorpsId;
        CorpsInfo.Active = false;
        Button.Chosen = true;
        SelectCorps?.Invoke(DataIndex, _model, this);
    }
}
