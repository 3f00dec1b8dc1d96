/*
 * Builds a material from an XML file. Read creates it from the shader attribute, switches its
 * keywords on and passes each child element to ReadProperty, which picks the setter by the
 * element's name. A missing attribute, an unknown element or a texture that is not found ends the
 * load with an exception.
 */
using System.Xml.Linq;

namespace Arvenhold.Engine;

/// <summary>
/// Reads <c>&lt;material shader="..." keywords="A B"&gt;</c> with the elements <c>float</c>, <c>color</c>, <c>vector</c>
/// and <c>texture</c> inside, each with a <c>name</c> and a <c>value</c>.
/// </summary>
internal sealed class MaterialReader : AssetReader
{
    public override Type AssetType => typeof(Material);
    public override string[] Endings { get; } = [".material"];
    public override string[] Aliases { get; } = [".mat"];

    public override Asset Read(AssetFile file)
    {
        // The options keep file and line with the nodes, so an exception that is given a node can
        // tell the place.
        var root = XDocument.Load(file.FullPath, LoadOptions.SetLineInfo | LoadOptions.SetBaseUri).Root!;
        var material = new Material(Required(root, "shader").Value);
        foreach (var keyword in root.Attribute("keywords")?.Value.Split(' ') ?? [])
            material.SetKeyword(keyword, true);
        foreach (var element in root.Elements())
            ReadProperty(element, material);
        return material;
    }

    /// <summary>
    /// Floats, colors and vectors share one store in the material, so of two with the same name the
    /// later wins.
    /// </summary>
    private static void ReadProperty(XElement element, Material material)
    {
        var (name, value) = (Required(element, "name").Value, Required(element, "value"));
        switch (element.Name.LocalName)
        {
            case "float":
                material.SetFloat(name, value.Read<float>());
                break;
            case "color":
                material.SetColor(name, value.Read<Color>());
                break;
            case "vector":
                material.SetVector(name, value.Read<Vector4>());
                break;
            case "texture":
                var texture = Assets.Load<Texture>(value.Value)
                    ?? throw new TemplateException(value, "There is no such texture.");
                // This only ever switches repeating on; "false" leaves the texture as it was. The
                // flag belongs to the texture, so other users of the same object see it too.
                texture.Repeats |= element.Attribute("repeats")?.Read<bool>() ?? false;
                material.SetTexture(name, texture);
                break;
            default:
                throw new TemplateException(element, $"Expected float, color, vector or texture, found {element.Name}.");
        }
    }

    private static XAttribute Required(XElement element, string name) =>
        element.Attribute(name) ?? throw new TemplateException(element, $"<{element.Name}> needs the attribute \"{name}\".");
}
