namespace Arvenhold.Client.UI;

/// <summary>The base of the game's own scroll views. Whatever looks for the engine's scroll view finds these too.</summary>
public class ZrScrollRect : ScrollView
{
    public UIRect content
    {
        get => Content;
        set => Content = value;
    }
}
