namespace Arvenhold.Engine;

/// <summary>Text that stands in the world without a canvas, centred on its object. The tags of labels work here too.</summary>
public sealed class TextRenderer : QuadRenderer
{
    /// <summary>The one size at which the glyphs are painted; they are stretched from there.</summary>
    private const float GlyphPixels = 48;

    /// <summary>The font's size in the object's units.</summary>
    public float CharacterSize = 1;

    /// <summary>Turns to the viewer instead of lying in the object's own x and y.</summary>
    public bool FacesViewer;

    private readonly TextBlock _block = new();

    public string Value
    {
        get;
        set
        {
            _block.Fill(field = value, hasTags: true, GlyphPixels, bold: false, lineSpacing: 1, pictures: null);
            _block.Arrange(float.MaxValue);
        }
    } = "";

    public override Box Bounds => Around([Transform.Position], _block.Size.Length() / 2 * CharacterSize / GlyphPixels * Scale);

    private protected override string DefaultShader => "UI/Default";

    internal override void Build(UIMesh quads, in View view)
    {
        var first = quads.QuadCount;
        foreach (var line in _block.Lines)
        {
            foreach (var letter in _block.Letters[line.First..line.End])
            {
                if (letter.IsSpace || letter.IsInvisible)
                    continue;
                var glyph = GlyphAtlas.Current.Get(letter.CodePoint, letter.Bold, letter.Size, phase: 0);
                var pen = new Vector2(letter.X - line.Width / 2, _block.Size.Y / 2 - line.Baseline);
                quads.AddQuad(new Rect(pen + glyph.Box.Min, glyph.Box.Size), letter.Color ?? Color.White, glyph.Page, glyph.Uv);
            }
        }

        var toWorld = Matrix4x4.CreateScale(CharacterSize / GlyphPixels) * (FacesViewer
            ? Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(view.Rotation)
                * Matrix4x4.CreateTranslation(Transform.Position)
            : Transform.LocalToWorld);
        foreach (ref var vertex in quads.Vertices[(first * 4)..])
            vertex.Position = Vector3.Transform(vertex.Position, toWorld);
    }
}
