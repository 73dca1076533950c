using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Marks an object that is used to test compression. It does nothing by itself.</summary>
[Authored("marks an object for trials of compression")]
public sealed class TestCompression : Component;
