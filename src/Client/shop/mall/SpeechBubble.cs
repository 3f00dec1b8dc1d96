/*
 * Keeps at most one tip box beside a speaker: a new message reuses the box still open, and closing
 * forgets it, so that the next message makes another.
 */
namespace Arvenhold.Client.Shop;

/// <summary>What a shopkeeper says, until it is clicked away.</summary>
internal sealed class SpeechBubble
{
    private static readonly Vector2 Offset = new(-300, 180);

    private AutoSizeTipBoxCtrl? _box;

    public void Say(string words, UIRect speaker)
    {
        _box = _box.OrNull() ?? AutoSizeTipBoxCtrl.GetAutoSizeTipBox();
        _box.Show(speaker, "", words, () => _box = null, PosType.Right, Offset);
    }

    public void Close()
    {
        _box.OrNull()?.SceneObject.Destroy();
        _box = null;
    }
}
