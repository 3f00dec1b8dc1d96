/*
 * Sets the public fields of an options object by reflection. Fill takes the section named after
 * the object's runtime type, and Parse turns each text into the type of its field. Without such a
 * section the object keeps the values it has.
 */
using System.Globalization;

namespace Arvenhold.Client.Core;

/// <summary>"debug.ini" in the data folder: a section for each option set, a line for each switch.</summary>
internal static class DebugSettings
{
    private const string FileName = "debug.ini";

    public static void Fill(object options)
    {
        var type = options.GetType();
        var text = ZrUtilFile.IOReadUTF8(Path.Combine(ZrUtilPath.GetDownloadDir(), FileName)) ?? "";
        if (!ZrUtilIni.ReadWholeIni(ZrUtilFile.FilterBOM(text)).TryGetValue(type.Name, out var switches))
            return;

        foreach (var (name, value) in switches)
        {
            try
            {
                // Thrown into the catch below: an unknown name is logged like a bad value, and the
                // remaining switches still apply.
                var field = type.GetField(name) ?? throw new ArgumentException("There is no such switch.");
                field.SetValue(options, Parse(value, field.FieldType));
            }
            catch (Exception e) when (e is ArgumentException or FormatException or OverflowException)
            {
                Log.Error($"{FileName}: [{type.Name}] {name} = {value}: {e.Message}");
            }
        }
    }

    /// <summary>
    /// The invariant culture reads "0.5" alike on every device. A bool takes "true" or "false"; "1"
    /// is a format error.
    /// </summary>
    private static object Parse(string text, Type type) =>
        type.IsEnum ? Enum.Parse(type, text) : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
}
