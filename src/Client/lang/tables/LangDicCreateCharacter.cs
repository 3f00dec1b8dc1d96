/*
 * Pairs the name and asset path of t_language_create_character, both constants, with three static
 * keys whose type argument sets them apart from equal strings elsewhere, such as CONFIRM in
 * LangDicChat.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicCreateCharacter : ZrLanguageDict<LangDicCreateCharacter>
{
    private const string _name = "t_language_create_character";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_create_character.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicCreateCharacter> title = new("TITLE");
    public static readonly ZrLanguageKey<LangDicCreateCharacter> confirm = new("CONFIRM");
    public static readonly ZrLanguageKey<LangDicCreateCharacter> inputName = new("INPUT_NAME");
}
