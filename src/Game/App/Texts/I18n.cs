namespace Peekarium;

/// <summary>The player's language and its texts.</summary>
public sealed class I18n
{
    SystemLanguageExtend language;

    /// <summary>Begins with the device's language when its texts are shipped, else with English.</summary>
    public I18n()
    {
        var device = RequestSystemLanguage();
        language = CurrentHolder.Languages.Contains(device) ? device : SystemLanguageExtend.English;
        Refresh();
    }

    public static I18n Instance => Stage.Now.One<I18n>();

    public ResourcesTextHolder CurrentHolder { get; } = new();

    public SystemLanguageExtend CurrentLanguageExtend
    {
        get => language;
        set
        {
            if (value == language) return;
            language = value;
            Refresh();
        }
    }

    /// <summary>By the number that the host knows: Hindi and Malay read as Unknown.</summary>
    public SystemLanguage CurrentLanguage { get => language.Number; set => CurrentLanguageExtend = SystemLanguageExtend.Of(value); }

    /// <summary>Some words are written for Chinese players alone.</summary>
    public bool IsChinese => CurrentLanguage is SystemLanguage.Chinese or SystemLanguage.ChineseSimplified or SystemLanguage.ChineseTraditional;

    /// <summary>The text of a key, which must exist.</summary>
    public string? this[string stringId] => CurrentHolder.FindText(language, stringId, out var text) ? text : throw new ResourcesNotFoundException($"{stringId}not found.");

    public static string GetText(string stringId) => Instance[stringId] ?? "";
    public static string? GetTextOrNull(string stringId) => Instance.CurrentHolder.FindText(Instance.language, stringId, out var text) ? text : null;
    /// <summary>What a number is, and the number.</summary>
    public static string GetLine(string stringId, object value) => $"{GetText(stringId)}: {value}";
    public static string GetFormattedText(string stringId, params ReadOnlySpan<object?> args) => string.Format(null, GetText(stringId), args);

    public static SystemLanguageExtend RequestSystemLanguage() => SystemLanguageExtend.OfDevice(Stage.Now.Platform.Locales);

    /// <summary>Writes every label anew that shows the text of a key.</summary>
    void Refresh()
    {
        Stage.Now.Language = language.Code ?? "en";
        Stage.Now.Translate = Show;
    }

    // A label with a wrong key must not keep the others from their texts.
    string Show(string stringId)
    {
        if (CurrentHolder.FindText(language, stringId, out var text)) return text ?? "";
        Stage.Now.Log(LogKind.Error, $"{stringId}not found.");
        return stringId;
    }
}

public sealed class ResourcesNotFoundException(string message) : ArgumentException(message);
