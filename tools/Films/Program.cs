/*
 * Registers each film as a scene on a canvas, then has the camera shoot those named in the
 * arguments, or all registered ones if there are none.
 */
using Engine;
using Zorla.Films;

Scenes.Register("puddle", root => root.Child("Stage").With<Canvas>().With<Puddle>());
Scenes.Register("hat", root => root.Child("Stage").With<Canvas>().With<Hat>());
Scenes.Register("rain", root => root.Child("Stage").With<Canvas>().With<Rain>());
Scenes.Register("carrot", root => root.Child("Stage").With<Canvas>().With<Carrot>());

foreach (var film in args.Length > 0 ? args : [.. Scenes.Names])
{
    // The scene's name also names its sound and its film.
    var soundtrack = Path.Combine(Resources.Home, "content", "sounds", "videos", film + ".ogg");
    var target = Path.Combine(Resources.Home, "content", "videos", film + ".webm");
    Zorla.Films.Camera.Shoot(film, soundtrack, target);
    Console.WriteLine($"content/videos/{film}.webm has {new FileInfo(target).Length >> 10} kB");
}
