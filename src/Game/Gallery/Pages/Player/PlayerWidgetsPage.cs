/*
 * Shows portraits, titles, choices and prizes with sample data, and then sends server commands to
 * make badges change. Build logs in first, because the prizes and commands need the player's id,
 * and shows the page before the Add methods hang things on it. Cell supplies a fresh holder in a
 * named row for portraits and choices.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>Portraits, titles, things to wear, the small faces of rewards, and badges that follow a real server.</summary>
public sealed class PlayerWidgetsPage : GalleryPage
{
    private static readonly string[] Titles = ["Honoured Guest", "Banner Bearer", "Keeper of the Lantern", "Lord of the Table"];

    private SceneObject _page = null!;

    protected override void Build()
    {
        OpenGame();
        var player = DemoPlayer.LogIn(Pilot);
        _page = Show("Gallery/Player/Widgets");
        AddPortraits();
        // The place in Titles serves as the level, so the four titles have levels 0 to 3.
        foreach (var (level, name) in Titles.Index())
            PlayerTitleCtrl.GetTitle(_page.Child("Titles")!, new() { Id = "1", Name = name, Level = level });
        AddChoices();
        _page.GetInChildren<ResResourceFaceCtrl>()!.Init(new() { boxResType = ResType.Box, img = "Box_4", count = 2 });
        AddPrizes(player.PlayerID);

        Step("3 letters", () => Tell($"mail {player.PlayerID} 3"));
        Step("120 letters", () => Tell($"mail {player.PlayerID} 120"));
        Step("a chest", () => Tell($"grant {player.PlayerID} Box 1"));
        Step("buy a card", () => _page.Child("Bought")!.Get<BuyFinishTipCtrl>()!.Init("Footman", 2));

        void Tell(string command)
        {
            DemoPlayer.Command(command);
            // The command changes only the server; the client must fetch the player's data, and
            // the badges are renewed in the callback, once the data is there.
            player.UpdatePlayerData(() => RedPointManager.Inst.UpdatePointDataWithScene("HeadBanner"));
        }
    }

    private void AddPortraits()
    {
        // Runs over the ranks by number up to and including King. Faces count from 1 and frames
        // from 0, so the first portrait has face 1 in frame 0.
        for (var frame = 0; frame <= (int)PlayerRankLevel.King; frame++)
        {
            var head = PlayerHeadshotData.InitHeadData($"{frame + 1}", $"{frame}", topCount: 123, (PlayerRankLevel)frame);
            PlayerHeadshotCtrl.GetHeadshotAndShow(Cell("Portraits"), head);
        }
    }

    private void AddChoices()
    {
        for (var id = 9; id <= 12; id++)
        {
            // Of the ids 9 to 12 the first two count as owned and the others do not; 9 is the
            // chosen one.
            PlayerNormalResCtrl.GetResItem(Cell("Choices"), "BuildOut/SceneTemplates/PlayerInfo/HeadCollectionItem")
                .Init(new() { Id = $"{id}", Path = $"Res_128/Face_{id}.png", IsHad = id < 11 }, isSelect: id == 9, null);
        }
    }

    private void AddPrizes(string pid)
    {
        // The card must stay first, since prizes[0] is given to the card face at the end.
        Reward[] offer = [new(ResType.Card, 1, Id: 107), new(ResType.Gold, 250), new(ResType.Box, 1, Id: 3)];
        // The server describes the rewards inside Run; turning them into client data is left to
        // the line after it.
        var list = DemoPlayer.Server.Run(() => DemoPlayer.Server.Get<Rewards>().Describe(pid, offer, Language.en));
        var prizes = ResBoxSystem.GetInstance().getBoxResData(list);
        foreach (var prize in prizes)
            ShowAwardItemCtrl.Show(_page.Child("Prizes")!, prize);
        _page.GetInChildren<ResCardFaceCtrl>()!.Init(prizes[0], count: 1);
    }

    private SceneObject Cell(string row) => Instantiate("Gallery/Player/Cell", _page.Child(row)!.Transform);
}
