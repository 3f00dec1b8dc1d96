using Arvenhold.Client.Social;

namespace Arvenhold.Client.Corps;

/// <summary>Posts a deck in the world chat.</summary>
public sealed class CorpsShareBox : ShareBox
{
    /// <param name="data">From <see cref="ChatShareCorpsData.ShareTextOf(CorpsModel)"/>.</param>
    public static void Show(string data) => Open("BuildOut/SceneTemplates/Report/CorpsShareBox", ChatDataType.Corps, data);
}
