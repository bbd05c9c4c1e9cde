namespace Vrex.EDITOR
{
    /// <summary>Layout of the window of a record editor, and the files it edits. Not used by the running games.</summary>
    public class EditorWindowSettings
    {
        public string title = "Units", path = "EditorWindowSettings/units";
        public List<string> keys = ["items"];
        public ReferenceType type;
        public string referenceId = "", resourcePath = "SystemInstantiator/ReferencesContainer";
        public int height = 32, width = 256, offset = 8, startX = 16, symbolSize = 4;

        /// <summary>Names of fields, for the record editor. Not used by the running games.</summary>
        public List<string> fields = [];
        public List<FieldSettings> settings = [];
        public List<FileSettings> files = [];

        Dictionary<FileType, FileSettings>? dictionaries;

        /// <summary>Settings of the fields by name. If a field is listed twice, the last entry is used.</summary>
        public Dictionary<string, FieldSettings> FieldSettings => settings.GroupBy(one => one.field).ToDictionary(same => same.Key, same => same.Last());

        /// <summary>Width of each field, by the field's name.</summary>
        public Dictionary<string, int> Sizes => FieldSettings.ToDictionary(one => one.Key, one => one.Value.size);

        /// <summary>The edited files by document. Loaded on first use.</summary>
        public Dictionary<FileType, FileSettings> Dictionaries => dictionaries ??= LoadFiles();

        /// <summary>Makes the files load again on next use.</summary>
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

    /// <summary>How a record editor shows one field.</summary>
    public class FieldSettings(string field, FieldType fieldType, int size)
    {
        /// <summary>Name of the record's field, and the text that explains it.</summary>
        public string field = field, hint = field;

        /// <summary>Width of the column.</summary>
        public int size = size;

        /// <summary>For the record editor. Not used by the running games.</summary>
        public bool fullInfo = true;
        public FieldType fieldType = fieldType;

        public FieldSettings() : this("", FieldType.None, 0) { }
    }

    public enum FieldType { None = 0, Requirement = 1, Vector = 2, Price = 3, Sprite = 4, Collection = 5, Label = 6, Grades = 7, Prefab = 8 }
}

namespace Vrex.Attributes
{
    /// <summary>Makes a record editor offer a list of all effects for a field.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class EffectSelector : Attribute;

    /// <summary>Makes a record editor offer a list of all maps for a field.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class MapSelector : Attribute;

    /// <summary>Makes a record editor offer a list of all articles of the shop for a field.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class ShopItemSelector : Attribute;

    /// <summary>Makes a record editor offer a list of all records of a type for a field.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class ReferenceSelectorAttribute(ReferenceType referenceType) : Attribute
    {
        public readonly ReferenceType referenceType = referenceType;
    }
}

namespace Vrex
{
    /// <summary>Makes a record editor offer a list of the sounds in certain mixer groups for a field.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class SoundMixerSelectorAttribute(params SoundMixer[] mixers) : Attribute
    {
        public readonly List<int> mixer = [.. mixers.Select(one => (int)one)];
    }
}
