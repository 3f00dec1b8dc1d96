namespace Arvenhold.Client.UI;

/// <summary>The base of a row that shows one data object. It keeps no index: it is found by that object's identity.</summary>
public class ZrBaseItemCtrl : Component
{
    public object? baseData;

    /// <summary>An override shows the data and records it in <see cref="baseData"/>.</summary>
    public virtual void RefreshData(object? data) { }
}
