/*
 * Looks up scene objects by a name and a tag, the tag being the text of the Tag member itself, so
 * renaming a member changes which tag is searched; FindChild goes by name alone.
 */
namespace Arvenhold.Client.Core;

/// <summary>Finds tagged objects by name, among the active ones only.</summary>
public static class ZrObjectFinder
{
    public enum Tag { BaseObject, MarkObject }

    public static SceneObject? FindBaseObject(string objectName) => FindObjectWithTag(Tag.BaseObject, objectName);

    public static SceneObject? FindMarkObject(string objectName) => FindObjectWithTag(Tag.MarkObject, objectName);

    public static SceneObject? FindObjectWithTag(Tag tag, string objectName) =>
        SceneObject.FindWithTag(tag.ToString(), objectName);

    public static SceneObject? FindChild(SceneObject go, string objectName) => go.Child(objectName);
}
