using Arvenhold.Puppets;

// One client of a Table. It does what each line of its input says, and answers with one line.
using var client = new PuppetClient();
while (Console.ReadLine() is { } line)
    Console.WriteLine(MessageJson.Write(client.Obey(new RecordReader(MessageJson.Read(line)))));
