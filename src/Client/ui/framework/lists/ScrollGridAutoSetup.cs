namespace Arvenhold.Client.UI;

/// <summary>Beside a plain scroll view: gives its content the length of a grid's lines and their gaps.</summary>
public sealed class ScrollGridAutoSetup : Component
{
    public bool isHorizontal;
    public float spaceEnd = 20;

    /// <summary>Asks for one refresh in the next frame.</summary>
    public bool refreshGrid;

    public void RefreshGrid()
    {
        if (SceneObject.GetInChildren<GridLayout>() is not { } grid)
        {
            Log.Error($"{this} found no grid layout.");
            return;
        }
        if (SceneObject.Get<ScrollView>()?.Content is not { } content)
        {
            Log.Error($"{this} found no scroll view.");
            return;
        }

        float lines = MathF.Ceiling((float)grid.Transform.Children.Count / grid.ConstraintCount);
        var length = new Vector2(spaceEnd) + (grid.CellSize + grid.Spacing) * lines;
        content.SizeDelta = isHorizontal ? content.SizeDelta.WithX(length.X) : content.SizeDelta.WithY(length.Y);
        Log.Info("RefreshGrid:自动设置：" + content.SizeDelta);
    }

    protected override void OnStart() => RefreshGrid();

    protected override void OnUpdate()
    {
        if (!refreshGrid)
            return;
        refreshGrid = false;
        RefreshGrid();
    }
}
