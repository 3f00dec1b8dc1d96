namespace Arvenhold.Client.Modes;

/// <summary>A chest with the light of its grade. It hops when it can be opened.</summary>
public sealed class PvpBoxModel : Component
{
    public RawImage Picture = null!;
    public ClipPlayer Hop = null!;

    /// <summary>
    /// Loads it in the background and puts it under the anchor. The callback gets null when there is no such model.
    /// </summary>
    /// <param name="iconFolder">"Res_128" or "Res_256".</param>
    public static IEnumerator Load(
        PvpBoxAwardData box, SceneObject anchor, float scale, string iconFolder, Action<PvpBoxModel?> onLoaded)
    {
        string path = $"BuildOut/Art/Effect_Q38/ef_ui_tiantbx_{box.TypeIndex}.template";
        yield return ZrResources.LoadAsync<Template>(path);
        var model = LogicUtils.AddSceneObjectChild(anchor, path)?.Get<PvpBoxModel>();
        if (model != null)
        {
            model.Transform.LocalScale = new Vector3(scale);
            ZrResourcesHelper.LoadTextureToRawImage(model.Picture, $"ResIcon/{iconFolder}/{box.IconName}.png");
        }

        onLoaded(model);
    }
}
