/*
 * One dialog with three uses, chosen by the type given to ShowContent. GetInstance returns the box
 * that is open or makes a new one, and ShowContent then sets every area, text and callback again,
 * so that nothing of a former use remains. The confirm, cancel and quit buttons all end in Close,
 * which runs the matching callback and hides the box.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

public enum KGBoxType { Signature, Lottery, Rule }

/// <summary>The tournament's own box: its rules, the winning tickets, or the field for a champion's words.</summary>
public sealed class KGCommonBoxCtrl : ZrBaseDialog
{
    private const int LongestWord = 20;

    private static KGCommonBoxCtrl? _instance;

    public RawImage BG = null!;
    public UIRect Box = null!;
    public Text Title = null!, RuleText = null!;
    public InputField inputWord = null!;
    public SceneObject RuleArea = null!, CodeArea = null!, CodeContent = null!, SignatureObj = null!, ExitBtn = null!;
    public Vector2 SignatureSize, LotterySize, RuleSize;

    private ZrCallBackString? _confirmCallback;
    private ZrCallBackVoid? _cancelCallback, _quiteCallback;

    /// <summary>
    /// A box that was closed or destroyed is not used again; a new one takes its place in
    /// _instance.
    /// </summary>
    public static KGCommonBoxCtrl GetInstance() => _instance = _instance.OrNull() is { IsOpen: true } open
        ? open
        : LogicUtils.AddChild<KGCommonBoxCtrl>(
            AlertManager.Panel, KnockoutGameSceneCtrl.Templates + "KGCommonBox", isSetSizeZero: true)!;

    /// <param name="ruleDic">The rules' texts by the number of their page, from "1".</param>
    public void ShowContent(KGBoxType type, MessageMap? ruleDic, IEnumerable<string>? shotCodes,
        ZrCallBackString? confirmCallback, ZrCallBackVoid? cancelCallback, ZrCallBackVoid? quiteCallback)
    {
        _confirmCallback = confirmCallback;
        _cancelCallback = cancelCallback;
        _quiteCallback = quiteCallback;
        // A box that is reused may lie under siblings added since, so it is moved to the front.
        Transform.SetAsLastSibling();
        SignatureObj.Active = type == KGBoxType.Signature;
        ExitBtn.Active = type != KGBoxType.Signature;
        RuleArea.Active = type == KGBoxType.Rule;
        CodeArea.Active = type == KGBoxType.Lottery;
        (var title, Box.Size) = type switch
        {
            KGBoxType.Rule => (LangDicKnockoutGame.ruleTitle, RuleSize),
            KGBoxType.Lottery => (LangDicKnockoutGame.shotTicketsTitle, LotterySize),
            _ => (LangDicKnockoutGame.championWord, SignatureSize),
        };
        Title.SetText(title);
        // Page "1" becomes a line with "1." and its name, followed by a line with its text.
        // Without rules the text is empty.
        RuleText.SetText(string.Concat((ruleDic ?? []).Select(
            page => $"{page.Key}.{PageName(page.Key)}\n{ValueText.Of(page.Value)}\n")));
        inputWord.Value = "";
        // Clears the tickets of a former use, which would otherwise stay in front of the new ones.
        KnockoutGameSceneCtrl.ClearSubObjs(CodeContent);
        foreach (string code in shotCodes ?? [])
            KGCodeItemCtrl.CreateItem(CodeContent, code, KGCodeItemCtrl.Won);

        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
    }

    public void OnClickConfirmBtn()
    {
        // Twenty characters pass. With 21 the box stays open and keeps the text, so that the
        // player can shorten it.
        if (inputWord.Value.Length > LongestWord)
            AlertManager.ShowMini(LangDicKnockoutGame.wordTooLong.value);
        else
            Close(() => _confirmCallback?.Invoke(inputWord.Value));
    }

    public void OnClickCancelBtn() => Close(_cancelCallback);

    public void OnClickQuiteBtn() => Close(_quiteCallback);

    /// <summary>
    /// Pages count from 1 and the names from 0, so "1" takes the first name. A key that is no
    /// number or has no name gives an empty string.
    /// </summary>
    private static string PageName(string number) =>
        int.TryParse(number, out int page) ? KnockoutGameSceneCtrl.PageNames.ElementAtOrDefault(page - 1)?.value ?? "" : "";

    private void Close(ZrCallBackVoid? callback)
    {
        // Runs before the box is hidden, while the field still holds the words that the confirm
        // callback reads.
        callback?.Invoke();
        HideDialog();
    }
}
