namespace Vrex;

/// <summary>Turns loaded models into rotating pick-ups, each with the name of its model.</summary>
public class BonusesLoader : GameObjectsLoader
{
    const float DegreesASecond = 5, Reach = 0.5f;

    protected override void PrepareModelToSpawn(SceneObject model)
    {
        Log.Info($"Prepare Bonus to pick up! {model.Name}", this);
        model.Add<ObjectRotation>().SetAxis(Vector3.UnitY * DegreesASecond);
        model.Add<Collider>(ball =>
        {
            ball.Form = ColliderForm.Ball;
            ball.Radius = Reach;
            ball.Trigger = true;
        });
        model.GetOrAdd<SettingsContainer>();
        model.Add<PickUpBonus>();
    }
}
