/*
 * Checks the wire format at three levels: whole messages byte by byte, single fields of a body,
 * and the AES and XOR encryption. Encode produces one message with BodyWriter and MessageFrame,
 * while Receive feeds bytes to Decode in two pieces, as a network might. A MessageFrame counts its
 * messages, so each helper call starts with a new one from Frame. All of these share one key,
 * without which one frame couldn't decrypt what another encrypted.
 */
using System.Text;
using Ballclub.com.quarn.crypt;
using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

public class WireTests
{
    const PACKET_ENCRYPT_TYPE Plain = PACKET_ENCRYPT_TYPE.pET_NONE, Aes = PACKET_ENCRYPT_TYPE.pET_AES, Xor = PACKET_ENCRYPT_TYPE.pET_XOR;
    static readonly byte[] key = [.. Enumerable.Range(0, 16).Select(i => (byte)i)];

    static MessageFrame Frame() => new(takesEmpty: true) { Cipher = new AESCipher(key) };

    /// <summary>The bytes of a message that is the nth one of its connection.</summary>
    static byte[] Encode(int nth, PACKET_ENCRYPT_TYPE kind, PROTOCOL_TYPE id, Action<BodyWriter> write)
    {
        var body = new BodyWriter(new WireBuffer());
        write(body);
        var frame = Frame();
        var wire = new WireBuffer();
        // The frame counts its calls, so only repeated encoding reaches the nth sequence number.
        // Rewind discards the message before, which leaves just the last one.
        for (int i = 1; i <= nth; i++)
        {
            wire.Rewind();
            frame.Encode(wire, kind, (ushort)id, body.Written);
        }
        return wire.Written.ToArray();
    }

    static void Is(string bytes, byte[] wire) => Assert.Equal(bytes, Convert.ToHexStringLower(wire));

    [Fact]
    public void Messages_have_exactly_these_bytes()
    {
        // Numbers are little-endian. The header has 8 bytes: the size of the whole message (0x11 =
        // 17 = 8 + 9), the kind of encryption, the sequence number, the checksum (2 + 3 + 4 = 9)
        // and the id.
        Is("11000e010900b41d020300000004000000", Encode(1, Plain, PROTOCOL_TYPE.R_CAMPAIGN_NEW_CHAPTER, w =>
        {
            w.Serialize((byte)2);
            w.Serialize(3);
            w.Serialize(4);
        }));
        Is("28000d01dc10591bc6a13b37878f5b826f4f8162a1c8d879954f64f2e4e86e9eee82d20216684899",
            Encode(1, Aes, PROTOCOL_TYPE.R_ACCOUNT_LOGIN, w => w._Body.Append(new byte[16])));
        // The sequence number goes from 200 (0xc8) back to 1, not to 0 or 201.
        Is("08000ec80000731b", Encode(200, Plain, PROTOCOL_TYPE.R_USER_LOGIN, _ => { }));
        Is("08000e010000731b", Encode(201, Plain, PROTOCOL_TYPE.R_USER_LOGIN, _ => { }));
        // A string starts with its length in bytes, not characters: 3 UTF-16 characters give 6.
        Is("10000e070f01661b0600410063006500", Encode(7, Plain, PROTOCOL_TYPE.R_USER_NAME, w => w.Serialize("Ace")));

        // The checksum keeps only 16 bits: 300 * 255 = 76500, and 76500 - 65536 = 10964.
        var full = Encode(1, Plain, PROTOCOL_TYPE.R_CHEAT, w => w._Body.Take(300).Fill(0xFF));
        Assert.Equal(10964, BitConverter.ToUInt16(full, 4));
        // This kind of encryption mixes the bytes with the message's sequence number.
        Assert.Equal([6, 7], Encode(5, Xor, PROTOCOL_TYPE.R_CHEAT, w => w.Serialize((short)0x0203))[8..]);
    }

    [Fact]
    public void Fields_are_read_as_they_were_written()
    {
        var w = new BodyWriter(new WireBuffer(4));
        var id = new Guid("00112233-4455-6677-8899-aabbccddeeff");
        w.Serialize(id);
        Is("33221100554477668899aabbccddeeff", w.Written.ToArray());
        w.Serialize(true);
        w.Serialize((byte)200);
        w.Serialize((short)-2);
        w.Serialize((ushort)65535);
        w.Serialize(int.MinValue);
        w.Serialize(uint.MaxValue);
        w.Serialize(-3L);
        w.Serialize(1.5f);
        w.Serialize(45356.4375);
        w.Serialize("공 ⚾");
        w.SerializeA("a é");
        // A field of fixed width: 6 characters of two bytes each make the 12 bytes that
        // ReadFixedString consumes below. It ends the text at the zero character and trims the
        // spaces.
        w._Body.Append(" ab \0x"u8.ToArray().SelectMany(b => new byte[] { b, 0 }).ToArray());

        var r = new PacketRead(SERVER_TYPE.GSERVER, 7001, w.Written.ToArray());
        Assert.Equal(id, r.ReadGuid());
        Assert.True(r.ReadBoolean());
        Assert.Equal(200, r.ReadByte());
        Assert.Equal(-2, r.ReadInt16());
        Assert.Equal(65535, r.ReadUInt16());
        Assert.Equal(int.MinValue, r.ReadInt32());
        Assert.Equal(uint.MaxValue, r.ReadUInt32());
        Assert.Equal(-3, r.ReadInt64());
        Assert.Equal(1.5f, r.ReadFloat());
        Assert.Equal(45356.4375, r.ReadDouble());
        Assert.Equal("공 ⚾", r.ReadString());
        Assert.Equal("a ?", r.ReadStringA());
        Assert.Equal("ab", r.ReadFixedString(12));
        Assert.Equal(0, r.Left);
        Assert.Throws<EndOfStreamException>(() => r.ReadByte());
    }

    /// <summary>
    /// Everything that a reader finds in a stream that arrives in two pieces: messages, and faults in place of damaged ones.
    /// </summary>
    static List<string> Receive(byte[] wire, int cut)
    {
        var frame = Frame();
        var found = new List<string>();
        var buffer = new WireBuffer();
        foreach (var piece in new[] { wire[..cut], wire[cut..] })
        {
            buffer.Append(piece);
            // One piece may complete several messages or none, so the loop runs until Decode
            // reports Incomplete. The rest stays in the buffer for the next piece.
            while (frame.Decode(buffer.Written, out var body, out ushort id, out int size) is var arrival and not Arrival.Incomplete)
            {
                found.Add(arrival == Arrival.Message ? $"{id}:{Convert.ToHexStringLower(body)}" : frame.Fault!);
                // After Broken the next message can't be found, so reading ends. Other faults
                // still give a size, and the loop skips just that message.
                if (arrival == Arrival.Broken) return found;
                buffer.Drop(size);
            }
        }
        return found;
    }

    [Fact]
    public void A_bad_message_harms_no_other_wherever_the_stream_is_cut()
    {
        var frame = Frame();
        var wire = new WireBuffer();
        frame.Encode(wire, Plain, 7015, [1, 2, 3]);
        // The damage below is done at offsets from here: 0 is the size, 2 the kind of encryption,
        // 3 the sequence number and 8 the start of the body.
        int second = wire.Length;
        frame.Encode(wire, Plain, 7016, [4, 5]);
        frame.Encode(wire, Aes, 7017, [6]);
        var good = wire.Written.ToArray();

        var sum = good.ToArray();
        // The second byte of the body goes from 5 to 6, so the sum is 4 + 6 = 10 while the header
        // still says 9.
        sum[second + 9]++;
        var sequence = good.ToArray();
        sequence[second + 3] = 9;
        var cipher = good.ToArray();
        cipher[second + 2] = (byte)Aes;
        var size = good.ToArray();
        // A size of 7 is less than the 8 bytes of the header alone.
        size[second] = 7;
        for (int cut = 0; cut <= good.Length; cut++)
        {
            Assert.Equal(["7015:010203", "7016:0405", "7017:06"], Receive(good, cut));
            Assert.Equal(["7015:010203", "Network!! Packet Check sum error!! usCheckSum:10, packetCheckSum:9", "7017:06"], Receive(sum, cut));
            Assert.Equal(["7015:010203", "Network!! Packet sequence error!! btSequence:9, m_RecvCount:2", "7017:06"], Receive(sequence, cut));
            Assert.Equal(["7015:010203", "text is not a valid string!(Decrypt)", "7017:06"], Receive(cipher, cut));
            Assert.Equal(["7015:010203", "Network!! Packet size error!! 7"], Receive(size, cut));
        }
    }

    [Fact]
    public void Encryption_restores_data_of_any_length_and_refuses_data_that_was_cut()
    {
        using var cipher = new AESCipher();
        using var other = new AESCipher();
        Assert.NotEqual(cipher.GetKey(), other.GetKey());
        var chance = new Chance(5);
        for (int length = 0; length < 70; length++)
        {
            var plain = new byte[length];
            foreach (ref byte b in plain.AsSpan()) b = (byte)chance.Range(0, 256);
            var secret = cipher.Encrypt(plain);
            Assert.Equal(AESCipher.EncryptedLength(length), secret.Length);
            Assert.Equal(plain, cipher.Decrypt(secret));
            // Without its first byte, the data is no longer a whole number of 16-byte blocks.
            Assert.Throws<ArgumentException>(() => cipher.Decrypt(secret.AsSpan(1)));
        }
        // The size field has 16 bits, so 65527 + 8 = 65535 just fits. With AES, 65519 bytes are
        // padded to 65520, but 65520 bytes are padded to 65536, which is too much.
        Assert.True(MessageFrame.Fits(Plain, 65527) && !MessageFrame.Fits(Plain, 65528));
        Assert.True(MessageFrame.Fits(Aes, 65519) && !MessageFrame.Fits(Aes, 65520));
    }

    /// <summary>Other programs with the same key produce the same encrypted text.</summary>
    [Fact]
    public void Texts_are_encrypted_into_hexadecimal_digits_and_decrypted_from_base64()
    {
        const string Text = "Play ball", Digits = "677FFA54A9B8777E52D7E12D4E01D743";
        using var cipher = new AESCipher("0123456789abcdef", "any");
        Assert.Equal((Digits, Text), (cipher.Encrypt(Text), cipher.Decrypt("Z3/6VKm4d35S1+EtTgHXQw==")));
        Assert.Equal(Text, Encoding.ASCII.GetString(cipher.Decrypt(AESCipher.hex2Byte(Digits))));
        // Only the low byte of the number counts: 0x0F ^ 0xFF = 0xF0, and 0xF0 ^ 0xFF = 0x0F.
        Assert.Equal([0xF0, 0x0F], AESCipher.DecryptXOR([0x0F, 0xF0], 0x1FF));
        Assert.Throws<ArgumentException>(() => cipher.Decrypt(""));
        Assert.Throws<ArgumentException>(() => AESCipher.hex2Byte("6G"));
        using var random = new AESCipher("0123456789abcdef", "");
        Assert.NotEqual(cipher.GetKey(), random.GetKey());
    }
}
