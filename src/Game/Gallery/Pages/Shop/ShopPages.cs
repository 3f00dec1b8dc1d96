/*
 * Walks a demo player through the shop, chests, wishes, season pass, quests and achievements. Each
 * Build calls Enter, which logs in, grants the gifts and opens a scene, and then lists steps that
 * click objects by name. Steps build on the screen and the server state that earlier ones left, so
 * their order matters. Where progress would take real play, a page writes it on the server through
 * OnServer or a console command and then opens the screen concerned.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery.Pages;

public sealed class ShopPage : LobbyFeaturePage
{
    protected override void Build()
    {
        Enter(Scenes.MallScene, "Diamond 400");
        Step("a chest's odds", () => Click("MallBox/Picture"));
        Step("the day's people", () => Click("Tab60"));
        Step("mystery goods", () => Click("Tab40"));
        Step("bundles", () => Click("Tab30"));
        Step("one for money", () => Click("Paging/Last"));
        Step("the pass", () => Click("Tab1400"));
        Step("diamonds", () => Click("Tab50"));
        // The boon is given on the server while the shop is already open, so the scene is replaced
        // afterwards to build the gold shop with the boon in force.
        Step("gold, after a lucky wish", () =>
        {
            OnServer<Boons>(boons => boons.Bestow(Pid, BoonKind.MoreGold, 40, TimeSpan.FromHours(2)));
            ZrSceneManager.inst.ReplaceScene(Scenes.MallScene, (int)ShopDefine.GoldShop);
            Pilot.Wait(1);
        });
    }
}

public sealed class ChestsPage : LobbyFeaturePage
{
    protected override void Build()
    {
        Enter(Scenes.OpenBoxScene, "Box 3 1", "Box 1 3", "Box 2 5", "Box 1 13", "RefreshCard 5");
        Step("choose the royal one", () => Click("Box5"));
        Step("open it", () => Click("Details/Open"));
        Step("the deal", () => Pilot.Wait(0.9));
        Step("face down", () => Pilot.WaitFor("TurnAll"));
        // Card 10 is turned by itself, and the step ends 0.15 s after the click. The other nine
        // follow in the next step.
        Step("the legendary card", () =>
        {
            Pilot.Click("Card10/Body/Catcher");
            Pilot.Wait(0.15);
        });
        Step("the others", () =>
        {
            // The wait stands before each click, so the first gives card 10 its time and the one
            // after the loop does the same for card 9. That makes ten waits of 1.3 s, 13 s in all.
            for (int card = 1; card < 10; card++)
            {
                Pilot.Wait(1.3);
                Pilot.Click($"Card{card}/Body/Catcher");
            }
            Pilot.Wait(1.3);
        });
        Step("swap one", () => Click("Extras/Swap", "Card1/Body/Swap"));
        Step("put them away", () =>
        {
            Click("Extras/Swap");
            TakeRewards();
        });
    }
}

public sealed class WishesPage : LobbyFeaturePage
{
    protected override void Build()
    {
        Enter(Scenes.OpenBoxScene);
        // The copy with level 5 counts once Save has stored it, and that has to happen before GoTo
        // opens the pool. Find has a result here because Enter has logged the player in.
        OnServer<Players>(players => players.Save(players.Find(Pid)! with { Level = 5 }));
        GoTo(Scenes.LuckyPool);
        Step("make a wish", () => Click("Wish2"));
        Step("what comes of it", () => Pilot.Wait(1.5));
        Step("afterwards", TakeRewards);
    }
}

public sealed class SeasonPassPage : LobbyFeaturePage
{
    protected override void Build()
    {
        Enter(Scenes.LordTokenScene);
        // The stars are added on the server, behind the open screen, so Reopen has to follow. The
        // next step does the same after its grant.
        Step("some stars", () =>
        {
            OnServer<SeasonPass>(pass => pass.AddStars(Pid, 19));
            Reopen();
        });
        Step("with the pass", () =>
        {
            DemoPlayer.Command($"grant {Pid} LordToken 1");
            Reopen();
        });
        Step("unlock and claim", () =>
        {
            Click("Tier2/Unlock", "Tier1/Free/Waiting/Claim");
            TakeRewards();
        });
        Step("the rules", () => Click("Head/Rules"));

        // Replaces the scene with a new one of the same kind, which starts from the server's
        // present state, and gives it a second to settle.
        void Reopen()
        {
            ZrSceneManager.inst.ReplaceScene(Scenes.LordTokenScene);
            Pilot.Wait(1);
        }
    }
}

public sealed class QuestsPage : LobbyFeaturePage
{
    protected override void Build()
    {
        Enter(Scenes.MainScene);
        Step("the board", () => Click("HeadBannerBtn2"));
        Step("swap one and take the new one", () => Click("Quest3/Swap", "Quest3/Accept"));
        // Stands in for a battle by noting its deeds on the server, then closes the board and
        // opens it again with the button that the first step used.
        Step("after a battle", () =>
        {
            OnServer<Achievements>(deeds => deeds.Note(Pid, Deed.CardPlayed, 12));
            OnServer<Achievements>(deeds => deeds.Note(Pid, Deed.Win));
            Click("Box/Close", "HeadBannerBtn2");
        });
        Step("claim", () => Click("Quest1/Claim"));
        // The rewards of the claim before are taken first, so that their dialogs are gone when the
        // board is closed. The clock moves two days on before the gifts are opened, and the
        // sign-in step relies on that.
        Step("the week's gifts", () =>
        {
            TakeRewards();
            DemoPlayer.Command("clock +2d");
            Click("Box/Close", "ChallengePage/Gift");
        });
        Step("sign in", () =>
        {
            Click("Day3");
            TakeRewards();
        });
        Step("invitations", () =>
        {
            Click("Box/Close");
            InviteDialogCtrl.Open();
        });
    }
}

public sealed class AchievementBookPage : LobbyFeaturePage
{
    protected override void Build()
    {
        Enter(Scenes.MainScene);
        // Noted before the first step, so that the book has progress in chests to show by the time
        // it is opened.
        OnServer<Achievements>(deeds => deeds.Note(Pid, Deed.ChestOpened, 60));
        Step("the banner", () =>
        {
            Click("Turn/Last");
            Pilot.Wait(1);
        });
        Step("its page", () => Click("ActivitySmallPanel"));
        Step("the book", () => Click("Box/Close", "Items/10/Plate"));
        Step("turn the page", () => Click("AchieveBook/Next"));
        // The target is the tab's own words in quotes, not an object's name. They come from the
        // language dictionary, so the click follows the text on display.
        Step("battles", () => Click($"\"{LangDicAchievement.achieveBattle.value}\""));
        Step("a series", () => Click("AchievementSimpleItem"));
    }
}
