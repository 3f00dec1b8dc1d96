using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

public enum ParagraphUnlockType { None, PayMoney, FinishChapter, PlayerLevel, PayCoin }

/// <summary>One condition for unlocking a chapter.</summary>
/// <param name="UnlockParam">A chapter's id, a level or a price in gold.</param>
public sealed record ParagraphUnlockInfo(ParagraphUnlockType UnlockType, string UnlockParam, string UnlockTip)
{
    public static ParagraphUnlockInfo Parse(MessageMap? dic) =>
        new((ParagraphUnlockType)dic.TryGetValue<int>("unlockType"), dic.TryGetValue<string>("unlockParam"),
            dic.TryGetValue<string>("unlockTip"));

    public static List<ParagraphUnlockInfo> ParseArray(object? list) => LogicUtils.ParseEach(list, Parse);

    /// <returns>The index of the first condition of that kind, or -1.</returns>
    public static int ContainUnlockType(ParagraphUnlockType type, List<ParagraphUnlockInfo>? list) =>
        list?.FindIndex(info => info.UnlockType == type) ?? -1;

    public static bool CheckUnclockCondition(
        ParagraphUnlockInfo info, List<ParagraphMapData>? allParagraphMapData) => info.UnlockType switch
    {
        ParagraphUnlockType.None or ParagraphUnlockType.PayMoney => true,
        ParagraphUnlockType.FinishChapter =>
            allParagraphMapData?.Exists(
                chapter => chapter.ParagraphId == info.UnlockParam && chapter.ParagraphState == ParagraphState.Finish) == true,
        ParagraphUnlockType.PlayerLevel => info.IsMetBy(Player.ForceGetLocalPlayer().Level),
        ParagraphUnlockType.PayCoin => info.IsMetBy(Player.ForceGetLocalPlayer().UserGoldCoin),
        _ => false,
    };

    /// <summary>A chapter without conditions can be unlocked, one without a list of them cannot.</summary>
    public static bool CheckCanUnlock(List<ParagraphUnlockInfo>? unlockInfos, List<ParagraphMapData>? allParagraphMapData) =>
        unlockInfos?.TrueForAll(info => CheckUnclockCondition(info, allParagraphMapData)) == true;

    private bool IsMetBy(int amount) => int.TryParse(UnlockParam, out int needed) && amount >= needed;
}
