#pragma once

#include "app/text/localization_system.h"

namespace hollisk {

inline std::string freeHorseText(int32_t horse) {  // "FREE HORSE 3"; 0: without a number
  const std::string words = LocalizationSystem::GetLocalizedValue("id_rule_free_horse");
  return horse ? words + " " + text::number(horse) : words;
}

inline std::string jackpotText(int32_t odds) {  // "JACKPOT X3"
  return LocalizationSystem::GetLocalizedValue("id_mini_jackpot") + " X" + text::number(odds);
}

}  // namespace hollisk
