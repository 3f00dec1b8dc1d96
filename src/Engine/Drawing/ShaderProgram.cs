/*
 * Builds an OpenGL program from two embedded shader files and sets its uniforms by name. The
 * constructor compiles each file with the same defines and links them, and throws with the
 * driver's log if a step fails. Afterwards callers call Use and then Set, because OpenGL writes a
 * uniform to whichever program is in use. Locations are asked for once per name and then kept.
 */
using System.Text.RegularExpressions;
using Silk.NET.OpenGL;

namespace Arvenhold.Engine.Drawing;

/// <summary>A linked pair of shaders from the Shaders folder. It lives as long as the context.</summary>
internal sealed unsafe class ShaderProgram
{
    private readonly GL _gl;
    private readonly uint _handle;
    private readonly Dictionary<string, int> _locations = [];

    public ShaderProgram(GL gl, string vertexFile, string fragmentFile, params string[] defines)
    {
        _gl = gl;
        _handle = gl.CreateProgram();
        Attach(ShaderType.VertexShader, vertexFile, defines);
        Attach(ShaderType.FragmentShader, fragmentFile, defines);
        gl.LinkProgram(_handle);
        if (gl.GetProgram(_handle, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"{vertexFile} and {fragmentFile} do not link: {gl.GetProgramInfoLog(_handle)}");
    }

    /// <summary>Must come before any value is set.</summary>
    public ShaderProgram Use()
    {
        _gl.UseProgram(_handle);
        return this;
    }

    public void Set(string name, int value) => _gl.Uniform1(Locate(name), value);

    public void Set(string name, float value) => _gl.Uniform1(Locate(name), value);

    public void Set(string name, Vector2 value) => _gl.Uniform2(Locate(name), value.X, value.Y);

    public void Set(string name, Vector3 value) => _gl.Uniform3(Locate(name), value.X, value.Y, value.Z);

    public void Set(string name, Vector4 value) => _gl.Uniform4(Locate(name), value.X, value.Y, value.Z, value.W);

    /// <summary>
    /// Alpha is dropped, and the product may exceed 1.
    /// </summary>
    public void Set(string name, Color color, float intensity) => Set(name, new Vector3(color.R, color.G, color.B) * intensity);

    /// <summary>
    /// System.Numerics stores rows and multiplies row vectors, while OpenGL reads columns. Sent
    /// untransposed, the matrix therefore gives the same result when the shader multiplies it by a
    /// column vector.
    /// </summary>
    public void Set(string name, Matrix4x4 value) => _gl.UniformMatrix4(Locate(name), 1, false, (float*)&value);

    private static string Read(string file)
    {
        using var source = new StreamReader(typeof(ShaderProgram).Assembly.GetManifestResourceStream(file)!);
        // Includes may nest, as Read calls itself. An included file must end with a line break,
        // since the #line after it has to begin a line of its own. The numbering then starts again
        // at 1 for the rest of the including file.
        return Regex.Replace(source.ReadToEnd(), "#include \"(.+)\"", include => Read(include.Groups[1].Value) + "#line 1");
    }

    /// <summary>
    /// A name that the linked program does not use gets -1, which is kept like any other location.
    /// OpenGL silently ignores values sent there, so a misspelt name raises no error.
    /// </summary>
    private int Locate(string name) =>
        _locations.TryGetValue(name, out var location) ? location : _locations[name] = _gl.GetUniformLocation(_handle, name);

    private void Attach(ShaderType type, string file, string[] defines)
    {
        var shader = _gl.CreateShader(type);
        var variant = string.Concat(defines.Select(define => $"#define {define}\n"));
        _gl.ShaderSource(shader, $"#version 330 core\n{variant}#line 1\n{Read(file)}");
        _gl.CompileShader(shader);
        if (_gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException($"{file} does not compile: {_gl.GetShaderInfoLog(shader)}");
        _gl.AttachShader(_handle, shader);
        // While it is attached, the shader is only marked for deletion, so the program keeps it.
        _gl.DeleteShader(shader);
    }
}
