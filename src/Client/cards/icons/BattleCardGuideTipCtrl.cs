/*
 * Fills the panel that explains one card: its cost, kind, rarity, attack and life, and a list of
 * guide texts. Show writes the fixed captions first and then the card's own values. The guide
 * texts arrive as one string, which is split into an array, and the scroll list gets its rows
 * through a callback that reads this array by index. The array must therefore be replaced before
 * the list is initialised. A kind or rarity that is not known is logged and the panel is still
 * filled.
 */
namespace Arvenhold.Client.Cards;

/// <summary>Introduces a card in the hand to a new player. The hand shows and hides it.</summary>
public sealed class BattleCardGuideTipCtrl : Component
{
    public SceneObject AtkAndHpObj = null!;
    public Text Txt_Cost = null!, Txt_atkAndHp = null!, Txt_Type = null!, Txt_Rarity = null!;
    public Text GuideCostLabel = null!, GuideTypeLabel = null!, GuideAtkAndHpLabel = null!, GuideRarityLabel = null!;
    public ScrollListCtrl GuideTipsParent = null!;

    /// <summary>
    /// The texts behind the rows of the list, found by row index. It is replaced only together with
    /// the list, so the two still match after a card without guide texts has been shown.
    /// </summary>
    private string[] _guideTipsStr = [];

    public static BattleCardGuideTipCtrl? GetTip(SceneObject parent) => LogicUtils.AddChild<BattleCardGuideTipCtrl>(
        parent, "BuildOut/SceneTemplates/cardEdit/BattleCardGuideTip.prefab", isSetSizeZero: true);

    public void Show(CardBaseModel card)
    {
        ShowLabel();
        ShowGuideInfo(card);
    }

    public void ShowLabel()
    {
        GuideCostLabel.SetText(LangDicCard.guideCost);
        GuideTypeLabel.SetText(LangDicCard.guideType);
        GuideAtkAndHpLabel.SetText(LangDicCard.guideAtkHp);
        GuideRarityLabel.SetText(LangDicCard.guideRarity);
    }

    /// <summary>A card without guide texts leaves the list as it is.</summary>
    public void ShowGuideInfo(CardBaseModel model)
    {
        AtkAndHpObj.Active = model.Type is CardType.Hero or CardType.Pawn;
        Txt_Cost.SetText(ValueText.Of(model.Cost));
        Txt_atkAndHp.SetText(LangDicCard.atkAndHp.Format(ValueText.Of(model.Attack), ValueText.Of(model.HealthPoint)));
        Txt_Type.SetText(KindOf(model)?.value ?? "");
        ShowRarity(model);
        if (model.GuideInfo == "")
            return;

        // "a&b&c" gives three rows; a text without the separator gives one.
        _guideTipsStr = model.GuideInfo.Split('&');
        GuideTipsParent.Clear();
        GuideTipsParent.Init(_guideTipsStr.Length, CreateGuideTipItemCallBack);
    }

    /// <summary>
    /// Does one of two things, depending on what it is handed. Without a row it only makes one,
    /// still blank; with a row it puts it below the parent and fills in the text at idx. An index
    /// outside the array gives null and leaves the row untouched.
    /// </summary>
    public ScrollBaseItem? CreateGuideTipItemCallBack(ScrollBaseItem? item, Transform parent, int idx)
    {
        if (item is not CardIconGuideTipItemCtrl row)
            return CardIconGuideTipItemCtrl.GetItem(parent.SceneObject);
        if (idx < 0 || idx >= _guideTipsStr.Length)
            return null;
        row.Transform.SetParent(parent, keepWorldPlacement: false);
        row.Init(_guideTipsStr[idx]);
        row.Idx = idx;
        return row;
    }

    /// <summary>
    /// The service matters only for pawns, and the arm for other pawns must stay below the named
    /// services. A pawn with an unlisted service is logged and called by the general pawn text; a
    /// type with no arm, such as a tower, is logged and gives null, which the caller shows as an
    /// empty text.
    /// </summary>
    private static ZrLanguageKey<LangDicCard>? KindOf(CardBaseModel card) => (card.Type, card.Service) switch
    {
        (CardType.Hero, _) => LangDicCard.heroCard,
        (CardType.Prop, _) => LangDicCard.propCard,
        (CardType.Skill, _) => LangDicCard.skillCard,
        (CardType.Pawn, ArmyServices.Ranged) => LangDicCard.serviceLongRange,
        (CardType.Pawn, ArmyServices.Footman) => LangDicCard.serviceShortRange,
        (CardType.Pawn, ArmyServices.Knight) => LangDicCard.serviceKnight,
        (CardType.Pawn, ArmyServices.Airman) => LangDicCard.serviceAirman,
        (CardType.Pawn, ArmyServices.Buiding) => LangDicCard.serviceBuilding,
        (CardType.Pawn, _) => Complain($"卡牌军种信息错误：{card.CardId}:{card.Service}", LangDicCard.pawnCard),
        _ => Complain($"卡牌类型信息错误：{card.CardId}:{card.Type}", null),
    };

    /// <summary>
    /// Returns the fallback so that a switch arm can log and still yield a value.
    /// </summary>
    private static ZrLanguageKey<LangDicCard>? Complain(string error, ZrLanguageKey<LangDicCard>? fallback)
    {
        Log.Error(error);
        return fallback;
    }

    /// <summary>
    /// An unknown rarity is logged, keeps the colour the text already had and leaves the text
    /// empty.
    /// </summary>
    private void ShowRarity(CardBaseModel card)
    {
        (var key, Txt_Rarity.Color) = card.Rarity switch
        {
            CardRarity.White => (LangDicCard.rarityCommon, Color.White),
            CardRarity.Green => (LangDicCard.rarityRare, Color.Green),
            CardRarity.Purple => (LangDicCard.rarityEpic, Color.FromBytes(125, 0, 255)),
            CardRarity.Orange => (LangDicCard.rarityLegend, Color.FromBytes(255, 153, 0)),
            _ => (Complain($"卡牌品质信息错误：{card.CardId}:{card.Rarity}", null), Txt_Rarity.Color),
        };

        // The purple is too dark for a dark outline.
        Txt_Rarity.Outline = Theme.Color(card.Rarity == CardRarity.Purple ? "text" : "outline");
        Txt_Rarity.SetText(key?.value ?? "");
    }
}
