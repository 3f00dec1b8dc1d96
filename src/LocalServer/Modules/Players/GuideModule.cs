namespace Arvenhold.LocalServer;

/// <summary>This server has no guides, so none is ever due and finishing one leaves nothing to remember.</summary>
[Module("main.logic_guide")]
public sealed class GuideModule
{
    [Route("on_getGuideInfo"), Route("on_finishSpecialGuide")]
    public MessageMap GuidesDue() => new() { ["guideInfo"] = new List<object?>() };
}
