/*
 * Fills a scroll list with invented lines of talk, in which name, portrait and words follow from
 * the row's index alone. Lines returns a callback with two uses: without an item it only makes a
 * bare row from the template, and with one it moves that row under the parent and has Show fill
 * it.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>A made-up line of talk, as high as its words need.</summary>
public sealed class SampleLineCtrl : ScrollBaseItem
{
    private static readonly string[] Names = ["Maren", "Odo", "Aldith", "Ilune", "Brannoch"];

    private static readonly string[] Sayings =
    [
        "Anyone for a duel?",
        "Hold the lancers back until the archers have been played, then send them round the far side of the bridge.",
        "Well fought!",
        "I swapped the catapult for two pikes, and the deck has not lost since.",
        "The colossus costs ten, I know, but once it stands on the field with a font behind it there is hardly anything "
            + "that brings it down before it reaches the crystal.",
        "One more and I am off.",
        "Good luck in the tournament.",
    ];

    public RawImage Portrait = null!;
    public Text Name = null!;
    public Text Words = null!;

    /// <summary>A list's create callback, for as many lines as there are at the time.</summary>
    public static ScrollListCtrl.CreateShowItemCallBack Lines(Func<int> count) => (item, parent, idx) =>
    {
        if (item == null)
            return Assets.Load<Template>("Gallery/Lists/Line")!.Instantiate(parent).Get<SampleLineCtrl>();
        // The count is asked again on each such call, so the list may grow or shrink meanwhile;
        // null answers an index outside it.
        if (idx < 0 || idx >= count())
            return null;

        item.Transform.SetParent(parent, keepWorldPlacement: false);
        ((SampleLineCtrl)item).Show(idx);
        return item;
    };

    private void Show(int idx)
    {
        Idx = idx;
        // Faces are numbered from 1: index 6 gives Face_2, the name "Odo · 7" and the last saying.
        Portrait.Texture = Assets.Load<Texture>($"BuildOut/Textures/ResIcon/Res_128/Face_{idx % Names.Length + 1}");
        Name.Value = $"{Names[idx % Names.Length]} · {idx + 1}";
        Words.Value = Sayings[idx % Sayings.Length];
        // The words must be set first, because the row's height is their preferred height plus 62.
        Rect.Height = Words.PreferredHeight + 62;
    }
}
