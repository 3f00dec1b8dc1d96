/*
 * Lays out a sheet of battle widgets and drives them by hand, through their controllers or by
 * clicks. Sample finds a widget by name, so the names used here must match those on the sheet.
 */
using Arvenhold.Game.Gallery.Pages;

namespace Arvenhold.Game.Gallery;

/// <summary>Small parts of a battle's screens, each by itself.</summary>
public sealed class BattlePanelsPage : CellsPage
{
    protected override void Build()
    {
        ShowCells("Gallery/BattlePanels");
        Step("the seconds run", () =>
        {
            var exchange = Sample("BattleChangeCardCtrl").Get<BattleChangeCardCtrl>()!;
            exchange.StartTask(exchange.countDown());
            Sample("FormationUICtrl").Get<FormationUICtrl>()!.StartCountTimer(10);
            // Both countdowns are already running, so one wait serves them both.
            Pilot.Wait(1);
        });
        Step("swap, look, and finish", () =>
        {
            Pilot.Click("Sample/Change");
            Pilot.Click("Sample/Go");
            Pilot.Click("Panel/Toggle");
        });
        Step("glow, and lose", () =>
        {
            Sample("EffectController").Get<EffectController>()!.Play(true);
            Sample("BattleResultTexture").Get<BattleResultTexture>()!.Result = false;
            // The slider and its shadow are each told the same 0.4; change the two together.
            Sample("HpBarShadow").Get<Slider>()!.Value = 0.4f;
            Sample("HpBarShadow").Child("Lost")!.Get<HpBarShadow>()!.OnHpChanged(0.4f);
        });
    }
}
