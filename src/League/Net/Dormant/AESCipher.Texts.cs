using System.Security.Cryptography;
using System.Text;

namespace Ballclub.com.quarn.crypt;

// Encryption of texts, and copies of a cipher. Connections use neither.
public sealed partial class AESCipher
{
    /// <summary>
    /// Creates a cipher with a key of 16 letters, or with a random key if one of the texts is empty. The initial value isn't
    /// used, since each block is encrypted on its own.
    /// </summary>
    public AESCipher(string? key, string? iv)
        : this(key is { Length: > 0 } && iv is { Length: > 0 } ? Encoding.ASCII.GetBytes(key) : RandomNumberGenerator.GetBytes(Block)) { }

    /// <summary>Returns hexadecimal digits, which <see cref="hex2Byte"/> can read.</summary>
    public string Encrypt(string plain) => byte2Hex(Encrypt(Encoding.ASCII.GetBytes(plain)));

    /// <summary>Expects Base64, as most other programs write it.</summary>
    public string Decrypt(string secret) =>
        secret.Length > 0 ? Encoding.ASCII.GetString(Decrypt(Convert.FromBase64String(secret))) : throw new ArgumentException("text is not null.");

    public static string byte2Hex(ReadOnlySpan<byte> bytes) => Convert.ToHexString(bytes);

    public static byte[] hex2Byte(string hex)
    {
        try { return Convert.FromHexString(hex); }
        catch (FormatException e) { throw new ArgumentException("hex is not a valid hex number!", e); }
    }

    public static byte[] EncryptXOR(ReadOnlySpan<byte> plain, int key)
    {
        byte[] copy = plain.ToArray();
        Xor(copy, key);
        return copy;
    }

    public static byte[] DecryptXOR(ReadOnlySpan<byte> secret, int key) => EncryptXOR(secret, key);
}
