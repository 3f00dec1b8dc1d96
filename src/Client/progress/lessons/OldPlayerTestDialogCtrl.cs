/*
 * Fetches the quiz, shows a row for each question and sends the player on to create a character,
 * as an old or a new player by the result. Init must be called after GetDialog; its reply goes
 * through ReadQuiz, which checks it whole before Show builds the first row. The rows keep the
 * chosen answers themselves, and CheckAnswer only asks each whether it is right.
 */
using Arvenhold.Client.Account;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Progress;

/// <param name="RightAnswer">Its place among the answers, from 0.</param>
public sealed record OldPlayerTestQuestionData(string Question, IReadOnlyList<string> AnswerList, int RightAnswer);

/// <summary>The quiz for those who say that they have played before. Whoever gets it all right is spared the lessons.</summary>
public sealed class OldPlayerTestDialogCtrl : ZrBaseDialog
{
    public RawImage BG = null!;
    public SceneObject Box = null!, QuestionParent = null!;
    public ScrollRectCtrl ScrollCtrl = null!;

    private readonly List<OldPlayerTestQuestionItemCtrl> _itemList = [];

    public static OldPlayerTestDialogCtrl GetDialog(SceneObject parent) => LogicUtils.AddChild<OldPlayerTestDialogCtrl>(
        parent, GuideTrainScene.Folder + "OldPlayerTestDialog.prefab", isSetSizeZero: true)!;

    public void Init() => RpcClient.For(this).Rpc("main.logic_guideTrain.on_getOldPlayerTest", null, reply =>
        Show(ReadQuiz(reply)), error =>
    {
        Failures.TellAndLog(error);
        SceneObject.Destroy();
    });

    public void CheckAnswer()
    {
        // The ignoreGuide option passes the quiz whatever was answered. Otherwise one wrong or
        // open question is enough to be sent on as a new player, once the message has been
        // confirmed.
        if (LogicOptions.instance.ignoreGuide || _itemList.TrueForAll(item => item.IsRight))
            CreateCharacter(CreateCharacterScene.OldPlayer);
        else
            AlertManager.ShowModalWithOnlyOk(
                LangDicGuideTrain.answerFalseTip.value, () => CreateCharacter(CreateCharacterScene.NewPlayer));
    }

    /// <summary>
    /// An empty quiz is refused, since TrueForAll holds for an empty list and would count it as
    /// passed.
    /// </summary>
    private static List<OldPlayerTestQuestionData> ReadQuiz(object? reply) => reply is List<object?> { Count: > 0 } questions
        ? questions.ConvertAll(ReadQuestion)
        : throw new FormatException("The quiz has no questions.");

    private static OldPlayerTestQuestionData ReadQuestion(object? data)
    {
        var entry = new RecordReader(data);
        // The answers come as one text: "a;b;c" gives places 0 to 2, so a right answer of 3 is
        // refused.
        var (answers, right) = (entry.Text("answer").Split(';'), entry.Int("right_answer"));
        if (right < 0 || right >= answers.Length)
            throw new FormatException("A question of the quiz does not offer its right answer.");
        return new(entry.Text("question"), answers, right);
    }

    private void Show(List<OldPlayerTestQuestionData> questions)
    {
        EffectUtils.ShowBlurEffect(null, BG);
        Box.Active = true;
        foreach (var question in questions)
        {
            _itemList.Add(LogicUtils.AddChild<OldPlayerTestQuestionItemCtrl>(
                QuestionParent, GuideTrainScene.Folder + "OldPlayerTestQuestionItem.prefab",
                goName: $"Question{_itemList.Count + 1}")!);
            _itemList[^1].Show(question);
        }
        ScrollCtrl.SetConnectSizeDelta();
        ShowDialog();
    }

    private void CreateCharacter(string kind)
    {
        HideDialog();
        ZrSceneManager.inst.Forward(Scenes.CreateCharacter, kind);
    }
}
