/*
 * Lets display settings be tried out from the options page. Each handler closes any open question,
 * notes the old value, applies the new one and calls RequestSaveSettings, which stores the two
 * outcomes in _question and starts the countdown. Answer is where a question ends, whether by a
 * choice, by the timeout or by another change.
 */
namespace Arvenhold.Client.Core;

// A setting changes at once and is undone unless it is confirmed in time, since it may have made the screen unusable.
public sealed partial class ZrSystemInfoPanel
{
    private const string Question = "确认保存当前配置？";
    private const float SecondsToConfirm = 3;

    private static readonly int[] ScalePercentages = [100, 90, 80, 70, 60, 50];

    public UIRect optionPanel = null!;
    public Text dialogText = null!;
    public InputField targetFrameRate = null!;
    public Dropdown vSyncCount = null!;
    public Dropdown renderScale = null!;

    private Resolution[] scaleResolutions = [];
    /// <summary>
    /// The last confirmed entry; a scale on trial does not move it.
    /// </summary>
    private int _curScaleOptionIndex;
    private (Action? Confirm, Action Undo)? _question;

    public void ViewOptions()
    {
        SwitchContent(optionPanel);
        targetFrameRate.Value = Clock.TargetFrameRate.ToString();
        vSyncCount.SetSilently(Clock.VSyncCount);
        // Built once, because the shares must be of the starting resolution and not of one already
        // reduced.
        if (scaleResolutions.Length > 0)
            return;

        var (width, height) = Screen.Resolution;
        scaleResolutions = [.. ScalePercentages.Select(share => new Resolution(Share(width, share), Share(height, share)))];
        renderScale.Options =
            [.. scaleResolutions.Zip(ScalePercentages, (size, share) => $"{size.Width} * {size.Height} ({share}%)")];

        // Rounds up: 90% of 1366 is 1229.4 and gives 1230, while exact shares stay as they are.
        static int Share(int pixels, int percent) => (pixels * percent + 99) / 100;
    }

    public void OnSetTargetFrameRate(string text)
    {
        if (!int.TryParse(text, out int rate) || rate < 0 || rate == Clock.TargetFrameRate)
            return;
        // Comes before the old rate is read. With 60 confirmed and 30 on trial, choosing 120 first
        // restores 60, so 60 is what an undo returns to.
        Answer(isYes: false);
        int before = Clock.TargetFrameRate;
        Use(rate);
        RequestSaveSettings(null, () => Use(before));

        void Use(int value)
        {
            // Set before the field, so a change event from the field would find the rate equal and
            // stop.
            Clock.TargetFrameRate = value;
            targetFrameRate.Value = value.ToString();
        }
    }

    public void OnSetVSync(int count)
    {
        if (count == Clock.VSyncCount)
            return;
        Answer(isYes: false);
        int before = Clock.VSyncCount;
        Use(count);
        RequestSaveSettings(null, () => Use(before));

        void Use(int value) => vSyncCount.SetSilently(Clock.VSyncCount = value);
    }

    public void OnSetRenderScale(int index)
    {
        Answer(isYes: false);
        // Going back to the confirmed entry needs no question, as Answer has already restored it.
        if (scaleResolutions[index].Width == scaleResolutions[_curScaleOptionIndex].Width)
            return;
        Use(index);
        RequestSaveSettings(() => _curScaleOptionIndex = index, () => Use(_curScaleOptionIndex));

        void Use(int entry)
        {
            Screen.SetResolution(scaleResolutions[entry].Width, scaleResolutions[entry].Height, Screen.IsFullScreen);
            renderScale.SetSilently(entry);
        }
    }

    private void RequestSaveSettings(Action? onClickYes, Action onClickNoOrTimeout)
    {
        _question = (onClickYes, onClickNoOrTimeout);
        StartTask(TimeoutDialog());
    }

    private IEnumerator TimeoutDialog()
    {
        dialog.Active = true;
        for (float left = SecondsToConfirm; left > 0; left -= Clock.Delta)
        {
            // Rounded up, so the count reads 3, 2, 1 and never 0.
            dialogText.Value = $"{Question}\n{MathF.Ceiling(left)}";
            yield return null;
        }
        Answer(isYes: false);
    }

    /// <summary>Another change answers an open question with no.</summary>
    private void Answer(bool isYes)
    {
        if (_question is not var (confirm, undo))
            return;
        // Cleared before the callback runs, so the question cannot be answered twice.
        _question = null;
        // Otherwise the old countdown would run on and answer the next question with no.
        StopTasks();
        dialog.Active = false;
        (isYes ? confirm : undo)?.Invoke();
    }
}
