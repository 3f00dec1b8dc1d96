using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

public enum HeadForAction { Shop, ShopBuyBox, BattleTrain }

/// <summary>Takes the player to where the current story line's step is done. For scripts only.</summary>
public static class HeadForManager
{
    public static void HeadFor(HeadForAction headForAction, object? param)
    {
        var lines = StoryLineSystem.GetInstance();
        if (headForAction is HeadForAction.Shop or HeadForAction.ShopBuyBox)
            Scenes.Open(Scenes.MallScene, headForAction == HeadForAction.ShopBuyBox ? "buyBox" : null);
        else if (headForAction == HeadForAction.BattleTrain && lines.CurrentSLData is { } line)
            lines.EnterStoryBattle(ValueText.Of(param).Split('_')[0],
                new() { ["missionId"] = line.SLID, ["awardList"] = line.AwardList });
    }
}
