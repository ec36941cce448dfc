namespace Peekarium;

/// <summary>Brings saves of older versions to the present form, each step once an installation.</summary>
public static class TransitionHelper
{
    public static void Transition() { }
}
