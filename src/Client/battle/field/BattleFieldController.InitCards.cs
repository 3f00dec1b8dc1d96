using Arvenhold.Client.Cards;

namespace BattleLogic;

// The units that no command brings: those of the start record, those of a battle that is joined late, and previews.
public sealed partial class BattleFieldController
{
    /// <summary>The one boss that is a figure and has to face its enemy.</summary>
    private const int TurningBossCardId = 8008;

    private List<InitialUnit> _initialUnits = [];

    /// <summary>
    /// Rebuilds the units of a running battle and, if the fight runs here already, all that they and the players have.
    /// </summary>
    public void CreateReEnterInitCards(long serverTime)
    {
        if (_joined!.IsNoted)
        {
            _joined.RebuildUnits(serverTime);
            _joined.RebuildRuins(_initialUnits);

            // A live view has had no timer record yet.
            _neutralHelper.Restore(
                _joined.State.field, IsLive ? (serverTime - _joined.State.beginFightTime) / 1000f : DurationTime);
        }
        else
        {
            CreateInitCards();
        }
        if (!IsFighting)
            return;
        _joined.Restore();
        _joined.CatchUp();
    }

    /// <summary>The leading client's note of the battle, as <see cref="SyncCommand.Note"/> carries it.</summary>
    internal object?[] Note()
    {
        var field = RunningBattle.NoteField();
        _neutralHelper.Note(field, DurationTime);
        return [BattleNet.inst.LastPlay, RunningBattle.WritePlayers(), RunningBattle.WriteUnits(field)];
    }

    /// <inheritdoc cref="RunningBattle.BringBackFallen"/>
    public ArmyBaseModel? BringBackFallen(int bid) => _joined?.BringBackFallen(bid);

    /// <summary>The figure that follows the pointer while its card is dragged.</summary>
    public SceneObject? CreatePreloadCard(CardBaseModel card)
    {
        var play = (CardBaseModel)card.Clone();
        play.Faction = Players.GetLocalPlayerCtrl()!.Faction;
        play.senderTeam = Players.SelfTeam;
        var preview = ArmyFactory.CreateNewCard(play, needPhalanx: true, isPreview: true);
        preview?.Get<ArmyAnimator>()?.Play(ActionState.Idle);
        return preview;
    }

    public void DeletePreloadArmyFromBuffer(SceneObject preview)
    {
        if (SceneObject.IsActiveInTree)
            StartTask(DeleteNextFrame());

        IEnumerator DeleteNextFrame()
        {
            yield return null;
            ArmyFactory.DeletePreloadArmyFromBuffer(preview);
        }
    }

    private void CreateInitCards()
    {
        if (BattleTestOptions.instance.IsInTestMode)
            return;
        foreach (var (team, play) in _initialUnits)
            BattleNet.inst!.SimulateSyncPlayCard(team, play, false);
    }

    private static void SetBossAndCrystalRotation()
    {
        Turn(CardFaction.Local, 180);
        Turn(CardFaction.Opponent, 0);

        static void Turn(CardFaction faction, float yaw)
        {
            if (ArmyHelper.GetFriendBoss(faction) is { CardID: TurningBossCardId } boss)
                boss.Transform.LocalEulerAngles = new Vector3(0, yaw, 0);
        }
    }
}
