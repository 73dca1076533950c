namespace Ballclub.Platform.Base;

/// <summary>
/// Marks a component class, a field or an operation that content may name. Nothing else can be reached from a
/// template, so downloaded content carries data and never code.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Enum | AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public sealed class AuthoredAttribute(string about = "") : Attribute
{
    /// <summary>What it is for; "tool parts" shows it to those who write content.</summary>
    public string About { get; } = about;
}
