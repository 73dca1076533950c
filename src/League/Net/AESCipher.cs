using System.Security.Cryptography;

namespace Ballclub.com.quarn.crypt;

/// <summary>
/// The cipher of one connection: AES with 128 bits, block by block. Its key travels in the open when the connection
/// begins, so this hides messages from a glance and keeps no secret.
/// </summary>
public sealed partial class AESCipher : IDisposable
{
    const int Block = 16;

    readonly byte[] key;
    readonly ICryptoTransform encryptor, decryptor;

    /// <summary>With a random key.</summary>
    public AESCipher() : this(RandomNumberGenerator.GetBytes(Block)) { }

    // PERF: one transform for the whole connection and padding by hand. The framework's single calls set the key up
    // again for each message, which costs several times the enciphering of 100 bytes.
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

    /// <summary>Filled up to whole blocks, by a whole one when the length already fits.</summary>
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

    /// <summary>The same call mixes and restores.</summary>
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
