#pragma once

namespace tarvello::server {

/// A player as the first version stored him, on a busy day. There are cities like his on the players' devices, so it is
/// never brought up to date: a later version has to read it as it stands.
constexpr const char* StoredPlayer = R"({
  "id": 1,
  "device_id": "tester",
  "token": "f56d3b0f4ae13eedd413163f38615628",
  "registered_at": 1700000000,
  "saved_at": 1700000320,
  "facebook_id": "77",
  "level": 12,
  "experience": 348,
  "coins": 6931,
  "premium": 150,
  "gold": 122,
  "gems": 4,
  "products": {"157": 5, "158": 4, "159": 3, "177": 2, "179": 1, "180": 8, "189": 3, "326": 3, "327": 5, "330": 2, "424": 2, "501": 1, "503": 1},
  "city_name": "الوادي Vale",
  "buildings": [
    {"id": 1001, "type": 28, "level": 0, "sector": 0, "x": 0, "y": 0, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1002, "type": 27, "level": 0, "sector": 0, "x": 0, "y": 0, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 140, "type": 140, "level": 0, "sector": 0, "x": 0, "y": 0, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1004, "type": 135, "level": 0, "sector": 0, "x": 0, "y": 0, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1005, "type": 156, "level": 0, "sector": 0, "x": 0, "y": 0, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1006, "type": 150, "level": 0, "sector": 0, "x": 0, "y": 0, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1007, "type": 151, "level": 0, "sector": 0, "x": 0, "y": 0, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1008, "type": 152, "level": 0, "sector": 0, "x": 0, "y": 0, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1009, "type": 153, "level": 0, "sector": 0, "x": 0, "y": 0, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1010, "type": 155, "level": 0, "sector": 0, "x": 0, "y": 0, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1011, "type": 31, "level": 200, "sector": 1, "x": 0, "y": 7, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1012, "type": 142, "level": 1, "sector": 1, "x": 6, "y": 1, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1013, "type": 31, "level": 200, "sector": 3, "x": 0, "y": 21, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1014, "type": 31, "level": 0, "sector": 3, "x": 1, "y": 21, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1015, "type": 31, "level": 0, "sector": 3, "x": 2, "y": 21, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1016, "type": 31, "level": 0, "sector": 3, "x": 3, "y": 21, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1017, "type": 31, "level": 0, "sector": 3, "x": 4, "y": 21, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1018, "type": 31, "level": 0, "sector": 3, "x": 5, "y": 21, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1019, "type": 31, "level": 0, "sector": 3, "x": 6, "y": 21, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1020, "type": 31, "level": 0, "sector": 3, "x": 7, "y": 21, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1021, "type": 31, "level": 0, "sector": 3, "x": 8, "y": 21, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1022, "type": 31, "level": 0, "sector": 3, "x": 9, "y": 21, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1023, "type": 105, "level": 0, "sector": 3, "x": 2, "y": 18, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 2, "loaded": [], "jobs": [{"id": 1045, "slot": 1, "product": 157, "amount": 1, "seconds": 60, "ends_at": 1700000045.0, "moved_up": 0.0}]},
    {"id": 1024, "type": 31, "level": 200, "sector": 5, "x": 0, "y": 8, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1025, "type": 31, "level": 0, "sector": 1, "x": 1, "y": 7, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1026, "type": 31, "level": 0, "sector": 1, "x": 2, "y": 7, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1027, "type": 31, "level": 0, "sector": 1, "x": 3, "y": 7, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1028, "type": 31, "level": 0, "sector": 1, "x": 4, "y": 7, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1029, "type": 31, "level": 0, "sector": 1, "x": 5, "y": 7, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1030, "type": 31, "level": 0, "sector": 1, "x": 6, "y": 7, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1031, "type": 31, "level": 0, "sector": 1, "x": 7, "y": 7, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1032, "type": 31, "level": 0, "sector": 1, "x": 8, "y": 7, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1033, "type": 31, "level": 0, "sector": 1, "x": 9, "y": 7, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1034, "type": 31, "level": 0, "sector": 1, "x": 10, "y": 7, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1035, "type": 31, "level": 0, "sector": 1, "x": 11, "y": 7, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1036, "type": 31, "level": 0, "sector": 1, "x": 12, "y": 7, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1037, "type": 148, "level": 1, "sector": 3, "x": 6, "y": 19, "work_ends_at": null, "broken": false, "layout": 3, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1038, "type": 97, "level": 2, "sector": 3, "x": 0, "y": 22, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 3, "loaded": [], "jobs": []},
    {"id": 1039, "type": 148, "level": 0, "sector": 3, "x": 3, "y": 22, "work_ends_at": null, "broken": false, "layout": 4, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1040, "type": 127, "level": 0, "sector": 5, "x": 20, "y": 2, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": [{"id": 1048, "slot": 1, "product": 177, "amount": 2, "seconds": 30, "ends_at": 1700000030.0, "moved_up": 0.0}]},
    {"id": 1041, "type": 56, "level": 2, "sector": 1, "x": 1, "y": 8, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1042, "type": 57, "level": 0, "sector": 1, "x": 4, "y": 8, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1043, "type": 69, "level": 0, "sector": 1, "x": 8, "y": 8, "work_ends_at": null, "broken": false, "layout": 3, "open_slots": 0, "loaded": [], "jobs": []},
    {"id": 1044, "type": 143, "level": 0, "sector": 1, "x": 1, "y": 5, "work_ends_at": null, "broken": false, "layout": 0, "open_slots": 0, "loaded": [159], "jobs": []},
    {"id": 1080, "type": 142, "level": 0, "sector": 1, "x": 5, "y": 4, "work_ends_at": 1700000015, "broken": false, "layout": 0, "open_slots": 0, "loaded": [], "jobs": []}
  ],
  "bought_land": [101],
  "taxes": {"since": 1700000320, "shares": 80240, "per_hour": 262, "seconds_filled": 300, "seconds_to_fill": 12600},
  "effects": [
    {"id": 1077, "effect": 2, "ends_at": 1700008460},
    {"id": 1078, "effect": 3, "ends_at": 1700008460},
    {"id": 1079, "effect": 4, "ends_at": 1700008460}
  ],
  "produced": {"327": 2},
  "seaport": [
    {"id": 1053, "needs": {"177": 6, "179": 6, "180": 6}, "materials": {"424": 2}, "coins": 360, "experience": 18, "lesson": false, "wait_ends_at": 1700000600, "free_skips": 3, "free_skips_day": 19675},
    {"id": 1050, "needs": {"327": 3, "335": 2}, "materials": {"427": 2}, "coins": 280, "experience": 14, "lesson": false, "wait_ends_at": 0, "free_skips": 3, "free_skips_day": 0},
    {"id": 1051, "needs": {"179": 6}, "materials": {"427": 1}, "coins": 120, "experience": 6, "lesson": false, "wait_ends_at": 0, "free_skips": 3, "free_skips_day": 0},
    {"id": 1052, "needs": {"157": 5, "329": 1, "335": 2}, "materials": {"326": 1, "424": 1}, "coins": 380, "experience": 19, "lesson": false, "wait_ends_at": 0, "free_skips": 3, "free_skips_day": 0}
  ],
  "last_id": 1081,
  "bazaar": {
    "stalls": {"offers": [
      {"id": 1073, "products": {"157": 5}, "currency": 2, "price": 15, "sold": false},
      {"id": 1074, "products": {"180": 8}, "currency": 2, "price": 24, "sold": false},
      {"id": 1075, "products": {"427": 1}, "currency": 2, "price": 9, "sold": false},
      {"id": 1076, "products": {"336": 1}, "currency": 2, "price": 24, "sold": false}
    ], "open_slots": 2},
    "bundles": {"offers": [
      {"id": 0, "products": {"180": 7, "189": 3}, "currency": 0, "price": 720, "sold": true},
      {"id": 1, "products": {"163": 3, "177": 5, "424": 1}, "currency": 0, "price": 720, "sold": false},
      {"id": 2, "products": {"326": 2, "327": 3}, "currency": 0, "price": 540, "sold": false}
    ], "open_slots": 1},
    "chests": [
      {"products": {"330": 3, "331": 4}, "coins": 200, "premium": 0},
      {"products": {"327": 2, "331": 8}, "coins": 600, "premium": 0},
      {"products": {"330": 3, "334": 4, "424": 2, "427": 1}, "coins": 1500, "premium": 0}
    ],
    "ends_at": 1700001800
  },
  "burger_game": {
    "mode": 9,
    "burgers": [[5, 2, 1], [6, 7, 1], [4, 5, 1], [4, 3, 6, 1], [6, 5, 3, 1], [6, 5, 1], [3, 5, 1], [2, 7, 1], [4, 7, 6, 1], [4, 2, 1], [7, 6, 1], [5, 7, 2, 1], [4, 2, 1], [7, 3, 6, 1], [2, 3, 1], [5, 6, 3, 1], [2, 6, 5, 1], [3, 2, 1], [2, 5, 1], [2, 7, 1], [5, 3, 1], [7, 3, 1], [3, 2, 1], [5, 7, 1], [5, 4, 1], [6, 3, 1], [6, 5, 1], [4, 7, 1], [6, 4, 5, 1], [2, 4, 1]],
    "opponent_seconds": {"4": 11, "5": 13},
    "started_at": 1700000000
  },
  "energy_full_at": 1700000600,
  "unclaimed_prize": 0,
  "unclaimed_cinema_reward": 2,
  "tutorial_step": 1000,
  "hints_done": [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18],
  "quests": {"1": 5, "2": 5, "3": 3},
  "goal_progress": {"1000030": 2, "1000031": 2, "1000032": 2, "1000040": 1, "1000041": 1},
  "goals_ever": {"2000": 51, "4000": 1, "6000": 1, "11000": 51, "23000": 2, "60000": 1, "61000": 1, "63000": 60},
  "achievements_reached": [20, 21, 57, 135],
  "achievements_taken": [20],
  "bonus_day": 1,
  "bonus_taken_at": 1700000000,
  "videos_watched": {"8": 1},
  "videos_counted_since": 1699920000,
  "gifts": [
    {"id": 1081, "building": 1044, "coins": 40, "premium": 0, "gold": 0}
  ],
  "next_gift_at": 1700000440,
  "metro": {
    "trains": [
      {"id": 1067, "gold": 44, "wagons": [{"id": 1068, "product": 163, "count": 2, "loaded": false}, {"id": 1069, "product": 162, "count": 5, "loaded": false}, {"id": 1070, "product": 180, "count": 8, "loaded": false}], "away": 1, "left_at": 1700000000, "back_at": 1700000900, "lesson": false},
      {"id": 1058, "gold": 32, "wagons": [{"id": 1071, "product": 327, "count": 2, "loaded": false}, {"id": 1072, "product": 157, "count": 8, "loaded": false}, {"id": 1061, "product": 179, "count": 4, "loaded": true}], "away": 2, "left_at": 1700000000, "back_at": 1700000300, "lesson": false},
      {"id": 1062, "gold": 60, "wagons": [{"id": 1063, "product": 329, "count": 1, "loaded": false}, {"id": 1064, "product": 179, "count": 8, "loaded": false}, {"id": 1065, "product": 327, "count": 3, "loaded": true}, {"id": 1066, "product": 162, "count": 5, "loaded": false}], "away": 0, "left_at": 0, "back_at": 0, "lesson": false}
    ],
    "last_video_at": 0
  },
  "food": {"lasts_until": 1700012960, "zone": 2, "effects": [1077, 1078, 1079], "bought_slots": []}
})";

}  // namespace tarvello::server
