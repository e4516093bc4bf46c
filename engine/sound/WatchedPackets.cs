using NVorbis.Contracts;

namespace Engine;

/// <summary>
/// The packets of a sound on their way to the decoder, without what lets it go round for ever: bits that a damaged packet lacks,
/// and an end that lies before the samples that are there.
/// </summary>
sealed class WatchedPackets(IPacketProvider packets) : IPacketProvider
{
    public bool CanSeek => packets.CanSeek;

    public int StreamSerial => packets.StreamSerial;

    public IPacket? GetNextPacket() => Watch(packets.GetNextPacket());

    public IPacket? PeekNextPacket() => Watch(packets.PeekNextPacket());

    public long SeekTo(long granulePos, int preRoll, GetPacketGranuleCount getPacketGranuleCount) =>
        packets.SeekTo(granulePos, preRoll, getPacketGranuleCount);

    public long GetGranuleCount() => packets.GetGranuleCount();

    static Watched? Watch(IPacket? packet) => packet == null ? null : new(packet);

    sealed class Watched(IPacket packet) : IPacket
    {
        // Whole packets are read a little beyond their end, too.
        const int MostInVain = 1 << 16;

        int inVain;

        public bool IsResync => packet.IsResync;

        public bool IsShort => packet.IsShort;

        public long? GranulePosition => null;

        public bool IsEndOfStream => packet.IsEndOfStream;

        public int BitsRead => packet.BitsRead;

        public int BitsRemaining => packet.BitsRemaining;

        public int ContainerOverheadBits => packet.ContainerOverheadBits;

        public ulong TryPeekBits(int count, out int bitsRead)
        {
            var bits = packet.TryPeekBits(count, out bitsRead);
            if (bitsRead < count && ++inVain > MostInVain)
                throw new InvalidDataException("A packet is too short.");
            return bits;
        }

        public ulong ReadBits(int count)
        {
            var bits = TryPeekBits(count, out _);
            SkipBits(count);
            return bits;
        }

        public void SkipBits(int count) => packet.SkipBits(count);

        public void Done() => packet.Done();

        public void Reset() => packet.Reset();
    }
}
