/*
 * Fills one atlas with the theme's controls. Four static classes each add their sprites to it in
 * turn, and the borders are written last, once the sprites that carry them are in.
 */
using Arvenhold.Art.Painting;

namespace Arvenhold.Art.Interface;

public sealed class ControlWorkshop : Workshop
{
    public override string Name => "controls";

    public override string Summary => "the theme's panels, buttons, fields and lights";

    public override void Make(AssetFolder assets)
    {
        var atlas = new Atlas(assets, "BuildIn/Sprite/Controls");
        Panels.AddTo(atlas);
        Buttons.AddTo(atlas);
        Fields.AddTo(atlas);
        Lights.AddTo(atlas);
        atlas.WriteBorders();
    }
}
