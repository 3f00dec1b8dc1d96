/*
 * Shows a sample cell for each motion component and sets off those that need a push. The button's
 * motion comes from a click, while the others are started from code after a short delay.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>A cell for each component that moves its object by itself.</summary>
public sealed class SmallMotionsPage : CellsPage
{
    protected override void Build()
    {
        ShowCells("Gallery/Motion/SmallMotions");
        Step("press the button", () => Pilot.Click(Sample("BtnAnimation")));
        Step("enter and flash", () => Tween.After(0.42f, () =>
        {
            // The old component is taken off, if it is still there, before a new one is attached,
            // so that the entrance plays again from its beginning.
            Sample("ShowGradual").Get<ShowGradual>()?.Remove();
            Sample("ScaleShowAnim").Get<ScaleShowAnim>()?.Remove();
            ShowGradual.AttachToForShow(Sample("ShowGradual"), ShowGradual.enumDir.Horizon_LeftBegin, 80, 0.6f);
            ScaleShowAnim.AttachToForShow(Sample("ScaleShowAnim"), 0.2f, 0.6f);
            ScaleFadeUI.Get(Sample("ScaleFadeUI")).StartFade();
            var flash = ScaleFadeModel.Get(Sample("ScaleFadeModel"));
            flash.ScaleSpeed = 40;
            flash.StartFade();
        }));
    }
}
