namespace Vrex.EDITOR
{
    /// <summary>How a tool for editing records lays out its window, and which files it edits. No running game reads it.</summary>
    public class EditorWindowSettings
    {
        public string title = "Units", path = "EditorWindowSettings/units";
        public List<string> keys = ["items"];
        public ReferenceType type;
        public string referenceId = "", resourcePath = "SystemInstantiator/ReferencesContainer";
        public int height = 32, width = 256, offset = 8, startX = 16, symbolSize = 4;
        public List<string> fields = [];
        public List<FieldSettings> settings = [];
        public List<FileSettings> files = [];

        Dictionary<FileType, FileSettings>? dictionaries;

        /// <summary>Of two settings for one field the later counts.</summary>
        public Dictionary<string, FieldSettings> FieldSettings => settings.GroupBy(one => one.field).ToDictionary(same => same.Key, same => same.Last());
        public Dictionary<string, int> Sizes => FieldSettings.ToDictionary(one => one.Key, one => one.Value.size);

        /// <summary>The files, read when they are first asked for.</summary>
        public Dictionary<FileType, FileSettings> Dictionaries => dictionaries ??= LoadFiles();

        public void Refresh() => dictionaries = null;

        public void Save() => DataFolder.Current.WriteAll(
            files.Where(file => file.Dictionary != null).ToDictionary(file => file.path, file => Json.Write(file.Dictionary)));

        Dictionary<FileType, FileSettings> LoadFiles()
        {
            var loaded = new Dictionary<FileType, FileSettings>();
            foreach (var file in files)
            {
                loaded[file.type] = file;
                file.Load();
            }
            return loaded;
        }
    }

    /// <summary>How such a tool shows one field.</summary>
    public class FieldSettings(string field, FieldType fieldType, int size)
    {
        public string field = field, hint = field;
        public int size = size;
        public bool fullInfo = true;
        public FieldType fieldType = fieldType;

        public FieldSettings() : this("", FieldType.None, 0) { }
    }

    public enum FieldType { None = 0, Requirement = 1, Vector = 2, Price = 3, Sprite = 4, Collection = 5, Label = 6, Grades = 7, Prefab = 8 }
}

// Marks on fields, for which such a tool offers a choice in place of a bare number or text.
namespace Vrex.Attributes
{
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class EffectSelector : Attribute;

    [AttributeUsage(AttributeTargets.Field)]
    public sealed class MapSelector : Attribute;

    [AttributeUsage(AttributeTargets.Field)]
    public sealed class ShopItemSelector : Attribute;

    [AttributeUsage(AttributeTargets.Field)]
    public sealed class ReferenceSelectorAttribute(ReferenceType referenceType) : Attribute
    {
        public readonly ReferenceType referenceType = referenceType;
    }
}

namespace Vrex
{
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class SoundMixerSelectorAttribute(params SoundMixer[] mixers) : Attribute
    {
        public readonly List<int> mixer = [.. mixers.Select(one => (int)one)];
    }
}
