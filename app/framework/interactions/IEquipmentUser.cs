namespace QUIB.Framework;

/// <summary>A character that stays where it is while it uses something, such as a slide: no finger carries it off.</summary>
public interface IEquipmentUser
{
    bool usingEquipment { get; set; }
}
