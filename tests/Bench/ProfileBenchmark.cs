/*
 * Finds the longest single frame while the profile scene and the banner dialog build up, on a
 * first and a second visit. The pilot runs its frames through the delegate given to it, which
 * times each one and keeps the maximum in a shared variable. That variable is reset before each
 * part, so a slow frame counts only where it occurred.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

public sealed class ProfileBenchmark : Benchmark
{
    public override string Summary => "The longest frame while a profile, and a list of 120 banners, build up.";

    protected override void Run()
    {
        double longest = 0;
        var pilot = new Pilot(() => longest = Math.Max(longest, Milliseconds(() => World.Current.RunFrames())));
        GameScene.Open(ZrLanguage.Language.en, pilot);
        DemoPlayer.LogIn(pilot);
        // The reply is replaced by 120 banners with ids 0 to 119, so the list's length does not
        // depend on the server's data.
        DemoPlayer.Server.Get<Router>().Override("main.logic_player_information.on_getNationalFlagInfo",
            _ => Enumerable.Range(0, 120).Select(object? (id) => new MessageMap { ["id"] = id, ["name"] = "Banner" }).ToList());

        foreach (string visit in (string[])["first time", "again"])
        {
            longest = 0;
            ZrSceneManager.inst.ReplaceScene(Scenes.PlayerInfoScene, PlayerSimpleData.Of(Player.LocalPlayer.model));
            pilot.Wait(2);
            Report($"longest frame of the profile, {visit}", longest, "ms");

            longest = 0;
            var dialog = ChooseNationalFlagDialogCtrl.GetDialog(PlayerModel.DefaultNationalFlagId, null);
            for (int page = 0; page < 3; page++)
            {
                pilot.Wait(1);
                dialog.ShowFlag();
            }
            Report($"longest frame of the banners, {visit}", longest, "ms");
            dialog.Close();
        }
    }
}
