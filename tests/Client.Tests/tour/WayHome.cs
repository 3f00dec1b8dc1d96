using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

/// <summary>
/// A patient player who wants to get to the lobby from wherever the game stands, and throws when there is no way.
/// </summary>
public sealed class WayHome(Pilot pilot)
{
    /// <summary>Each leads a step nearer to the lobby; the first that is within reach is pressed.</summary>
    private static readonly string[] WaysHome =
    [
        "LoadingAlert/Box/Buttons/Ok", "Box/Agree", "Choice/Guest", "LogIn/Back", "SignUp/Back", "Quick/Enter", "Page/Continue",
        "Page/Start", "ChoosePage/Old", "GuideDialog/Skip", "GotIt", "Box/Confirm", "TeamEditUI/Done",
        "CorpsEditScene/Done", "SignUp/Exit/Later", "KGTeamEditUI/Done", "Stage/Skip", "Column/Return", "Body/Catcher",
        "Stage/Next", "Turn/Last",
    ];

    private static bool IsInUsableLobby =>
        HeadBannerCtrl.GetInstance() is { isHeadFrameMain: true } && !ZrBaseDialog.IsAnyOpen &&
        SceneObject.FindAll<MainSceneItemClickCtrl>().Any(item => IsUnderPointer(item.SceneObject));

    private static bool IsInLessons => ZrSceneManager.inst?.CurScene is GuideTrainScene
        ? Player.ForceGetLocalPlayer().IsNewPlayer
        : BattleFieldController.inst != null && BattlePlayerManager.inst.CurBattleMode == BattleMode.GuideTrain;

    public static void PassQuiz(Pilot pilot)
    {
        foreach (var (place, right) in ((int[])[2, 1, 3]).Index())
            pilot.Click($"Question{place + 1}/Answers/Answer{right}");
        pilot.Click("Box/Submit");
    }

    /// <param name="after">What went before, for the message of a failure.</param>
    public void Go(string after)
    {
        for (int tries = 0, questions = 0; tries < 40; tries++)
        {
            pilot.Wait(3);
            if (IsInUsableLobby)
                return;

            // A notice with nothing to choose is confirmed. Of the questions, every other one is answered with yes.
            if (IsInReach("AlertBox/Box/Ok"))
            {
                pilot.Click(
                    pilot.Sees("AlertBox/Box/Cancel") && ++questions % 2 != 0 ? "AlertBox/Box/Cancel" : "AlertBox/Box/Ok");
                continue;
            }
            if (pilot.Sees("AlertBox/Box") && tries % 2 == 0)
            {
                pilot.Click(new Vector2(100, 540));
                continue;
            }
            if (pilot.Sees("Answers/Content") && pilot.WaitFor("Answers/Content").Transform.Children is [.., var lastAnswer]
                && IsUnderPointer(lastAnswer.SceneObject))
            {
                pilot.Click(lastAnswer.SceneObject);
                continue;
            }
            if (IsInReach("Box/Submit"))
            {
                // A quiz that has lost a question is handed in as it is, which leads through the lessons.
                if (pilot.Sees("Question3"))
                    PassQuiz(pilot);
                else
                    pilot.Click("Box/Submit");
                continue;
            }
            if (IsInLessons)
            {
                PassLessons();
                continue;
            }

            // Any other battle would end by itself, but only after minutes. The server believes no defeat without a fallen
            // crystal.
            if (BattleFieldController.inst is { IsFighting: true, IsVideo: false, IsLive: false } field)
            {
                if (BattleNet.IsPVE)
                    field.OnBattleCompleted(BattleResult.Fail);
                else
                    field.ThrowInTheTowel();
            }

            // A button of the right name may belong to another box, and lead nowhere.
            if (WaysHome.FirstOrDefault(IsInReach) is not { } way || (tries > 10 && tries % 3 == 0))
            {
                pilot.Press(tries % 4 == 3 ? KeyCode.Return : KeyCode.Escape);
                continue;
            }
            if (IsInReach("Box/Dice"))
            {
                pilot.Click("Box/Dice");
                pilot.Wait(1);
            }
            pilot.Click(way);
        }
        throw new PilotException($"Stuck under {HitTest.At(Screen.Size / 2)?.Path}, with the keys at {ZrBaseDialog.Topmost()}, "
            + $"showing {string.Join(" | ", pilot.Texts)}, after\n{after}");
    }

    /// <summary>
    /// Does what the guides ask, and otherwise plays a card or presses on. Returns when an alert wants an answer.
    /// </summary>
    private void PassLessons()
    {
        for (int seconds = 0; seconds < 200 && IsInLessons && !pilot.Sees("AlertBox"); seconds++, pilot.Wait(1))
        {
            if (pilot.TryObey())
                continue;
            if (BattleFieldController.inst is { IsFighting: true } && Sparring.Us.View!.HandCardObjs is [.., var icon])
                pilot.Play(icon.Model!.CardId, HandPilot.Ground(0, 40));
            else if (!ZrBaseDialog.IsAnyOpen && IsInReach($"GuideTrainItem{seconds % 3}"))
                pilot.Click(pilot.WaitFor($"GuideTrainItem{seconds % 3}").Rect!.ScreenBounds().Center);
            else
                pilot.Press(KeyCode.Return);
        }
    }

    private bool IsInReach(string target) =>
        pilot.Sees(target) && IsUnderPointer(pilot.WaitFor(target));

    private static bool IsUnderPointer(SceneObject button) =>
        HitTest.At(button.Rect!.ScreenBounds().Center)?.Transform.IsWithin(button.Transform) == true;
}
