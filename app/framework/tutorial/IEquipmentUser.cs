namespace QUIB.Framework;

/// <summary>A character that a tutorial holds in place until its hand appears.</summary>
public interface IEquipmentUser
{
    bool usingEquipment { get; set; }
}
