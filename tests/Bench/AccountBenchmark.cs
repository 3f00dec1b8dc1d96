using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

public sealed class AccountBenchmark : Benchmark
{
    public override string Summary => "The longest frame while the account screens load and show their login form.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        // As in a window, no frame waits for what is read or answered beside it.
        using var world = StartWorld(isHeadless: false);
        double longest = 0;
        var pilot = new Pilot(() =>
        {
            longest = Math.Max(longest, ClientCostOf(() => world.RunFrame(world.FrameLength)).Milliseconds);
            Thread.Sleep(TimeSpan.FromSeconds(world.FrameLength));
        });
        GameScene.Open(ZrLanguage.Language.en, pilot);
        ZrSDK.Init("http://" + DemoPlayer.Server.Address, "bench", "cn");
        pilot.Click("Box/Agree");
        pilot.Click("Box/Agree");

        // A frame that waits for a reply would count the server's time, so the texts are fetched first.
        ZrSDK.Logon(isSwitch: true, (_, _, _) => { }, null);
        pilot.Until("the service's answer", () => ZrSDKUIHelper.IsBusy);
        foreach (string visit in (string[])["first time", "again"])
        {
            longest = 0;
            if (!ZrSDKUIHelper.IsBusy)
                ZrSDKUIHelper.BeginWithLogin(ZrSDKFirstViewType.Login, ZrSDK.zrsdkUrl, ZrSDK.appId, (_, _) => { });
            pilot.Click("CloseScreens");
            pilot.Wait(0.5);
            Report($"longest frame, {visit}", longest, "ms");
        }
    }
}
