namespace Arvenhold.Client.UI;

/// <summary>The spectators' comments, over the screen as they arrive. The player's own come back through the push too.</summary>
public sealed class BulletScreenCtrl : BulletScreenLayer
{
    private const string TemplatePath = "BuildOut/SceneTemplates/BulletScreen/BulletScreen.template";
    private const int LargestPushBytes = 1 << 20;

    /// <summary>The input and its button, at the bottom of the screen. An owner that needs that place moves them.</summary>
    public UIRect Writing = null!;

    /// <param name="parent">It should fill the screen.</param>
    public static BulletScreenCtrl GetBulletScreen(SceneObject parent) =>
        LogicUtils.AddChild<BulletScreenCtrl>(parent, TemplatePath, isSetSizeZero: true)!;

    /// <param name="data">A JSON array, compressed and in Base64. Anything else is dropped.</param>
    public override void OnReciveBulletScreen(object? data)
    {
        if (Unpack(ValueText.Of(data)) is List<object?> comments)
            ShowBulletScreen(comments.ConvertAll(comment => ValueText.Of(comment)));
    }

    public void OnClickSendBulletScreen()
    {
        if (!string.IsNullOrWhiteSpace(BulletScreenInput.Value))
            SendCallBack?.Invoke(BulletScreenInput.Value);
        BulletScreenInput.Value = "";
    }

    protected override float LaneFloor(float halfScreenHeight) => LaneHeight - halfScreenHeight;

    protected override void OnFixedStep() => LaunchNext();

    private static object? Unpack(string packed)
    {
        try
        {
            return ZlibCompress.DecompressString(packed, LargestPushBytes) is { } json ? MessageJson.Read(json) : null;
        }
        catch (Exception error) when (error is FormatException or System.Text.Json.JsonException)
        {
            return null;
        }
    }
}
