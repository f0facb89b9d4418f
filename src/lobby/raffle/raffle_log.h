#pragma once

#include "framework/game/core/debug_console_log.h"
#include "lobby/raffle/records.h"

// The raffle's lines for developers, and how its records read in them.
namespace Raffle {

using plexaMobile::LogType;
constexpr Color kYellow{1, 1, 0, 1}, kRed{1, 0, 0, 1}, kGreen{0, 1, 0, 1}, kCyan{0, 1, 1, 1};

template <class TypeOrColor>
void note(std::string_view line, const TypeOrColor& how) {
  pX_DebugConsoleLog::Log(line, "", how);
}
inline const char* truthText(bool is) { return is ? "True" : "False"; }

}  // namespace Raffle

namespace Va2::Protocols::Raffle {

std::string ToString(const Raffle_EventInfoAck&);
std::string ToString(const Raffle_RaffleInfoAck&);
std::string ToString(const Raffle_TimePeriod&);
std::string ToString(const Raffle_RaffleSettingAck&);
std::string ToString(const Raffle_ListOfWinnerAck&);
std::string ToString(const Raffle_GetAwardAck&);
std::string ToString(const Raffle_UpdateQualifications&);
std::string ToString(const Raffle_UpdateBar&);

}  // namespace Va2::Protocols::Raffle
