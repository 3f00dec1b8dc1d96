namespace Arvenhold.Game.Gallery;

/// <summary>A battle in which units stand where they are put, and the camps hold their fire.</summary>
public abstract class ParadePage : GalleryPage
{
    protected void OpenParade(Sparring sparring)
    {
        OpenBattle(sparring);
        foreach (var structure in ArmyFrameBuffer.GetAllAliveArmies())
            structure.ctrl.DestroyAI();
    }

    /// <summary>One unit of our card, without a mind of its own.</summary>
    protected ArmyBaseModel PutAlone(int card)
    {
        var units = Sparring.Put(Sparring.Us, card, default, Pilot);
        units[1..].ForEach(spare => spare.ctrl.OnSyncForceDestroyArmy());
        units[0].ctrl.DestroyAI();
        return units[0];
    }
}
