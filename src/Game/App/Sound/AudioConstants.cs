/*
 * Ids under which code asks SoundModelNew for a sound. Each is looked up as it stands among the
 * ids of the catalogue's files, so a value changed here has to change there too. An id the
 * catalogue lacks is reported when it is played, and nothing is heard.
 */
namespace Morvane.Game.App.Sound;

/// <summary>Names for the ids of sounds that code asks for.</summary>
public static class AudioConstants {
  /// <summary>
  /// Some are GUIDs and some plain words, but the lookup treats both alike, as exact text in which
  /// case counts. Coins_fly is also compared with the ids of playing effects, to let that one sound
  /// on after its view is gone.
  /// </summary>
  public const string
    Click_sound = "802121d8-83df-4d74-aca7-caeffc51bb90",
    MainMenuMusic = "1aa53b33-32f1-419a-974a-200e13605073",
    GameStart = "b029d56f-c6bc-4f9f-9b6c-6ddb6afd6085",
    Coins_fly = "f0f173c3-58f1-4324-947a-167e9dc2516f",
    Coins_count = "coin_count",
    Coins_counted = "count_end",
    Popup_open = "popup_open",
    Popup_close = "popup_close",
    Spin_press = "spin_press",
    Reel_hurry = "reel_hurry",
    Win_strong = "c0ce273d-64a3-46f7-b7e1-056897d391d1",
    Prize = "prize",
    Free_start = "free_start",
    Last_spin = "last_spin",
    Free_end = "free_end",
    Lvl_Up = "96b9c9a7-ff28-479b-9b90-847b8df120c5",
    Wheel_Spin = "11d3b87d-1b17-444a-973b-ee0f8d6374e3",
    Wheel_Tick = "wheel_tick",
    LuckyWheel_SpinStop = "526e5fb4-90f2-4135-9ed1-4832f40e6605",
    RiskGame_CardAdd = "a1961f80-ada3-4b3e-8e77-cb2f39b3f7ed",
    RiskGame_CardFlip = "a306bc15-8d29-4672-8fab-f13da86a5c34",
    RiskGame_Correct = "c8e15d31-6b91-4890-b274-c3f213494b74",
    RiskGame_Incorrect = "f5244da8-6ed5-4fe9-a5ab-6218eb974f47",
    Sevens_45 = "e2fbb244-79e7-426c-99b2-70285885dfe9",
    tiger_roar = "e62cecf2-0ccc-48fd-b1b3-d462b573c3f7",
    wild_posuvak = "e4046af1-64c0-460a-afde-9c86c380b17c",
    Chip_Runner = "b7b0fd40-e772-49c6-becd-ff4a24fe8970",
    Slot_Books_Vyhra = "f8a365a1-081a-4ee9-8f51-8c75d22419c7",
    Building_Cancel = "d7cdfe74-5975-4816-804b-750986157ebd",
    Piggy_break = "82bb8ddb-45ae-4294-83c9-0400bf4827d1",
    Piggy_full = "8da11167-70a8-4f50-996a-afabd9f54af6";
}
