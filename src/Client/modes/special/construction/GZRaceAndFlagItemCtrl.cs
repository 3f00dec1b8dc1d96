/*
 * Shows one flag's picture and passes a click on to whoever made the item. Items must come from
 * GetItem, which alone sets the id and the callback that OnClick relies on; SelectEff is left to
 * the owner.
 */
using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Modes;

/// <summary>One of the flags that a drafted deck may carry.</summary>
public sealed class GZRaceAndFlagItemCtrl : Component
{
    public RawImage Picture = null!;
    public SceneObject SelectEff = null!;

    private ZrCallBackVoid _btnClick = null!;

    public string Id { get; private set; } = "";

    public static GZRaceAndFlagItemCtrl GetItem(SceneObject parent, string id, ZrCallBackVoid btnClick)
    {
        var item = LogicUtils.AddChild<GZRaceAndFlagItemCtrl>(
            parent, ConstructionMatchScene.Templates + "RaceAndFlagItem", goName: "Flag" + id)!;
        item.Id = id;
        item._btnClick = btnClick;
        item.Picture.Load(DeckPictures.Flag(id));
        return item;
    }

    public void OnClick() => _btnClick();
}
