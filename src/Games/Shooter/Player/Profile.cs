namespace Vrex;

/// <summary>
/// The player's credits, experience, name, soldier and equipment. Each is a local preference, loaded when first needed and
/// saved on every change.
/// </summary>
public class Profile : StaticBehaviour, IProfile
{
    public const string CreditsId = "resources.credits", ExperienceId = "resources.experience";

    const string Nameless = "Player";

    /// <summary>Log colours by number of the slot, so that a slot can be followed in the log.</summary>
    static readonly Color[] debugColors =
    [
        new(0.5f, 0.5f, 0.5f), Color.White, new(0.5f, 0.75f, 0.5f), new(0, 0, 1),
        new(0, 1, 0), new(1, 0.92f, 0.016f), new(1, 0, 1), new(0.5f, 0.5f, 0),
        new(0, 0.5f, 0.5f), new(0.5f, 0, 0.5f), new(0.5f, 0.5f, 0.5f), new(0.15f, 0.15f, 0.5f),
        new(0.15f, 0.15f, 0.25f), new(0.75f, 0.15f, 0.25f), new(0.75f, 0.15f, 0.75f), new(0.75f, 0.75f, 0.25f),
    ];

    /// <summary>Whether changes of equipment slots are logged.</summary>
    public bool debug;

    /// <summary>Whether the first weapon of the stack is put into the primary slot when a battle starts.</summary>
    public bool stack = true;

    /// <summary>Credits of a new player.</summary>
    public int startCredits = 1000000;

    /// <summary>Experience of a new player.</summary>
    public int startExpa = 1000000;

    /// <summary>Number of weapons that the stack of a new player holds.</summary>
    public int startSlots = 1;

    /// <summary>
    /// Version of the saved preferences. If it differs from the saved one, all preferences are deleted, so change it only when
    /// their keys get another meaning. If empty, the program's version is used.
    /// </summary>
    public string version = "";

    int? expa, credits, unitId, slots;
    string login = "";

    public override StaticType StaticType => StaticType.Profile;

    /// <summary>Item ids by equipment slot; -1 for an empty slot. Contains only slots that were read or changed since the start.</summary>
    public Dictionary<WeaponSlot, int> Weapons { get; } = [];

    /// <summary>Number of weapons that the stack holds. Changes are not saved.</summary>
    public int Slots { get => slots ??= SaveKey.Slots.Get(startSlots); set => slots = value; }

    /// <summary>Index of the chosen soldier in the catalogue. Saved by the soldiers' row, not here.</summary>
    public int UnitID { get => unitId ??= SaveKey.Unit.Get(0); set => unitId = value; }

    /// <summary>The player's experience.</summary>
    public int Expa
    {
        get => expa ??= SaveKey.Experience.Get(startExpa);
        set
        {
            expa = value;
            SaveKey.Experience.Set(value);
            CopyToResources();
        }
    }

    public int Credits
    {
        get => credits ??= SaveKey.Credits.Get(startCredits);
        set
        {
            credits = value;
            SaveKey.Credits.Set(value);
            CopyToResources();
        }
    }

    public string Login
    {
        get => login != "" ? login : login = SaveKey.Login.Get(Nameless);
        set => SaveKey.Login.Set(login = value);
    }

    public void AddExpa(int delta) => Expa += delta;

    /// <summary>Whether any slot contains the item.</summary>
    public bool ItemUsed(int itemID) => Weapons.ContainsValue(itemID);

    /// <summary>Returns the number of the piece that a part of the soldier wears, or -1.</summary>
    public int GetItemIdInSlot(CustomizeType type) => GetWeaponIdInSlot(type.ToSlot());

    public void SetItemIdToSlot(CustomizeType type, int id) => SetWeaponToSlot(type.ToSlot(), id);

    /// <summary>Returns the id of the item in a slot, or -1. A slot that was never saved gets the default item.</summary>
    public int GetWeaponIdInSlot(WeaponSlot slot)
    {
        if (Weapons.TryGetValue(slot, out var id)) return id;
        id = (int)PreferenceOf(slot, ShooterServices.Catalogue?.GetDefaultWeaponInSlot(slot) ?? 0).Load();
        SetWeaponToSlot(slot, id);
        return id;
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.ProfileLoaded: CopyToResources(); break;
            case Message.Cheat: OnCheat(parameters.Get<Cheat>(0), (int)parameters.Get<float>(0)); break;
            // In a battle these two messages carry a unit or a weapon instead of a number.
            case Message.HeroChase when parameters.ContainsType<int>(): Choose(parameters.Int()); break;
            case Message.WeaponChase when parameters.ContainsType<int>(): SetWeaponToSlot(parameters.Get<WeaponSlot>(0), parameters.Int()); break;
            case Message.SignIn:
                UnitID = SaveKey.Unit.Get(0);
                Event(Message.HeroChase, UnitID);
                break;
            case Message.ToBattle when stack && ShooterServices.Stack is { } weapons:
                SetWeaponToSlot(WeaponSlot.Primary, weapons.StackBase is [var first, ..] ? first.weaponId : -1);
                break;
            case Message.StackWeaponTaken:
                Log.Info($"{Object.Name}: reaction on {message}; parameters: {parameters.ToStringDebug()}", this);
                SetWeaponToSlot(parameters.Get<WeaponSlot>(0), parameters.Int());
                Event(Message.ProfileWeaponChase, parameters.Get<WeaponSlot>(0), parameters.Int());
                break;
        }
    }

    /// <summary>Deletes outdated preferences at once, since other objects read theirs in their first frame.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        SaveNotice.TrySave(WipeOtherVersion);
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.Console, this);
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        if (UI is { } hub) AddSubscriber(hub);
    }

    void WipeOtherVersion()
    {
        var wanted = version != "" ? version : DevelopmentInfo?.Version ?? Device.Version;
        var stored = SaveKey.Version.Get("");
        if (stored == wanted) return;
        Log.Info($"New version '{wanted}' is not equal old '{stored}'!", this);
        if (stored != "") DataFolder.Current.Preferences.Clear();
        SaveKey.Version.Set(wanted);
    }

    /// <summary>Copies experience and credits to the saved resources, which the account panel and the ranks use.</summary>
    void CopyToResources()
    {
        if (MonoBehaviourBase.Profile is not { IsLoaded: true }) return;
        ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, ExperienceId)?.Set(Expa);
        ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, CreditsId)?.Set(Credits);
    }

    void Choose(int unit)
    {
        Wardrobe.Change(UnitID, unit);
        UnitID = unit;
    }

    void OnCheat(Cheat cheat, int amount)
    {
        if (cheat == Cheat.Credits) Credits = amount;
        else if (cheat == Cheat.Expa) Expa = amount;
        else return;
        Event(Message.UpdateProfileInfo);
    }

    void SetWeaponToSlot(WeaponSlot slot, int id)
    {
        Weapons[slot] = id;
        PreferenceOf(slot, id).Save();
        if (debug) Log.Info($"SetWeaponToSlot {$"'{slot}'".Color(debugColors[(int)slot])} as {id}", this);
    }

    static SaveInt PreferenceOf(WeaponSlot slot, int id)
    {
        var preference = new SaveInt(SaveKey.Weapon, (int)slot);
        preference.SetDepth(new SaveInt(SaveKey.Weapon, id));
        return preference;
    }
}
