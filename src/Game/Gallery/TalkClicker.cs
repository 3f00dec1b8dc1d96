namespace Arvenhold.Game.Gallery;

/// <summary>Clicks a battle's talks on, which would hold it for ever where nobody looks on.</summary>
public sealed class TalkClicker : Component
{
    protected override void OnUpdate() => PVEStoryCtrl.Current?.OnClickContinue();
}
