using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Shop;

/// <summary>One resource that was granted or is on offer.</summary>
public sealed class ResData
{
    /// <summary>Its id within its kind.</summary>
    public string Id = "";

    public ResType boxResType;
    public string resName = "";
    public int count;

    /// <summary>A chest's picture below "AwardIcons/". Only screens that make their own records set it.</summary>
    public string img = "";

    /// <summary>A sprite of the "UI" atlas. Only screens that make their own records set it.</summary>
    public string resCardImg = "";

    /// <summary>The card, or the card that a piece belongs to.</summary>
    public CardBaseModel? cardInfo;

    public bool IsNewCard;

    /// <summary>A title's level, or the line that a <see cref="ResType.StringTip"/> shows.</summary>
    public string Tip = "";

    public string resDesc = "";

    /// <summary>Earned but not handed over, as a chest for which no slot is free.</summary>
    public bool IsLock;

    /// <summary>The icon's file name, without folder and ending.</summary>
    public string ResIconName = "";

    /// <summary>How often it can be bought or granted; 0 without a limit.</summary>
    public int LimitCount;

    public string SmallIconPath => $"ResIcon/Res_128/{ResIconName}.png";

    public string LargeIconPath => $"ResIcon/Res_256/{ResIconName}.png";

    public static void Copy(ref ResData destination, ResData source)
    {
        destination.Id = source.Id;
        destination.boxResType = source.boxResType;
        destination.resName = source.resName;
        destination.count = source.count;
        destination.img = source.img;
        destination.resCardImg = source.resCardImg;
        destination.cardInfo = source.cardInfo;
        destination.IsNewCard = source.IsNewCard;
        destination.Tip = source.Tip;
        destination.resDesc = source.resDesc;
        destination.IsLock = source.IsLock;
        destination.ResIconName = source.ResIconName;
        destination.LimitCount = source.LimitCount;
    }

    /// <summary>"Gold X200".</summary>
    public string NameAndCount() => ZrLanguageHelper.Times(resName, count);
}
