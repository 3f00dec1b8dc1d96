namespace Arvenhold.Client.Modes;

internal static class PooledRows
{
    /// <summary>Gives the list its pool of rows, and no data yet. Only rows that have data are filled.</summary>
    public static void MakeRows<TRow>(this UIWarpContent_V2 list, Func<SceneObject, TRow> make, Action<TRow, int> fill) where TRow : Component
    {
        list.onInitializeItem = (row, index) =>
        {
            if (index >= 0 && index < list.dataCount)
                fill(row.Get<TRow>()!, index);
        };
        list.Init();
        list.CreateTemplateForShow([.. Enumerable.Range(0, list.ItemTemplateCount).Select(_ => make(list.content.SceneObject).SceneObject)]);
        list.SetDataCount(0);
    }
}
