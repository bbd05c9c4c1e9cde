namespace Vrex.CROWD;

/// <summary>Creates the trigger spheres of people: a small attack sphere for everybody, and a wide recruiting sphere for leaders.</summary>
static class CrowdTriggers
{
    public static Attacker AddAttackSphere(SceneObject unit, float radius)
    {
        var sphere = new SceneObject("AttackSphere", unit.Transform);
        MakeTrigger(sphere, radius).Centre = Vector3.UnitY * radius / 2;
        return sphere.Add<Attacker>();
    }

    /// <summary>Adds the recruiting sphere to a leader, or changes the existing one.</summary>
    /// <param name="skin">Skin of everybody who joins, drawn with the given material.</param>
    public static void SetActionSphere(SceneObject leader, float radius, DataUnitCrowd? skin, Material? material)
    {
        var sphere = leader.Find(CrowdLayers.ActionSphere) ?? new(CrowdLayers.ActionSphere, leader.Transform);
        sphere.Layer = Layers.Named(CrowdLayers.ActionSphere);
        MakeTrigger(sphere, radius);
        var recruiter = sphere.GetOrAdd<Recruiter>();
        recruiter.SetData(skin, material);
        recruiter.Init();
    }

    static Collider MakeTrigger(SceneObject sphere, float radius)
    {
        var ball = sphere.GetOrAdd<Collider>();
        ball.Form = ColliderForm.Ball;
        ball.Radius = radius;
        ball.Trigger = true;
        return ball;
    }
}
