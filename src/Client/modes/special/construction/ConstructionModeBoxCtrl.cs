using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>Presents a league of the draft, with a ticket and gold as the two ways to pay.</summary>
public sealed class ConstructionModeBoxCtrl : StoryBoxCtrl
{
    public SceneObject LuckBuffParent = null!;

    /// <param name="data">The percentage of the fee that is left to pay; 0 shows no tag.</param>
    public void ShowLuckBuff(int data)
    {
        if (data != 0)
            LuckyPoolBuffTagCtrl.GetTag(LuckBuffParent).Show(data - 100);
    }
}
