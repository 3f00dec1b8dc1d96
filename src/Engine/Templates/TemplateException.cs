using System.Xml;
using System.Xml.Linq;

namespace Arvenhold.Engine;

/// <summary>A fault in a template or theme file; the message begins with file and line.</summary>
public sealed class TemplateException(XObject place, string problem) : Exception($"{place.Place}: {problem}");

/// <summary>Reads XML so that every element and attribute can say where it stands.</summary>
public static class XmlFiles
{
    extension(XObject node)
    {
        /// <summary>As "folder/file.xml:12".</summary>
        public string Place => $"{node.Document?.Annotation<AssetFile>()?.Path}:{((IXmlLineInfo)node).LineNumber}";
    }

    public static XElement ReadXml(this AssetFile file)
    {
        var document = XDocument.Parse(file.ReadText(), LoadOptions.SetLineInfo);
        document.AddAnnotation(file);
        return document.Root!;
    }
}
