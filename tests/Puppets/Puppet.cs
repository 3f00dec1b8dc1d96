using System.Diagnostics;
using System.Text;
using Arvenhold.LocalServer;

namespace Arvenhold.Puppets;

/// <summary>A player at a <see cref="Table"/>, and the process of their client.</summary>
public sealed class Puppet(PlayerRecord player)
{
    private readonly StringBuilder _lastWords = new();
    private Process? _process;
    private RecordReader _answer;

    public PlayerRecord Player => player;

    public bool IsRunning => _process != null;

    /// <summary>A client that hangs keeps its connection and runs no frame.</summary>
    public bool Hangs { get; set; }

    /// <summary>At most 60, of which it is a whole part.</summary>
    public int FramesPerSecond { get; set; } = Table.RoundsPerSecond;

    public bool IsFighting => _answer.Bool("fighting");

    public bool HasCompleted => _answer.Bool("completed");

    /// <summary>All that its clients have logged as errors.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>Its time stands still, since it awaits an answer.</summary>
    internal bool IsHeld => _answer.Bool("held");

    internal int Port => _answer.Int("port");

    internal long Sent => _answer.Long("sent");

    public Sight Look() => Look("look");

    /// <summary>At the first frame of the fight that its client has come into.</summary>
    public Sight LookBack() => Look("look back");

    /// <summary>Without a word to the server, as a crash would.</summary>
    public void Kill()
    {
        _process?.Kill();
        _process?.WaitForExit();
        _process?.Dispose();
        _process = null;
        _answer = default;
    }

    internal void Tell(MessageMap order)
    {
        _process ??= Start();
        _process.StandardInput.WriteLine(MessageJson.Write(order));
    }

    internal bool Try(MessageMap order)
    {
        Tell(order);
        return Read().Bool("done");
    }

    internal void Hear()
    {
        _answer = Read();
        Errors.AddRange(_answer.List("errors").Select(ValueText.Of));
    }

    private Sight Look(string order)
    {
        Tell(new() { ["do"] = order });
        return Sight.Of(Read());
    }

    private Process Start()
    {
        var process = Process.Start(new ProcessStartInfo("dotnet", [typeof(Puppet).Assembly.Location])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        _lastWords.Clear();
        process.ErrorDataReceived += (_, line) => _lastWords.AppendLine(line.Data);
        process.BeginErrorReadLine();
        return process;
    }

    private RecordReader Read()
    {
        if (_process!.StandardOutput.ReadLine() is { } line)
            return new(MessageJson.Read(line));
        _process.WaitForExit();
        throw new IOException($"The client of {player.NickName} has ended with {_process.ExitCode}: {_lastWords}");
    }
}
