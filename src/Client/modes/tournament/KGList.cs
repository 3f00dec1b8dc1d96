namespace Arvenhold.Client.Modes;

/// <summary>
/// A scrolling list that takes one row a frame, so that a page opens without a jolt. A new filling ends the last.
/// </summary>
public sealed class KGList : Component
{
    /// <summary>Its layout places the rows and gives it its height.</summary>
    public UIRect Content = null!;

    public void Clear()
    {
        StopTasks();
        LogicUtils.ClearAllOldContents(Content.Transform, clearImmedatia: true);
        Content.AnchoredPosition = Content.AnchoredPosition.WithY(0);
    }

    /// <param name="addRow">Makes an item's row under the parent that it is given.</param>
    public void Fill<T>(IEnumerable<T> items, Action<SceneObject, T> addRow, ZrCallBackVoid? onFilled = null)
    {
        Clear();
        if (SceneObject.IsActiveInTree)
            StartTask(AddRows());

        IEnumerator AddRows()
        {
            foreach (var item in items)
            {
                // Not even the first in the frame that has read the reply.
                yield return null;
                addRow(Content.SceneObject, item);
            }
            yield return null;
            onFilled?.Invoke();
        }
    }
}
