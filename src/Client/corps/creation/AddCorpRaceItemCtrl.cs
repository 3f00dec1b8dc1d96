namespace Arvenhold.Client.Corps;

/// <summary>One people in an <see cref="AddCorpRaceItemManager"/>. A locked one can be looked at like any other.</summary>
public sealed class AddCorpRaceItemCtrl : UIComponent
{
    private const string TemplatePath = "BuildOut/SceneTemplates/NewCorps/AddCorpRaceItem";

    public Image RaceIcon = null!;
    public Text Name = null!, UnlockTip = null!;
    public SceneObject LockIcon = null!, SelectedEff = null!;
    public float _deselectSize = 0.8f;
    public Color _nameSelectColor = Color.FromBytes(0xFF, 0xF8, 0xF0), _nameDeselectColor = Color.FromBytes(0x52, 0x52, 0x54);

    private ZrCallBackInt? _clickCallBack;

    public int Race { get; private set; }

    public static AddCorpRaceItemCtrl GetRaceItem(SceneObject parent) =>
        LogicUtils.AddChild<AddCorpRaceItemCtrl>(parent, TemplatePath)!;

    public void Init(RaceSimpleInfo raceInfo, ZrCallBackInt? clickCallBack)
    {
        Race = (int)raceInfo.Race;
        _clickCallBack = clickCallBack;
        Name.SetText(raceInfo.RaceName);
        UnlockTip.SetText(raceInfo.UnlockTip);
        LockIcon.Active = !raceInfo.IsUnlock;
    }

    public void OnBtnClick() => _clickCallBack?.Invoke(Race);

    public void OnSelect() => Show($"race_bgicon{Race}_s", _nameSelectColor, 1, isChosen: true);

    public void OnDeselect() => Show($"race_icon_{Race}", _nameDeselectColor, _deselectSize, isChosen: false);

    private void Show(string sprite, Color nameColor, float scale, bool isChosen)
    {
        RaceIcon.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("Race", sprite);
        Name.Color = nameColor;
        RaceIcon.Transform.LocalScale = new Vector3(scale);
        SelectedEff.Active = isChosen;
    }
}
