/*
 * Shows the short messages of `AlertManager` one after another: a mini tip at once, then a quick
 * series, a name with markup, a battle tip, a push notice and a tip over an open alert. Nothing is
 * cleared between the steps.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>What blocks nothing: rising tips and the push notice.</summary>
public sealed class TipsPage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        AlertManager.ShowMini(LangDicLoadingTips.tip13.value);

        Step("five quickly", ShowFive);
        Step("a name with tags", () => AlertManager.ShowMini(LangDicGameTipMsg.invite2v1Tip.Format("<size=90>Aldith")));
        Step("in battle", () => AlertManager.ShowBattleTip(LangDicLoadingTips.tip23.value, Theme.Color("bad"), Color.White));
        Step("push notice", () =>
            AlertManager.ShowPush($"{ZrLanguageBuiltin.announcement.value}:{LangDicLoadingTips.tip25.value}"));
        Step("over an alert", () =>
        {
            AlertManager.Show(LangDicLoadingTips.tip22.value);
            // Two frames pass between the alert and the tip, so the tip meets an alert that is
            // already up.
            Pilot.Frames(2);
            AlertManager.ShowMini(ZrLanguageBuiltin.usernamePasswordWrong.value);
        });
    }

    private void ShowFive()
    {
        // Asks for `TIP_0` to `TIP_4`, 0.15 seconds apart, so the five calls are spread over about
        // 0.6 seconds.
        for (int n = 0; n < 5; n++)
        {
            AlertManager.ShowMini(LangDicLoadingTips.GetLoadedString($"TIP_{n}"));
            Pilot.Wait(0.15);
        }
    }
}
