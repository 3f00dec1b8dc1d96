/*
 * Takes in what clients say in the channels and passes it on: challenges go to the duels, other
 * lines to the log, which stores them and pushes them to its listeners. Posting checks the type
 * against the channel, then the words, then the parameter that the type carries, so a line that
 * fails there is not posted. Entering and leaving change only whom the log pushes to. The console
 * reads and answers the support tab through the same log, and requests for a translation are
 * refused.
 */
using System.Globalization;

namespace Arvenhold.LocalServer;

/// <summary>The channels. Whoever is in one hears them all, and the client sorts the lines onto its tabs.</summary>
[Module("main.logic_chat")]
public sealed class ChatModule(
    Players players, ChatLog log, Manners manners, Duels duels, SharedBattles battles, Ties ties, MailModule mail,
    HallDoorModule hall, TimeProvider time)
{
    private const int LongestParam = 2000;

    [Route("on_enter_channel")]
    public void Enter(Call call) => log.Enter(players.Of(call).Id);

    /// <summary>
    /// The log keeps one set of listeners for all channels, so entering again changes nothing for a
    /// player who is already in it.
    /// </summary>
    [Route("on_exchange_channel")]
    public void Exchange(Call call) => Enter(call);

    [Route("on_exit_channel")]
    public void Exit(Call call) => log.Leave(players.Of(call).Id);

    [Route("on_getChatInfo")]
    public List<MessageMap> Page(Call call) => log.PageFor(players.Of(call).Id, call.Data["channel"].AsEnum<ChatChannel>(),
        call.Data["type"].AsEnum<GetChatInfoType>(), call.Data.Long("time"), call.Language);

    /// <summary>
    /// Gives an empty text once the line or challenge has been taken, and the text of the barrier
    /// when a tie forbids a private challenge. Other failures throw.
    /// </summary>
    [Route("on_addChatInfo")]
    public string Add(Call call)
    {
        var me = players.Of(call);
        var channel = call.Data["channel"].AsEnum<ChatChannel>();
        var type = call.Data["chatType"].AsEnum<ChatDataType>();
        if (!MayBePosted(channel, type))
            throw call.Data["chatType"].Error("does not belong in that channel");

        // Types other than Normal may come without words. A line for support has its sender as the
        // only reader, so it is neither pushed nor paged to other players.
        var line = new ChatLine(channel, type, me.Id, manners.Admit(call, mayBeEmpty: type != ChatDataType.Normal))
        {
            Reader = channel == ChatChannel.CHANNEL_SERVICE ? me.Id : "",
        };
        // A challenge gets no parameter here, since the duels build it from the seat and the end
        // time. One with a "friendId" goes to the private chat, though it had to name the world
        // channel to pass the check above.
        if (type != ChatDataType.Vs)
            log.Post(line with { Param = ParamOf(call, type, me) });
        else if (!call.Data.Has("friendId"))
            duels.ChallengeAll(call, line);
        else if (ties.Barrier(me.Id, call.Data.Text("friendId")) is { } barrier)
            return barrier;
        else
            duels.ChallengeInPrivate(call, (string)line.Content);
        return "";
    }

    [Route("on_CanncelVs")]
    public void Withdraw(Call call) => duels.Withdraw(players.Of(call).Id, call.Data.Text("msgId"));

    [ConsoleCommand("support [PLAYER TEXT]", "lists what players wrote on the support tab, or answers one of them")]
    public string Support(string arguments)
    {
        // Splits at the first space only, so the answer keeps its own spaces. A name without a
        // text leads to the list as well.
        if (arguments.Split(' ', 2) is not [var who, var text])
        {
            return string.Join('\n', log.All(ChatChannel.CHANNEL_SERVICE)
                .Select(line => $"  {(line.Pid == "" ? "to" : "from")} {line.Reader}: {line.Content}")
                .DefaultIfEmpty("Nobody has written."));
        }

        var player = players.Find(who) ?? players.FindByName(who) ?? throw new Refusal($"There is no player {who}.");
        // The line is pushed only to a player who is in the chat; the letter also tells one who is
        // not.
        log.Post(new ChatLine(ChatChannel.CHANNEL_SERVICE, ChatDataType.Sys, "", text) { Reader = player.Id });
        mail.Send(player.Id, "answered", LocalText.Of(_ => text));
        return $"{player.NickName} has the answer.";
    }

    /// <summary>
    /// Pairs that are not named are refused. A client therefore cannot post a Sys line, the type
    /// that the console's answers have.
    /// </summary>
    private static bool MayBePosted(ChatChannel channel, ChatDataType type) => channel switch
    {
        ChatChannel.CHANNEL_WORLD => type is ChatDataType.Normal or ChatDataType.Vs or ChatDataType.Report or ChatDataType.Corps
            or ChatDataType.LuckValue or ChatDataType.LegendHall2V1,
        ChatChannel.CHANNEL_SYS => type == ChatDataType.Achieve,
        ChatChannel.CHANNEL_SERVICE => type == ChatDataType.Normal,
        _ => false,
    };

    private static string Short(Node text) =>
        text.AsText() is { Length: <= LongestParam } fits ? fits : throw text.Error("is too long");

    /// <summary>
    /// Names, ids and the time come from the server's own records, not from the client. The result
    /// for a Report has to be a string, because the log casts it to one whenever it shows the line.
    /// </summary>
    private object? ParamOf(Call call, ChatDataType type, PlayerRecord sender)
    {
        var given = call.Data["typeParam"];
        return type switch
        {
            ChatDataType.Report => battles.Take(call, Short(given["strReport"]), given.Int("viewCount")),
            ChatDataType.Corps or ChatDataType.Achieve => Short(given),
            ChatDataType.LegendHall2V1 => hall.Advertise(call),
            ChatDataType.LuckValue => new MessageMap
            {
                ["nickName"] = sender.NickName, ["luckValue"] = given.Int("luckValue"), ["boxId"] = given.Int("boxId"),
                ["time"] = time.GetLocalNow().ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture),
                ["resList"] = CardSwaps.ItemsIn(given["resList"]).ConvertAll(object? (item) => new MessageMap
                {
                    ["id"] = item.Int("id"), ["num"] = item.Int("num"), ["type"] = (int)item["type"].AsEnum<ResType>(),
                    ["isNewCard"] = item.Bool("isNewCard", false), ["pid"] = sender.Id,
                }),
            },
            _ => null,
        };
    }
}

/// <summary>This server has no translator, and says so.</summary>
[Module("order.logic_googleTools")]
public sealed class TranslationModule(Refusals refusals)
{
    [Route("on_translateText")]
    public void Translate(Call call) => throw refusals.Refuse(call, "noTranslator");
}
