namespace Peekarium;

/// <summary>A heart that is as full as a pet's mood.</summary>
public sealed class MoodHeart : Image
{
    readonly Image m_HeartImg;

    public MoodHeart(float size) : base("m_Mood", "heart-off")
    {
        Size = new(size);
        m_HeartImg = Add(new Image("m_HeartImg", "heart") { Size = new(size), FillWay = FillWay.Up });
    }

    public int Mood { set => m_HeartImg.Fill = value / (float)PetMoodHelper.MaxMood; }
}
