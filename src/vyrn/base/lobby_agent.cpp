/*
 * Runs a visit's exit tasks by rising number, then loads the lobby's scene.
 */
#include "vyrn/base/lobby_agent.h"

#include "engine/core/world.h"
#include "engine/scene/files.h"

namespace VyrnGame {

void VyrnLobbyAgent::CommonConfig::RegisterExitGameTask(Callback<void()> task, int invokeSort) {
  while (!m_exitGameTasks.emplace(invokeSort, task).second) ++invokeSort;
}

void VyrnLobbyAgent::CommonConfig::ExitGameToLobby() {
  const std::string lobby = LobbySceneName;  // a task may end this visit
  // Emptied first, so a repeated exit finds no tasks.
  for (const auto& [order, task] : std::exchange(m_exitGameTasks, {})) attempt(nullptr, "exit task", [&] { task(); });
  if (scene::fileOf(lobby).folder.empty())
    log::write(log::Failure, "大廳不存在: " + lobby);
  else
    scene::load(lobby);
}

}  // namespace VyrnGame
