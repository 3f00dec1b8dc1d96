using Arvenhold.Client.Cards;

namespace BattleLogic;

// A death follows from a synced change of life, so every client plays the same one and reaches the same result.
public partial class ArmyBaseController
{
    private const float CorpseSeconds = 5;
    private const float ReviveDelay = 0.5f;

    private TaskHandle? _removal;

    /// <summary>It has fallen, and the second life that its death has used up is on its way.</summary>
    public bool IsReviving { get; private set; }

    /// <summary>Without a caster the unit only falls: nothing is counted, and its body stays.</summary>
    public virtual void OnSyncDead(NetCasterData? casterData, DamageType damageType)
    {
        // Poison kills in another's mouth too. What the death sets off, and a second life, belong on the field.
        _model.Reappear();
        _model.SetAction(ActionState.Dead, GetCurrentDeadAnim());
        _view.OnDead();
        if (casterData == null)
            return;

        if (casterData.GetCustomData(CasterExtParamType.ForAffectEventTypeDamageAndGetCardIfKill) != null)
        {
            casterData.Commander?.GetNextCardsFromStackCards(
                TypeForGet.RandomForAffect, 1, CardType.Undefined, -1, CardSubType.Undefined, true);
        }

        if (BattlePlayerManager.inst.GetModelByPid(casterData.pid) == null)
        {
            Log.Error("严重错误！没有找到攻击者数据，pid: " + casterData.pid);
            return;
        }

        ProcessPawnsBeforeDestroy();
        if (ArmyManager.inst.ProcessArmyDead(_model))
            _removal = StartTask(DestoryThisFormManager(CorpseSeconds));
        if (JudgeBattleCompleted())
            return;

        CreditKill(casterData, damageType);
        Listeners.Each(ArmyDead, (_model, casterData, damageType),
            static (listener, death) => listener(death._model, death.casterData, death.damageType));
        if (IsDestroyed)
            return;
        IsReviving = _model.IsWithRevive && ArmyHelper.IsAbleToPassiveRevive(_model);
        if (IsReviving)
            Rise();
        _model.StatusManager.OnSyncForceRemoveAllStatus();
    }

    /// <summary>It fell before this client joined the battle, and nobody hears of it any more.</summary>
    internal void OnReEnterFallen()
    {
        DestroyAI();
        _model.SetDynamic(AttributeType.Hp, 0);
        _view.RefreshHp();
        _view.StandAsRuin();
        ArmyManager.inst.ProcessArmyDead(_model);
        StartTask(DestoryThisFormManager(0));
    }

    /// <summary>Starts the fallen unit's second life, a moment from now.</summary>
    public void Rise() => StartTask(ProcessRevive());

    /// <summary>Takes the unit off the field at once; nobody has killed it.</summary>
    public void OnSyncForceDestroyArmy()
    {
        _view.DestroyAdditions();
        Listeners.Each(ArmyForceDestroy, _model, static (listener, model) => listener(model));
        ProcessPawnsBeforeDestroy();
        ArmyManager.inst.DeleteArmy(_model, needProcessArmyManager: true);
    }

    /// <summary>Whether the unit casts a skill when it dies.</summary>
    public bool NeedShowDeathwhisperView() =>
        _model.TypeOfArmy != CardType.Prop && _skillHandler != null
        && _skillHandler.SkillInfos.Any(skill => skill.skBase?.SkillTrigger == SkillTrigger.OnDead);

    public void OnNetRevive(ArmyBaseModel? casterModel, int reviveHp)
    {
        _model.ProcessRevive();
        IsReviving = false;

        // A pawn is flung up by its death and a spirit drifts off, and ranges count the height.
        _model.Position = _model.Position.WithY(0);
        StopTask(_removal);
        ArmyManager.inst.ProcessArmyRevive(_model);
        _view.Revive();
        OnReviveRestorCtrls();
    }

    /// <summary>The unit's faction falls with it. Says whether that is the end of the battle.</summary>
    public bool BattleCompletedByDead()
    {
        var field = BattleFieldController.inst!;
        if (BattlePlayerManager.inst.CurBattleMode != BattleMode.FB2V1)
        {
            field.LookAtFocusePos(_model.Position, isInScroll: true, isSide: false,
                sideOfReverse: _model.Faction == CardFaction.Local, cameraMoveSpeed: 1.1f, cameraRotationSpeed: 16);
            field.CameraCtrl.WatchFocus();
        }

        foreach (var friend in ArmyHelper.ToList(ArmyHelper.GetOneFriends(_model.Faction, onlyAlive: true)))
        {
            if (friend == null)
                continue;
            friend.SetAction(ActionState.Dead);
            friend.StatusManager.RequestAddStatus(friend.ctrl.SettingOf(friend.ConvertToCasterData(), AttributeType.Hp, 0), true);
        }

        BattleNet.inst!.SendToOtherAndRunLocal(SyncCommand.CantPlayCard, _model.Pid);
        return CheckIsFinish();
    }

    /// <summary>A fallen boss stays in the register: whoever outlasts it is still asked for it.</summary>
    protected virtual IEnumerator DestoryThisFormManager(float delay)
    {
        if (_model.SignType == ArmySignType.Boss)
            yield break;
        yield return Wait.Seconds(delay);
        ArmyManager.inst.DeleteArmy(_model, needProcessArmyManager: true);
    }

    /// <summary>Lets go of the formation that the unit stood in or led.</summary>
    protected virtual void ProcessPawnsBeforeDestroy() { }

    /// <summary>A unit that casts a skill as it dies goes with its victory clip.</summary>
    private ArmyChangeClipParam? GetCurrentDeadAnim()
    {
        if (_model.CardModel is not ArmyCardModel card)
            return null;
        bool triumphs = _model.AnimationCtrl.GetClipLoadState(ActionState.Win) == AnimClipLoadState.LoadNormal
            && NeedShowDeathwhisperView();
        return new ArmyChangeClipParam(ArmyCreator.ClipFolderOf(card) + (triumphs ? card.AnimWin : card.AnimDead), null, null);
    }

    private void CreditKill(NetCasterData casterData, DamageType damageType)
    {
        _model.KillerData = casterData;
        if (ArmyManager.inst.GetArmyWithBid(casterData.bid, onlyAlive: false) is not { } killer)
            return;
        killer.KillNumber++;
        if (damageType == DamageType.SkillDamage)
            killer.SkillDamageKillNumber++;
    }

    /// <summary>A player who outlasts the boss is beaten when the last of the units that grant this has fallen too.</summary>
    private bool JudgeBattleCompleted()
    {
        var owner = BattlePlayerManager.inst.GetModelByPid(_model.Pid);
        bool outlastsBoss = owner is { IsCannotBeDefeatedForCrystal: true };
        bool isBeaten = _model.SignType == ArmySignType.Boss
            ? !outlastsBoss && !ArmyHelper.IsAbleToPassiveRevive(_model)
            : outlastsBoss && owner!.ArmiesLeadToCannotBeDefeated is [var last] && last == _model.Bid && IsDown(_model.Faction);
        return isBeaten && BattleCompletedByDead();
    }

    private static bool IsDown(CardFaction faction) => ArmyHelper.GetFriendBoss(faction) is not { IsDead: false };

    /// <summary>Ends the battle when no ally is left. If the other side falls in the same moment, nobody has won.</summary>
    private bool CheckIsFinish()
    {
        bool isOwnSide = ArmyHelper.IsOwnSide(_model.Faction);
        if (BattlePlayerManager.inst.CurBattleMode == BattleMode.FB2V1 && !(isOwnSide
            ? IsDown(CardFaction.Local) && IsDown(CardFaction.Teammate)
            : IsDown(CardFaction.Opponent) && IsDown(CardFaction.OpponentTeammate)))
            return false;

        // What has just bitten this boss may be about to bite the others, whose turn is later in this step.
        var field = BattleFieldController.inst!;
        var others = BattlePlayerManager.inst.GetAllBattlePlayerModels().Values
            .Where(player => player.Team != BattleTeam.Neutral && (player.Team == BattlePlayerManager.inst.SelfTeam) != isOwnSide)
            .ToList();
        others.ForEach(player => ArmyHelper.GetBossByPid(player.Pid).OrNull()?.StatusManager.LocalUpdateStatus());
        bool isDraw = others.TrueForAll(player => !field.CanPlayCard(player.Pid));
        BattleNet.inst!.AfterBatch(() =>
            field.OnBattleCompleted(isDraw ? BattleResult.Draw : isOwnSide ? BattleResult.Fail : BattleResult.Victory));
        return true;
    }

    private IEnumerator ProcessRevive()
    {
        yield return Wait.Seconds(ReviveDelay);
        yield return AskOnceLeading(() => _model is { IsDead: true, IsRevived: false }, () =>
        {
            var status = SettingOf(_model.ConvertToCasterData(), AttributeType.Hp, _model.OriginMaxHp);
            status.damageType = DamageType.Revive;
            _model.StatusManager.RequestAddStatus(status, true);
        });
    }

    private void OnReviveRestorCtrls()
    {
        _model.ArmyCollider.IsTrigger = _model.ArmyCollider.Enabled = true;
        foreach (var skill in _skillHandler!.SkillInfos.Where(skill => skill.cdType == SkillCDType.OnceAtEveryAlive))
            _skillHandler.IssuedSkills.Remove(skill.ID);
        _skillHandler.ResetSkills();
        CreateAI();
    }
}
