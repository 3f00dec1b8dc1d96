/*
 * Lists the faces the server offers, takes a name and asks the server to create the role.
 * OnSceneForwarded fills the labels and requests the faces; each usable entry becomes an item
 * whose click reports back through ItemClickCallBack, which keeps _currentFaceId. OnConfirm checks
 * the name, calls CreateRole and, once a role exists, enters the game server; OnEntered then leads
 * to the training or the lobby, depending on the scene's parameter.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Account;

/// <summary>Where an account without a role picks a face and a name.</summary>
public sealed class CreateCharacterScene : ZrBaseScene
{
    /// <summary>The scene's parameter: whether the training comes next.</summary>
    public const string NewPlayer = "New", OldPlayer = "Old";

    private const int FirstCard = 1;
    private const int CreationTimeoutMS = 60000;

    public SceneObject FaceListParent = null!;
    public InputField InputName = null!;

    /// <summary>The title, the label of the name and that of the confirm button.</summary>
    public List<Text> UITextList = [];

    private readonly Dictionary<int, CreateCharacterSceneFaceItemCtrl> _itemDic = [];
    private int _currentFaceId = 1;
    /// <summary>
    /// Stays set from an accepted confirm through role creation and game entry; AllowAnotherTry
    /// clears it after an error.
    /// </summary>
    private bool _isClickConfirm;

    private bool IsNewPlayer => sceneData.objParam is NewPlayer;

    /// <summary>Tells the player why a name will not do.</summary>
    public static bool CheckNameRight(string name)
    {
        // The tests run in order and the first match wins, so one tip is shown at most; null means
        // the name passes.
        var problem = name == "" ? LangDicPlayerInfo.commonTxtInputNameNullTip
            : IsTooLong(name) ? LangDicPlayerInfo.commonTxtInputNameLengthLimitTip
            : null;
        problem?.Value(text => AlertManager.ShowMini(text));
        return problem == null;
    }

    public override void OnSceneForwarded()
    {
        ShowUIText();
        ShowFaceList();
    }

    public void GetRandName() => RpcClient.For(this).Once().Rpc("main.logic_player_information.on_randomName", null, reply =>
    {
        if (reply is string name)
            InputName.Value = name;
        else
            Log.Error("没有获取到数据");
    }, Failures.TellAndLog);

    public void ItemClickCallBack(int id)
    {
        // The current id may belong to no listed face, as with the initial 1 when only 3 and 5 are
        // offered, hence the tolerant lookup. The old face must be unmarked before the id moves
        // on.
        _itemDic.GetValueOrDefault(_currentFaceId)?.OnDeselect();
        _currentFaceId = id;
    }

    public void OnConfirm()
    {
        // The name is checked first, so a bad name gets its tip even while an earlier confirm is
        // still running.
        if (!CheckNameRight(InputName.Value) || _isClickConfirm)
            return;

        _isClickConfirm = true;
        var overlay = AlertManager.ShowLoading(true);
        // Creation and entry must use the same server, so the default is stored in _gs if none was
        // chosen, and the local is used for both.
        var server = LogonBase.inst._gs ??= ServerInfoModel.Default;
        CreateRole(server.serverId, InputName.Value, _currentFaceId, FirstCard, _ =>
        {
            ZrAnalytics.LogEvent("zr_event_createPlayer", Player.ForceGetLocalPlayer().UserID);
            AlertManager.HideLoading(overlay);
            // The overlay covers the creation only; during the entry _isClickConfirm still blocks
            // another confirm.
            LogonBase.inst.EnterGame(server, OnEntered, AllowAnotherTry);
        }, error =>
        {
            AlertManager.HideLoading(overlay);
            AllowAnotherTry(error);
        });
    }

    /// <summary>A role that an earlier attempt made counts as a success, with an empty reply.</summary>
    public void CreateRole(string serverId, string nickname, int selectFaceIndex, int selectCardIndex,
        ZrCallBackDic cbSuccuss, ZrCallBackString cbError)
    {
        // Must come before the message is built: IsNewPlayer reads this parameter, so the request
        // then says false and GotoMainScene later opens the lobby.
        if (LogicUtils.IsOpenIOSVerifying())
            sceneData.objParam = OldPlayer;
        var data = new MessageMap
        {
            ["vsid"] = serverId,
            ["faceId"] = selectFaceIndex,
            ["nickName"] = nickname,
            ["initCardId"] = selectCardIndex,
            ["isNewPlayer"] = IsNewPlayer,
        };
        RpcClient.inst.RpcWithTimeout("main.logic_player.on_create", data, isWait: true, CreationTimeoutMS, reply =>
        {
            // A reply that is not a map becomes an empty one, which carries no "Used" message and
            // so counts as success.
            var outcome = reply as MessageMap ?? [];
            if (outcome.TextOf("msg") == "Used")
                LangDicPlayerInfo.commonTxtInputNameUsed.Value(cbError);
            else
                cbSuccuss(outcome);
        }, error =>
        {
            if (error == "ERROR_PLAYER_EXISTED")
                cbSuccuss([]);
            else
                cbError(error);
        });
    }

    public void GotoMainScene()
    {
        if (IsNewPlayer)
            ZrSceneManager.inst.Forward(Scenes.GuideTrainScene);
        else
            GameEntry.OpenLobby(withLoadingDialog: true);
    }

    /// <summary>Skips the training: shows its cards, then opens the lobby. For scripts only.</summary>
    public void GetAward() => LessonAward.Claim(this);

    /// <summary>
    /// The limit itself is allowed: outside right-to-left languages a weight of 14 passes and 15
    /// does not.
    /// </summary>
    private static bool IsTooLong(string name) => LogicUtils.GetStringWeight(name) > (ZrLanguage.isRightToLeft ? 32 : 14);

    private void ShowUIText() => LangDicCreateCharacter.Update(() =>
    {
        // Labels and keys are paired by position, so UITextList must keep the order title, name,
        // confirm. With a shorter list the remaining keys are ignored.
        var keys = new[] { LangDicCreateCharacter.title, LangDicCreateCharacter.inputName, LangDicCreateCharacter.confirm };
        foreach (var (label, key) in UITextList.Zip(keys))
            label.OrNull()?.SetText(key.value);
    });

    // Without any face on offer the role gets the first one.
    private void ShowFaceList() => RpcClient.For(this).Rpc("main.logic_player_information.on_getPlayerHadFaceId", null, reply =>
    {
        foreach (var entry in reply as List<object?> ?? [])
        {
            // Entries that are not integers and ids already listed are skipped: 1, "x", 1, 3 adds
            // the faces 1 and 3.
            if (int.TryParse(ValueText.Of(entry), out var id) && !_itemDic.ContainsKey(id))
                AddFace(id);
        }
    }, error => Failures.TellAndLog("获取角色头像信息失败：", error));

    private void AddFace(int id)
    {
        var item = _itemDic[id] = CreateCharacterSceneFaceItemCtrl.GetFaceItem(FaceListParent);
        item.Init(id, ItemClickCallBack);
        // The first face added is clicked in code, so that a listed face is chosen from the start:
        // with 3 and 5 on offer, _currentFaceId goes from 1 to 3.
        if (_itemDic.Count == 1)
            item.OnFaceClick();
    }

    private void OnEntered(bool hasRole)
    {
        if (hasRole)
        {
            GotoMainScene();
            return;
        }
        // The server was entered but reports no role, so the player goes back to the login scene
        // instead of into the game.
        AlertManager.ShowMini("Eenter GS ERROR!");
        ZrSceneManager.inst.Forward(Scenes.LogonQuick);
    }

    private void AllowAnotherTry(string error)
    {
        _isClickConfirm = false;
        AlertManager.ShowMini(error);
    }
}
