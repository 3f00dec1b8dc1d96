namespace BattleLogic;

/// <summary>What the player's own cards sound like.</summary>
internal static class HandSounds
{
    public static void Turn() => Play("ui_cardturn");

    public static void Change() => Play("ui_changecard");

    public static void Lift() => Play("hand_lift");

    public static void PutDown() => Play("hand_play");

    public static void Refuse() => Play("hand_refuse");

    public static void Burn() => Play("hand_burn");

    public static void Fuse() => Play("hand_fuse");

    public static void Gain() => Play("hand_gain");

    private static void Play(string name) => AudioManager.PlayClip($"BuildOut/Sounds/UI/{name}.asset");
}
