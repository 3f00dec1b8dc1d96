using Arvenhold.Client.Corps;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Social;

/// <summary>Asks for the words of a challenge to the world, or to the partner of a private chat.</summary>
public sealed class PKBoxCtrl : ZrBaseDialog
{
    private const string DuelDeckType = "2";

    public InputField VSInput = null!;
    public RawImage BG = null!;

    private Action<string, string>? _onTaken;
    private string? _friendId;

    /// <inheritdoc cref="Init"/>
    public static void GetPKDialog(Action<string, string>? onTaken, string? friendId) => LogicUtils.AddChild<PKBoxCtrl>(
        App.inst.defaultPanel, "BuildOut/SceneTemplates/Chat/PKBoxUI", isSetSizeZero: true)!.Init(onTaken, friendId);

    /// <param name="onTaken">Gets the words and the server's time in seconds, once the challenge is taken.</param>
    /// <param name="friendId">Null for a challenge to the world.</param>
    public void Init(Action<string, string>? onTaken, string? friendId)
    {
        _onTaken = onTaken;
        _friendId = friendId;
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
        VSInput.Focus();
    }

    public void CloseVSWindow() => SceneObject.DestroyNow();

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
        if (this == null)
            return;
        if (deck.CardCount == 0)
        {
            AlertManager.ShowMini(LangDicCommon.pkCardCountZero.value);
            return;
        }

        string words = VSInput.Value;
        ChatSystem.GetInstance().Challenge(words, deck.CorpsId, _friendId, () =>
            _onTaken?.Invoke(words, ValueText.Of(RpcClient.inst.MainServerTime)));
        CloseVSWindow();
    });
}
