/*
 * Tests the exchange between game and host: the byte form of records, the delivery of messages,
 * the start command, the time answer and the online parameters. Host.Tell puts a message in, a
 * later frame hands it to the registered receivers, and Host.Heard shows what the game sent back.
 * Much of it is about bad input, which has to stay without effect on the rest.
 */
using System.Text;
using System.Text.Json;

namespace Peekarium.Tests;

public sealed class BridgeTests
{
    /// <summary>
    /// Writes down each message before running Then, so a receiver that throws or unregisters
    /// itself has still been recorded. TrimEnd removes the space that a message without text
    /// leaves.
    /// </summary>
    sealed class Listener(string name, List<string> heard) : IMessageCallback
    {
        public Action? Then;

        public void OnMessageReceived(Message message)
        {
            heard.Add($"{name} {message.Key} {message.State} {message.Text}".TrimEnd());
            Then?.Invoke();
        }
    }

    sealed class Both : INativeData
    {
        public int[]? Numbers;
        public BoolNativeData?[]? Flags;
        public string? Text;

        /// <summary>
        /// Writer and Reader have to name the members in the same order, since the bytes carry no
        /// names.
        /// </summary>
        public void Writer(NativeDataWriter writer)
        {
            writer.WriteIntArray(Numbers);
            writer.WriteNativeDataArray(Flags);
            writer.WriteString(Text);
        }

        public void Reader(NativeDataReader reader) => (Numbers, Flags, Text) = (reader.ReadIntArray(), reader.ReadNativeDataArray<BoolNativeData>(), reader.ReadString());
    }

    [Fact]
    public void A_gap_in_what_the_host_sends_costs_no_more_than_itself()
    {
        var files = new MemoryFiles();
        // The saved notification data already holds a null for the event that the host names
        // below, so both sides of the meeting have a gap.
        files.Write(KeyValueStore.Path, Encoding.UTF8.GetBytes("""{"int":{},"float":{},"text":{"NotifyDataSaveKey":"{\"2_3\":null}"}}"""));
        using var game = Play.Taught(new() { Files = files });
        game.Until("DecodeItem_1");
        foreach (var (key, list) in ((string, string)[])[("PriceDiscriminate_Glass", """[null,{"starCount":0}]"""), ("PriceDiscriminate_Scanner", "[null]"), ("NotifyDataParam", """[null,{"eventID":"2_3"}]""")])
            game.Host.Tell(SystemDefine.GetOnlineParameter, 0, JsonSerializer.Serialize(new { key, context = list }));
        // Three ads come one after another: none at all, a name with half a surrogate pair, and a
        // proper one.
        foreach (var ad in (string[])["null", """{"position":2,"name":"\ud83d"}""", """{"position":2,"name":"a"}"""])
            game.Host.Tell(SystemDefine.ADListCode, 0, $$"""{"tag":"different_free","adList":[{{ad}}]}""");
        game.Wait(2).In(static () =>
        {
            UIMenuWindow.I!.GotoTargetPanel(MenuPanel.Different, true, false);
            NotifyHelper.SendNotifyData();
            // Null entries are dropped and their neighbours kept: one of two for the glass, none
            // for the scanner, one of two for the notifications.
            Assert.Equal((1, 0, 1), (OnlineParaManager.I.glassInfo!.Count, OnlineParaManager.I.scannerInfo!.Count, OnlineParaManager.I.notifyParam.Count));
        });
        // Errors inside a frame come out of Wait, so these two seconds also show that the panel
        // runs on with such data.
        game.Wait(2);
    }

    [Fact]
    public void An_error_of_every_frame_is_told_to_the_host_once()
    {
        using var game = Play.Taught();
        game.Stage.FrameStart += static () => throw new InvalidOperationException("again");
        // The caller still gets the exception in each of the five frames; only the report to the
        // host is held back after the first.
        for (var frame = 0; frame < 5; frame++) Assert.Throws<InvalidOperationException>(() => game.Frames(1));
        Assert.Single(game.Host.Heard, static line => line.StartsWith($"{SystemDefine.SendException} ") && line.Contains(nameof(An_error_of_every_frame_is_told_to_the_host_once)));
    }

    /// <summary>
    /// Numbers are little-endian. A string is its UTF-8 length and bytes, so "aé" has length 3, and
    /// length -1 stands for null, which differs from empty. An int array gives its length in bytes,
    /// 8 for two numbers, but a record array gives its count, 2, and puts a byte before each entry:
    /// 01 for present, 00 for null.
    /// </summary>
    [Fact]
    public void Records_travel_as_these_bytes()
    {
        (INativeData Record, string Bytes)[] cases =
        [
            (new StringNativeData(null), "FFFFFFFF"),
            (new StringNativeData(""), "00000000"),
            (new StringNativeData("aé"), "0300000061C3A9"),
            (new BoolNativeData(true), "01"),
            (new FloatNativeData { Data = 1.5f }, "0000C03F"),
            (new Both { Numbers = [1, 2], Flags = [new(true), null], Text = "x" }, "08000000" + "01000000" + "02000000" + "02000000" + "0101" + "00" + "0100000078"),
            (new Both(), "FFFFFFFF" + "FFFFFFFF" + "FFFFFFFF"),
        ];
        foreach (var (record, bytes) in cases)
        {
            Assert.Equal(bytes, Convert.ToHexString(NativeDataWriter.Pack(record)));
            var back = (INativeData)Activator.CreateInstance(record.GetType())!;
            // Reading and writing again must give the same bytes, which compares the records
            // without needing equality on them.
            back.Reader(new(Convert.FromHexString(bytes)));
            Assert.Equal(bytes, Convert.ToHexString(NativeDataWriter.Pack(back)));
        }
    }

    [Fact]
    public void A_length_beyond_the_end_reads_as_empty_and_a_number_beyond_it_fails()
    {
        // The first length claims ten bytes where four are left. The string comes out empty and
        // only its length is consumed, so the next read finds the 7.
        var reader = new NativeDataReader(Convert.FromHexString("0A000000" + "07000000"));
        Assert.Equal("", reader.ReadString());
        Assert.Equal(7, reader.ReadInt());
        Assert.Null(reader.ReadNativeData<BoolNativeData>());
        // At the end a record reads as null and a number with a fallback gives the fallback;
        // without one it throws.
        Assert.Equal(9, reader.ReadInt(9));
        Assert.Throws<EndOfStreamException>(() => reader.ReadInt());
        // A count of 2147483647 with a single byte behind it gives an empty array and no attempt
        // to make room for so many.
        Assert.Empty(new NativeDataReader(Convert.FromHexString("FFFFFF7F" + "01")).ReadNativeDataArray<BoolNativeData>()!);
    }

    [Fact]
    public void Messages_from_another_thread_come_three_a_frame_in_the_order_of_registration()
    {
        using var game = new Play();
        List<string> heard = [];
        Listener first = new("first", heard), second = new("second", heard);
        game.In(() =>
        {
            KelboAgent.Connect(game.Host);
            MessageFlow.Register(7, first);
            MessageFlow.Register(7, second);
            // Registering the same receiver again for a key has no effect: it is not called twice.
            MessageFlow.Register(7, first);
            // The first receiver leaves while a message is being handed out, and the second must
            // still get that message.
            first.Then = () => MessageFlow.UnRegister(first);
        });
        var thread = new Thread(() =>
        {
            // Nobody listens to key 8, yet it takes one of the three places of the first frame, so
            // just two messages with key 7 follow in it.
            game.Host.Tell(8, 0);
            for (var i = 1; i <= 4; i++) game.Host.Tell(7, i, "é");
        });
        thread.Start();
        thread.Join();
        // Telling from the other thread only queues; receivers are called when the game runs a
        // frame.
        Assert.Empty(heard);
        game.Frames(1);
        Assert.Equal(["first 7 1 é", "second 7 1 é", "second 7 2 é"], heard);
        game.Frames(1);
        Assert.Equal(["second 7 3 é", "second 7 4 é"], heard[3..]);
    }

    [Fact]
    public void A_receiver_that_fails_does_not_keep_the_message_from_the_others()
    {
        using var game = new Play();
        List<string> heard = [];
        game.In(() =>
        {
            KelboAgent.Connect(game.Host);
            MessageFlow.Register(7, new Listener("first", heard) { Then = () => throw new InvalidOperationException("no") });
            MessageFlow.Register(7, new Listener("second", heard));
        });
        game.Host.Tell(7, 0);
        // The exception reaches the caller of Frames, but not before the second receiver has had
        // the message.
        Assert.Throws<InvalidOperationException>(() => game.Frames(1));
        Assert.Equal(["first 7 0", "second 7 0"], heard);
    }

    /// <summary>
    /// The parts are split at #. Signs are allowed, a missing text is null while an empty one stays
    /// empty, and a fourth part is ignored.
    /// </summary>
    [Theory]
    [InlineData("12#34", 12L, 34L, null)]
    [InlineData("-5#+7#", -5L, 7L, "")]
    [InlineData("12#34#a#b", 12L, 34L, "a")]
    public void The_start_command_is_two_numbers_and_a_text(string command, long map, long archive, string? param) =>
        Assert.Equal(new(map, archive, param), GameInfo.Create(command));

    [Fact]
    public void A_start_command_that_cannot_be_read_is_logged()
    {
        using var game = new Play();
        List<string> lines = [];
        game.Stage.Logged += (_, text, _) => lines.Add(text);
        // The second command is tried only because the first gives null, so this one line checks
        // both, and the log shows their order.
        game.In(() => Assert.Null(GameInfo.Create("12#x") ?? GameInfo.Create("12")));
        Assert.Equal(["Analyzed Game Info Error:12#x", "Analyzed Game Info Error:12"], lines);
    }

    /// <summary>
    /// The answer counts seconds from 1900 and the result milliseconds from 1970: 3809462400 less
    /// 2208988800 is 1600473600 seconds. A fraction of 2147483648, half of 2 to the 32nd, adds 500.
    /// The last row lies one second below 1600000000 and gives 0.
    /// </summary>
    [Theory]
    [InlineData(3_809_462_400, 0, 1_600_473_600_000)]
    [InlineData(3_809_462_400, 2_147_483_648, 1_600_473_600_500)]
    [InlineData(3_808_988_799, 0, 0)]
    public void A_time_server_counts_from_1900(uint seconds, uint part, long expected)
    {
        // The server's sending time stands in bytes 40 to 47 of the 48, whole seconds first and
        // then the fraction, high byte first.
        var answer = new byte[48];
        System.Buffers.Binary.BinaryPrimitives.WriteUInt32BigEndian(answer.AsSpan(40), seconds);
        System.Buffers.Binary.BinaryPrimitives.WriteUInt32BigEndian(answer.AsSpan(44), part);
        Assert.Equal(expected, NetTimestampUtils.Read(answer));
    }

    [Fact]
    public void Online_parameters_are_asked_for_in_five_passes_until_they_are_there()
    {
        using var game = Play.Taught().Wait(0.5);
        List<int> answered = [], missing = [];
        for (var second = 1; second <= 40; second++)
        {
            // Cleared each second, so that a request is counted in the second in which it was
            // sent.
            game.Host.Heard.Clear();
            game.Wait(1);
            if (game.Host.Heard.Contains("""1057 0 {"key":"Community_number","context":null}""")) answered.Add(second);
            if (game.Host.Heard.Contains("""1057 0 {"key":"IOSTestflight_OnlinePara","context":null}""")) missing.Add(second);
            // The answer falls between the first pass at 3 and the second at 8, so this key is
            // asked for once, while the unanswered one is asked for five times. The loop runs to
            // 40 to show that no sixth pass follows.
            if (second == 5) game.Host.Tell(1057, 0, """{"key":"Community_number","context":"42"}""");
        }
        Assert.Equal([3], answered);
        Assert.Equal([3, 8, 13, 18, 23], missing);
        game.In(() => Assert.Equal("42", OnlineParaManager.I.QQqun));
    }
}
