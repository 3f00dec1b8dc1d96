/*
 * Opens the share box for one battle and hands it the battle's id, view count and whole report as
 * text.
 */
using Arvenhold.Client.Social;

namespace BattleLogic;

/// <summary>Posts a battle in the world chat.</summary>
public sealed class ReportShareBox : ShareBox
{
    public static void Show(ReportItemData data) => Open("BuildOut/SceneTemplates/Report/ReportShareBox", ChatDataType.Report,
        new MessageMap { ["battleId"] = data.battleId, ["viewCount"] = data.viewCount, ["strReport"] = data.Serialize() });
}
