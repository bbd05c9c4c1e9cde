namespace Vrex.CROWD;

/// <summary>The spheres by which people meet: a small one round everybody, and a wide one in which a leader recruits.</summary>
static class CrowdTriggers
{
    public static Attacker AddAttackSphere(SceneObject unit, float radius)
    {
        var sphere = new SceneObject("AttackSphere", unit.Transform);
        MakeTrigger(sphere, radius).Centre = Vector3.UnitY * radius / 2;
        return sphere.Add<Attacker>();
    }

    /// <summary>One that the leader has already is changed.</summary>
    /// <param name="skin">Who joins wears it, in that coat.</param>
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
