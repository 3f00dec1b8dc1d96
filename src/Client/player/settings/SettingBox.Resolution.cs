namespace Arvenhold.Client.Players;

// The list of window sizes. Its first entry is full screen; the others are the server's.
public sealed partial class SettingBox
{
    private const string ResolutionKey = "ZrResolution";

    /// <summary>The entries after the first, as "1280x720". The list shows them in the digits of the language.</summary>
    private List<string> _sizes = [];

    private int _resolutionWidth;
    private int _resolutionHeight;
    private bool _fullScreen = true;
    private bool _turnScreen, _isReopening;
    private Resolution? _listedFor;

    /// <summary>An entry that is no size changes nothing.</summary>
    public void OnSwitchResolution(int index)
    {
        if ((index == 0 ? Screen.Resolutions[^1] : ParseSize(_sizes[index - 1])) is not { } size)
            return;

        (_resolutionWidth, _resolutionHeight) = size;
        _fullScreen = index == 0;
        _turnScreen = true;
        Cookie.SetPublic(ResolutionKey, ValueText.Of(index));
    }

    protected override void OnLateUpdate()
    {
        if (!_turnScreen)
        {
            // The player has pulled at the window's edge.
            if (_listedFor is { } size && size != Screen.Resolution)
                ListResolutions();
            return;
        }

        // A window takes a size only once it has left full screen.
        if (Screen.IsFullScreen && !_fullScreen)
        {
            var largest = Screen.Resolutions[^1];
            Screen.SetResolution(largest.Width, largest.Height, fullScreen: false);
            return;
        }

        Screen.SetResolution(_resolutionWidth, _resolutionHeight, _fullScreen);
        _turnScreen = false;
        StartTask(Reopen());
    }

    private static Resolution? ParseSize(string text) =>
        text.Split('x', StringSplitOptions.RemoveEmptyEntries) is [var first, var second, ..]
        && int.TryParse(first, out int width) && int.TryParse(second, out int height)
            ? new Resolution(width, height)
            : null;

    private void ListResolutions()
    {
        _listedFor = Screen.Resolution;
        string sizes = ConfigSystem.GetInstance().GetValueByKey("ResolutionConfigForPC") ?? "";
        _sizes = [.. sizes.Split(';', StringSplitOptions.RemoveEmptyEntries)];
        int chosen = uint.TryParse(Cookie.GetPublic(ResolutionKey), out uint stored) && stored <= _sizes.Count ? (int)stored : 0;

        // The game first starts in a window. If the list said "full screen" then, that entry could not be chosen.
        if (chosen == 0 && !Screen.IsFullScreen)
        {
            string window = $"{Screen.Resolution.Width}x{Screen.Resolution.Height}";
            if (!_sizes.Contains(window))
                _sizes.Add(window);
            chosen = _sizes.IndexOf(window) + 1;
        }

        SwitchResolution.Options =
            [LangDicSettingBox.fullScreen.value, .. _sizes.Select(size => OwnDigits.In(size.Replace('x', '×'), hasTags: false)!)];
        SwitchResolution.SetSilently(chosen);
    }

    public override void AfterHide()
    {
        base.AfterHide();
        // Unless the player has been quicker.
        if (_isReopening && _instance == this)
            ShowSettingBox();
    }

    // Not before the old box is gone, or the new one would stand before a picture of it.
    private IEnumerator Reopen()
    {
        yield return null;
        _isReopening = true;
        ClickToCloseBox();
    }
}
