/*
 * Writes the shop's chest models and its rendered pictures into the asset folder. Make pairs each
 * path with a function that yields the file's bytes. Scenes come from ShopScenes or from a short
 * carving wrapped by Of, and small helpers choose the lens, light, size and format: rooms become
 * JPEGs through Backdrop, while keepers and goods become PNGs through Person and CutOut.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Lobby;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;

namespace Arvenhold.Art.Shop;

public sealed class ShopSceneWorkshop : Workshop
{
    private const string Folder = "BuildOut/Textures/Mall/";

    /// <summary>
    /// The left figure does more than stand there: its people decide the country and the light of
    /// the picture. The chest's number also seeds the scatter of motes.
    /// </summary>
    private static readonly (string Name, string Left, string Right, int Chest)[] Advertisements =
    [
        ("Recruit", "footman", "archer", 2), ("Warlord", "gorrak", "vessa", 4), ("Crown", "aurex", "aldith", 5),
        ("Pass", "tsuru", "aldith", 14),
    ];

    public override string Name => "shop-scenes";

    public override string Summary => "the chests' models, the stall, the vault and the pool, their keepers, and pictures of goods";

    public override void Make(AssetFolder assets)
    {
        foreach (var (id, paints) in Treasure.Chests)
            assets.Write($"BuildOut/ModelPrefabs/Box/Box_{id}.glb", () => GlbWriter.Write(Treasure.Model(paints)));

        // Both lights are copies of the war table's with a few values replaced, so a change to the
        // table's fill or rim shows in the shop as well.
        var indoors = WarTable.Light with { KeyFrom = (-.15, .35, .9), Key = WarTable.Light.Key * .75, Pool = 17, Haze = 1000 };
        var night = WarTable.Light with { Key = (Paint)0xA8C0FF * .9, Pool = 16, Halo = (Paint)0x3070B0 * .25, HaloAt = (0, .15, .5) };
        assets.Write(Folder + "Stall.jpg", () => Backdrop(ShopScenes.Stall(), Lens.Toward((0, 4.2, 4), 0, 6, 26, 11.4), indoors));
        assets.Write(Folder + "Vault.jpg", () => Backdrop(ShopScenes.Vault(), Lens.Toward((0, 2, 4), 0, 14, 26, 11.4), indoors));
        assets.Write(Folder + "Pool.jpg", () => Backdrop(ShopScenes.Pool(), Lens.Toward((0, 1.7, 0), 0, 22, 30, 13), night));

        assets.Write(Folder + "Merchant.png", () => Person(ShopScenes.Merchant(), middle: 1.05, height: 2.65));
        assets.Write(Folder + "Keeper.png", () => Person(Of(stage => stage.Turn(0, 24, 0).Place("ilune", onBase: true)), 1.45, 3.5));
        assets.Write(Folder + "Plinth.png", () =>
            CutOut(Of(stage => stage.Plinth(0x6E2226)), Lens.Toward((0, -.3, 0), 0, 18, 30, 3.6), 760, 360));
        for (int size = 1; size <= 4; size++)
        {
            foreach (string kind in (string[])["Gold", "Diamond"])
            {
                // The stage is built before the function that renders it, so that function holds
                // its own scene and doesn't read the loop's counter, which all four passes share.
                var riches = ShopScenes.Riches(kind == "Gold", size);
                assets.Write($"{Folder}{kind}_{size}.png", () => CutOut(riches, Lens.Toward((0, 1.25, 0), 0, 22, 20, 4.3), 256, 256));
            }
        }

        foreach (var (name, left, right, chest) in Advertisements)
        {
            assets.Write($"{Folder}{name}.jpg", () =>
            {
                // The scene chooses its own light, so stage and light come back together. The
                // file's name is the advertisement's, not a figure's.
                var (stage, light) = ShopScenes.Advertisement(left, right, chest);
                return Exposure.Take(stage, Lens.Toward((0, 1.6, .3), 0, 11, 15, 5.4) with { Blur = .012f }, light, 960, 600)
                    .ToJpeg(110);
            });
        }
    }

    /// <summary>
    /// Lets a scene of one chain be passed as an expression: the carving's own result is dropped
    /// and the stage it worked on is returned.
    /// </summary>
    private static Stage Of(Action<Stage> carve)
    {
        var stage = new Stage();
        carve(stage);
        return stage;
    }

    /// <summary>
    /// The blur is set here and replaces whatever the given lens carries.
    /// </summary>
    private static byte[] Backdrop(Stage stage, Lens lens, Lighting light) =>
        Exposure.Take(stage, lens with { Blur = .018f }, light, 1600, 900).ToJpeg(mostKilobytes: 190);

    /// <summary>
    /// The middle is the height the lens aims at, and the last number is how much it takes in. A
    /// taller figure needs both raised, as 1.05 and 2.65 become 1.45 and 3.5.
    /// </summary>
    private static byte[] Person(Stage stage, double middle, double height) =>
        CutOut(stage, Lens.Toward((0, middle, 0), 0, 12, 14, height), 432, 540);

    /// <summary>
    /// PNG is used because these pictures are laid over others and JPEG can't hold transparency.
    /// </summary>
    private static byte[] CutOut(Stage stage, Lens lens, int width, int height) =>
        Exposure.Take(stage, lens, LobbyWorkshop.OnTheTable, width, height).ToPng();
}
