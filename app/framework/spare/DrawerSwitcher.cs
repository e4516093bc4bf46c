using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>One menu of a drawer, and what shows and hides it.</summary>
public sealed record DrawerTransitionSet(string Name, Transition? Trans);

/// <summary>Keeps several menus of which at most one is open.</summary>
public sealed class DrawerSwitcher : Component
{
    const string NoMenu = "None";
    const float SecondsToFirstMenu = 1.5f;

    public List<DrawerTransitionSet> DrawerMenus = [];

    /// <summary>The menu that was opened last.</summary>
    public Transition? _CurrentTransition;

    public string _StartingMenu = NoMenu;

    protected override void OnStart() => Delay(SecondsToFirstMenu, TurnOnMenu);

    public void TurnOnMenu() => TurnOnMenu(_StartingMenu);

    /// <summary>Opens the menu of that name and closes all others; "None" closes all.</summary>
    public void TurnOnMenu(string menuName)
    {
        foreach (var (name, menu) in DrawerMenus)
        {
            if (!menu.Exists())
                continue;
            if (menuName == NoMenu || name != menuName)
            {
                menu.Conceal();
                continue;
            }
            menu.Reveal();
            if (menu != _CurrentTransition)
                menu.Object.Find<InfinityScroller>(inactive: true)?.OnMenuOpen();
            _CurrentTransition = menu;
        }
    }
}
