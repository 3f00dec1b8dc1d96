namespace BattleLogic;

// A look is a shared material with colours laid over it for each part. Which one it is, UnitLook works out.
public partial class ArmyBaseView
{
    private const string UnitShader = "Q38/BattleUnitStandard";
    private const string DeathwhisperMark = "BuildOut/Art/Effect_Q38/ef_buff_wangyu";

    /// <summary>
    /// By <see cref="ShaderType"/>; the last is what models are loaded with. Parts in any other shader stay as they are.
    /// </summary>
    private static readonly string[] shaderNames =
    [
        "Legacy Shaders/Transparent/Cutout/Diffuse", "Unlit/Additive Colored", "Hidden/RimLightSpce", "Effect/Additive",
        UnitShader, UnitShader, UnitShader, UnitShader, "Standard",
    ];

    private static readonly Color RimLight = Color.FromBytes(104, 117, 122), WarmRim = Color.FromBytes(94, 65, 49);
    private static readonly Color LineColor = Color.FromBytes(22, 22, 22);
    private static readonly Vector3 kGravityAcc = new(0, -0.3f, 0);

    private readonly List<MeshRenderer> _parts = [];
    private readonly UnitLook _look = new();
    private Material? _unitMaterial;
    private SceneObject? _selectIndicator;

    /// <summary>Weapon and mount have once shared a look with the body, and no longer wear what they were loaded with.</summary>
    private bool _isDressedAsOne;

    /// <summary>An invisible enemy, of which nothing may show.</summary>
    public bool IsHidden => _look.IsHidden;

    /// <summary>Makes the figure half transparent, where its look can be.</summary>
    public bool IsInvisible
    {
        set
        {
            foreach (var part in Parts)
                part.Overrides.SetColor("_Color", part.SharedMaterial.GetColor("_Color").WithAlpha(value ? 0.51f : 1));
        }
    }

    /// <summary>The meshes of figure, weapon and mount, without those of effects.</summary>
    private List<MeshRenderer> Parts
    {
        get
        {
            if (_parts.Count == 0)
            {
                SceneObject.GetAllInChildren(_parts, includeInactive: true);
                _parts.RemoveAll(part => part.SceneObject.Name.Contains("ef_") || !shaderNames.Contains(part.Shader.Name));
            }
            return _parts;
        }
    }

    /// <param name="isInit">Makes this the base look.</param>
    /// <param name="isContainsWepon">False changes the body only.</param>
    public void SetShader(ShaderType type, Color c, bool isInit, bool isContainsWepon)
    {
        if (type is < ShaderType.Diffuse or > ShaderType.BattleUnitStandard3)
        {
            Log.Error("没有这个类型的Shader:" + type);
            return;
        }
        if (isInit)
        {
            _look.Usual = (type, c);
            RefreshLook();
            return;
        }

        var material = type >= ShaderType.BattleUnitStandard
            ? _unitMaterial ??= MakeUnitMaterial() : Material.Shared(shaderNames[(int)type]);
        foreach (var part in Parts)
        {
            if (part == null || !(isContainsWepon || part is BodyRenderer))
                continue;
            Dress(part, material);
            Tint(part.Overrides, type, c);
        }
    }

    /// <summary>The player's own invisible units are ghosts; the other side's are not there at all.</summary>
    public void SetInvisibleState(bool isInvisible)
    {
        _look.IsInvisible = isInvisible;
        RefreshLook();
        ShowTraces();
    }

    /// <summary>A unit is a ghost while it arrives.</summary>
    public void ShowAdmissionAlpha(bool isShow)
    {
        _look.IsArriving = isShow && _model.SignType is not (ArmySignType.Boss or ArmySignType.Fixed);
        RefreshLook();
    }

    public void ShowOutline(bool isShow, Color color)
    {
        _look.Aim = isShow ? color : null;
        RefreshLook();
    }

    public void ShowSelectIndicator(bool isShow)
    {
        if (isShow == _look.IsChosen)
            return;
        _look.IsChosen = isShow;
        RefreshLook();
        if (isShow)
        {
            _selectIndicator = ZrResourcesHelper.LoadAndInstantiate(Indicators + "SelectIndicator.prefab", pooled: true)!;
            LayRing(_selectIndicator);
            return;
        }
        ObjectPoolManager.DestroyPooled(_selectIndicator);
        _selectIndicator = null;
    }

    private static void Dress(MeshRenderer part, Material material)
    {
        if (ReferenceEquals(part.SharedMaterial, material))
            return;
        if (part.Texture is { } texture && part.Overrides.GetTexture(Material.MainTextureProperty) == null)
            part.Overrides.SetTexture(Material.MainTextureProperty, texture);
        part.SharedMaterials = [material];
    }

    private void Tint(MaterialProperties look, ShaderType type, Color c)
    {
        look.SetColor("_Color", type == ShaderType.Diffuse ? c : Color.White);
        switch (type)
        {
            case ShaderType.HiLight:
                look.SetColor("TintColor", c);
                break;
            case ShaderType.EffectAdditive:
                look.SetColor("_TintColor", c);
                break;
            case ShaderType.OutLine:
                look.SetColor("_RimColor", c);
                look.SetFloat("RimPower", 3);
                break;
            case >= ShaderType.BattleUnitStandard:
                var (rim, power) = type switch
                {
                    ShaderType.BattleUnitStandard => (RimLight, 1.97f),
                    ShaderType.BattleUnitStandard2 => (WarmRim, 1.97f),
                    ShaderType.BattleUnitStandard3 => (WarmRim, 0.5f),
                    _ => (c, 1),
                };
                look.SetColor("_RimColor", rim);
                look.SetFloat("_RimPower", power);
                break;
        }
    }

    private Material MakeUnitMaterial()
    {
        var material = new Material(UnitShader);
        material.SetKeyword(Material.RimLightKeyword, true);
        material.SetFloat("_RimLight", 1);
        material.SetColor("_LineColor", LineColor);
        material.SetFloat("_LineRange", 0.001f);
        if (_model.ShaderConfig is [_, var culling, ..])
            material.SetFloat("_Cull", culling);
        return material;
    }

    private void RefreshLook()
    {
        _look.Side = _model.Faction;
        _isDressedAsOne |= _look.Whole != null;
        if (_isDressedAsOne)
        {
            var (shader, color) = _look.Whole ?? _look.Usual;
            SetShader(shader, color, isInit: false, isContainsWepon: true);
        }
        SetShader(_look.Body.Shader, _look.Body.Color, isInit: false, isContainsWepon: false);
    }

    /// <summary>What gives a unit away besides its figure: at its anchor hang rings, marks and effects.</summary>
    private void ShowTraces()
    {
        Anchor.OrNull()?.SceneObject.Active = !IsHidden;
        bloodBar?.SetBloodBarInVisible(IsHidden);
        _shadow.OrNull()?.Active = !IsHidden;
        ShowIndicator(_model.Hp >= 1);
    }

    /// <summary>A unit whose death sets off a skill dies as a blue spirit.</summary>
    private void SetDeathwhisperShow()
    {
        if (_ctrl.NeedShowDeathwhisperView())
            SetRendersForDeathwhisper(Parts, 1, isBegin: true);
    }

    private void SetRendersForDeathwhisper(List<MeshRenderer> renderers, float alpha, bool isBegin)
    {
        _look.Spirit = alpha;
        if (isBegin)
            RefreshLook();
        foreach (var part in renderers)
            part.Overrides.SetColor("_TintColor", _look.Body.Color);
    }

    private void UpdateDeathwhisperPosition()
    {
        if (_look.Spirit <= 0 || ArmyHelper.IsAbleToPassiveRevive(_model) || _ctrl.IsReviving)
            return;
        _model.Position -= kGravityAcc;
        SetRendersForDeathwhisper(Parts, Math.Max(0, _look.Spirit!.Value - 0.015f), isBegin: false);
    }
}
