#include "scripted_host.h"

#include <map>

namespace backend {
namespace {

using Rules = std::multimap<int, Frame>;

Rules& rulesOf(const std::string& game) {
  static std::map<std::string, Rules> all;
  return all[game];
}

class ScriptedHost : public GameHost {
 public:
  ScriptedHost(Seat& seat, const Rules& rules) : m_seat(seat), m_rules(rules) {}
  void joined() override { answer(-1); }
  void command(uint8_t type, Reader) override { answer(type); }

 private:
  void answer(int request) {
    for (auto [it, end] = m_rules.equal_range(request); it != end; ++it) {
      m_seat.reply(it->second.type, it->second.content);
    }
  }

  Seat& m_seat;
  const Rules& m_rules;
};

}  // namespace

void hostScripted(Game game) {
  game.host = [&rules = rulesOf(game.name)](Seat& seat) { return std::make_unique<ScriptedHost>(seat, rules); };
  addGame(std::move(game));
}

void addRule(const std::string& game, int onRequest, Frame answer) {
  rulesOf(game).emplace(onRequest, std::move(answer));
}

}  // namespace backend
