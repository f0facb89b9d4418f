#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/ref.h"

class GameLink;

// Hands bytes to the running scenes of games as replies, through their GameLink, and lets frames pass. A scene is dear
// to open, so each gets many replies before the next one's turn; it runs on its own, where its local server has joined.
class GameReplies {
 public:
  explicit GameReplies(std::vector<std::string> folders);  // those without a link are passed over
  void take(std::string_view bytes);                       // the command's number, then its content

 private:
  void openNext();

  std::vector<std::string> m_folders;
  size_t m_now;
  eng::Ref<GameLink> m_link;
  int m_taken = 0;
};
