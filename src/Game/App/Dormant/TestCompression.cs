using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Marks an object that is there to try out how well things are compressed. It does nothing by itself.</summary>
[Authored("marks an object for trials of compression")]
public sealed class TestCompression : Component;
