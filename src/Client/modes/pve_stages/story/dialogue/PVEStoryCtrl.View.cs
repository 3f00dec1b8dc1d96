using Arvenhold.Client.Players;
using BattleLogic;

namespace Arvenhold.Client.Modes;

// Draws one talk: heads, name plate, backdrop, the battle's camera, and the text as it is typed.
public sealed partial class PVEStoryCtrl
{
    private const int EnglishTextSize = 42, SwayStep = 2, SwayFrames = 19;

    /// <summary>How long a whole line stays that goes by itself.</summary>
    private const float SecondsToRead = 2;

    private static readonly Color Listening = new(0.5f, 0.52f, 0.6f);

    public SceneObject FlameObj = null!, FlameBg = null!, BattleFlameBg = null!, NextStoryBtn = null!;
    public SceneObject JumpOver = null!, BattleJumpOver = null!, CancelRecall = null!;
    public Text Content = null!, BattleContent = null!, CurChapterName = null!;
    public RawImage TalkBg = null!;

    /// <summary>The arrow that sways.</summary>
    public Transform NextStoryBtnBg = null!;

    /// <summary>
    /// By <see cref="HeadPos"/>: the light behind whoever speaks, and the heads, which stay while others speak.
    /// </summary>
    public SceneObject[] TalkerHeadsContainer = [];
    public RawImage[] TalkerHeads = [];

    /// <summary>By <see cref="TalkerNamePos"/>.</summary>
    public SceneObject[] TalkerNameContainers = [], BattleTalkerNameContainers = [];
    public Text[] TalkerNames = [], BattleTalkerNames = [];

    public Vector2 LeftTalkContentPos, RightTalkContentPos, LeftBattleTalkContentPos, RightBattleTalkContentPos;

    private string _talkContent = "";
    private bool _isFinishContentShow = true, _isResetCameraPos;
    private TalkerCameraFocuse _curCamerFocus;
    private TaskHandle? _typing, _autoTalk;

    private Text CurContent => _isInFight ? BattleContent : Content;

    private void ShowControls(bool isSkippable)
    {
        FlameObj.Active = true;
        FlameBg.Active = !_isInFight;
        BattleFlameBg.Active = _isInFight;
        NextStoryBtn.Active = true;
        JumpOver.Active = isSkippable && !_isInFight;
        BattleJumpOver.Active = isSkippable && _isInFight;
        CancelRecall.Active = _dialogue.IsRecalled;
        StartTask(Sway());
    }

    private void ChooseLabels()
    {
        if (ZrLanguage.language == ZrLanguage.Language.en)
            Content.Size = BattleContent.Size = EnglishTextSize;
        Content.SceneObject.Active = !_isInFight;
        BattleContent.SceneObject.Active = _isInFight;
        CurContent.Value = "";
        HideNamePlates();
    }

    private void ShowChapterLine(string missionId)
    {
        CurChapterName.Value = "";
        if (missionId == "" || IsNoDialogue(_dialogue.Id))
            return;
        MissionManager.GetInstance().GetMissionChapterInfo(missionId, reply =>
        {
            if (this != null)
                CurChapterName.SetText($"{Piece("mainTitle")} {Piece("subOrderTitle")} {Piece("missionTitle")}");

            string Piece(string key) => (reply as MessageMap).TryGetValue<string>(key);
        });
    }

    private void showTalkingView(DialogueTalkData talk)
    {
        setTalkCheckOptions(talk.CurOptionType, talk.CheckYesList, talk.CheckNoList);
        if (_isInFight)
            TurnCamera(talk);
        ShowHeads(talk);
        ShowName(talk);
        TalkBg.SceneObject.Active = talk.BackGround != "";
        if (talk.BackGround != "")
            ShowPicture(TalkBg, $"StoryLineBG/{talk.BackGround}.jpg");

        CurContent.Rect.AnchoredPosition = talk.HeadPos == HeadPos.Right
            ? _isInFight ? RightBattleTalkContentPos : RightTalkContentPos
            : _isInFight ? LeftBattleTalkContentPos : LeftTalkContentPos;
        StopTyping();
        _talkContent = talk.Content;
        _isFinishContentShow = false;
        _typing = StartTask(Type());
    }

    private void TurnCamera(DialogueTalkData talk)
    {
        _isResetCameraPos = talk.IsRestCameraPos;
        if (talk.TalkerCameraFocuse == _curCamerFocus || BattleFieldController.inst is not { } field)
            return;
        _curCamerFocus = talk.TalkerCameraFocuse;
        if (_curCamerFocus == TalkerCameraFocuse.None)
            field.LookAtBattleCenter();
        else if (_curCamerFocus is TalkerCameraFocuse.Left or TalkerCameraFocuse.Right && BaseOf(_curCamerFocus) is { } boss)
            field.LookAtFocusePosForChapterImmediately(
                boss.Position, isReverseForward: _curCamerFocus == TalkerCameraFocuse.Right);
    }

    private static ArmyBaseModel? BaseOf(TalkerCameraFocuse side)
    {
        var players = BattlePlayerManager.inst;
        var player = players.GetMainPlayerByTeam(side == TalkerCameraFocuse.Left ? BattleTeam.One : BattleTeam.Two);
        return player != null && players.GetCtrlByPid(player.Pid) is { } commander
            ? ArmyHelper.GetFriendBoss(commander.Faction)
            : null;
    }

    private void ShowHeads(DialogueTalkData talk)
    {
        foreach (var leaving in talk.ClearHeadPos.TakeWhile(IsSlot))
            TalkerHeads[(int)leaving].SceneObject.Active = false;
        if (IsSlot(talk.HeadPos))
        {
            var head = TalkerHeads[(int)talk.HeadPos];
            if (talk.IsHeadTurnOver)
                head.Transform.LocalEulerAngles =
                    new Vector3(0, head.Transform.LocalRotation == Quaternion.Identity ? 180 : 0, 0);
            head.SceneObject.Active = true;
            ShowPicture(
                head, $"TalkerHead/{(talk.TalkeHead == DialogueTalkData.Self ? $"king_p_{OwnFace()}" : talk.TalkeHead)}.png");
        }
        for (int slot = 0; slot < TalkerHeads.Length; slot++)
        {
            TalkerHeadsContainer[slot].Active = slot == (int)talk.HeadPos;
            TalkerHeads[slot].Color = slot == (int)talk.HeadPos ? Color.White : Listening;
        }

        bool IsSlot(HeadPos slot) => slot >= 0 && (int)slot < TalkerHeads.Length;
    }

    private void ShowName(DialogueTalkData talk)
    {
        var (plates, names) = _isInFight ? (BattleTalkerNameContainers, BattleTalkerNames) : (TalkerNameContainers, TalkerNames);
        int slot = (int)talk.TalkerNamePos;
        HideNamePlates();
        if (slot < 0 || slot >= plates.Length)
            return;
        plates[slot].Active = true;
        names[slot].SetText(talk.TalkerName == DialogueTalkData.Self ? OwnName() : talk.TalkerName);
    }

    private void HideNamePlates()
    {
        foreach (var plate in TalkerNameContainers.Concat(BattleTalkerNameContainers))
            plate.Active = false;
    }

    private int OwnFace() => OwnCommander?.FaceId ?? Player.ForceGetLocalPlayer().FaceID;

    private string OwnName() => OwnCommander?.Nickname ?? Player.ForceGetLocalPlayer().PlayerNickname;

    private BattlePlayerModel? OwnCommander => _isInFight ? BattlePlayerManager.inst.GetLocalPlayerModel() : null;

    // Loaded at once: a picture that came a few frames late would put the new line into the last speaker's mouth.
    private static void ShowPicture(RawImage image, string path) =>
        image.Texture = ZrResourcesHelper.LoadTextureFromContainer(path);

    private IEnumerator Type()
    {
        CurContent.Value = "";
        if (ZrLanguage.language != ZrLanguage.Language.fa)
        {
            foreach (string typed in Typewriter.Steps(Typewriter.WithLineEnds(_talkContent, CurContent)))
            {
                CurContent.SetText(typed);
                yield return null;
            }
        }
        finishTalkContent();
    }

    private void finishTalkContent()
    {
        StopTyping();
        _isFinishContentShow = true;
        CurContent.SetText(_talkContent);
        if (_dialogue.IsAtAwards)
        {
            _dialogue.IsAtAwards = false;
            ShowAwards();
        }
        if (_dialogue.IsAutomatic)
            _autoTalk = StartTask(GoOnByItself());
    }

    private void StopTyping()
    {
        StopTask(_typing);
        StopTask(_autoTalk);
    }

    private IEnumerator GoOnByItself()
    {
        yield return Wait.RealSeconds(SecondsToRead);
        continueTalking();
    }

    private IEnumerator Sway()
    {
        int inward = ZrLanguage.isRightToLeft ? SwayStep : -SwayStep;
        NextStoryBtnBg.LocalPosition = Vector3.Zero;
        for (int frame = 0; ; frame++)
        {
            NextStoryBtnBg.LocalPosition += Vector3.UnitX * (frame / SwayFrames % 2 == 0 ? inward : -inward);
            yield return null;
        }
    }
}
