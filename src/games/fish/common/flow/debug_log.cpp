/*
 * Keeps the latest log lines in a queue and rewrites the label from it at each new line.
 */
#include "games/fish/common/flow/debug_log.h"

REGISTER_COMPONENT(fish::BD2Plus_DebugLog)

namespace fish {

void BD2Plus_DebugLog::hear(log::Level level, std::string_view line) {
  constexpr size_t MESSAGE_LIST_SIZE = 10;
  // Indexed by the level's value, so the order has to match log::Level.
  constexpr const char* kTypes[] = {"Log", "Log", "Warning", "Error"};
  const std::string entry = text::format("[{0}] : {1}", {kTypes[level], line});
  m_logList.push_back(level == log::Failure ? "<color=red>" + entry + "</color>" : entry);
  if (m_logList.size() > MESSAGE_LIST_SIZE) m_logList.pop_front();
  std::string& shown = object().get<Label>()->text = "";
  for (const std::string& each : m_logList) shown += each + "\n";
}

}  // namespace fish
