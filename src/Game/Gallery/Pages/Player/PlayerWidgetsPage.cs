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
        foreach (var (level, name) in Titles.Index())
            PlayerTitleCtrl.GetTitle(_page.Child("Titles")!, new() { Id = "1", Name = name, Level = level });
        AddChoices();
        _page.GetInChildren<ResResourceFaceCtrl>()!.Init(new() { boxResType = ResType.Box, img = "Box_4", count = 2 });

        Step("3 letters", () => Tell($"mail {player.PlayerID} 3"));
        Step("120 letters", () => Tell($"mail {player.PlayerID} 120"));
        Step("a chest", () => Tell($"grant {player.PlayerID} Box 1"));
        Step("buy a card", () => _page.Child("Bought")!.Get<BuyFinishTipCtrl>()!.Init("Footman", 2));

        void Tell(string command)
        {
            DemoPlayer.Command(command);
            player.UpdatePlayerData(() => RedPointManager.Inst.UpdatePointDataWithScene("HeadBanner"));
        }
    }

    private void AddPortraits()
    {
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
            PlayerNormalResCtrl.GetResItem(Cell("Choices"), "BuildOut/SceneTemplates/PlayerInfo/HeadCollectionItem")
                .Init(new() { Id = $"{id}", Path = $"Res_128/Face_{id}.png", IsHad = id < 11 }, isSelect: id == 9, null);
        }
    }

    private SceneObject Cell(string row) => Instantiate("Gallery/Player/Cell", _page.Child(row)!.Transform);
}
