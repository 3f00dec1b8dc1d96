/*
 * Holds the data of a contents row and the item that displays it. SageBookCatalogCtrl makes the
 * items once and refills them through RefreshCatalogData as pages turn, so an item is tied to a
 * place on the page and not to a chapter. A click hands the current row back to the catalogue,
 * which opens it.
 */
using Arvenhold.Client.Modes;

namespace Arvenhold.Client.Collection;

/// <summary>A row of the Chronicle's contents: a chapter, or one of its parts.</summary>
/// <param name="SubChapterId">Below 1 for the chapter as a whole.</param>
public sealed record CatalogData(
    string ParagraphId, int SubChapterId, string ChapterTitle, ChapterType CurChapterType, bool IsAlreadyInProcess)
{
    public static CatalogData Parse(object? entry)
    {
        var row = new RecordReader(entry);
        // A row that names no type counts as a main chapter, and one without a part id as the
        // chapter as a whole.
        return new(row.Text("paragraphId", ""), row.Int("subChapterId", 0), row.Text("title", ""),
            (ChapterType)row.Int("chapterType", (int)ChapterType.MainChapter),
            row.Map.TryGetValue<bool>("isAlreadyInProcess"));
    }
}

public sealed class CatalogItemCtrl : Component
{
    private static readonly Color InProcess = new(89 / 255f, 19 / 255f, 19 / 255f, 1),
        Ink = new(58 / 255f, 48 / 255f, 38 / 255f, 1);

    public Text CatalogTitle = null!;

    private SageBookCatalogCtrl _catalogCtrl = null!;
    private CatalogData? _curData;

    public static CatalogItemCtrl Show(SceneObject parentObj, SageBookCatalogCtrl bookCtrl, string name)
    {
        var item = SageBook.Make<CatalogItemCtrl>(parentObj, SageBook.Templates + "CatalogItem", name);
        item._catalogCtrl = bookCtrl;
        // The item starts hidden, until the catalogue has a row for it.
        item.RefreshCatalogData(null);
        return item;
    }

    /// <param name="data">None hides the item.</param>
    public void RefreshCatalogData(CatalogData? data)
    {
        _curData = data;
        SceneObject.Active = data != null;
        if (data == null)
            return;
        bool isPart = data.CurChapterType is ChapterType.SubChapter or ChapterType.Mission;
        // Size and weight are set on every refill, because the same item may have held the other
        // kind of row before.
        CatalogTitle.Size = isPart ? 32 : 36;
        CatalogTitle.Bold = !isPart;
        CatalogTitle.Color = data.IsAlreadyInProcess ? InProcess : Ink;
        CatalogTitle.SetText(new string(' ', isPart ? 4 : 1) + data.ChapterTitle);
    }

    public void OnClickCatalogItem()
    {
        if (_curData != null)
            _catalogCtrl.OnClickCatalogItem(_curData);
    }
}
