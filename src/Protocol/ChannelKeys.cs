namespace Arvenhold.Protocol;

/// <summary>
/// What an edition has agreed with its channel. The development build has agreed nothing with anybody: its keys are made up,
/// and its addresses lead nowhere.
/// </summary>
public sealed record ChannelKeys
{
    public string AppKey4399 { get; init; } = "100000";
    public int UnionId4399 { get; init; } = 1000;
    public string TokenKey4399 { get; init; } = "arvenholddevelopmentkey000004399";

    public int UCGameId { get; init; } = 1000;
    public string UCApiKey { get; init; } = "0123456789abcdef0123456789abcdef";
    public string UCTestServer { get; init; } = "https://test.uc.invalid";
    public string UCServer { get; init; } = "https://uc.invalid";

    public string KovalenService { get; init; } = "https://kovalen.invalid";
    public string KovalenSalt { get; init; } = "arvenhold-dev-salt";

    public string HallAppId { get; init; } = "1000";
    public string HallPageHost { get; init; } = "https://hall.invalid";
    public string HallVipPage { get; init; } = "https://hall.invalid/vip";

    public string AdsGameId { get; init; } = "1000000";
    public string AdadPluginClass { get; init; } = "AdadPlugin";
    public string PictureHost { get; init; } = "https://pictures.invalid";
}
