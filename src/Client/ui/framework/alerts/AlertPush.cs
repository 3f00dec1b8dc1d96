namespace Arvenhold.Client.UI;

/// <summary>The one notice for texts that the server pushes during play.</summary>
public sealed class AlertPush : Component
{
    private static AlertPush? _inst;

    public Text labelText = null!;

    public static AlertPush? inst => _inst = _inst.OrNull() ?? AlertManager.MakeHidden<AlertPush>("AlertPush");

    public void Show(bool isShow, string? msg)
    {
        SceneObject.Active = isShow;
        Transform.SetAsLastSibling();
        labelText.SetText(msg);
    }

    public void OnClickClose() => Show(false, "");
}
