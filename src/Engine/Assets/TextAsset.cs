/*
 * Hands out a file's bytes unchanged, and decodes them as UTF-8 on the first use of Text, which
 * keeps the string without leading byte order marks.
 */
using System.Text;

namespace Arvenhold.Engine;

/// <summary>A file as it is.</summary>
public sealed class TextAsset(byte[] bytes) : Asset
{
    public byte[] Bytes => bytes;

    public string Text => field ??= Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF');
}

internal sealed class TextAssetReader : AssetReader
{
    public override Type AssetType => typeof(TextAsset);

    public override string[] Endings { get; } = [".txt", ".lua", ".bytes"];

    public override Asset Read(AssetFile file) => new TextAsset(file.ReadBytes());
}
