/*
 * Loads real asset paths through Assets and checks what comes back. The first test takes sample
 * paths from the different roots and expects an asset of the right type that was truly found. The
 * second uses made-up effect names, which must still give a template that can be instantiated.
 */
namespace Arvenhold.Client.Tests;

/// <summary>Paths as the client and the servers spell them, against the files that ship.</summary>
public class AssetRootTests : WorldTest
{
    [Theory]
    [InlineData("Startup/Prefabs/LoadingClientScene.prefab", typeof(Template))]
    [InlineData("BuildIn/Templates/LineRenderDefault.template", typeof(Template))]
    [InlineData("BuildOut/UIPrefabs/Dialog/InputBox.prefab", typeof(Template))]
    [InlineData("BuildOut/BattlePrefabs/AStarPath.template", typeof(Template))]
    [InlineData("BuildOut/ModelPrefabs/Flag/Flag_1.prefab", typeof(Template))]
    [InlineData("BuildOut/Textures/Loading/loading_1.png", typeof(Texture))]
    [InlineData("Loading/loading_1.png", typeof(Texture))]
    [InlineData("BuildIn/Sprite/Icons/help.asset", typeof(Sprite))]
    [InlineData("BuildOut/Sounds/UI/ui_button_comclick.asset", typeof(Tunora.TnAudioClip))]
    [InlineData("BuildOut/ArmyAnimator/auto/footman/attack.anim", typeof(AnimationClip))]
    [InlineData("BuildOut/ArmyAnimator/AnimCtrlOfBattleUnit_Override.overrideController", typeof(AnimatorGraph))]
    [InlineData("BuildOut/LanguageDict/t_language_common.asset", typeof(ZrLanguageDictAsset))]
    [InlineData("Tunora/Main", typeof(AudioMixer))]
    public void Each_root_gives_its_kind_of_asset(string path, Type kind)
    {
        Assert.IsAssignableFrom(kind, Assets.Load(path, kind));
        Assert.Empty(Assets.StoodIn);
    }

    [Theory]
    [InlineData("BuildOut/Art/Effect/ef_unheard_of.prefab")]
    [InlineData("BuildOut/Art/Effect_Q38/Skill/ef_unheard_of.template")]
    public void Any_effect_path_gives_a_line_and_particles(string path)
    {
        var effect = Assets.Load<Template>(path)!.Instantiate();

        // Neither effect exists by that name, yet code that looks for a line or for particles in
        // the copy must find both.
        Assert.NotNull(effect.GetInChildren<LineRenderer>());
        Assert.NotNull(effect.GetInChildren<ParticleSystem>());
    }
}
