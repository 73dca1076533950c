using System.Security.Cryptography;

namespace Ballclub.com.quarn.crypt;

/// <summary>
/// The cipher of one connection: AES with 128 bits, each block on its own. The key is sent in the clear when the connection
/// begins. So this only keeps messages from being read at a glance; it doesn't make them secret.
/// </summary>
public sealed partial class AESCipher : IDisposable
{
    const int Block = 16;

    readonly byte[] key;
    readonly ICryptoTransform encryptor, decryptor;

    /// <summary>With a random key.</summary>
    public AESCipher() : this(RandomNumberGenerator.GetBytes(Block)) { }

    // PERF: one transform for the whole connection, with our own padding. The framework's single calls set up the key again for
    // each message, which takes several times as long as encrypting 100 bytes.
    public AESCipher(byte[] key)
    {
        this.key = key;
        using var engine = Aes.Create();
        engine.Mode = CipherMode.ECB;
        engine.Padding = PaddingMode.None;
        encryptor = engine.CreateEncryptor(key, null);
        decryptor = engine.CreateDecryptor(key, null);
    }

    public byte[] GetKey() => key;

    /// <summary>Returns the length after padding to whole blocks. If the length already fits, a whole block is added.</summary>
    public static int EncryptedLength(int length) => (length / Block + 1) * Block;

    public byte[] Encrypt(ReadOnlySpan<byte> plain)
    {
        var buffer = new byte[EncryptedLength(plain.Length)];
        plain.CopyTo(buffer);
        buffer.AsSpan(plain.Length).Fill((byte)(buffer.Length - plain.Length));
        encryptor.TransformBlock(buffer, 0, buffer.Length, buffer, 0);
        return buffer;
    }

    public byte[] Decrypt(ReadOnlySpan<byte> secret)
    {
        if (secret.Length == 0 || secret.Length % Block != 0) throw Bad();
        var buffer = secret.ToArray();
        decryptor.TransformBlock(buffer, 0, buffer.Length, buffer, 0);
        int padding = buffer[^1];
        if (padding is 0 or > Block || buffer.AsSpan(buffer.Length - padding).ContainsAnyExcept((byte)padding)) throw Bad();
        return buffer[..^padding];

        static ArgumentException Bad() => new("text is not a valid string!(Decrypt)");
    }

    /// <summary>Applying it twice restores the original bytes.</summary>
    public static void Xor(Span<byte> bytes, int key)
    {
        foreach (ref byte b in bytes) b ^= (byte)key;
    }

    public void Dispose()
    {
        encryptor.Dispose();
        decryptor.Dispose();
    }
}
