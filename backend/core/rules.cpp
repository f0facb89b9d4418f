#include "rules.h"

#include <map>

namespace backend {
namespace {

std::multimap<std::pair<std::string, int>, Frame> rules;

class RuledHost : public GameHost {
 public:
  RuledHost(Seat& seat, std::string game) : m_seat(seat), m_game(std::move(game)) {}
  void joined() override { answer(-1); }
  void command(uint8_t type, Reader) override { answer(type); }

 private:
  void answer(int request) {
    for (auto& frame : ruled(m_game, request)) m_seat.reply(frame.type, frame.content);
  }

  Seat& m_seat;
  std::string m_game;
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
  game.host = [name = game.name](Seat& seat) { return std::make_unique<RuledHost>(seat, name); };
  addGame(std::move(game));
}

}  // namespace backend
