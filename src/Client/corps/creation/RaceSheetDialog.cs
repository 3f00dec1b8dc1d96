using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Corps;

/// <summary>The base of the dialogs that present a people, and let the player name a deck of it and choose its skill.</summary>
public abstract class RaceSheetDialog : ZrBaseDialog
{
    public RawImage BG = null!, RacePic = null!, RaceIcon = null!;
    public Text RaceName = null!, RaceDesc = null!, CorpName = null!;
    public SceneObject CorpNameUI = null!, SkillBtnParent = null!;
    public InputField RenameInput = null!;
    public ScrollRectCtrl SkillScroll = null!;

    /// <summary>As typed: the label may show its numbers in other digits.</summary>
    protected string DeckName
    {
        get;
        set => CorpName.SetText(field = value);
    } = "";

    /// <summary>"id_level", or null when all skills of the people are locked.</summary>
    protected string? ChosenSkill { get; private set; }

    /// <summary>What a refused name gives way to.</summary>
    protected abstract string FallbackName { get; }

    public void ClickEditName()
    {
        CorpNameUI.Active = false;
        RenameInput.SceneObject.Active = true;
        RenameInput.Value = "";
        RenameInput.Focus();
    }

    public void EditNameEnd()
    {
        if (CorpNameUI.Active)
            return;
        CorpNameUI.Active = true;
        string typed = RenameInput.Value.Trim();
        DeckName = DeckNames.Accept(typed) ? typed : FallbackName;
        RenameInput.SceneObject.Active = false;
    }

    public void Close() => HideDialog();

    protected void Open(string deckName)
    {
        DeckName = deckName;
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
    }

    /// <summary>The first skill that is unlocked is chosen.</summary>
    protected void ShowPeople(RaceSimpleInfo people)
    {
        RaceName.SetText(people.RaceName);
        RaceDesc.SetText(people.RaceDesc);
        RaceIcon.Load(DeckPictures.Emblem(people.Race));
        RacePic.Load(DeckPictures.Diorama(people.Race));

        ChosenSkill = null;
        AddCorpSkillItemCtrl.ShowChoice(SkillBtnParent, people.TalentSkill, skill => ChosenSkill = skill);
        SkillScroll.SetConnectSizeDelta();
    }
}
