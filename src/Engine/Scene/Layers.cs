namespace Arvenhold.Engine;

/// <summary>Every object lies on one of 32 layers, by which cameras and rays choose what they see.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int UI = 5;
    public const int BattleCardCollider = 8;
    public const int BlockCollider = 9;
    public const int ModelPreview = 28;

    /// <summary>The mask that holds every layer.</summary>
    public const int All = ~0;

    public static int Mask(int layer) => 1 << layer;

    /// <summary>-1 for an unknown name.</summary>
    public static int ByName(string name) => name switch
    {
        nameof(Default) => Default,
        nameof(UI) => UI,
        nameof(BattleCardCollider) => BattleCardCollider,
        nameof(BlockCollider) => BlockCollider,
        nameof(ModelPreview) => ModelPreview,
        _ => -1,
    };
}
