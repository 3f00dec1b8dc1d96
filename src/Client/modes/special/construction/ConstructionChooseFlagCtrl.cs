/*
 * Builds the flag page from a template, fills it with one people's pictures and texts, and makes
 * one item for each flag id. A click on an item marks it, shows its flag large and then tells the
 * caller the id. The page keeps no chosen id and saves nothing, so the caller must hold the
 * choice; the start button only runs the caller's callback.
 */
using Arvenhold.Client.Corps;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>The page of the flags, from which a draft's first battle starts.</summary>
public sealed class ConstructionChooseFlagCtrl : Component
{
    public RawImage RacePic = null!, RaceIcon = null!, UsedFlag = null!;
    public Text RaceName = null!, RaceDesc = null!;
    public SceneObject ItemContainer = null!;

    private List<GZRaceAndFlagItemCtrl> _items = [];
    private RaceSimpleInfo _people;
    private ZrCallBackVoid _startMatchCallBack = null!;

    public static void GetChooseFlagPage(SceneObject parent, RaceSimpleInfo currentInfo, List<string> flagList,
        ZrCallBackString updateFlagCallBack, ZrCallBackVoid startMatchCallBack)
    {
        var page = LogicUtils.AddChild<ConstructionChooseFlagCtrl>(
            parent, ConstructionMatchScene.Templates + "ChooseFlag", isSetSizeZero: true)!;
        // Set before Show, which reads the people from this field.
        page._people = currentInfo;
        page._startMatchCallBack = startMatchCallBack;
        page.Show(flagList, updateFlagCallBack);
    }

    public void OnBtnClickStartMatch() => _startMatchCallBack();

    public void BtnRaceStoryClickCallBack() =>
        DialogManager.ShowStoryBox(LangDicRaceFlag.doubleSpaceCn.value + _people.RaceStory, _people.RaceName);

    private void Show(List<string> flagList, ZrCallBackString updateFlagCallBack)
    {
        RaceIcon.Load(DeckPictures.Emblem(_people.Race));
        RaceName.SetText(_people.RaceName);
        RacePic.Load(DeckPictures.Diorama(_people.Race));
        RaceDesc.SetText(_people.RaceDesc);
        _items = flagList.ConvertAll(id => GZRaceAndFlagItemCtrl.GetItem(ItemContainer, id, () =>
        {
            Highlight(id);
            updateFlagCallBack(id);
        }));
        if (flagList.Count > 0)
            Highlight(flagList[0]);
    }

    private void Highlight(string id)
    {
        // Comparing each item with the id lights the new one and clears the earlier mark in the
        // same pass.
        _items.ForEach(item => item.SelectEff.Active = item.Id == id);
        UsedFlag.Load(DeckPictures.Flag(id));
    }
}
