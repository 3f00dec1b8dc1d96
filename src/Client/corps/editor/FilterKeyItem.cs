/*
 * A click only passes the button's key to the bar, which decides on the choice and then calls
 * SetSelected on its buttons; Init must run first, as it stores both key and bar.
 */
namespace Arvenhold.Client.Corps;

/// <summary>One key button of a <see cref="CardFilterCtrl"/>.</summary>
public sealed class FilterKeyItem : Component
{
    public Text FilterKeyName = null!;
    public Image? Icon;

    /// <summary>Marks the key that is chosen.</summary>
    public SceneObject Effect = null!;

    private ValueAndKeyName _keyData = null!;
    private CardFilterCtrl _ctrl = null!;

    public void Init(ValueAndKeyName Data, CardFilterCtrl ctrl)
    {
        _keyData = Data;
        _ctrl = ctrl;
        SceneObject.Name = "Key" + Data.keyName;
        // Falls back to the key's own name when the lookup gives null.
        FilterKeyName.SetText(LangDicPick.GetLoadedString(Data.keyName) ?? Data.keyName);
        if (Data.hasIcon)
            Icon?.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("Filter", Data.IconName);
    }

    public void OnClick() => _ctrl.OnSelectFilterKey(_keyData);

    public void SetSelected(ValueAndKeyName Data) => Effect.Active = Data == _keyData;
}
