/*
 * Builds a scrolling row of flags and remembers which one is chosen. InitShow rebuilds the row
 * from scratch and places it; a click then goes to FlagSelectCallBack, which moves the highlight
 * and updates CurrentFlag. Nothing is sent from here: CorpsSettingCtrl reads CurrentFlag when the
 * player confirms.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Corps;

public sealed class CorpSettingFlagItemCtrl : PlayerNormalResCtrl
{
    public string FlagId => Data.Id;
}

/// <summary>The row of flags that a deck may carry. Those that the player lacks are grey, and say how they are won.</summary>
public sealed class ChooseCorpFlagCtrl : Component
{
    private const float ChosenScale = 1.2f, ScaleSeconds = 0.3f;

    public Template FlagItem = null!;
    public ScrollRectCtrl FlagScrollRectCtrl = null!;
    public Transform FlagContainer = null!;

    private readonly List<CorpSettingFlagItemCtrl> _flags = [];

    public string? CurrentFlag { get; private set; }

    public void InitShow(List<PlayerNormalResData> allFlagData, string selectedId)
    {
        SceneObject.Active = true;
        // The list is cleared along with the objects, as its count steers the placement and its
        // entries the search for the previous flag.
        LogicUtils.ClearAllOldContents(FlagContainer, clearImmedatia: true);
        _flags.Clear();
        CurrentFlag = selectedId;
        foreach (var data in allFlagData)
        {
            var flag = FlagItem.Instantiate(FlagContainer).Get<CorpSettingFlagItemCtrl>()!;
            flag.Init(data, data.Id == selectedId, _ => FlagSelectCallBack(flag, data));
            flag.Transform.LocalScale = new Vector3(data.Id == selectedId ? ChosenScale : 1);
            _flags.Add(flag);
        }

        FlagScrollRectCtrl.SetConnectSizeDelta();
        InitSetFlagListPos(allFlagData.FindIndex(data => data.Id == selectedId));
    }

    /// <summary>The chosen flag comes second, unless it is near an end.</summary>
    private void InitSetFlagListPos(int chosen)
    {
        // Half of what overhangs the view, so that the row moves between end and -end; zero if
        // everything fits.
        float end = Math.Max(0, FlagScrollRectCtrl.Content.Width - FlagScrollRectCtrl.Rect.Width) / 2;
        // With ten cells of 100 in a view of 600, end is 200, and index 3 gives 200 - 100 * 2 = 0.
        // A flag that is not in the list has index -1 and counts as near the start.
        float x = chosen < 2 ? end
            : chosen > _flags.Count - 3 ? -end
            : Math.Max(-end, end - FlagScrollRectCtrl.gridlayoutGroup!.CellSize.X * (chosen - 1));
        FlagContainer.LocalPosition = new Vector3(ZrLanguage.isRightToLeft ? -x : x, 0, 0);
    }

    private void FlagSelectCallBack(CorpSettingFlagItemCtrl clicked, PlayerNormalResData data)
    {
        if (data.Id == CurrentFlag)
            return;
        if (!data.IsHad)
        {
            AlertManager.ShowMini(data.UnlockTip);
            return;
        }

        // Nothing is found here if the deck's own flag was not among those on offer.
        if (_flags.Find(flag => flag.FlagId == CurrentFlag) is { } previous)
        {
            previous.OnDeselect();
            previous.Transform.TweenScale(1, ScaleSeconds);
        }
        clicked.OnSelect();
        clicked.Transform.TweenScale(ChosenScale, ScaleSeconds);
        CurrentFlag = data.Id;
    }
}
