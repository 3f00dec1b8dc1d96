namespace BattleLogic;

// The small questions and requests of the other parts of a battle.
public sealed partial class BattleFieldController
{
    private readonly HashSet<string> _cantPlayCardPlayer = [];
    private UIRect? _mapIndicator, _warningIndicator;
    private BattlePVEVideoCtrl? _pveVideoCtrl;

    public bool CanPlayCard(string pid) => !_cantPlayCardPlayer.Contains(pid);

    /// <summary>For a player whose boss has fallen while a teammate fights on.</summary>
    public void AddCantPlayCardPlayer(string pid) => _cantPlayCardPlayer.Add(pid);

    /// <summary>Whether an enemy or a neutral monster that the player can see stands in that player's camp.</summary>
    public bool IsAnyOneInMyLocalCampArea(string pid)
    {
        if (Players.GetCtrlByPid(pid) is not { } player)
            return false;
        foreach (var enemy in ArmyHelper.GetEnemies(player.Faction, true))
        {
            if (StandsInCamp(player.IsOnLocalSide, enemy))
                return true;
        }
        return false;
    }

    /// <param name="pid">The player who asks.</param>
    /// <param name="armiesFaction">Local for that player's friends; anything else for enemies and neutral monsters.</param>
    /// <param name="areaFaction">Local for that player's camp; anything else for the other one.</param>
    /// <param name="cardType">Undefined takes every type.</param>
    public List<ArmyBaseModel> GetArmiesInMyCampArea(string pid, CardFaction armiesFaction, CardFaction areaFaction,
        CardType cardType)
    {
        List<ArmyBaseModel> found = [];
        if (Players.GetCtrlByPid(pid) is not { } player)
            return found;

        bool ofLocalSide = player.IsOnLocalSide == (areaFaction == CardFaction.Local);
        var armies = armiesFaction == CardFaction.Local
            ? ArmyHelper.GetFriends(player.Faction, true)
            : ArmyHelper.GetEnemies(player.Faction, true);
        foreach (var army in armies)
        {
            if (StandsInCamp(ofLocalSide, army) && (cardType == CardType.Undefined || army.TypeOfArmy == cardType))
                found.Add(army);
        }
        return found;
    }

    public Vector3 GetCameraFocusePos() => CameraCtrl.FoucusePos;

    public bool GetOriginSide() => CameraCtrl.GetCameraSide();

    public bool GetOriginInScroll() => CameraCtrl.GetCameraInScroll();

    public void LookAtBattleCenter() => CameraCtrl.LookAtBattleCenter();

    public void LookAtFocusePos(
        Vector3 focusePos, bool isInScroll, bool isSide, bool sideOfReverse, float cameraMoveSpeed, float cameraRotationSpeed)
    {
        CameraCtrl.SetCameraSide(isSide);
        CameraCtrl.LookAtFocusePos(focusePos, isInScroll, sideOfReverse, cameraMoveSpeed, cameraRotationSpeed);
    }

    public void LookAtFocusePosForChapterImmediately(Vector3 focusePos, bool isReverseForward) =>
        CameraCtrl.SetTargetPositionForChapterImmediately(focusePos, isReverseForward);

    /// <summary>Frames the whole field in green, for a spell that may go anywhere.</summary>
    public void ShowMapArenaIndicator(bool isShow)
    {
        if (isShow && _mapIndicator == null)
            _mapIndicator = BattleFieldIndicatorHelper.GetMapArenaIndicator();
        _mapIndicator.OrNull()?.SceneObject.Active = isShow;
    }

    /// <summary>Lets the border of the viewer's camp glow red once.</summary>
    public void ShowWarningIndicator()
    {
        if (_warningIndicator == null)
        {
            _warningIndicator = BattleFieldIndicatorHelper.GetWarningIndicator();
            if (_warningIndicator == null)
                return;
            ZrAnimFade.ShowFadeOut(_warningIndicator.SceneObject, duration: 0);
        }

        var warning = _warningIndicator.SceneObject;
        warning.Get<ZrAnimFadeAttach>()!.currentTweener?.Kill();
        ZrAnimFade.ShowFadeIn(warning, () => ZrAnimFade.ShowFadeOut(warning, duration: 0.3f), 0.5f, Ease.InBounce);
    }

    /// <summary>Records a command of a stage; in other modes there is no recorder.</summary>
    public void AddVideo(MessageMap dicSend) => _pveVideoCtrl?.AddVideo(dicSend);

    public void FinishVideo() => _pveVideoCtrl?.FinishVideo();

    private void InitPVEVideo()
    {
        _pveVideoCtrl = new BattlePVEVideoCtrl();
        _pveVideoCtrl.InitPVEVideo(IsVideo, _battleId, _initBattleData);
    }

    private bool StandsInCamp(bool ofLocalSide, ArmyBaseModel? army) =>
        army != null && !army.IsDead && GridManager.IsInCamp(ofLocalSide, army.Position);
}
