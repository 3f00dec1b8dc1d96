namespace Arvenhold.Client.Shop;

/// <summary>The tag on goods, quests and prizes that a wish has made larger or smaller.</summary>
public sealed class LuckyPoolBuffTagCtrl : Component
{
    public Image Bg = null!;
    public Text Data = null!;
    public Color Red, Green;

    public static LuckyPoolBuffTagCtrl GetTag(SceneObject parent) => LogicUtils.AddChild<LuckyPoolBuffTagCtrl>(
        parent, "BuildOut/SceneTemplates/Common/LuckyPoolBuff.prefab", goName: "LuckyPoolBuff")!;

    public void Show(int data)
    {
        Data.SetText(data < 0 ? $"{data}%" : $"+{data}%");
        Bg.Color = data < 0 ? Red : Green;
    }
}
