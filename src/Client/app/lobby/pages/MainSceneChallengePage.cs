using Arvenhold.Client.Account;
using Arvenhold.Client.Modes;
using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Shell;

/// <summary>The page of the battle modes, with the season pass, the tribute chest and the seven-day gift.</summary>
public sealed class MainSceneChallengePage : MainSceneBasePage
{
    private const string StarBoxPath = "BuildOut/SceneTemplates/MainScene/StarBox.prefab";

    public ClipPlayer GiftBtn = null!;

    /// <summary>The two buttons of the QQ Game hall's edition.</summary>
    public ClipPlayer HallAnim = null!, BlueAnim = null!;

    public SceneObject EffParent = null!, BoxParent = null!;
    public Slider StarSlider = null!;
    public Text ProgressText = null!, LevelText = null!;

    private MessageMap? _starDic;
    private StarBoxCtrl? _starBox;
    private bool _loadedToken;

    public override void ShowPage(
        object data, ZrCallBackobject? itemClickCallBack, ZrCallBackobject? extraCallBack, object? extraData)
    {
        base.ShowPage(data, itemClickCallBack, extraCallBack, extraData);
        HallAnim.SceneObject.Active = BlueAnim.SceneObject.Active = LogonQQGame.Current != null;
        ShowEffect("BuildOut/Art/Effect_Q38/ef_ui_zhujiemianbg.prefab", EffParent);
        if (extraData is not MessageMap starDic)
            return;

        // From here on the chest keeps the state fresh; the lobby's copy is the one of its entry.
        _starDic ??= starDic;
        if (_starBox != null)
            _starBox.ShowStarInfo(_starDic, refreshStarDic);
        else
            ZrResources.LoadAsync<Template>(StarBoxPath, AddStarBox);
    }

    public void refreshStarDic(MessageMap starDic) => _starDic = starDic;

    public void OnClickLordToken() => Scenes.Open(Scenes.LordTokenScene);

    public void OnClick7DayBtn() => Activity7DayCtrl.Open();

    /// <param name="state">"1" sets the gift rocking, "2" stops it.</param>
    public void Show7DayActivity(string state)
    {
        GiftBtn.SceneObject.Active = true;
        if (state == "1")
            GiftBtn.Play();
        else if (state == "2")
            GiftBtn.Stop();
    }

    /// <summary>For scripts only.</summary>
    /// <param name="state">"1" sets the button rocking, "0" stops it.</param>
    public void ShowQQHallAnim(string state) => Rock(HallAnim, state);

    /// <inheritdoc cref="ShowQQHallAnim"/>
    public void ShowQQBlueAnim(string state) => Rock(BlueAnim, state);

    public void QQNormalClick() => QQHallAwardSceneCtrl.GetDialog().Init();

    public void QQBlueClick() => QQBlueAwardSceneCtrl.GetDialog().Init();

    protected override void OnAwake() => Player.UpdatePlayDataEvent += RenewToken;

    protected override void OnDestroyed() => Player.UpdatePlayDataEvent -= RenewToken;

    protected override void OnEnabled() => LoadToken();

    private static void Rock(ClipPlayer button, string state)
    {
        if (state == "1")
            button.Play();
        else if (state == "0")
            button.Stop();
    }

    private void AddStarBox(Asset? asset)
    {
        if (this == null || _starBox != null || asset is not Template box)
            return;
        _starBox = box.Instantiate(BoxParent.Transform).Get<StarBoxCtrl>()!;
        _starBox.ShowStarInfo(_starDic!, refreshStarDic);
    }

    // Whatever brings stars renews the player's record as well, also while another page is open.
    private void RenewToken()
    {
        _loadedToken = false;
        if (IsActiveAndEnabled)
            LoadToken();
    }

    private void LoadToken()
    {
        if (_loadedToken)
            return;
        _loadedToken = true;
        RpcClient.For(this).Newest().Rpc("main.logic_lord_token.on_lord_token_data", null,
            reply => ShowToken(reply as MessageMap), Failures.TellAndLog);
    }

    private void ShowToken(MessageMap? pass)
    {
        int now = pass.TryGetValue<int>("now"), all = pass.TryGetValue<int>("all");
        ProgressText.SetText($"{now}/{all}");
        LevelText.SetText(pass.TryGetValue<string>("level"));
        StarSlider.Value = all > 0 ? (float)now / all : 0;
    }
}
