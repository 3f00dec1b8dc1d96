namespace Arvenhold.Client.UI;

/// <summary>Binds an item of a <see cref="UIWarpContent"/> to a row.</summary>
public sealed class UIWarpContentItem : Component
{
    private const float GlideSeconds = 0.5f;

    private Tween? _glide;

    /// <summary>-1 while the item is idle.</summary>
    public int Index { get; private set; } = -1;

    public UIWarpContent WarpContent { get; set; } = null!;

    /// <summary>Puts the item into that row's cell, or lets it glide there, and has it filled.</summary>
    public void SetIndex(int index, bool move)
    {
        Index = index;
        _glide?.Kill();
        var cell = WarpContent.getLocalPositionByIndex(index);
        _glide = move ? Transform.TweenLocalPosition(cell, GlideSeconds) : null;
        if (!move)
            Transform.LocalPosition = cell;

        SceneObject.Name = WarpCells.NameOf(index);
        if (index >= 0)
            WarpContent.onInitializeItem?.Invoke(SceneObject, index);
    }
}
