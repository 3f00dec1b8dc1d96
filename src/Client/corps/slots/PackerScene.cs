/*
 * Lets the player pick a deck and starts a match with it. OnStart reads the mode from the scene's
 * parameter and asks for the decks; LoadCorpsInfo fills the ring and preselects the player's
 * current deck. Clicks on slots arrive through the static event CorpsSlotCtrl.SelectCorps, and
 * ShowSelectedCorpsDetail records the choice. OnClickStartMatch needs both a loaded list and a
 * chosen deck.
 */
using Arvenhold.Client.Modes;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Corps;

/// <summary>
/// A plain choice of a battle's deck. Its parameter is the mode, whose number is that of its stage battle too. For scripts only.
/// </summary>
public sealed class PackerScene : ZrBaseScene
{
    public ZrGridLayoutGroup contentAnchor = null!;
    public Template SlotTemplate = null!;
    public CorpsSlotCtrl SelectedCorpsCtrl = null!;
    public Button BtnMatch = null!;

    private BattleMode _currentMode;
    /// <summary>
    /// Becomes true once the decks are in the ring. Until then, or if loading fails, starting a
    /// match does nothing.
    /// </summary>
    private bool _initSuccuss;
    /// <summary>
    /// Zero stands for no choice, which HasChosen tests.
    /// </summary>
    private int _selectedCorpsId;
    private CorpsSlotCtrl? _lastSelectdCorpsCtrl;

    public void OnClickStartMatch()
    {
        if (!_initSuccuss || !HasChosen())
            return;
        Log.Info("开始匹配！");
        // One number serves twice: a parameter of 3 gives the text "3" and the mode with the value
        // 3.
        var data = new MatchSceneData(
            ValueText.Of((int)_currentMode), _currentMode, Player.LocalPlayer.PlayerID, selectedCorpsId: _selectedCorpsId);
        MatchScene.CreateMatchScene(data, isCancelReEnter: false);
    }

    public void OnClickEditCorps()
    {
        if (HasChosen())
            Scenes.Open(Scenes.CorpsEditScene, _selectedCorpsId);
    }

    public void OnClickReturn() => ZrSceneManager.inst.ReturnScene();

    /// <summary>
    /// The event is static, so it is subscribed and released together with the screen; otherwise a
    /// closed screen would still handle clicks.
    /// </summary>
    protected override void OnEnabled() => CorpsSlotCtrl.SelectCorps += HandleSelectCorps;

    protected override void OnDisabled() => CorpsSlotCtrl.SelectCorps -= HandleSelectCorps;

    protected override void OnStart()
    {
        Log.Info("初始化卡组选择界面！界面参数:" + ValueText.Of(sceneData.objParam));
        // Without a whole number there is no mode, so no decks are requested and _initSuccuss
        // stays false.
        if (sceneData.objParam is not int mode)
        {
            Log.Error("必须传入界面参数！");
            return;
        }

        _currentMode = (BattleMode)mode;
        // The match button is disabled if the player has no decks, and stays usable after other
        // errors.
        RpcClient.For(this).Rpc("main.logic_corps.on_getInfo", null, LoadCorpsInfo,
            error => BtnMatch.Interactable = error != "ERROR_NO_CORPS");
    }

    private void LoadCorpsInfo(object? rst)
    {
        if (rst is not List<object?> records)
        {
            Log.Error("Corps data error");
            return;
        }

        var player = Player.LocalPlayer;
        player.model.CorpsList = records.ConvertAll(record => new CorpsModel(record));
        foreach (var deck in player.CorpsList)
        {
            // AddChild returns the row's index, which the ring needs to turn to the player's
            // current deck. If no deck matches, _selectedCorpsId keeps its value and the player
            // has to pick one.
            int row = contentAnchor.AddChild(SlotTemplate, deck);
            if (deck.CorpsId != player.SelectedCorpsId)
                continue;
            contentAnchor.SelectdIndex = row;
            ShowSelectedCorpsDetail(deck);
        }
        contentAnchor.Reposition();
        _initSuccuss = true;
    }

    private void HandleSelectCorps(int dataIndex, CorpsModel model, CorpsSlotCtrl ctrl)
    {
        // The former slot goes dark unless it was clicked again. On the first click there is no
        // former slot, and nothing is darkened.
        if (_lastSelectdCorpsCtrl != ctrl)
            _lastSelectdCorpsCtrl.OrNull()?.DeHilighted();
        ShowSelectedCorpsDetail(model);
        _lastSelectdCorpsCtrl = ctrl;
    }

    private void ShowSelectedCorpsDetail(CorpsModel model)
    {
        SelectedCorpsCtrl.SceneObject.Active = true;
        SelectedCorpsCtrl.InitWithData(model);
        // Must follow InitWithData, which ends by turning the slot dark. Lighting it also makes
        // this deck the player's selected one.
        SelectedCorpsCtrl.Hilighted();
        _selectedCorpsId = model.CorpsId;
    }

    /// <summary>
    /// Not a plain test: it also tells the player to choose a deck when none is chosen, so call it
    /// in answer to a click.
    /// </summary>
    private bool HasChosen()
    {
        if (_selectedCorpsId == 0)
            AlertManager.ShowMini(LangDicCorps.selectACorpToBattle.value);
        return _selectedCorpsId != 0;
    }
}
