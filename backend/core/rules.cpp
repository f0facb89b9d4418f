#include "rules.h"

#include <map>

#include "seat.h"

namespace backend {
namespace {

std::multimap<std::pair<std::string, int>, Frame> rules;

class RuledHost : public GameHost {
 public:
  using GameHost::GameHost;
  void joined() override { answer(-1); }
  void command(Message& in) override { answer(in.type); }
  void deal(std::string_view) override { throw std::runtime_error("this game deals as it likes"); }

 private:
  void answer(int request) {
    for (auto& frame : ruled(m_seat.game().name, request)) m_seat.send(frame);
  }
};

}  // namespace

void addRule(const std::string& who, int request, Frame answer) {
  rules.emplace(std::pair(who, request), std::move(answer));
}

std::vector<Frame> ruled(const std::string& who, int request) {
  std::vector<Frame> answers;
  for (auto [it, end] = rules.equal_range({who, request}); it != end; ++it) answers.push_back(it->second);
  return answers;
}

void hostByRule(Game game) {
  game.host = hostOf<RuledHost>;
  game.title = game.scene;
  addGame(std::move(game), "");
}

}  // namespace backend
