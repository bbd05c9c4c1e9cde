using Vrex;

namespace ZuTools;

public partial class ZuAnimation
{
    /// <summary>One row of a set: brings one property of one target to a value.</summary>
    public class Item
    {
        public Type type;

        /// <summary>The name of a widget, or "Entire" for the whole view.</summary>
        public string? target;

        /// <summary>Opacity, scale, place, angles, colour or size, in as many numbers as that takes.</summary>
        public Vector4 newValue;
        public Ease ease = Ease.Linear;

        /// <summary>Seconds for all loops together.</summary>
        public float time;
        public float delay;

        /// <summary>How often it goes: there, back, and there again.</summary>
        public int loops = 1;

        /// <summary>Whether the value counts from where the target is.</summary>
        public bool relative;

        /// <summary>Goes each time somewhere else on the way to the value.</summary>
        public bool random;

        /// <summary>Goes to the other side half of the times.</summary>
        public bool rNegative;

        /// <summary>Up to so many seconds more.</summary>
        public float rndTime;

        /// <summary>Seconds that each view waits longer than the one before it.</summary>
        public float indexBasedDelay;

        /// <summary>Whether a move changes the depth too, and a random colour its opacity.</summary>
        public bool useDepth;

        /// <summary>The same for another target. The depth belongs to the place of the original.</summary>
        public Item Clone(string? newTarget)
        {
            var copy = (Item)MemberwiseClone();
            if (!string.IsNullOrEmpty(newTarget)) copy.target = newTarget;
            copy.useDepth = false;
            return copy;
        }

        /// <summary>A row that names nothing, or the view itself, means the whole view.</summary>
        public void CheckErrors(ZuView view)
        {
            if (string.IsNullOrEmpty(target) || target == view.Name) target = ZuToolBox.WholeViewAnimationTarget;
        }

        public override string ToString() => $"TYPE={type} TARGET={target} V={newValue} T={time} D={delay} L={loops}";

        /// <summary>Where it goes this time from that start; with <see cref="relative"/> it counts from there.</summary>
        internal Vector4 NextValue(Vector4 start)
        {
            var value = random ? Draw(relative ? default : start) : newValue;
            if (random && rNegative && ZuToolBox._50x50()) value = -value;
            if (type == Type.Move && !useDepth) value.Z = relative ? 0 : start.Z;
            return value;
        }

        Vector4 Draw(Vector4 from) => type switch
        {
            Type.Alpha => newValue with { X = Between(from.X, newValue.X) },
            Type.Scale or Type.Move => newValue with { X = Between(from.X, newValue.X, relative && rNegative), Y = Between(from.Y, newValue.Y, relative && rNegative) },
            Type.Spin => new(Between(0, newValue.X), Between(0, newValue.Y), Between(0, newValue.Z), 0),
            Type.Color => new(Between(from.X, newValue.X), Between(from.Y, newValue.Y), Between(from.Z, newValue.Z), useDepth ? Between(from.W, newValue.W) : from.W),
            _ => newValue,
        };

        static float Between(float from, float to, bool bothSigns = false) => from + ZuToolBox.GetRandomF(to - from, bothSigns);
    }
}
