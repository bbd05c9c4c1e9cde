namespace Vrex;

/// <summary>Speaks the names of one family of moves.</summary>
public interface IAnimatorLogic
{
    void Hit();
    void Jump(int jumpState);
    void Death();
    void Respawn();
    void Crouch(bool value);
    void Reload(bool value);
    void SetWeapon(int weapon);
    void State(int state);
    void Shoot(int state);
    void Grenade(int state);
    void Climb(bool enable, float direction);
    void Aim(Vector3 point);
    void Move(Vector3 direction, float speed);
    void Init(AnimatorSystemBase animatorSystemBase, params object?[] parameters);
    void Init(PController pController);
}

/// <summary>Which family of moves a model has.</summary>
public enum AnimatorLogicType { None = 0, Rifleman = 1, Soldier = 2, Pedestrian = 3, Animation = 4 }
