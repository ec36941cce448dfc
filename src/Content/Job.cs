namespace Peekarium.Content;

/// <summary>Files that are made together. They depend on the recipe and these sources, the code that makes them included, and on nothing else.</summary>
sealed record Job(string Name, IEnumerable<Source> Sources, Func<IEnumerable<Made>> Make)
{
    /// <summary>The lines of a larger list that this job follows.</summary>
    public string Recipe { get; init; } = "";
}

/// <summary>A file of the finished content, by its path there.</summary>
readonly record struct Made(string Path, byte[] Bytes);
