/*
 * Answers what the client asks about the lobby as a whole, mostly by collecting the state that
 * other features keep. Enter is more than a query: it marks the session, raises LobbyEntered and
 * has Homecoming note the visit and grant any cards. PopUps gathers what may call for the player's
 * attention, and OpeningRulesModule tells which battle modes the player's level opens.
 */
namespace Arvenhold.LocalServer;

[Module("main.logic_main_scene")]
public sealed class LobbyModule(
    Players players, LobbyContent lobby, Homecoming homecoming, Tribute tribute, SevenDays sevenDays, QuestBoard quests,
    Events events, MysteryMerchant merchant, Quartermaster quartermaster, ReviewRequests reviews, TournamentModule tournament)
{
    [Route("on_enter")]
    public MessageMap Enter(Call call)
    {
        var player = players.Of(call);
        // Set before the event is raised, so whoever hears LobbyEntered finds the session already
        // marked.
        call.Session.HasEnteredLobby = true;
        events.Raise(new LobbyEntered(call.Session.Uid));
        // Welcome grants the cards itself, and only their number is sent. A second entry on the
        // same day counts zero days away, below the least allowed "daysAway" of 1, and so gives
        // none.
        return new()
        {
            ["mainSceneInfo"] = new MessageMap
            {
                ["battleInfo"] = lobby.Battles(player, call.Language),
                ["itemInfo"] = lobby.Items(call.Language),
                ["headBanneritemInfo"] = lobby.Buttons(call.Language),
            },
            ["pageInfo"] = lobby.Pages(call.Language),
            ["awardCardCount"] = homecoming.Welcome(player.Id, call.Language).Count,
            ["starDic"] = tribute.StateOf(player),
            ["isShow7Day"] = sevenDays.StateFor(player.Id),
        };
    }

    [Route("on_mainSceneCheck")]
    public MessageMap PopUps(Call call) => new()
    {
        ["notice"] = call.Data.Bool("isShowNotice") ? lobby.Notices(call.Language) : null,
        ["dailyMissionCount"] = quests.WaitingFor(players.Of(call).Id),
        ["hadKG"] = tournament.RoomAwaiting(players.Of(call).Id),
        ["url"] = reviews.PageFor(players.Of(call).Id),
        ["isHadRefresh"] = merchant.TakeAnnouncement(players.Of(call).Id),
        ["hadSupplies"] = quartermaster.HasSentUnclaimed(players.Of(call).Id),
    };
}

[Module("main.logic_open_battle")]
public sealed class OpeningRulesModule(Players players, StageBattles battles, LobbyContent lobby)
{
    /// <summary>A mode is open as soon as one of its battles is.</summary>
    [Route("on_getOpenInfo")]
    public List<object?> Rules(Call call)
    {
        var player = players.Of(call);
        // DistinctBy keeps the first battle of each mode, which after the sort is the one with the
        // lowest level. With battles of levels 8 and 3 in one mode, the 3 decides, and a player of
        // level 5 finds the mode open.
        return [.. battles.All.OrderBy(battle => battle.Level).DistinctBy(battle => battle.Enemy).Select(Rule)];

        // Level is all that IsOpenTo tests, so the card requirements of a closed mode are sent as
        // zero.
        MessageMap Rule(StageBattle battle) => battle.IsOpenTo(player)
            ? new() { ["model"] = battle.Enemy, ["isOpen"] = "1" }
            : new()
            {
                ["model"] = battle.Enemy,
                ["isOpen"] = "0",
                ["info"] = lobby.LockedTip(battle.Level, call.Language),
                ["needData"] = new MessageMap { ["playerLevel"] = battle.Level, ["cardLevel"] = "0", ["cardCount"] = 0 },
            };
    }
}
