using System.Diagnostics;

namespace Bench;

/// <summary>What the program has written down of its frames and its log. Times are seconds on the system's stopwatch.</summary>
sealed class Trace
{
    readonly List<(double Time, string Text)> log = [];

    public Trace(string file)
    {
        foreach (string line in File.ReadLines(file))
        {
            switch (line.Split(' '))
            {
                case ["frame", var begin, var end, var moved, var drawn, var processor]:
                    Frames.Add(new Frame(double.Parse(begin), double.Parse(end), bool.Parse(moved), bool.Parse(drawn), double.Parse(processor)));
                    break;
                case ["log", var time, ..]:
                    log.Add((double.Parse(time), line));
                    break;
            }
        }
    }

    public static double Now => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    public List<Frame> Frames { get; } = [];

    /// <summary>When the log first had these words. It has every command of a script.</summary>
    public double TimeOf(string words) => log.First(line => line.Text.Contains(words)).Time;

    public Frame FrameAt(double time) => Frames.First(frame => frame.End >= time);
    public Frame NextPicture(double time) => Frames.First(frame => frame.End >= time && frame.Drawn);
    public IEnumerable<Frame> Between(double from, double to) => Frames.Where(frame => frame.End >= from && frame.Begin <= to);

    /// <param name="Moved">A finger moved in it.</param>
    /// <param name="Drawn">It ended with a new picture on the screen.</param>
    /// <param name="Processor">Seconds that it cost the program's own thread, whatever else the machine did.</param>
    public sealed record Frame(double Begin, double End, bool Moved, bool Drawn, double Processor)
    {
        public double Seconds => End - Begin;
    }
}
