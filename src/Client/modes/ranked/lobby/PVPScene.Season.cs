/*
 * Shows the pictures of the month and year and counts down to the season's end. ShowSeasonPictures
 * goes by the date it is given; the countdown runs on the server's clock and, if it reaches zero
 * while shown, calls InitShow, whose reply starts a new countdown.
 */
namespace Arvenhold.Client.Modes;

// The season's pictures and the time that it has left.
public sealed partial class PVPScene
{
    /// <summary>From this month on a season's picture is a whole background.</summary>
    private const int FirstFestiveMonth = 11;

    public Text SeasonChangeTme = null!;
    public Image YearImg = null!;
    public RawImage SeasonImgBG = null!, SeasonImg = null!;

    private TaskHandle? _seasonCountDown;

    internal void ShowSeasonPictures(DateTime today)
    {
        // In November and December the month's picture is the background itself; in March season_3
        // goes on SeasonImg, with season_0 as the background.
        bool isFestive = today.Month >= FirstFestiveMonth;
        SeasonImg.SceneObject.Active = false;
        if (!isFestive)
            ZrResourcesHelper.LoadTextureToRawImage(SeasonImgBG, "OtherTextures/season_0.png");
        var picture = isFestive ? SeasonImgBG : SeasonImg;
        ZrResourcesHelper.LoadTextureToRawImage(picture, $"OtherTextures/season_{today.Month}.png", _ => picture.SetNativeSize());
        LoadYearImg("PVPScene", ValueText.Of(today.Year));
    }

    private void LoadYearImg(string atlasName, string spriteName)
    {
        // A picture for the player's language wins over the shared one; with neither, the image is
        // hidden.
        string inOwnLanguage = $"BuildOut/Language/{ZrLanguage.language}/Sprite/{atlasName}/{spriteName}.asset";
        YearImg.Sprite =
            (Assets.Exists<Sprite>(inOwnLanguage) ? ZrResources.Load<ZrSpriteContainer>(inOwnLanguage)?.sprite : null)
            ?? ZrResourcesHelper.LoadSpriteFromContainer(atlasName, spriteName);
        YearImg.SceneObject.Active = YearImg.Sprite != null;
    }

    /// <summary>A season that runs out before the player's eyes loads the screen anew.</summary>
    private IEnumerator ShowSeasonUpdateCountDown(long seasonUpdateTime)
    {
        // Stays false if the time was already past at the start. InitShow leads back to this
        // countdown, so reloading then could go round without end.
        bool wasRunning = false;
        for (long left; (left = seasonUpdateTime - RpcClient.inst.MainServerTime) > 0; wasRunning = true)
        {
            bool hasDays = left >= DailyUpdate.Day;
            // For the hours, 90000 seconds are 25, and % 24 leaves 1 beside the days.
            Show(hasDays
                ? LangDicPvpScene.pvpSeasonDayhourCountdown.Format(left / DailyUpdate.Day, left / 3600 % 24)
                : ZrUtilTime.ConvertToTime((int)left));
            yield return Wait.Seconds(hasDays ? 60 : 1);
        }

        Show(ZrUtilTime.ConvertToTime(0));
        if (wasRunning)
            CallAfter(nameof(InitShow), 1);

        void Show(string time) => SeasonChangeTme.SetText(LangDicPvpScene.pvpSeasonCountdownDesc.value + time);
    }
}
