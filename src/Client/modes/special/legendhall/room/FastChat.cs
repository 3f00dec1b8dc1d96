/*
 * Holds both ends of a set phrase: the button that sends it and the text that floats over the
 * room. A button knows only its id and hands that to its callback as text. The room later turns
 * the id back into a phrase and calls Float, whose item removes itself when its crossing ends.
 */
namespace Arvenhold.Client.Modes;

/// <summary>The button of a set phrase.</summary>
public sealed class FastChatBtnCtrl : Component
{
    public Image Icon = null!;
    public Text Label = null!;

    private int _btnId;
    private ZrCallBackString? _clickCallBack;

    public static FastChatBtnCtrl Create(SceneObject parent) =>
        LogicUtils.AddChild<FastChatBtnCtrl>(parent, LegendHall2V1RoomCtrl.Folder + "FastChatBtn")!;

    /// <param name="clickCallBack">Gets the id as a text.</param>
    public void Init(int id, string phrase, ZrCallBackString clickCallBack)
    {
        _btnId = id;
        _clickCallBack = clickCallBack;
        Label.SetText(phrase);
        ZrResourcesHelper.LoadSpriteToImage(Icon, LegendHall2V1RoomCtrl.Atlas, $"ChatIcon{id}");
    }

    private void OnClick() => _clickCallBack?.Invoke(ValueText.Of(_btnId));
}

/// <summary>A set phrase that drifts across the room, from right to left.</summary>
public sealed class LegendHall2V1FastChatItemCtrl : UIComponent
{
    private const string Name = "LegendHall2V1FastChatItem";
    private const float CrossingSeconds = 7, OwnY = 100, OthersY = 200, Padding = 56;

    public Image Bg = null!;
    public Text Msg = null!;

    public static void Float(SceneObject parent, string phrase, bool isOwn)
    {
        var item = LogicUtils.AddChild<LegendHall2V1FastChatItemCtrl>(parent, LegendHall2V1RoomCtrl.Folder + Name, goName: Name)!;
        item.Bg.Color = isOwn ? Color.Blue : Color.Red;
        item.Msg.SetText(phrase);
        // Needs the text set above, and must itself come before reach, which depends on the width.
        item.Rect.Width = item.Msg.PreferredWidth + Padding;

        // Half the screen plus half the item, so with centred anchors it starts and ends just out
        // of sight. A screen 1280 wide and an item of 200 give 740, which puts the item's left
        // edge at 640, the screen's right edge. The time is fixed, so longer phrases move faster.
        float reach = (Screen.Size.X + item.Rect.Width) / 2;
        item.Transform.LocalPosition = new Vector3(reach, isOwn ? OwnY : OthersY, 0);
        item.Transform.TweenLocalPosition(Axis.X, -reach, CrossingSeconds).WithEase(Ease.Linear)
            .OnComplete(item.SceneObject.Destroy);
    }
}
