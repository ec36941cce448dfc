using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

namespace Peekarium;

/// <summary>Asks a time server by SNTP. It blocks, so it belongs into background work.</summary>
public static class NetTimestampUtils
{
    const int Port = 123, TransmitTime = 40;
    const long Earliest = 1_600_000_000_000;   // an answer from before the game was made is none

    public static long RequestTimestampFromNtpThrowException(string server, int sendTimeout, int receiveTimeout)
    {
        if (server.Length == 0) return 0;
        var packet = new byte[48];
        packet[0] = 0x1B;   // version 3, client
        var address = Dns.GetHostAddresses(server, AddressFamily.InterNetwork)[0];
        using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { SendTimeout = sendTimeout, ReceiveTimeout = receiveTimeout };
        socket.Connect(new IPEndPoint(address, Port));
        if (!socket.Connected) return 0;
        socket.Send(packet);
        socket.Receive(packet);
        return Read(packet);
    }

    /// <summary>Milliseconds since 1970 in a server's answer, or 0.</summary>
    public static long Read(ReadOnlySpan<byte> answer)
    {
        ulong seconds = BinaryPrimitives.ReadUInt32BigEndian(answer[TransmitTime..]), part = BinaryPrimitives.ReadUInt32BigEndian(answer[(TransmitTime + 4)..]);
        var since1900 = seconds * 1000 + (part * 1000 >> 32);
        var time = (long)since1900 + new DateTimeOffset(1900, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();
        return time < Earliest ? 0 : time;
    }
}
