using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Collection;

/// <param name="model">The card to show first.</param>
/// <param name="parentScene">The screen that asks. It is hidden meanwhile, and so is <paramref name="ParentDialog"/>.</param>
public sealed record DataToCardInfoScene(
    CardBaseModel model, CorpsType cropType, SceneObject? parentScene, string? SceneCmd, SceneObject? ParentDialog);
