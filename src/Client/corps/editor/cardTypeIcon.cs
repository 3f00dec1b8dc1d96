using Arvenhold.Client.Collection;

namespace Arvenhold.Client.Corps;

/// <summary>
/// A badge with the number of a deck's cards of one type. It shakes when that changes; a click names the type.
/// For scripts only.
/// </summary>
public sealed class cardTypeIcon : Component
{
    public Text TxtCount = null!;
    public SceneObject TipsAnchor = null!;

    private int _curCount = -1;
    private CardType _type;
    private CardInfoTipCtrl? _tip;

    public void ShowTypeCount(int count, CardType type)
    {
        TxtCount.SetText(ValueText.Of(count));
        if (_curCount != -1 && _curCount != count)
            TxtCount.Transform.ShakeScale(1, strength: 1);
        _curCount = count;
        _type = type;
    }

    public void OnClick()
    {
        _tip.OrNull()?.SceneObject.Destroy();
        _tip = CardInfoTipCtrl.Show(TipsAnchor, _type switch
        {
            CardType.Hero => LangDicCorps.heroCard.value,
            CardType.Pawn => LangDicCorps.pawnCard.value,
            CardType.Prop => LangDicCorps.propCard.value,
            CardType.Skill => LangDicCorps.skillCard.value,
            _ => "",
        }, AnchorPoint.Right, null, isClick: true);
    }
}
