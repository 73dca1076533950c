using System.Security.Cryptography;
using System.Text;

namespace Ballclub.com.quarn.crypt;

// The cipher for texts and for copies. Connections have no use for these forms.
public sealed partial class AESCipher
{
    /// <summary>The key's own letters, 16 of them; a random key without both texts. The blocks need no beginning value.</summary>
    public AESCipher(string? key, string? iv)
        : this(key is { Length: > 0 } && iv is { Length: > 0 } ? Encoding.ASCII.GetBytes(key) : RandomNumberGenerator.GetBytes(Block)) { }

    /// <summary>Gives hex digits; <see cref="hex2Byte"/> takes them back.</summary>
    public string Encrypt(string plain) => byte2Hex(Encrypt(Encoding.ASCII.GetBytes(plain)));

    /// <summary>Takes Base64, as others write their secrets.</summary>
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
