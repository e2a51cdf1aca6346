/*
 * Gives each sound a written-out number, 0 to 25 without a gap, so a name added anywhere leaves
 * the others' numbers alone. Related sounds aren't always neighbours: the particle sounds hold 0
 * to 3, 12 to 15 and 19 to 22.
 */
namespace Orvane.Audio;

/// <summary>The sounds of the sticker book's own player, named as there.</summary>
public enum DecorateSFX
{
    particle_1a = 0,
    particle_1b = 1,
    particle_1c = 2,
    particle_1d = 3,
    button_press = 4,
    button_release = 5,
    button_save_press = 6,
    button_save_release = 7,
    button_save_deleted = 8,
    button_save_deleted_loading = 9,
    favourite = 10,
    favourite_undo = 11,
    particle_2a = 12,
    particle_2b = 13,
    particle_2c = 14,
    particle_2d = 15,
    menu_panel_close = 16,
    menu_panel_open = 17,
    save_sticker = 18,
    particle_3a = 19,
    particle_3b = 20,
    particle_3c = 21,
    particle_3d = 22,
    sticker_pick_up = 23,
    bin_close = 24,
    bin_open = 25,
}
