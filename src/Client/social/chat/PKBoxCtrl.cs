using Arvenhold.Client.Corps;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Social;

/// <summary>Asks for the words of a challenge to the world, or to the partner of a private chat.</summary>
public sealed class PKBoxCtrl : ZrBaseDialog
{
    private const string DuelDeckType = "2";

    public InputField VSInput = null!;
    public RawImage BG = null!;

    private Action<string>? _onTaken;
    private string? _friendId;

    /// <param name="onTaken">Gets the words, once the server has taken the challenge.</param>
    public static void GetPKDialog(Action<string>? onTaken, string? friendId)
    {
        var box =
            LogicUtils.AddChild<PKBoxCtrl>(App.inst.defaultPanel, "BuildOut/SceneTemplates/Chat/PKBoxUI", isSetSizeZero: true)!;
        box._onTaken = onTaken;
        box._friendId = friendId;
        EffectUtils.ShowBlurEffect(null, box.BG);
        box.ShowDialog();
        box.VSInput.Focus();
    }

    /// <summary>Goes on with the deck that is selected for duels, or tells the player that there is none.</summary>
    public static void WithDuelDeck(Action<CorpsModel> goOn) =>
        CorpsSystem.GetInstance().GetSelectedCorpsByCorpType(DuelDeckType, selected =>
        {
            if (selected is CorpsModel deck)
                goOn(deck);
            else
                AlertManager.ShowMini(LangDicChat.chatVsNoCorps.value);
        }, null);

    private void OnVsOkBtnClick() => WithDuelDeck(deck =>
    {
        if (this == null || !IsOpen)
            return;
        if (deck.CardCount == 0)
        {
            AlertManager.ShowMini(LangDicCommon.pkCardCountZero.value);
            return;
        }

        string words = VSInput.Value;
        ChatSystem.GetInstance().Challenge(words, deck.CorpsId, _friendId, () => _onTaken?.Invoke(words));
        HideDialog();
    });
}
