namespace Tunora;

/// <summary>All other groups pass through this one.</summary>
public sealed class TnMasterGroup : TnAudioGroup
{
    public static TnMasterGroup? instance => Bar.GetGroup(AudioGroupTag.Master) as TnMasterGroup;

    public override string groupName => "Master";

    public override AudioGroupTag groupTag => AudioGroupTag.Master;
}

/// <summary>Clicks and other sounds of the interface.</summary>
public sealed class TnUIGroup : TnAudioGroup
{
    public static TnUIGroup? instance => Bar.GetGroup(AudioGroupTag.UI) as TnUIGroup;

    public override string groupName => "UI";

    public override AudioGroupTag groupTag => AudioGroupTag.UI;
}

/// <summary>The sounds of a place.</summary>
public sealed class TnAmbientGroup : TnAudioGroup
{
    public static TnAmbientGroup? instance => Bar.GetGroup(AudioGroupTag.Ambient) as TnAmbientGroup;

    public override string groupName => "Ambient";

    public override AudioGroupTag groupTag => AudioGroupTag.Ambient;
}
