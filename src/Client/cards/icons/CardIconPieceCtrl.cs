using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Cards;

/// <summary>A card icon that can stand for pieces of the card, with a bar of those collected against those needed.</summary>
public sealed class CardIconPieceCtrl : CardIconBaseUICtrl
{
    public SceneObject CardPieceIcon = null!;
    public Text Progress = null!;
    public Slider ProgressSlider = null!;
    public SceneObject ProgressBar = null!;

    private bool _isShowProgress;

    /// <summary>Makes an icon as the anchor's last child; blank without a card. <paramref name="index"/> is not used.</summary>
    public static SceneObject ShowCard(CardBaseModel? cm, Transform anchor, bool isPiece, bool isShowProgress, float scale = 1,
        int index = 0, bool isCanBeClick = true, CorpsType corpsType = CorpsType.None, SceneObject? cardDialogParent = null,
        CorpsCardModel? corpsCardModel = null)
    {
        var icon = Create<CardIconPieceCtrl>("CardIconPiece", anchor, scale, isCanBeClick, corpsType);
        icon._cardDialogParent = cardDialogParent;
        icon._corpsCardModel = corpsCardModel;
        if (cm != null)
            icon.RefreshData(new MessageMap { ["card"] = cm, ["isPiece"] = isPiece, ["isShowProgress"] = isShowProgress });
        return icon.SceneObject;
    }

    /// <param name="data">A dictionary of the "card", "isPiece" and "isShowProgress".</param>
    public override void RefreshData(object? data)
    {
        var values = data as IReadOnlyDictionary<string, object?>;
        _isShowProgress = values.TryGetValue<bool>("isShowProgress");
        var card = values?.GetValueOrDefault("card");
        base.RefreshData(card);
        if (card == null || _model == null)
            return;
        CardPieceIcon.Active = values.TryGetValue<bool>("isPiece");
        ShowNumbersAndLabels(_model);
        ShowProgressBar(_isShowProgress);
    }

    public void ShowProgressBar(bool isShow)
    {
        ProgressBar.Active = _isShowProgress = isShow;
        if (!isShow || _model is not { Count: var count, NeedPieceCount: var needed })
            return;
        Progress.SetText($"{ValueText.Of(count)}/{ValueText.Of(needed)}");
        ProgressSlider.Value = needed > 0 ? (float)count / needed : 0;
    }

    /// <summary>Writes the count into the model, which the icon shares with its screen.</summary>
    public void UpdatePieceCount(int count, bool isShow)
    {
        _model?.Count = count;
        ShowProgressBar(isShow);
    }

    /// <summary>Shows nothing for a negative count, or while the bar is shown.</summary>
    public void ShowCardCount(int count) => DrawCount(_isShowProgress ? -1 : count);

    public override void OneClick()
    {
        if (TypeOfCorps != CorpsType.SageBookHandBook)
            ShowCardDetailInfoScene();
        base.OneClick();
    }

    protected override void OnUpdate() => StepGestures();
}
