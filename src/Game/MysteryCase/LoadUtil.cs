namespace Peekarium;

/// <summary>Reads files of the content beside the game.</summary>
public static class LoadUtil
{
    /// <summary>What is made of a file; null, and a line in the log, where it is missing or makes no sense.</summary>
    public static Task<T?> LoadRes<T>(string key, Func<byte[], T> read) where T : class
    {
        var (stage, resources) = (Stage.Now, Resources);
        return stage.Work(() =>
        {
            try { return read(resources.Bytes(Path.ChangeExtension(key, null)) ?? throw new FileNotFoundException("It is missing.")); }
            catch (Exception e)
            {
                stage.Log(LogKind.Error, $"{key}: {e.Message}", $"{e}");
                return null;
            }
        });
    }
}
