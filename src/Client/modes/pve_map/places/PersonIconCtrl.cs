namespace Arvenhold.Client.Modes;

/// <summary>Someone in a location's row of people: a named portrait that nods now and then.</summary>
public abstract class PersonIconCtrl : Component
{
    private const int ShortestRest = 5, LongestRest = 9;

    public Text NPCName = null!;

    /// <summary>Its parent is the bubble.</summary>
    public Text TipInfo = null!;

    /// <summary>The light behind someone who matters to the story.</summary>
    public SceneObject Eff = null!;

    public ClipPlayer NpcHeadAnima = null!;

    private SceneObject Bubble => TipInfo.Transform.Parent!.SceneObject;

    public void ShowTipInfo(string info)
    {
        Bubble.Active = true;
        TipInfo.SetText(info);
    }

    protected override void OnEnabled() => StartTask(Nod());

    protected override void OnDisabled() => Eff.Active = Bubble.Active = false;

    protected void ShowPerson(RawImage portrait, string iconName, string name)
    {
        SceneObject.Active = true;
        ZrResourcesHelper.LoadTextureToRawImage(portrait, $"Persons/{iconName}.jpg");
        NPCName.SetText(name);
    }

    /// <param name="mark">"new", "ing" or "comp"; null for no mark.</param>
    protected static void ShowMark(Image badge, string atlas, string? mark, bool isSideStory)
    {
        badge.SceneObject.Active = mark != null;
        if (mark != null)
            badge.Sprite = ZrResourcesHelper.LoadSpriteFromContainer(atlas, isSideStory ? mark + "_zx" : mark);
    }

    private IEnumerator Nod()
    {
        while (true)
        {
            yield return Wait.Seconds(Chance.Range(ShortestRest, LongestRest + 1));
            NpcHeadAnima.Play();
        }
    }
}
