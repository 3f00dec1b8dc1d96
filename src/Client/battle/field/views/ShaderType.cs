namespace BattleLogic;

/// <summary>The looks of a figure. The last four are the usual one, with different lights along its edge.</summary>
public enum ShaderType
{
    Diffuse, HiLight, OutLine, EffectAdditive,
    BattleUnitStandard, BattleUnitStandard2, BattleUnitStandardWithOutLine, BattleUnitStandard3,
}
