namespace Arvenhold.Client.Corps;

/// <summary>What an editor's player has changed about a deck, and how much of it the server knows.</summary>
public sealed class DeckChanges
{
    /// <summary>The deck differs from the saved one, and the player has not yet decided what becomes of that.</summary>
    public bool CorpsIsChange { get; private set; }

    /// <summary>Its cards or its name have changed since the editor was opened, so its caller must draw it again.</summary>
    public bool NeedReLoad { get; private set; }

    /// <summary>The deck as the server has it.</summary>
    public List<CorpsCardModel> SavedCards { get; private set; } = [];

    /// <summary>Whoever tries in vain again may leave the changes behind.</summary>
    public bool HasSaveFailed { get; private set; }

    public void NoteCards() => CorpsIsChange = NeedReLoad = true;

    public void NoteName() => NeedReLoad = true;

    public void NoteSaved(List<CorpsCardModel> cards)
    {
        SavedCards = cards;
        CorpsIsChange = false;
        HasSaveFailed = false;
    }

    public void NoteFailedSave() => HasSaveFailed = true;

    /// <summary>The player closes the editor: what is not saved by now is given up.</summary>
    public void Settle() => CorpsIsChange = false;
}

/// <summary>Changes that were cut short by another screen.</summary>
/// <param name="Saved">The deck as the server had it then.</param>
public sealed record KeptDeck(List<CorpsCardModel> Cards, List<CorpsCardModel> Saved)
{
    /// <summary>False for a deck that has been emptied or replaced since.</summary>
    public bool Fits(List<CorpsCardModel> deck) => Copies(deck).SetEquals(Copies(Saved));

    private static HashSet<(string, int)> Copies(List<CorpsCardModel> deck) =>
        [.. deck.Select(entry => (entry.CM.PrId, entry.Count))];
}
