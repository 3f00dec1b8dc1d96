/*
 * Puts one step of a guide on the screen and keeps its marks in place. RefreshGuideData calls
 * ShowFocus, holds the input blocker and starts SetUp as a task, which waits some frames and then
 * shows a talk, a drag hint or a click marker, as the step's type asks. OnLateUpdate moves the
 * ring, the marker and the drag hint after their targets. A click step ends through guideCallback,
 * or through GiveUp when its object is missing. Once TakeDown has set _isOver, nothing is moved
 * and a late voice is stopped.
 */
using Tunora;
using BattleLogic;

namespace Arvenhold.Client.Progress;

// What a step shows: the talk, the ring on the field and the marker on what is to be clicked.
public sealed partial class GuideDialogCtrl
{
    /// <summary>
    /// FramesOfSearch counts tries, one in a frame: the first comes at once, and the 60th failure
    /// gives up.
    /// </summary>
    private const int FramesBeforeSetUp = 8, FramesOfSearch = 60;
    private const float RippleDelay = 0.8f, CrystalFocusScale = 1.3f, SkipInset = 150;
    private const string None = "0";

    public SceneObject TalkDialog = null!, ContinueHint = null!, ArrowParent = null!;
    public Text TalkContent = null!;
    public RawImage TalkNpc = null!;
    public UIRect ArrowRect = null!;
    public SceneObject ClickContent = null!, AnimatorWave = null!, FocusIndication = null!;

    /// <summary>
    /// ShowGuildDialog sets the ring's target before Init. _btn stays null except in a click step.
    /// </summary>
    private SceneObject? _focusIndication, _btn;
    private EventTrigger? _eventTrigger;
    private TnAudioSource? _currentAudioSource;
    /// <summary>
    /// The clip the source held when it was handed over. StopVoice compares it with what the source
    /// plays now.
    /// </summary>
    private AudioClip? _voice;

    // Not in the fixed step, which does not come while the battle is paused.
    protected override void OnLateUpdate()
    {
        if (_isOver)
            return;
        if (_btn != null)
            ClickContent.Transform.Position = MiddleOf(_btn);
        if (_focusIndication != null)
            FocusIndication.Transform.Position = BattleSpace.Covering(_focusIndication.Transform.Position);
        FollowDragHint();
    }

    /// <summary>
    /// Takes the middle of the area, since the position of an object with a rect is its pivot,
    /// which may lie on an edge.
    /// </summary>
    private static Vector3 MiddleOf(SceneObject target) =>
        target.Rect is { } rect ? target.Transform.PointToWorld(new Vector3(rect.Area.Center, 0)) : target.Transform.Position;

    // The screen that asked for the step may still be building what it points at.
    private IEnumerator SetUp(GuideData step)
    {
        for (int frame = 0; frame < FramesBeforeSetUp; frame++)
            yield return null;
        // RefreshGuideData took this hold. If the task is stopped during the wait, TakeDown
        // releases it instead.
        InputBlocker.Release(this);
        Transform.SetAsLastSibling();

        // A run of talks reuses the dialog, so what the talk before has left must go first.
        TalkDialog.Active = ArrowParent.Active = false;
        if (step.GuideType is GuideType.Talk or GuideType.TalkAndClick or GuideType.TalkAndDrag)
            ShowTalk(step);
        // This may end the step at once and close the dialog. No drag type matches the click
        // branch below, so nothing goes on after that.
        if (step.GuideType is GuideType.Drag or GuideType.TalkAndDrag)
            ShowDragHint();
        if (step.GuideType is GuideType.Click or GuideType.TalkAndClick)
            yield return PointAt(step.ClickBtnName);
    }

    private void ShowFocus(GuideData step)
    {
        // Only this step gets a ring without a target. It stays at a fixed place, as OnLateUpdate
        // moves the ring only for a target.
        bool isOnMiddle = _focusIndication == null && step is { GuideId: 2, StepId: 2 };
        bool isCrystal = _focusIndication.OrNull()?.Get<ArmyBaseModel>()?.SignType == ArmySignType.Boss;
        FocusIndication.Active = _focusIndication != null || isOnMiddle;
        FocusIndication.Transform.LocalScale = new Vector3(isCrystal ? CrystalFocusScale : 1);
        if (isOnMiddle)
            FocusIndication.Transform.LocalPosition = new Vector3(0, 35, 0);
    }

    private void ShowTalk(GuideData step)
    {
        TalkDialog.Transform.LocalPosition = new Vector3(step.Talk_Pos, 0);
        TalkDialog.Active = true;

        // On the sheet's lower edge, where it covers nothing else of the screen.
        var sheet = TalkDialog.Rect!.Area;
        // The sheet's area is relative to the dialog, so Talk_Pos is added. With Talk_Pos (100,
        // 50) and a sheet from (-300, -80) to (300, 80), the button goes to (100 + 300 - 150, 50 -
        // 80) = (250, -30).
        SkipButton.Transform.LocalPosition = new Vector3(step.Talk_Pos + new Vector2(sheet.Max.X - SkipInset, sheet.Min.Y), 0);
        TalkContent.SetText(step.TalkContent);
        // OnClickContinue ignores the other types, which end by their click or drag.
        ContinueHint.Active = step.GuideType == GuideType.Talk;
        TalkNpc.SceneObject.Active = false;
        if (step.Talker_head != None)
            ZrResourcesHelper.LoadTextureToRawImage(TalkNpc, step.Talker_head);

        // Three parts, each a vector with commas, such as "10,20,0;0,0,90;80,40,0". With any other
        // number of parts the arrow stays hidden, as SetUp left it.
        if (step.ArrowTransInfo.Split(';') is [var position, var angles, var size])
        {
            ArrowParent.Transform.LocalPosition = LogicUtils.StringToVector3(position, ",");
            ArrowParent.Transform.LocalEulerAngles = LogicUtils.StringToVector3(angles, ",");
            ArrowRect.SizeDelta = LogicUtils.StringToVector3(size, ",").XY;
            ArrowParent.Active = true;
        }

        StopVoice();
        if (step.AudioName != "")
            AudioManager.PlayClip($"BuildOut/Sounds/Guide/{step.AudioName}.asset", KeepVoice);
    }

    /// <summary>
    /// Called back by the audio manager, perhaps after the step was closed, when the voice must not
    /// go on.
    /// </summary>
    private void KeepVoice(TnAudioSource? voice)
    {
        _currentAudioSource = voice;
        _voice = voice?.clip;
        if (_isOver)
            StopVoice();
    }

    // A source that has played its clip goes on to serve other sounds.
    private void StopVoice()
    {
        if (_currentAudioSource.OrNull() is { isPlaying: true } source && source.clip == _voice)
            source.Stop(0);
        _currentAudioSource = null;
    }

    private IEnumerator PointAt(string name)
    {
        for (int tries = 1; (_btn = ZrObjectFinder.FindMarkObject(name)) == null; tries++)
        {
            if (tries == FramesOfSearch)
            {
                GiveUp($"The guide finds no marked object \"{name}\" to click.");
                yield break;
            }
            yield return null;
        }

        ClickContent.Active = true;
        Raise(_btn);
        // Listens on the first control at or below the marked object, or on the object itself if
        // it has none. TakeDown removes the trigger.
        _eventTrigger = (_btn.GetInChildren<Control>()?.SceneObject ?? _btn).Add<EventTrigger>();
        _eventTrigger.Add(EventKind.PointerClick, click =>
        {
            if (click is PointerEventData { button: PointerButton.Left })
                guideCallback();
        });

        yield return Wait.RealSeconds(RippleDelay);
        AnimatorWave.Active = true;
        // A click closes the dialog and so stops this task. The wait ends only if the object is
        // destroyed first, when the player could no longer do what the step asks.
        yield return Wait.Until(() => _btn == null);
        GiveUp($"The guide's object \"{name}\" is gone.");
    }
}
