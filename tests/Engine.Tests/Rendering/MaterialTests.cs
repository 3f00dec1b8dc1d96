/*
 * Checks which colour a renderer ends up with when materials are shared, overridden or copied, and
 * how materials come from unknown shaders and from files. SurfaceOf shows the outcome after the
 * layers have been applied. The file test writes its asset first and then loads it by path.
 */
namespace Arvenhold.Engine.Tests;

public sealed class MaterialTests : WorldTest
{
    [Fact]
    public void OverridesAndOwnCopiesLeaveTheSharedMaterialAlone()
    {
        var shared = new Material("Effect/Unlit/TransparentCullOff") { Color = Color.Red };
        var (plain, overridden, own) = (Make(), Make(), Make());

        overridden.Overrides.SetColor("_Color", new Color(0, 0, 4));
        // Reading Material gives the renderer its own copy, so this green must not reach the
        // shared one, which plain still shows as red.
        own.Material.Color = Color.Green;

        Assert.Equal(Color.Red.ToVector(), plain.SurfaceOf(0).Tint);
        Assert.Equal(new Vector4(0, 0, 4, 1), overridden.SurfaceOf(0).Tint);
        Assert.Equal(Color.Green.ToVector(), own.SurfaceOf(0).Tint);
        Assert.Same(shared, overridden.SharedMaterial);

        overridden.Overrides.Clear();
        // With the overrides gone, a later change to the shared material has to show through.
        shared.Color = Color.Yellow;
        Assert.Equal(Color.Yellow.ToVector(), overridden.SurfaceOf(0).Tint);

        MeshRenderer Make()
        {
            var renderer = new SceneObject("Part").Add<MeshRenderer>();
            renderer.SharedMaterial = shared;
            return renderer;
        }
    }

    [Fact]
    public void AnUnknownShaderKeepsItsNameAndIsLoggedOnce()
    {
        Assert.Equal("Odd/Look", new Material("Odd/Look").Shader.Name);
        Assert.Equal(Color.White, new Material("Odd/Look").Color);
        // Two materials were made with the unknown name, yet just one line may mention it.
        Assert.Single(LogLines, line => line.Contains("Odd/Look"));
    }

    [Fact]
    public void AMaterialFileSetsShaderKeywordsAndProperties()
    {
        WriteAsset("Materials/Unit.material", """
            <material shader="Q38/BattleUnitStandard" keywords="EFFECT_RIMLIGHT">
              <color name="_RimColor" value="#FF0000" />
              <float name="_RimPower" value="1.5" />
              <vector name="_MainTex_ST" value="2,2,0.5,0" />
            </material>
            """);

        var material = Assets.Load<Material>("Materials/Unit")!;

        Assert.True(material.HasKeyword("EFFECT_RIMLIGHT"));
        Assert.Equal((Color.Red, 1.5f), (material.GetColor("_RimColor"), material.GetFloat("_RimPower")));
        // The first two numbers of _MainTex_ST are the scale and the last two the offset.
        Assert.Equal((new Vector2(2), new Vector2(0.5f, 0)), (material.TextureScale, material.TextureOffset));
    }
}
