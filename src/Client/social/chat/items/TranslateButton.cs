/*
 * Requests the translation of one text and shows the progress as one of three faces: the button,
 * the loading sign or the translated mark. Offer sets the text and the callback, a click sends the
 * request, and the reply passes the translation to the callback before the face changes. A failure
 * brings the button back, so the player can try again.
 */
namespace Arvenhold.Client.Social;

/// <summary>Has another player's message translated. Without a service the server says so, and the player is told.</summary>
public sealed class TranslateButton : UIComponent
{
    private const int TimeoutMS = 30_000;

    public SceneObject btnTranslate = null!, translateLoading = null!, imgTranslated = null!;

    private string _text = "";
    private Action<string> _onTranslated = null!;

    /// <summary>The device's language, unless the game is played in Persian.</summary>
    public static string TargetLanguage =>
        ZrLanguage.language == ZrLanguage.Language.fa
            ? "fa"
            : ZrLanguage.GetLanguageCode(Application.SystemLanguage)?.ISO639_1 ?? "en";

    /// <param name="text">Empty hides the button.</param>
    public void Offer(string text, bool isTranslated, Action<string> onTranslated)
    {
        // The reply handler reads _onTranslated when it runs, not when the request is sent. A
        // request still pending for the former text would hand its result to the new callback, so
        // it is forgotten before the fields change.
        RpcClient.For(this).Forget("translation");
        _text = text;
        _onTranslated = onTranslated;
        SceneObject.Active = text != "";
        ShowOnly(isTranslated ? imgTranslated : btnTranslate);
    }

    private void OnTranslateBtnClick()
    {
        ShowOnly(translateLoading);
        RpcClient.For(this).Newest("translation").RpcWithTimeout("order.logic_googleTools.on_translateText",
            new MessageMap { ["text"] = _text, ["targetLanguage"] = TargetLanguage }, isWait: false, TimeoutMS, reply =>
            {
                _onTranslated(new RecordReader(reply).Text("translatedText"));
                ShowOnly(imgTranslated);
            }, error =>
            {
                ShowOnly(btnTranslate);
                AlertManager.ShowMini(error);
                Log.Warning("翻译失败，err:" + error);
            });
    }

    private void ShowOnly(SceneObject face)
    {
        btnTranslate.Active = face == btnTranslate;
        translateLoading.Active = face == translateLoading;
        imgTranslated.Active = face == imgTranslated;
    }
}
