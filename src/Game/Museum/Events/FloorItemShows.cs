namespace Peekarium;

// What is played for the whole hall.
partial class FloorItem
{
    const float DogSeconds = 3, DogDances = 2, DogRises = 7;

    /// <summary>Reads the large pictures of a show beside the game, before it begins.</summary>
    internal static void Prepare(string show)
    {
        var resources = Resources;
        Engine.Stage.Now.Work(() => resources.Sprite($"Figures/{show}_tex")?.Texture);
    }

    /// <summary>A star sings on a stage of her own.</summary>
    public void ShowStarStage(Action act)
    {
        if (Resources.Figure("Stage") is not { } skeleton)
        {
            act();
            return;
        }
        var stage = Add(new Figure("Stage", skeleton) { Size = Size });
        stage.Completed = motion =>
        {
            if (motion is "stage1")
            {
                stage.Play("stage2", 1);
                AudioManager.I.PlaySound(AudioName.museum_event_star);
                return;
            }
            stage.Destroy();
            act();
        };
        stage.Play("stage1", 1);
    }

    /// <summary>A dog comes, and dances behind the curtain.</summary>
    /// <param name="act">Shows what that has done to the hall, as soon as it opens.</param>
    public void ShowDogAnimation(Action act)
    {
        const float Away = Hall.Width / 2 + 200;
        var dog = layers.Front.Add(new Walker("Dog", 260) { AnchoredPosition = Hall.Place(-200, Hall.Lines[1]), Figure = "dog" });
        dog.Play("walk");
        dog.MoveXTo(0, DogSeconds).Ease(Ease.Linear).Then(() =>
        {
            dog.Play("idle");
            if (Resources.Figure("floor_unlock") is not { } skeleton) return;
            var curtain = Add(new Figure("floor_unlock", skeleton) { Size = Size });
            curtain.Completed = motion =>
            {
                if (motion is "floor_unlock_down")
                {
                    AudioManager.I.PlaySound("museum_event_dog");
                    curtain.After(DogDances, () => curtain.Play("floor_unlock_open", 1));
                    return;
                }
                curtain.Destroy();
                dog.Play("walk");
                dog.MoveXTo(Away, DogSeconds).Ease(Ease.Linear).Then(dog.Destroy);
            };
            curtain.Play("floor_unlock_down", 1);
        });
        After(DogRises, act);
    }
}
