namespace Gatehouse.Framework.Backend.Client;

public interface ISecuritySigner
{
    string Sign(string text);

    bool Check(string text, string signature);

    /// <summary>The digest of the text's UTF-8 bytes: 32 lower-case hexadecimal digits.</summary>
    string Md5(string text);
}
