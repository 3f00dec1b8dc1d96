/*
 * Sends an achievement to the chat with its name in the text and its id attached, and tells the
 * player by a short notice whether that worked.
 */
using Arvenhold.Client.Social;

namespace Arvenhold.Client.Progress;

public static class AchieveSharing
{
    /// <summary>
    /// Has to match the GET_ACHIEVE_SHARE_ texts, which are numbered from 1; a null text would make
    /// Replace throw.
    /// </summary>
    private const int Boasts = 4;

    /// <summary>Tells the system channel of it, in one of a few wordings.</summary>
    public static void Share(AchieveData data) => LangDicAchievement.Update(() =>
    {
        var boast = LangDicAchievement.GetLoadedString($"GET_ACHIEVE_SHARE_{Chance.Range(1, Boasts + 1)}")!;
        ChatSystem.GetInstance().SendChatMessage(
            boast.Replace("{0}", data.AchieveName), ChatChannel.CHANNEL_SYS, ChatDataType.Achieve, data.Id,
            () => AlertManager.ShowMini(LangDicAchievement.shareSuccessTip.value),
            error =>
            {
                AlertManager.ShowMini(LangDicAchievement.shareFail.value);
                Log.Warning(error);
            });
    });
}
