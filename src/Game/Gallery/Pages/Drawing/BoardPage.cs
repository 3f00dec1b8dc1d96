namespace Arvenhold.Game.Gallery;

/// <summary>A page that plays on a lit board, seen from above as a battle is.</summary>
public abstract class BoardPage : GalleryPage
{
    private const float FigureScale = 8;

    protected Transform Board { get; private set; } = null!;

    protected Camera BoardCamera { get; private set; } = null!;

    protected sealed override void Build()
    {
        Backdrop.Active = false;
        Board = Instantiate("Gallery/Drawing/Board", null).Transform;
        BoardCamera = Board.SceneObject.GetInChildren<Camera>()!;
        Furnish();
    }

    /// <summary>Puts the page's things on the board and names its steps.</summary>
    protected abstract void Furnish();

    /// <summary>Stands a figure on the board, facing the viewer's side, and lets it play a clip over and over.</summary>
    protected SceneObject Place(string model, float x, float z, string side = "own", string clip = "idle")
    {
        var figure = Instantiate($"BuildOut/ArmyAnimator/auto/{model}/{model}", Board);
        figure.Transform.LocalPosition = new Vector3(x, 0, z);
        figure.Transform.LocalRotation = Quaternion.Euler(new Vector3(0, 160, 0));
        figure.Transform.LocalScale = new Vector3(FigureScale);
        MeshRenderer.SetTeamColor(figure, Theme.Color(side));
        foreach (var part in figure.GetAllInChildren<MeshRenderer>())
            Outline(part.SharedMaterial);
        Loop(figure, clip);
        return figure;
    }

    protected static void Loop(SceneObject figure, string clipName)
    {
        var player = figure.Get<ClipPlayer>()!;
        var clip = player.GetClip(clipName)!.Copy();
        clip.IsLooping = true;
        player.AddClip(clip);
        player.Play(clipName);
    }

    private static void Outline(Material look)
    {
        look.SetKeyword(Material.RimLightKeyword, true);
        look.SetColor("_RimColor", Color.FromBytes(104, 117, 122));
        look.SetFloat("_RimPower", 1.97f);
        look.SetColor("_LineColor", Color.FromBytes(22, 22, 22));
        look.SetFloat("_LineRange", 0.001f);
    }
}
