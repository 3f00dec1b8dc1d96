/*
 * Shows a question with its answers and remembers which one is chosen. Each answer reports its
 * place through the callback that Show hands it, and IsRight compares the latest place with the
 * right one.
 */
namespace Arvenhold.Client.Progress;

/// <summary>One question of the quiz, with its answers.</summary>
public sealed class OldPlayerTestQuestionItemCtrl : Component
{
    public Text QuestionText = null!;

    /// <summary>On the parent of the answers, which so join it.</summary>
    public ToggleGroup AnswerGroup = null!;

    private OldPlayerTestQuestionData _currentData = null!;
    private int? _selectAnswer;

    /// <summary>
    /// While nothing is chosen the selection is null, which equals no place, so an open question
    /// counts as wrong.
    /// </summary>
    public bool IsRight => _selectAnswer == _currentData.RightAnswer;

    public void Show(OldPlayerTestQuestionData data)
    {
        _currentData = data;
        QuestionText.SetText(data.Question);
        foreach (var (place, answer) in data.AnswerList.Index())
        {
            LogicUtils.AddChild<OldPlayerTestAnswerItemCtrl>(
                    AnswerGroup.SceneObject, GuideTrainScene.Folder + "OldPlayerTestAnswerItem.prefab",
                    goName: $"Answer{place + 1}")!
                .Show(answer, place, chosen => _selectAnswer = chosen);
        }
    }
}

public sealed class OldPlayerTestAnswerItemCtrl : Component
{
    public Text AnswerStr = null!;

    private int _idx;
    private ZrCallBackInt? _clickCallBack;

    public void Show(string answer, int idx, ZrCallBackInt clickCallBack)
    {
        _idx = idx;
        _clickCallBack = clickCallBack;
        AnswerStr.SetText(answer);
    }

    public void ClickToggle(bool isOn)
    {
        // Switching off is not reported, so the answer that loses its mark to another cannot
        // disturb the new choice.
        if (isOn)
            _clickCallBack?.Invoke(_idx);
    }
}
