/*
 * Fills the lobby's chat with words, shares, a challenge, private messages and news, and visits
 * its tabs. Other players' lines come from DemoCompany on the server's side, while Share and Send
 * go through the client as the local player. The steps form one conversation: a chest must be
 * shared before it is opened, and a challenge made before it is withdrawn.
 */
using Arvenhold.LocalServer;
using static Arvenhold.Protocol.ChatChannel;

namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The chat over the lobby, with every kind of message on every tab.</summary>
public sealed class SocialChatPage : LobbyFeaturePage
{
    private const string Deck = "Riders;0;4_1;101,101,101,104,104,104;6/30";

    /// <summary>
    /// With two dollar signs, a hole takes double braces and single ones stay as JSON. The D format
    /// writes the card type as its number, not its name.
    /// </summary>
    private static readonly string Haul =
        $$"""{"target":[{"id":101,"num":1,"type":{{ResType.Card:D}},"isNewCard":true,"pid":"1"}]}""";

    protected override void Build()
    {
        OpenGame();
        DemoPlayer.LogIn(Pilot);
        var company = new DemoCompany(DemoPlayer.Server, Pilot);
        var (maren, lin) = (company.Meet("Maren"), company.Meet("林霜"));
        // Her name effect is set as she is created, so her lines show a decorated name.
        string salma = company.Meet("سلمى", change: player => player with { NameEffectId = 2 });
        company.OpenLobby();
        company.Say(
            maren, "Has anybody found an answer to the ghosts? My towers fall before my first hero has crossed the river.");
        company.Write(lin, "明天再来一局？");

        Step("words in three scripts", () =>
        {
            Click("MiniChatDialog", "Tabs/World");
            company.Say(lin, "先出盾兵，弓手跟在后面。<b>别急</b>。");
            company.Say(salma,
                "جرّب التنانين يا صديقي، فهي تحرق الأبراج قبل أن يصل الأشباح إلى النهر، ثم ادفع بالأبطال من الجهة الأخرى.");
            Send("Thank you all!");
        });
        Step("the box behind a head", () => Click("Sender/Portrait"));
        // Escape comes first because the previous step left a box open over the chat. The battle
        // report is written on the server and travels serialized inside the share.
        Step("shares", () =>
        {
            Pilot.Press(KeyCode.Escape);
            var battle = DemoReports.Write(DemoPlayer.Server, Pilot, BattleTeam.One);
            Share("Try these.", ChatDataType.Corps, Deck);
            Share("What a chest!", ChatDataType.LuckValue,
                new MessageMap { ["resList"] = Haul, ["luckValue"] = 88, ["boxId"] = 1 });
            Share("A close one.", ChatDataType.Report, new MessageMap { ["viewCount"] = 0, ["strReport"] = battle.Serialize() });
            // The report is the last of the three shares, so its arrival is what the step waits
            // for.
            Pilot.WaitFor("ReportMsgItem");
        });
        Step("a shared chest", () =>
        {
            Click("LuckValueChatItem");
            Pilot.Wait(2);
        });
        Step("the words of a challenge", () =>
        {
            Click("OpenBoxEffect/Finish");
            Click("Foot/Duel");
        });
        Step("a challenge", () => Click("PKBoxUI/Box/Ok"));
        // The open challenge is withdrawn before the talk turns private. Maren's three messages
        // are written while the world tab is still showing, and the clock moves ten seconds on, so
        // the answer is later than what it answers.
        Step("a private chat", () =>
        {
            Click("VsMsgItem/Withdraw");
            company.Write(maren, "", PrivateMsgType.VSReport);
            company.Write(maren, "One more before supper?");
            company.Write(maren, "Ghosts again.", PrivateMsgType.VSMsg);
            DemoPlayer.Command("clock +10s");
            Click("Tabs/Private");
            Send("Gladly.");
        });
        Step("the news", () =>
        {
            // Raises the season's end with an empty list, which is enough for the event to be
            // announced without any player's result.
            OnServer<Events>(events => events.Raise(new SeasonEnded([])));
            company.Post(new(CHANNEL_SYS, ChatDataType.Achieve, maren, "My first hundred victories!") { Param = "1" });
            Click("Tabs/System");
        });
        Step("the support", () => Click("Tabs/Service"));
    }

    /// <summary>
    /// Sends through the client's own chat system, so the share takes the same way as one made by
    /// hand. What thing must be depends on type: a deck is a string, a chest or a report a map.
    /// </summary>
    private static void Share(string words, ChatDataType type, object thing) =>
        ChatSystem.GetInstance().SendChatMessage(words, CHANNEL_WORLD, type, thing, null, AlertManager.Show);

    /// <summary>
    /// The field is clicked first because typing goes to whatever has the focus. The chat must be
    /// open on a tab that takes words.
    /// </summary>
    private void Send(string words)
    {
        Click("Foot/Words");
        Pilot.Type(words);
        Click("Foot/Send");
    }
}
