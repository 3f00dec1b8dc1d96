using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

/// <summary>Plays our side as somebody does who is new to the game: once a second, the oldest card that can be paid.</summary>
internal sealed class EagerHand
{
    private float _nextPlay;
    private BattleSituation? _situation;

    public void Look()
    {
        var us = Sparring.Us;
        if (us.SceneObject.Get<RobotCardsPlayCtrl>() is not { } robot)
            return;
        robot.PausePlay = true;
        if (Clock.Time < _nextPlay || BattleFieldController.inst is not { IsFighting: true })
            return;

        _nextPlay = Clock.Time + 1;
        _situation = RobotHelper.GetCurBattleSituation(us, _situation);
        if (RobotHelper.GetMeetCards(us, _situation, ignoreCost: false).FirstOrDefault() is not { } play
            || RobotHelper.GetBornPosition(_situation, play, us) is var place && place == DataDef.IllegalPos)
            return;
        us.ProcessHandCardsAfterPlayCard(play.Model, 1);
        BattleNet.RequestPlayCard(us.Pid, play.Model, true, place, null, false);
    }
}
