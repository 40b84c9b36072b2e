#pragma once

namespace tarvello {

/// The quests that the lessons rely on.
namespace TutorialConst {

inline constexpr int FirstQuestID = 1;
inline constexpr int OrderQuestID = 3;
inline constexpr int ApartmentsQuestID = 11;
inline constexpr int FarmQuestID = 24;

}  // namespace TutorialConst

}  // namespace tarvello
