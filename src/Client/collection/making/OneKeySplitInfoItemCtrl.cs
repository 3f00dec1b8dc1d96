/*
 * Draws one rarity's row in the bulk split and holds its tick and its worth. Show builds the row
 * from a price record; the dialog then pushes counts in through RefreshSplitCardCount and reads
 * IsSelected and CurSplitGetResCount back. A click flips the tick and hands control to the dialog,
 * which redraws the rows.
 */
namespace Arvenhold.Client.Collection;

/// <summary>One rarity in the one-key split: whether it takes part, its spare copies and their worth.</summary>
public sealed class OneKeySplitInfoItemCtrl : Component
{
    public SceneObject SelectedSign = null!;
    public Image CardIcon = null!, LightIcon = null!;
    public Text CardCount = null!, SplitGetResCount = null!, CanSplitCountDesc = null!;
    public Slider SplitCardCountBar = null!;

    /// <summary>By rarity.</summary>
    public Color[] CardLightColor = [];

    private CardSplitMakeData _curSplitMakeData = null!;
    private SageBookOneKeySplitMakeDialogCtrl _oneKeySplitMakeDialogCtrl = null!;

    public int CurSplitGetResCount { get; private set; }

    /// <summary>
    /// The tick has no field of its own: the sign's Active flag is the state, so hiding the sign
    /// also takes the rarity out of the split.
    /// </summary>
    public bool IsSelected => SelectedSign.Active;

    public static OneKeySplitInfoItemCtrl Show(
        SceneObject parent, SageBookOneKeySplitMakeDialogCtrl dialog, CardSplitMakeData splitMakeData, bool defaultSelected)
    {
        var row = SageBook.Make<OneKeySplitInfoItemCtrl>(parent, SageBook.Templates + "OneKeySplitInfoItem");
        int rarity = (int)splitMakeData.CardRarity;
        row._oneKeySplitMakeDialogCtrl = dialog;
        row._curSplitMakeData = splitMakeData;
        row.SelectedSign.Active = defaultSelected;
        row.CanSplitCountDesc.SetText(LangDicSage.handbookCanSplitCardDesc);
        // Sprite names count from 1, so rarity value 0 loads res_card_l_1.
        row.CardIcon.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("OneKeySplit", $"res_card_l_{rarity + 1}");
        if (rarity >= 0 && rarity < row.CardLightColor.Length)
            row.LightIcon.Color = row.CardLightColor[rarity];
        row.RefreshSplitCardCount(0, 0, isFlash: false);
        return row;
    }

    public void RefreshSplitCardCount(int splitCount, int totalCardCount, bool isFlash)
    {
        // With 3 copies at a gain of 20 this holds 60, and the dialog adds these values up for its
        // total.
        CurSplitGetResCount = splitCount * _curSplitMakeData.Gain(isFlash);
        SplitGetResCount.SetText(ValueText.Of(CurSplitGetResCount));
        CardCount.SetText(ValueText.Of(splitCount));
        // The cast keeps the fraction, so 3 of 12 gives 0.25; an empty rarity shows 0 instead of
        // dividing by zero.
        SplitCardCountBar.Value = totalCardCount > 0 ? (float)splitCount / totalCardCount : 0;
    }

    public void OnClickSelectSign()
    {
        // The tick must flip before the dialog is told, because the dialog reads IsSelected while
        // it redraws.
        SelectedSign.Active = !IsSelected;
        _oneKeySplitMakeDialogCtrl.OnSelectedSplitSign();
    }
}
