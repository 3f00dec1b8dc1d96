namespace Arvenhold.Client.UI;

/// <summary>One choice of a <see cref="DropDownListCtrl"/>: its text and, unless the name is empty, a sprite behind it.</summary>
public sealed class DropDownListItemData(string showText, string bgName = "", string bgAtlas = "")
{
    public string ShowText = showText, BgName = bgName, BGAtlas = bgAtlas;
}
