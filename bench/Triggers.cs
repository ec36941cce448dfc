using Peekarium.Engine;

namespace Peekarium.Bench;

/// <summary>What a scene costs while nobody touches it: 200 triggers that wait for a tap, and 200 that watch another.</summary>
static class Triggers
{
    const int Count = 200, Frames = 1000;

    public static void Run()
    {
        Row("1000 frames, 200 triggers at rest", new() { actionType = ActionType.Click });
        var watches = new StateCheckTrigger { stateTriggers = [new() { targetID = 1, stateValue = 1 }] };
        Row("1000 frames, 200 on the watch", new() { conditions = [new() { conditionType = ConditionType.StateCheck, groups = [watches] }] });
    }

    static void Row(string name, KWEvent waits)
    {
        var stage = new Stage(new StageSetup());
        using (stage.Enter())
        {
            var scene = stage.Spawn(new Scene());
            for (var id = 1; id <= Count; id++) scene.Place(new() { id = id, clauses = [new() { events = [waits] }] });
        }
        Table.Row(name, 50, () =>
        {
            for (var i = 0; i < Frames; i++) stage.Frame(1 / 60f);
        });
    }

    sealed class Scene() : Node("Scene"), ITriggerScene
    {
        readonly Dictionary<int, KWTrigger> triggers = [];

        public void Place(TriggerInfo info) => triggers[info.id] = Add(new KWTrigger(new() { width = 100, height = 100, triggerInfo = info }, this));
        public KWTrigger? GetTriggerScriptByID(int id) => triggers.GetValueOrDefault(id);
        public Sprite? GetSprite(string name) => null;
        public string? GetText(string name) => null;
        public void ClickGoalItemHandle(KWTrigger trigger) { }
    }
}
