namespace Arvenhold.Client.Shop;

/// <summary>Confirms a bought card for as long as its animation runs.</summary>
public sealed class BuyFinishTipCtrl : Component
{
    private const string NameColor = "#E2C6A4";

    public Text TipInfo = null!;
    public Animator TipAnimator = null!;

    public void Init(string cardName, int cardCount)
    {
        var name = ZrLanguageHelper.GetStringWithColor(cardName + " ", NameColor);
        TipInfo.SetText(LangDicShowResDialog.bought.Format(name, cardCount));

        // Off first, so that a second purchase starts the animation and the wait anew.
        SceneObject.Active = false;
        SceneObject.Active = true;
        StartTask(HideAfterAnimation());
    }

    private IEnumerator HideAfterAnimation()
    {
        yield return Wait.Seconds(TipAnimator.Graph!.Clips[0].Length);
        SceneObject.Active = false;
    }
}
