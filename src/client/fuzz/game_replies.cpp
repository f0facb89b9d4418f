#include "client/fuzz/game_replies.h"

#include "engine/scene/files.h"
#include "engine/scene/scene.h"
#include "engine/scene/simulate.h"
#include "framework/game/client/game_link.h"

GameReplies::GameReplies(std::vector<std::string> folders)
    : m_folders(std::move(folders)), m_now(m_folders.size() - 1) {
  scene::simulate(1);
}

void GameReplies::openNext() {
  constexpr int kFramesToJoin = 100;
  m_taken = 0;
  for (size_t tried = 0; tried < m_folders.size(); ++tried) {
    m_now = (m_now + 1) % m_folders.size();
    const scene::File main = scene::mainOf(m_folders[m_now]);
    scene::load(main.folder + "/" + main.name);
    for (int i = 0; i < kFramesToJoin; ++i) Loop::frame(0.02);
    if ((m_link = scene::one<GameLink>())) return;
  }
  throw Error("no game has a link");
}

void GameReplies::take(std::string_view bytes) {
  constexpr int kRepliesInATurn = 2000;
  if (bytes.empty()) return;
  if (!m_link || ++m_taken > kRepliesInATurn) openNext();
  GameLink::Command reply{uint8_t(bytes[0])};
  reply.WriteArray(bytes.substr(1, GameLink::Command::MAX_CONTENT_LENGTH));
  reply.ResetContentPosition();
  m_link->count.isAdopted = true;  // or hardly a reply would get past its counter
  m_link->receive(reply);
  Loop::frame(0.02);
}
