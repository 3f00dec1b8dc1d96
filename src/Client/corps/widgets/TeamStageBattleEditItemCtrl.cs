namespace Arvenhold.Client.Corps;

/// <summary>The deck that is chosen for a battle, on the screen that prepares it. That screen sets the count.</summary>
public sealed class TeamStageBattleEditItemCtrl : DeckPlateCtrl
{
    public const string TemplatePath = "BuildOut/SceneTemplates/NewCorps/TeamStageBattleEditItem";

    /// <summary>Holds all that shows a deck.</summary>
    public SceneObject Deck = null!;

    public Text TxtNoCorps = null!;

    private NewCorpsEditScene? _corpsEditScene;
    private ZrCallBackString? _skillBtnClickCallBack;

    /// <param name="corpsEditScene">Knows the deck's people; without it, the deck itself must.</param>
    public void InitItem(CorpsModel corpsModel, NewCorpsEditScene? corpsEditScene, ZrCallBackString? skillBtnClickCallBack)
    {
        _corpsEditScene = corpsEditScene;
        _skillBtnClickCallBack = skillBtnClickCallBack;
        Deck.Active = true;
        TxtNoCorps.SceneObject.Active = false;
        ShowDeck(corpsModel, corpsEditScene.OrNull()?.RaceInfo[corpsModel.BaseRace] ?? corpsModel.CurrentRaceSimpleInfo,
            skillBtnClickCallBack);
    }

    /// <summary>For scripts only.</summary>
    public void Refresh(CorpsModel corpsModel)
    {
        InitItem(corpsModel, _corpsEditScene, _skillBtnClickCallBack);
        SetSelected(true);
    }

    public void ShowEmpty()
    {
        Deck.Active = false;
        TxtNoCorps.SceneObject.Active = true;
    }
}
