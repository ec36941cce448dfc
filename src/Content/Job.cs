namespace Peekarium.Content;

/// <summary>Files that are made together. They depend on these sources, the code that makes them included, and on nothing else.</summary>
sealed record Job(string Name, IEnumerable<Source> Sources, Func<IEnumerable<Made>> Make);

/// <summary>A file of the finished content, by its path there.</summary>
readonly record struct Made(string Path, byte[] Bytes);
