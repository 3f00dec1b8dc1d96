namespace Arvenhold.Game.Gallery.Pages;

/// <summary>A page of cells that are titled with their names, each with a "Sample" in it.</summary>
public abstract class CellsPage : GalleryPage
{
    private SceneObject _cells = null!;

    protected void ShowCells(string template)
    {
        OpenGame();
        _cells = Show(template);
        foreach (var cell in _cells.Transform.Children)
            cell.Find("Name")!.SceneObject.Get<Text>()!.Value = cell.SceneObject.Name;
    }

    protected SceneObject Sample(string cell) => _cells.Child($"{cell}/Sample")!;
}
