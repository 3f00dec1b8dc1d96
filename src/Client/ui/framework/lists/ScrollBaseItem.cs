namespace Arvenhold.Client.UI;

/// <summary>The base of a <see cref="ScrollListCtrl"/>'s rows. A row's pivot is on its top edge.</summary>
public class ScrollBaseItem : UIComponent
{
    /// <summary>The data index that the row shows. The create callback sets it; the list renumbers it.</summary>
    public int Idx;

    /// <summary>Its height is the row's. The row's own rectangle, unless the template names another.</summary>
    public UIRect ItemRect { get => field ?? Rect; set; } = null!;
}
