/*
 * Puts one card on the screen: texts, property rows, skills, and either a model that can be turned
 * or a skill's picture. Load calls ShowTexts with the card it was opened with, and ShowCard fills
 * in everything once the details arrive. Most methods read the card from _card, so it must be set
 * before they run. Property rows are kept and reused from card to card, while the model is
 * destroyed and made anew.
 */
using Arvenhold.Client.Cards;
using BattleLogic;

namespace Arvenhold.Client.Collection;

// Fills the screen with one card.
public sealed partial class CardsInfoScene
{
    /// <summary>Seen by the screen's own camera alone.</summary>
    public const int PreviewLayer = 28;

    private const string LabelColor = "#ccb494";

    /// <summary>The large card, with its face, frame, cost and foil.</summary>
    public CardIconForUICtrl CardIcon = null!;
    public RawImage raceIcon = null!;
    public Text raceName = null!;
    public Text cardName = null!;
    public Text cardType = null!;
    public Text costText = null!;
    public Text rarityText = null!;
    public Text cardDescText = null!;
    public Text propertyUIText = null!;
    public SceneObject propertyItemContainer = null!;
    public Transform modelParent = null!;
    public DragRotateModel dragModel = null!;
    public CardsInfoSkillItemManager SkillItemManager = null!;

    private readonly CardsInfoPropertyDataCtrl _propertyData = new();
    /// <summary>
    /// Grows to the longest list shown so far. Rows that a card does not need are hidden and kept
    /// for a later one.
    /// </summary>
    private readonly List<CardsPropertyItemCtrl> _propertyItems = [];
    /// <summary>
    /// The child of modelParent that holds the model or picture. OnAwake finds it, and its contents
    /// are cleared before each new one.
    /// </summary>
    private Transform _modelAnchor = null!;

    /// <summary>The tower of a camp is a structure to the player.</summary>
    private static string TypeName(CardType type) => type switch
    {
        CardType.Hero => LangDicCardInfo.propertyStrHero.value,
        CardType.Pawn => LangDicCardInfo.propertyStrPawn.value,
        CardType.Prop or CardType.Tower => LangDicCardInfo.propertyStrProp.value,
        CardType.Skill => LangDicCardInfo.propertyStrSkill.value,
        CardType.Crystal => LangDicCardInfo.propertyStrCrystal.value,
        _ => "",
    };

    /// <summary>
    /// A rarity that is not named here reads as common.
    /// </summary>
    private static string RarityName(CardRarity rarity) => rarity switch
    {
        CardRarity.Green => LangDicCardInfo.propertyStrRarecard.value,
        CardRarity.Purple => LangDicCardInfo.propertyStrEpiccard.value,
        CardRarity.Orange => LangDicCardInfo.propertyStrLegendcard.value,
        _ => LangDicCardInfo.propertyStrCommoncard.value,
    };

    /// <summary>The cloth that a people's figures wear on their cards.</summary>
    private static Color ClothOf(CardRace race) => race switch
    {
        CardRace.Protoss => Color.FromBytes(30, 147, 168),
        CardRace.Undeads => Color.FromBytes(79, 174, 136),
        CardRace.Demons => Color.FromBytes(224, 98, 44),
        CardRace.Thousands => Color.FromBytes(133, 96, 216),
        CardRace.Neutral => Color.FromBytes(127, 165, 72),
        _ => Color.FromBytes(52, 116, 208),
    };

    private static string AsLabel(string text) => ZrLanguageHelper.GetStringWithColor(text, LabelColor);

    private static void PutOnPreviewLayer(SceneObject model)
    {
        // The layer is set on the root and then on each part below it. A part left out would stay
        // on the layer it came with.
        model.Layer = PreviewLayer;
        model.Transform.IterateChildRecursive(part => part.SceneObject.Layer = PreviewLayer);
    }

    private void ShowCard(CardBaseModel card, List<SkillInfo> skills)
    {
        // The detailed card replaces the one the screen had. This comes first because the texts,
        // the properties and the background all read the field.
        _card = card;
        ShowTexts();
        if (card is ArmyCardModel unit)
        {
            // A unit may have no skill. The rows are then worked out from the card alone.
            ShowProperties(skills.FirstOrDefault());
            SetShowModel(unit);
        }
        else if (skills.Count > 0)
        {
            ShowSkillCard(skills[0]);
        }

        SkillItemManager.ShowSkill(skills, card);
        RefreshBG();
    }

    /// <summary>
    /// Runs before the details are in as well as after, so it may use only what the card itself
    /// carries, and no skill list.
    /// </summary>
    private void ShowTexts()
    {
        CardIcon.RefreshData(_card);
        cardName.SetText(_card.Name);
        rarityText.SetText($"{AsLabel(LangDicCardInfo.rarityText.value)}:{RarityName(_card.Rarity)}");
        costText.SetText(AsLabel($"{LangDicCardInfo.costText.value}:{ValueText.Of(_card.Cost)}"));
        cardType.SetText($"{AsLabel(LangDicCardInfo.cardtypeText.value)}:{TypeName(_card.Type)}");
        cardDescText.SetText(LangDicCardInfo.strSpaceCn.value + _card.Description);
        cardDescText.SceneObject.Active = _card.Description != "";
        storyBtn.Active = _card.Story != "";
        setRaceIcon();
    }

    private void setRaceIcon()
    {
        ZrResourcesHelper.LoadTextureToRawImage(raceIcon, $"ResIcon/Res_256/race_bgicon_{FileNumberOf(_card.Race)}.png");
        // Each sub-type brings its own leading blank, so the race's name stands alone when the
        // list is null or holds only Undefined.
        var subTypes = (_card.SubTypeList ?? []).Where(type => type != CardSubType.Undefined)
            .Select(type => " " + LangDicCommon.GetLoadedString("SUB_TYPE_" + (int)type));
        raceName.SetText(LogicUtils.GetRaceName(_card.Race) + string.Concat(subTypes));
    }

    private void ShowProperties(SkillInfo? skill) => StartTask(ShowPropertyRows(_propertyData.GetPropertyData(_card, skill)));

    /// <summary>
    /// Fills one row per frame, which spreads the cost of making them. Page stops a run that is
    /// still going, and the next card's run then goes over the whole pool again.
    /// </summary>
    private IEnumerator ShowPropertyRows(List<List<string>> rows)
    {
        propertyUIText.SceneObject.Active = rows.Count > 0;
        foreach (var (i, row) in rows.Index())
        {
            // Rows are filled in order, so at most one is missing at a time. After a card with six
            // rows, a card with one reuses the first and makes none.
            if (i == _propertyItems.Count)
                _propertyItems.Add(CardsPropertyItemCtrl.GetPropertyItem(propertyItemContainer));
            _propertyItems[i].SceneObject.Active = true;
            _propertyItems[i].InitItem(row[0], row[1], row[2], row[3], row[4], canUp: false);
            yield return null;
        }

        // With six rows in the pool and one in use, the other five are hidden here. They are not
        // destroyed, since _propertyItems still refers to them.
        foreach (var spare in _propertyItems.Skip(rows.Count))
            spare.SceneObject.Active = false;
    }

    private void SetShowModel(ArmyCardModel unit)
    {
        LogicUtils.ClearAllOldContents(_modelAnchor, clearImmedatia: true);
        // A crystal's path may list several models, and only the first is shown, so "a;b" becomes
        // "a". The result is written back to the card, and cutting it again on a later visit
        // changes nothing.
        if (unit.Type == CardType.Crystal)
            unit.MatRolePath = unit.MatRolePath.Split(';')[0];
        var model = ArmyFactory.CreateCardObject(unit, isPreLoadRes: false, isPreview: false);
        if (model == null)
            Log.Error("ERROR! model==null!");
        else
            SetNewModel(model, unit);

        // A skill card shown earlier may have switched this off.
        dragModel.SceneObject.Active = true;
        dragModel.InitAnimationData(model, unit);
    }

    private void SetNewModel(SceneObject model, ArmyCardModel unit)
    {
        // The position, scale and rotation below are relative to the parent, so the model goes
        // under the anchor first.
        LogicUtils.SetParent(model, _modelAnchor.SceneObject);
        model.Transform.LocalPosition = unit.ModelOffset;
        model.Transform.LocalScale = new Vector3(unit.ModelScale);
        // Every model but a crystal is turned half round.
        model.Transform.LocalRotation = Quaternion.Euler(new Vector3(0, unit.Type == CardType.Crystal ? 0 : 180, 0));
        PutOnPreviewLayer(model);
        MeshRenderer.SetTeamColor(model, ClothOf(unit.Race));
    }

    private void ShowSkillCard(SkillInfo skill)
    {
        // Cleared at once, so that the last card's model does not stand beside the picture.
        LogicUtils.ClearAllOldContents(_modelAnchor, clearImmedatia: true);
        string picture = $"BuildOut/Textures/ScrollIcon/{_card.FaceId}.png";
        PutOnPreviewLayer(ShowSkillInCardsInfoCtrl.ShowSkillMode(_modelAnchor, picture, _card.Race));
        ShowProperties(skill);
        // There is no model to turn here. SetShowModel switches it on again for the next unit.
        dragModel.SceneObject.Active = false;
    }
}
