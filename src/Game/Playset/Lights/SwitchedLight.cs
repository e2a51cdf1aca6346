namespace Orvane.Playset;

/// <summary>A light with two states, each a set of values for a material. All that is drawn with that material changes.</summary>
public abstract class SwitchedLight : Component
{
    public List<TappableInteractable> triggers = [];

    /// <summary>It fades into this one when the scene opens.</summary>
    public LightState LDefaultState = LightState.Off;

    LightState lightState;
    Routine? transition;

    protected abstract (Material Material, float Duration, (string Name, Vector4 Value)[] Goal) DataOf(LightState state);

    protected override void OnCreate() => Apply(LDefaultState);
    protected override void OnBegin() => triggers.AddTapListener(Switch);

    void Switch() => Apply(lightState == LightState.On ? LightState.Off : LightState.On);

    void Apply(LightState state)
    {
        lightState = state;
        StopRoutine(transition);
        transition = StartRoutine(Change(DataOf(state)));
    }

    IEnumerator Change((Material Material, float Duration, (string Name, Vector4 Value)[] Goal) data)
    {
        var values = data.Material.Properties;
        var start = Array.ConvertAll(data.Goal, goal => values.GetVector(goal.Name));
        return Utils.DoActionForDuration(data.Duration, Write);

        void Write(float share)
        {
            for (int i = 0; i < start.Length; i++)
            {
                values.Set(data.Goal[i].Name, Vector4.Lerp(start[i], data.Goal[i].Value, share));
            }
        }
    }
}
