namespace Peekarium;

/// <summary>Where the game lets players write.</summary>
public class TextField : TextInput
{
    public TextField(string name) : base(name) => (Size, Margin, Surface) = (new(640, 104), 28, new PaperSurface());
}
