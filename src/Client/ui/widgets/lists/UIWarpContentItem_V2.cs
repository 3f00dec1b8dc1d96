namespace Arvenhold.Client.UI;

/// <summary>Binds an item of a <see cref="UIWarpContent_V2"/> to a row.</summary>
public sealed class UIWarpContentItem_V2 : Component
{
    /// <summary>-1 for none. Setting it puts the item into that row's cell and has it filled.</summary>
    public int Index
    {
        get;
        internal set
        {
            field = value;
            Transform.LocalPosition = WarpContent_v2.getLocalPositionByIndex(value);
            SceneObject.Name = WarpCells.NameOf(value);
            WarpContent_v2.onInitializeItem?.Invoke(SceneObject, value);
        }
    } = -1;

    internal UIWarpContent_V2 WarpContent_v2 { get; set; } = null!;

    internal void setNewDataIndex(int index)
    {
        if (index != Index)
            Index = index;
    }
}
