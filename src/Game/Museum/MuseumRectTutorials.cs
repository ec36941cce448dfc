namespace Peekarium;

partial class MuseumRect
{
    public bool CheckTutorials(bool forceCheck) => false;
    public bool CheckDecoration() => false;
    public void CheckShowUIMuseumGroupTipWindow() { }
}
