/*
 * Builds the two check boxes that switch between normal and flash cards, and lays out each box
 * with its label. GetPair wires both so that a click marks its own box, clears the other and only
 * then reports the type to the caller. LayOut is handed to the text lookup as a callback, and it
 * centres box and label as one group once the text is there.
 */
namespace Arvenhold.Client.Collection;

/// <summary>
/// None means that nothing has been chosen yet, which lets a first choice of Normal count as a
/// change.
/// </summary>
public enum SplitCardType { None, Normal, Flash }

/// <summary>A check box with a label, which chooses normal or flash cards. Its dialog deselects it.</summary>
public sealed class SageBookCardTypeBtnCtrl : Component
{
    private const float Gap = 10;

    public Text Name = null!;
    public SceneObject SelectEff = null!;

    private int _cardType;
    private ZrCallBackInt? _clickCallBack;

    public static SageBookCardTypeBtnCtrl GetBtn(SceneObject parent) =>
        SageBook.Make<SageBookCardTypeBtnCtrl>(parent, SageBook.Templates + "SageBookCardTypeBtn", isSetSizeZero: true);

    public void Init(string nameLandKey, int type, ZrCallBackInt? clickCallBack)
    {
        _cardType = type;
        _clickCallBack = clickCallBack;
        LangDicSage.GetString(nameLandKey, LayOut);
    }

    public void OnClick()
    {
        // A click on a box that is already selected leaves it selected and still calls back, so
        // the listener has to ignore repeats itself.
        SelectEff.Active = true;
        _clickCallBack?.Invoke(_cardType);
    }

    public void OnDeselect() => SelectEff.Active = false;

    /// <summary>Fills the strip with both buttons, each of which deselects the other. Neither is selected yet.</summary>
    internal static Dictionary<SplitCardType, SageBookCardTypeBtnCtrl> GetPair(UIRect strip, Action<SplitCardType> onChosen)
    {
        var (normal, flash) = (GetBtn(strip.SceneObject), GetBtn(strip.SceneObject));
        normal.Init(LangDicSage.normalCard, (int)SplitCardType.Normal, type => Choose(type, other: flash));
        flash.Init(LangDicSage.flashCard, (int)SplitCardType.Flash, type => Choose(type, other: normal));
        strip.SizeDelta = new(ZrLanguage.language is ZrLanguage.Language.cn or ZrLanguage.Language.tw ? 305 : 527, 100);
        return new() { [SplitCardType.Normal] = normal, [SplitCardType.Flash] = flash };

        void Choose(int type, SageBookCardTypeBtnCtrl other)
        {
            other.OnDeselect();
            onChosen((SplitCardType)type);
        }
    }

    private void LayOut(string? text)
    {
        // The text can come after the button has been destroyed, and then there is nothing left to
        // lay out.
        if (IsDestroyed)
            return;
        Name.SetText(text);
        var box = SelectEff.Transform.Parent!;
        float boxWidth = box.SceneObject.Rect!.Size.X, width = Name.PreferredWidth + 2;
        Name.Rect.SizeDelta = Name.Rect.SizeDelta with { X = width };
        int direction = ZrLanguage.isRightToLeft ? -1 : 1;
        // Each part moves by half of the other's width plus the gap. With a box of 40, a label of
        // 100 and a gap of 10, the box centre is at -55 and the label centre at 25, so the group
        // spans -75 to 75. Right-to-left languages mirror both signs.
        box.LocalPosition = new(-direction * (Gap + width) / 2, 0, 0);
        Name.Transform.LocalPosition = new(direction * (Gap + boxWidth) / 2, 0, 0);
    }
}
