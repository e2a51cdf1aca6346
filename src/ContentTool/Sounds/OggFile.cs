using NVorbis;
using OggVorbisEncoder;

namespace ContentTool.Sounds;

/// <summary>Sound files in the format that the program loads.</summary>
static class OggFile
{
    const int Chunk = 1024;

    public static byte[] Write(float[][] channels, bool loops)
    {
        // outside these two values the encoder writes files that no decoder reads, or that sound wrong
        var info = VorbisInfo.InitVariableBitRate(channels.Length, Studio.Rate, channels.Length == 1 ? .5f : .3f);
        var stream = new OggStream(1);          // always the same number, so that the same sound gives the same file
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));

        var file = new MemoryStream();
        WritePages(stream, file, force: true);
        var state = ProcessingState.Create(info);

        // the encoder swallows its first 1024 samples: give it silence, or the end of the loop
        state.WriteData([.. channels.Select(channel => loops ? channel[^Chunk..] : new float[Chunk])], Chunk, 0);
        for (int start = 0; start < channels[0].Length; start += Chunk)
        {
            state.WriteData(channels, Math.Min(Chunk, channels[0].Length - start), start);
            WritePackets(state, stream, file);
        }
        state.WriteEndOfStream();
        WritePackets(state, stream, file);
        WritePages(stream, file, force: true);
        return file.ToArray();
    }

    public static float[][] Read(byte[] file)
    {
        using var reader = new VorbisReader(new MemoryStream(file));
        float[][] channels = [.. Enumerable.Range(0, reader.Channels).Select(_ => new float[reader.TotalSamples])];
        var part = new float[Chunk * channels.Length];
        long left = reader.TotalSamples * channels.Length;          // the decoder may go on beyond the end: don't follow
        for (int at = 0; left > 0 && reader.ReadSamples(part, 0, (int)Math.Min(part.Length, left)) is > 0 and var count; left -= count)
        {
            for (int i = 0; i < count; i++, at++)
            {
                channels[at % channels.Length][at / channels.Length] = part[i];
            }
        }
        return channels;
    }

    static void WritePackets(ProcessingState state, OggStream stream, Stream file)
    {
        while (!stream.Finished && state.PacketOut(out var packet))
        {
            stream.PacketIn(packet);
            WritePages(stream, file, force: false);
        }
    }

    static void WritePages(OggStream stream, Stream file, bool force)
    {
        while (stream.PageOut(out var page, force))
        {
            file.Write(page.Header);
            file.Write(page.Body);
        }
    }
}
