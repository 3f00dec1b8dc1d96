/*
 * Shows one lesson and lets the player start it or take the award. Show must come first, as it
 * stores the data the other methods read. For a lesson with HasAnimation that was just won or
 * opened, Show draws the look from before the change, and ShowAnimation then plays the change and
 * ends in the new look. AllowClick makes OnClick work, which claims the award or starts the
 * lesson's battle.
 */
using Arvenhold.Client.Modes;
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Progress;

/// <summary>One lesson of the row: locked, open, won, or turned into the award.</summary>
public sealed class GuideTrainItemCtrl : Component
{
    private const string Glow = "BuildOut/Art/Effect_Q38/ef_ui_youxsl_sg.prefab",
        Opening = "BuildOut/Art/Effect100/ef_ui_jies.prefab";
    private const string StampSound = "BuildOut/Sounds/UI/hand_play.asset",
        OpeningSound = "BuildOut/Sounds/UI/ui_purple_cardturn.asset";

    private static readonly Vector3 Small = new(0.8f, 0.8f, 1);

    public SceneObject BG = null!, IconParent = null!, EffParent = null!, Plate = null!;
    public RawImage Icon = null!;
    public Image StateIcon = null!;
    public Text StateText = null!, Number = null!;
    public ClipPlayer IconAnimation = null!;

    private GuideTrainItemData _currentData = null!;
    /// <summary>
    /// False until AllowClick, which Show calls for an open lesson and ShowAnimation only when the
    /// opening tween has ended.
    /// </summary>
    private bool _canClick;

    public static GuideTrainItemCtrl GetItem(SceneObject parent) =>
        LogicUtils.AddChild<GuideTrainItemCtrl>(parent, GuideTrainScene.Folder + "GuideTrainItem.prefab")!;

    public void Show(GuideTrainItemData data)
    {
        _currentData = data;
        Number.SetText(ValueText.Of(data.Number));
        // A locked lesson hides its icon. One that waits for its opening hides it too, but needs
        // the picture as soon as ShowAnimation runs.
        if (data.State != GuideTrainState.NOT_OPEN)
            ZrResourcesHelper.LoadTextureToRawImage(Icon, data.IconPath);

        switch (data)
        {
            // A lesson about to be opened is still drawn as locked, so that ShowAnimation has
            // something to open. This case must stand before the default, which would open it at
            // once.
            case { State: GuideTrainState.NOT_OPEN } or { State: GuideTrainState.IN_PROGRESS, HasAnimation: true }:
                // Names the lesson before this one: lesson 3 passes 2.
                StateText.SetText(LangDicGuideTrain.notOpen.Format(data.Number - 1));
                IconParent.Active = false;
                Transform.LocalScale = Small;
                SetGrey(true);
                break;
            case { State: GuideTrainState.FINISHED }:
                StateText.SetText(LangDicGuideTrain.finished);
                StateIcon.SceneObject.Active = false;
                // With an animation to come, the lesson keeps its colours and has no stamp until
                // ShowAnimation adds it.
                if (!data.HasAnimation)
                    ShowAsWon();
                break;
            // Takes a lesson in progress without an animation, and the award.
            default:
                ShowAsOpen();
                AllowClick();
                break;
        }
    }

    public void ShowAnimation()
    {
        if (_currentData.State == GuideTrainState.FINISHED)
        {
            // The lesson shrinks first. Only then does the stamp appear at five times its size and
            // drop to normal in 0.2 seconds, with the sound as it lands.
            Transform.TweenScale(Small, 1).OnComplete(() =>
            {
                ShowAsWon();
                StateIcon.Transform.LocalScale = new Vector3(5);
                StateIcon.Transform.TweenScale(1, 0.2f).WithEase(Ease.InCirc).OnComplete(() => AudioManager.PlayClip(StampSound));
            });
        }
        else if (_currentData.State == GuideTrainState.IN_PROGRESS)
        {
            ShowAsOpen();
            LogicUtils.AddSceneObjectChild(SceneObject, Opening);
            AudioManager.PlayClip(OpeningSound);
            // Grows from the small size that Show gave the locked look. Clicks count only from the
            // end of the growth.
            Transform.TweenScale(1, 1).OnComplete(AllowClick);
        }
    }

    public void OnClick()
    {
        if (!_canClick)
            return;
        // The award has no battle to start, so this comes before the match is made.
        if (_currentData.State == GuideTrainState.GET_AWARD)
        {
            GetAward();
            return;
        }

        // A lesson brings its own guides, also for whoever repeats it, so the battle is to ask for them anew.
        GuideSystem.GetInstance().DicGuideData = null;
        var player = Player.ForceGetLocalPlayer();
        MatchScene.CreateMatchScene(
            new MatchSceneData(_currentData.StageBattleId, BattleMode.GuideTrain, player.PlayerID,
                selectedCorpsId: player.SelectedCorpsId),
            false);
    }

    public void GetAward() => LessonAward.Claim(this);

    private void ShowAsOpen()
    {
        StateText.SetText(_currentData.State switch
        {
            GuideTrainState.IN_PROGRESS => LangDicGuideTrain.inProgress.value,
            GuideTrainState.GET_AWARD => LangDicGuideTrain.getAward.value,
            _ => _currentData.StageName,
        });
        StateIcon.SceneObject.Active = false;
        IconParent.Active = true;
        SetGrey(false);
        LogicUtils.AddSceneObjectChild(EffParent, Glow);
    }

    private void AllowClick()
    {
        _canClick = true;
        IconAnimation.Play();
    }

    /// <summary>
    /// Used by Show at once and by ShowAnimation after the shrinking, where setting the scale again
    /// changes nothing.
    /// </summary>
    private void ShowAsWon()
    {
        Transform.LocalScale = Small;
        SetGrey(true);
        ZrResourcesHelper.LoadSpriteToImage(StateIcon, "GuideTrain", "X");
        StateIcon.SceneObject.Active = true;
    }

    private void SetGrey(bool isGrey)
    {
        // The stamp, the number and the state text are not in the list, so this greying does not
        // name them.
        foreach (var part in (SceneObject[])[BG, Plate, Icon.SceneObject])
            LogicUtils.SetUI2Gray(part, isGrey);
    }
}
