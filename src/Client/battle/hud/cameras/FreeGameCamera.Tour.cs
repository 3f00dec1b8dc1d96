using Arvenhold.Client.Progress;

namespace BattleLogic;

// The tutorial's tours before a fight. A step that is not due is passed over, so a tour always comes to its end.
public sealed partial class FreeGameCamera
{
    private const int TrainingGuide = 22;

    public void LookAtCrystalForGuide(int guideId, ZrCallBackVoid? callback) => StartTask(Tour(guideId, callback));

    /// <summary>For scripts only.</summary>
    public void ShowFirstGuideTrainBattleGuide(ZrCallBackVoid? callback) => StartTask(Tour(TrainingGuide, callback));

    private IEnumerator Tour(int guideId, ZrCallBackVoid? callback)
    {
        if (guideId == Lessons.FirstGuide)
            yield return ShowBothCamps();
        else if (guideId == TrainingGuide)
            yield return ShowOwnCamp();
        else if (guideId == Lessons.SecondGuide)
            yield return Step(Lessons.SecondGuide, 0);
        callback?.Invoke();
    }

    private IEnumerator ShowBothCamps()
    {
        yield return LeanTowards(300);
        yield return Step(Lessons.FirstGuide, 6, ArmyHelper.GetFriendBoss(CardFaction.Local), isSimple: false);
        LightOwnCells(true);
        yield return Step(Lessons.FirstGuide, 7, isSimple: false);
        LightOwnCells(false);
        yield return LeanTowards(-700);
        yield return Step(Lessons.FirstGuide, 8, ArmyHelper.GetEnemyBoss(CardFaction.Local), isSimple: false);
        LookAtBattleCenter();
        var page = PicGuideDialogCtrl.Show(PicGuideType.BattleFiled, null);
        yield return Wait.Until(() => page == null);
    }

    private static IEnumerator ShowOwnCamp()
    {
        yield return Step(TrainingGuide, 2);
        yield return Step(TrainingGuide, 3);
        LightOwnCells(true);
        yield return Step(TrainingGuide, 4);
        LightOwnCells(false);
        yield return Step(TrainingGuide, 5);
    }

    // One step of a glide towards a point far beyond the camp: it brings the camera a part of that way, alike at any frame rate.
    private IEnumerator LeanTowards(float z)
    {
        yield return Wait.FixedStep;
        FoucusePos = new Vector3(0, 0, z);
        SetTargetPosition(FoucusePos, isImmediately: false, sideOfReverse: false);
        yield return Wait.Seconds(0.5f);
    }

    private static Waitable Step(int guideId, int step, ArmyBaseModel? focus = null, bool isSimple = true)
    {
        bool isOver = false;
        GuideSystem.GetInstance().ShowGuide(
            guideId, step, _ => isOver = true, () => isOver = true, focus?.SceneObject, true, isSimple);
        return Wait.Until(() => isOver);
    }

    private static void LightOwnCells(bool isShow)
    {
        var players = BattlePlayerManager.inst;
        BattleFieldController.inst?.GridManager.ShowGridAreaIndiator(players.GetCtrlByPid(players.MainLocalPlayerId!)!, isShow);
    }
}
