/*
 * Shows a deck's name, card count and unselected plate on a button, and remembers the deck and its
 * scene so that a click can hand the deck to that scene. ShowCorps has to run before OnClick.
 */
using Arvenhold.Client.Modes;

namespace Arvenhold.Client.Corps;

/// <summary>One of the decks among which the player chooses before a story battle.</summary>
public sealed class CorpsItemBtnCtrl : Component
{
    public const string TemplatePath = "BuildOut/SceneTemplates/NewCorps/CorpsItemBtn";

    public Text TeamName = null!;
    public RawImage RaceBg = null!;
    public Text TxtCardCountInCorps = null!;

    private CorpsModel _corpsModel = null!;
    private StageBattleInfoSceneCtrl? _stageBattleInfoSceneCtrl;

    public void ShowCorps(CorpsModel corpsModel, StageBattleInfoSceneCtrl? stageBattleInfoSceneCtrl)
    {
        _corpsModel = corpsModel;
        _stageBattleInfoSceneCtrl = stageBattleInfoSceneCtrl;
        var rule = StageBattleSystem.GetInstance().DicCorpsRuleData.GetValueOrDefault(corpsModel.CorpsType);
        TeamName.SetText(corpsModel.CorpsName);
        // A deck type without rule data takes the general maximum from LogicUtils instead.
        TxtCardCountInCorps.SetText($"{corpsModel.CardCount}/{rule?.MaxCardNum ?? LogicUtils.GetMaxCardCountInCorps()}");
        RaceBg.Load(DeckPictures.Plate(corpsModel.BaseRace, isSelected: false));
    }

    /// <summary>
    /// Without a scene the click does nothing.
    /// </summary>
    public void OnClick() => _stageBattleInfoSceneCtrl.OrNull()?.OnSelectCorpsBtn(_corpsModel);
}
