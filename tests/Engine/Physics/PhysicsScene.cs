namespace Engine.Tests;

/// <summary>Builds floors, walls and bodies for tests of physics and path finding.</summary>
static class PhysicsScene
{
    const string LayerTable = """
        { "names": ["Default", "Ghost", "Unit", "Reach"], "collisions": { "Default": ["Default", "Unit"], "Unit": ["Unit"], "Reach": ["Reach"] } }
        """;

    public static Play Open(params (string Path, string Text)[] files) => new([("layers.json", LayerTable), .. files]);

    /// <summary>Adds a floor whose top is at height 0.</summary>
    public static Collider Floor() => Block(new(0, -0.5f, 0), new(200, 1, 200), "Floor");

    public static Collider Block(Vector3 at, Vector3 size, string name = "Block", Transform? parent = null)
    {
        var block = new SceneObject(name, parent).Add<Collider>();
        block.Transform.LocalPosition = at;
        block.Size = size;
        return block;
    }

    /// <summary>Adds a ramp that rises along z from the origin.</summary>
    public static Collider Ramp(float degrees, float length = 10, float width = 4)
    {
        var ramp = Block(Vector3.Zero, new(width, 1, length), "Ramp");
        ramp.Centre = new(0, -0.5f, length / 2);
        ramp.Transform.LocalAngles = new(-degrees, 0, 0);
        return ramp;
    }

    /// <summary>Adds a body that is a metre wide and high.</summary>
    public static Body Thing(Vector3 at, ColliderForm form = ColliderForm.Box, BodyKind kind = BodyKind.Dynamic, string name = "Thing")
    {
        var collider = Block(at, Vector3.One, name);
        collider.Form = form;
        collider.Height = 1;
        collider.Mesh = Cube;
        return collider.Object.Add<Body>(body => body.Kind = kind);
    }

    public static Body Person(Vector3 at, string name = "Person")
    {
        var person = Thing(at, ColliderForm.Capsule, BodyKind.Sliding, name);
        person.Object.Layer = Layers.Named("Unit");
        person.Get<Collider>()!.Centre = Vector3.UnitY / 2;
        return person;
    }

    public static Mesh Cube { get; } = MeshOf([.. Enumerable.Range(0, 8).Select(i => new Vector3(i & 1, i >> 1 & 1, i >> 2) - new Vector3(0.5f))], [0, 1, 2]);

    public static Mesh MeshOf(Vector3[] places, ushort[] triangles) =>
        new([.. places.Select(place => new MeshVertex(place, 0, 0, 0, 0, 0))], triangles, makeCoarse: null);

    /// <summary>Runs frames with exactly one physics step each. Interpolated bodies are shown up to one step late.</summary>
    public static void Steps(int count, Action? before = null)
    {
        for (var i = 0; i < count; i++)
        {
            before?.Invoke();
            Game.Frame(Clock.PhysicsStep);
        }
    }

    public static void Near(Vector3 expected, Vector3 found, float within = 0.02f) =>
        Assert.True(Vector3.Distance(expected, found) <= within, $"expected {expected}, but found {found}");

    /// <summary>Records the contacts and triggers that are reported to its object.</summary>
    public sealed class Witness : Component, IContactListener, ITriggerListener
    {
        public List<string> Told { get; } = [];
        public Contact First { get; private set; }
        public Action<AnyCollider>? Entering { get; set; }

        public void OnContact(in Contact contact)
        {
            if (Told.Count == 0) First = contact;
            Told.Add($"{contact.Mine.Object.Name} touches {contact.Other.Object.Name}");
        }

        public void OnContactEnded(in Contact contact) => Told.Add($"{contact.Mine.Object.Name} lets go of {contact.Other.Object.Name}");
        public void OnLeft(AnyCollider mine, AnyCollider other) => Told.Add($"{mine.Object.Name} leaves {other.Object.Name}");

        public void OnEntered(AnyCollider mine, AnyCollider other)
        {
            Told.Add($"{mine.Object.Name} enters {other.Object.Name}");
            Entering?.Invoke(other);
        }
    }

    /// <summary>Calls a function in each physics step.</summary>
    public sealed class Driver : Component
    {
        public Action? Step { get; set; }

        protected override void OnPhysics() => Step?.Invoke();
    }
}
