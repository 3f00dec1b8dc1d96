/*
 * Checks what players do to and with each other: public and private chat, duels, open challenges,
 * friendships and letters. The constructor brings three players into the chat channel, so a public
 * line is pushed to all of them unless something stops it. Tests then call the routes as one
 * player and look at the replies and pushes of the others. _ids turns a client into the player id
 * that the routes expect. Some routes turn a player down with an error text as ordinary data, read
 * through Call, while others refuse outright, read through Refused.
 */
namespace Arvenhold.Server.Tests;

public sealed class SocialTests : ServerTest
{
    private const string Chat = "main.logic_chat.", Friend = "main.logic_friend.", Mail = "main.logic_mailBox.";

    private readonly TestClient _ann, _bo, _cy;
    /// <summary>
    /// Player ids are made by the server on creation and differ from the uid with which a client
    /// logs in.
    /// </summary>
    private readonly Dictionary<TestClient, string> _ids = [];

    public SocialTests()
    {
        _ann = Arrive("Ann");
        _bo = Arrive("Bo");
        _cy = Arrive("Cy");
    }

    [Fact]
    public void Messages_are_limited_and_pass_no_block()
    {
        // The block comes first, so none of the following lines may reach the one who set it,
        // neither as a push nor in the fetched history.
        _bo.Call(Friend + "on_blackFriend", Naming(_ann));
        for (int i = 0; i < Manners.MostInARow; i++)
            _ann.Call(Chat + "on_addChatInfo", Line("Hail"));

        Assert.Contains("fast", _ann.Refused(Chat + "on_addChatInfo", Line("Hail")));
        // One character over the limit of 100.
        Assert.Contains("100", _cy.Refused(Chat + "on_addChatInfo", Line(new string('x', 101))));
        // Cy has exactly the allowed number: the refused lines, one for speed and one for length,
        // were pushed to nobody.
        Assert.Equal((0, Manners.MostInARow), (_bo.Pushes.Count, _cy.Pushes.Count));
        Assert.Empty(_bo.Call(Chat + "on_getChatInfo", new() { ["channel"] = "CHANNEL_ALL", ["type"] = 2, ["time"] = 0 }).Items);
        // A block is told as data in a successful reply, not as a refusal.
        Assert.Equal(
            "his black", _ann.Call(Chat + "on_sendPrivateChatMessage", new(Naming(_bo)) { ["content"] = "Psst" }).AsText());
        // The direction override and the line break each become a space, so a line cannot reorder
        // or split what others see.
        _cy.Call(Chat + "on_addChatInfo", Line("one\u202Dline\nand another"));
        Assert.Equal("one line and another", _cy.Pushes[^1].Data.Text("content"));
    }

    [Fact]
    public void Whatever_is_put_into_a_shared_chest_others_can_read_the_chat()
    {
        // Well-formed JSON, but 125 arrays deep. Passed on as it is, it would burden each reader
        // of the chat and not just its sender.
        string nest = new string('[', 125) + new string(']', 125);
        string items = string.Join(',', Enumerable.Range(1, 12)
            .Select(id => $$"""{"id":{{id}},"num":1,"type":1,"isNewCard":true,"pid":"{{_ids[_bo]}}","more":{{nest}}}"""));
        // resList travels as a JSON text inside the message, so its content is the sender's own
        // word: twelve items, a foreign pid and the extra field "more".
        _ann.Call(Chat + "on_addChatInfo", new(Line("Look")) { ["chatType"] = (int)ChatDataType.LuckValue, ["typeParam"] =
            new MessageMap { ["luckValue"] = 7, ["boxId"] = 1, ["resList"] = $$"""{"target":[{{items}}]}""" } });

        var line = _cy.Call(Chat + "on_getChatInfo", new() { ["channel"] = "CHANNEL_ALL", ["type"] = 2, ["time"] = 0 }).Items.Single();

        var haul = line["param"]["resList"].Items;
        // Of twelve items ten are kept, and of six fields five: "more" with its nest is gone. The
        // pid is replaced by the sender's, whatever the text claimed.
        Assert.Equal((10, 5), (haul.Count, haul[0].Entries.Count));
        Assert.Equal((1, true, _ids[_ann]), (haul[0].Int("id"), haul[0].Bool("isNewCard"), haul[0].Text("pid")));
    }

    [Fact]
    public void A_private_message_is_held_for_its_addressee_until_it_was_fetched_and_stored()
    {
        _ann.Call(Chat + "on_sendPrivateChatMessage", new(Naming(_bo)) { ["content"] = "Psst" });
        // Nothing was fetched yet, so this confirms nothing and the message must stay.
        _bo.Call(Chat + "on_deleteAndUpdateCache", Naming(_ann));

        Assert.Empty(_cy.Pushes);
        Assert.Empty(Held(_cy));
        // Held is itself a fetch. This read is what allows the next on_deleteAndUpdateCache to
        // remove the message.
        Assert.Single(Held(_bo));
        _bo.Call(Chat + "on_deleteAndUpdateCache", Naming(_ann));
        Assert.Empty(Held(_bo));

        IReadOnlyList<Node> Held(TestClient reader) =>
            reader.Call(Chat + "on_getPrivateChatMessages", Naming(_ann))["msgData"].Items;
    }

    [Fact]
    public void The_chat_keeps_the_battles_that_were_shared_last()
    {
        var reports = Server.Get<Reports>();
        Server.Run(() =>
        {
            // Four different battles compete for three places. The repeated 5 takes no second row,
            // and 9, the oldest, gives way when 8 comes, which leaves 5, 7 and 8.
            foreach (string id in (string[])["9", "5", "7", "5", "8"])
                reports.HoldNewest("chat", id, places: 3);
        });

        Assert.Equal([5L, 7, 8], Server.Run(() => Server.Get<Database>()
            .Query($"SELECT battle FROM report_shelves WHERE shelf = 'chat' ORDER BY battle", row => row.Long("battle"))));
    }

    [Fact]
    public void However_many_messages_are_held_their_reader_gets_them_all_a_part_at_a_time()
    {
        // A fixed seed gives the same words in each run. The characters take three bytes each in
        // UTF-8, so 450 messages of full length are bulky, and TestClient fails any reply that
        // does not fit into a frame.
        var chance = new Random(1);
        for (int i = 0; i < 450; i++)
        {
            string words = string.Concat(Enumerable.Range(0, Manners.LongestMessage).Select(_ => (char)chance.Next(0x4e00, 0x9fa5)));
            // Handed straight to the module instead of the chat route. The number in front of the
            // first space identifies the message when it is read.
            Server.Run(() => Server.Get<PrivateChatModule>()
                .Deliver(_ids[_ann], _ids[_bo], PrivateMsgType.TextMsg, new() { ["content"] = $"{i} {words}" }));
        }

        var read = new List<string>();
        while (_bo.Call(Chat + "on_getPrivateChatMessages", Naming(_ann))["msgData"].Items is { Count: > 0 } part)
        {
            read.AddRange(part.Select(message => message.Text("content").Split(' ')[0]));
            // Confirms the part just read, so that the next fetch brings the following one.
            // Without it the loop would get the same messages again and not end.
            _bo.Call(Chat + "on_deleteAndUpdateCache", Naming(_ann));
        }

        Assert.Equal(Enumerable.Range(0, 450).Select(number => $"{number}"), read);
    }

    [Fact]
    public void Only_the_invited_can_accept_and_a_refusal_after_that_changes_nothing()
    {
        var invitation = _ann.Call("main.logic_player_pk.on_sendPKInvitation", new() { ["otherPid"] = _ids[_bo] });
        var duel = new MessageMap { ["pkId"] = invitation.Text("pkId") };

        // Cy was not invited and is told that the duel is out of date, which leaves it open for
        // Bo.
        Assert.Equal("ERROR_OUT_OF_DATE", _cy.Call("main.logic_match.on_beginPKMatch", duel).AsText());
        Assert.Equal("ok", _bo.Call("main.logic_match.on_beginPKMatch", duel).AsText());
        _bo.Call("main.logic_player_pk.on_refusePKInvitation", duel);
        // Had the late refusal had an effect, Ann would have been told of it by a push of another
        // name.
        Assert.Equal(["BROADCAST_MATCH_SUCCESS"], _ann.Pushes.Select(push => push.Name).Distinct());
    }

    [Fact]
    public void Whoever_challenged_in_vain_may_ask_again()
    {
        var other = new MessageMap { ["otherPid"] = _ids[_bo] };
        _ann.Call("main.logic_player_pk.on_sendPKInvitation", other);
        Assert.Equal("ERROR_NOT_TIME", _ann.Call("main.logic_player_pk.on_sendPKInvitation", other).AsText());
        // Just over half a minute, after which the unanswered challenge no longer stands in the
        // way of a new one.
        Pass(31);

        Assert.True(_ann.Call("main.logic_player_pk.on_sendPKInvitation", other).Has("pkId"));
    }

    [Fact]
    public void Of_two_who_challenge_each_other_the_second_is_asked_to_accept()
    {
        string duel = _ann.Call("main.logic_player_pk.on_sendPKInvitation", new() { ["otherPid"] = _ids[_bo] }).Text("pkId");
        // The refusal points to the challenge that is already waiting. Once that one is turned
        // down, the same request goes through.
        Assert.Contains("Accept", _bo.Refused("main.logic_player_pk.on_sendPKInvitation", new() { ["otherPid"] = _ids[_ann] }));

        _bo.Call("main.logic_player_pk.on_refusePKInvitation", new() { ["pkId"] = duel });
        Assert.True(_bo.Call("main.logic_player_pk.on_sendPKInvitation", new() { ["otherPid"] = _ids[_ann] }).Has("pkId"));
    }

    [Fact]
    public void A_gift_is_given_once_to_its_owner_and_cannot_be_deleted_before()
    {
        Server.Run(() => Server.Get<MailModule>().Send(_ids[_ann], "welcome"));

        // The letter is the first on a fresh server, hence id 1. It is not Bo's to open, and its
        // owner cannot delete it while the gift is still inside.
        _bo.Refused(Mail + "on_refreshMailState", Operation(MailOperateState.ReceiveMailAward));
        _ann.Refused(Mail + "on_refreshMailState", Operation(MailOperateState.DeleteMail));
        // Names the same letter twice, yet two awards come in all. Asking once more succeeds with
        // an empty list, so nothing is given again.
        Assert.Equal(2, _ann.Call(Mail + "on_openAllMails", new() { ["mailIds"] = "1,1" })["AwardsForShow"].Items.Count);
        Assert.Empty(
            _ann.Call(Mail + "on_refreshMailState", Operation(MailOperateState.ReceiveMailAward))["AwardsForShow"].Items);

        static MessageMap Operation(MailOperateState operation) =>
            new() { ["mailId"] = "1", ["mailOperateState"] = (int)operation };
    }

    [Fact]
    public void The_first_letter_brings_a_card_that_a_newcomer_lacks_and_can_play()
    {
        _ann.Call("main.logic_player.on_enter"); // Brings the first deck.
        Server.Run(() => Server.Get<MailModule>().Send(_ids[_ann], "welcome"));

        // The card is the last of the awards.
        var card = _ann.Call(Mail + "on_getMailContent", new() { ["mailId"] = 1 })["mailAwards"].Items[^1];
        Assert.Equal((true, (int)CardRace.Terrans), (card.Bool("isNewCard"), card["cardInfo"]["cardInfo"].Int("race")));
    }

    [Fact]
    public void A_robot_answers_an_open_challenge_only_when_nobody_else_is_in_the_chat()
    {
        Challenge(_ann);
        // Over a minute with two others in the channel, and no robot has stepped in.
        Pass(61);
        Assert.Empty(Server.Get<Battles>().All);

        _bo.HangUp();
        // More than the time for which a lost line is held open, so Bo counts as gone. Cy leaves
        // the other way, by exiting the channel while still online.
        Pass(11);
        _cy.Call(Chat + "on_exit_channel");
        Challenge(_ann);
        // With the channel empty but for the challenger, a robot has answered within 16 seconds.
        Pass(16);
        Assert.Equal(BattleMode.Vs, Server.Get<Battles>().All.Single().Plan.Mode);
    }

    [Fact]
    public void The_first_to_answer_an_open_challenge_fights_it_and_all_hear_of_its_end()
    {
        Challenge(_ann);
        // The pushed chat line carries the id by which the challenge is answered. Its sender
        // cannot answer it, and whoever comes after the first gets isOver "1" instead of a battle.
        var answer = new MessageMap { ["msgId"] = _bo.Pushes.Single().Data.Text("id") };
        Assert.Equal("ERROR_CANT_BEGIN_VS", _ann.Refused("main.logic_match.on_beginVsMatch", answer));
        Assert.Equal("0", _bo.Call("main.logic_match.on_beginVsMatch", answer).Text("isOver"));
        Assert.Equal("1", _cy.Call("main.logic_match.on_beginVsMatch", answer).Text("isOver"));
        // Both players finish on_confirmEnter before either sends on_confirmOk.
        foreach (string step in (string[])["on_confirmEnter", "on_confirmOk"])
            Array.ForEach([_ann, _bo], each => each.Call("battle.logic_before_battle." + step));
        // Whoever answers plays as team Two, so this makes Bo the winner in the line checked
        // below.
        Server.Run(() => Server.Get<Battles>().Complete(Server.Get<Battles>().All.Single(), BattleTeam.Two, score: 10));

        var lines = _cy.Pushes.ToLookup(push => push.Data.Text("channel"), push => push.Data);
        // The challenge is one line pushed three times to the world channel; the second part of
        // its param goes from 0 to 2 as it is opened, answered and finished.
        Assert.Equal(["0", "1", "2"], lines["CHANNEL_WORLD"].Select(line => line.Text("param").Split(',')[1]));
        Assert.Equal("Bo has beaten Ann in a duel.", lines["CHANNEL_SYS"].Single().Text("content"));
    }

    [Fact]
    public void A_request_that_was_settled_elsewhere_can_be_answered_again()
    {
        _ann.Call(Friend + "on_makeFriend", Naming(_bo));
        // A repeated "accept" and a late "ignore" both get "ok", but the friendship made by the
        // first answer stands.
        foreach (string answer in new[] { "accept", "accept", "ignore" })
            Assert.Equal("ok", _bo.Call(Friend + "on_handleFriend", new(Naming(_ann)) { ["handle"] = answer }).AsText());
        Assert.True(_bo.Call(Friend + "on_CheckPlayerHeadBox", Naming(_ann)).Bool("friendState"));
    }

    [Fact]
    public void Friends_read_when_the_line_was_lost_though_the_server_has_ended_with_it()
    {
        _ann.Call(Friend + "on_makeFriend", Naming(_bo));
        _bo.Call(Friend + "on_handleFriend", new(Naming(_ann)) { ["handle"] = "accept" });
        // An hour separates the login from the lost line, so a time kept from the login could not
        // pass for the right one.
        Pass(3600);
        _bo.HangUp();
        Assert.Equal(Time.Now.ToUnixTimeSeconds(),
            _ann.Call(Friend + "on_getList", new() { ["type"] = "friend" }).Items.Single().Long("lastHeartTime"));
    }

    [Fact]
    public void Letters_tell_of_a_level_a_season_a_friendship_and_an_answer_each_on_its_tab()
    {
        _ann.Call(Friend + "on_makeFriend", Naming(_bo));
        _bo.Call(Friend + "on_handleFriend", new(Naming(_ann)) { ["handle"] = "accept" });
        // Braces in the answer must not keep the letter from being written.
        Server.Get<ServerConsole>().Execute("support Ann Use {braces}.");
        Server.Run(() => Server.Get<Levels>().Gain(_ids[_ann], experience: 800));
        Server.Run(() => Server.Get<Events>().Raise(new SeasonEnded([new Standing(_ids[_ann], 50).In((PlayerRankLevel)1)])));

        // One title for each MailType, in the order of the enum's values. The 800 experience is
        // what lifts the player to level 5.
        Assert.Equal(["The season is over", "Level 5", "Bo is now your friend", "An answer to your question"],
            Enum.GetValues<MailType>().Select(TitleOfFirst));

        // Letters are listed with the newest first, so the last item is the oldest on its tab.
        string TitleOfFirst(MailType kind) =>
            _ann.Call(Mail + "on_getPlayerMails", new() { ["mailType"] = (int)kind })["mailDatas"].Items[^1].Text("mailTitle");
    }

    /// <summary>
    /// An open challenge is an ordinary chat line without words; the indexer overwrites the
    /// chatType that Line put in.
    /// </summary>
    private static void Challenge(TestClient who) =>
        who.Call(Chat + "on_addChatInfo", new(Line("")) { ["chatType"] = (int)ChatDataType.Vs });

    private static MessageMap Line(string words) =>
        new() { ["content"] = words, ["channel"] = "CHANNEL_WORLD", ["chatType"] = 0 };

    private MessageMap Naming(TestClient other) => new() { ["friendId"] = _ids[other] };

    /// <summary>
    /// The name serves as uid and as player name alike. The player has to exist before the client
    /// enters the channel, and only those who entered get the public lines.
    /// </summary>
    private TestClient Arrive(string name)
    {
        var client = LogIn(name);
        _ids[client] = Server.Run(() => Server.Get<Players>().Create(name, "1", name, faceId: 1).Id);
        client.Call(Chat + "on_enter_channel");
        return client;
    }
}
