using System.Net;
using System.Security.Cryptography;
using System.Text;
using Ballclub.Platform.Base;
using Ballclub.Publishing;

namespace Ballclub.Servers.Publisher;

/// <summary>
/// The publisher's pages: terms, privacy, support, news and so on. Each is a text file in the folder "Pages" of the
/// content, with another one in Korean.
/// </summary>
static class Pages
{
    static readonly string[] names = ["notice", "event", "support", "community", "terms", "privacy", "refund"];

    /// <summary>
    /// Returns a page as HTML; null if there is none with this name. The first line of the file is the title.
    /// Empty lines separate paragraphs.
    /// </summary>
    public static string? Find(string name, string? language)
    {
        if (!names.Contains(name) || Read(name, language) is not { } parts) return null;
        string title = WebUtility.HtmlEncode(parts[0]);
        string text = string.Concat(parts.Skip(1).Select(p => $"<p>{WebUtility.HtmlEncode(p)}</p>\n"));
        return $$"""
            <!doctype html>
            <meta charset="utf-8"><meta name="viewport" content="width=device-width">
            <title>{{title}} - Ballclub</title>
            <style>
                body { margin: 0; background: linear-gradient(#205749, #13392F) fixed; color: #FFF6E3; font: 18px/1.5 NanumSquare, "Noto Sans KR", sans-serif }
                h1 { margin: 0; padding: 18px 24px; background: #F6E4C0; color: #17332B; font-size: 28px; border-bottom: 4px solid #DF4532 }
                p { max-width: 44em; margin: 20px 24px; white-space: pre-line }
            </style>
            <h1>{{title}}</h1>
            {{text}}
            """;
    }

    /// <summary>
    /// Returns the news as a notice for the game; null if there are none. The ID is the same in every language, so
    /// that a player sees them only once.
    /// </summary>
    public static Notice? FindNotice(string? language) => Read("notice", null) is not { } news || Read("notice", language) is not { } parts ? null
        : new Notice(Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(string.Concat(news)))), parts[0], string.Join("\n\n", parts[1..]));

    /// <summary>Returns the notice that everything after a date may be missing.</summary>
    public static Notice? TellOfGap(string? language, DateTime at) => Read("restored", language) is not { } parts ? null
        : new Notice($"restored {at:O}", parts[0], string.Format(string.Join("\n\n", parts[1..]), $"{at:yyyy-MM-dd HH:mm}"));

    /// <summary>Returns the notice that all clubs are lost.</summary>
    public static Notice? TellOfLoss(string? language, DateTime at) => Read("lost", language) is not { } parts ? null
        : new Notice($"lost {at:O}", parts[0], string.Join("\n\n", parts[1..]));

    /// <summary>Returns the notice that a file of the clubs is missing.</summary>
    public static Notice? TellOfMissing(string? language, string file) => Read("missing", language) is not { } parts ? null
        : new Notice($"missing {file}", parts[0], string.Format(string.Join("\n\n", parts[1..]), file));

    /// <summary>Null if the file is missing or empty.</summary>
    static string[]? Read(string name, string? language) =>
        ContentFolder.File("Pages", language == PageLanguage.Korean ? $"{name}.kor.txt" : $"{name}.txt") is var file && File.Exists(file)
            && File.ReadAllText(file).ReplaceLineEndings("\n").Trim() is { Length: > 0 } text ? text.Split("\n\n", StringSplitOptions.TrimEntries) : null;
}
