#include "seat.h"

#include <utility>

namespace backend {

Seat::Seat(House& house, Account& account, Game game, size_t theme, Line line)
    : m_house(house),
      m_account(account),
      m_game(std::move(game)),
      m_theme(theme),
      m_line(std::move(line)),
      m_purse(
          account.kept.get<Purse>(this->theme().name, house, account, this->theme().limits, themeId(), m_game.kind)) {
  m_host = m_game.host(*this);
}

Seat::~Seat() {
  m_line = {};
  guard("leaving", [this] { m_host->left(); });
  if (leavesRoom) guard("leaving its room", std::exchange(leavesRoom, {}));
  m_host.reset();
}

void Seat::guard(const std::string& what, const std::function<void()>& work) {
  try {
    work();
  } catch (const std::exception& e) {
    m_house.complain(m_game.name + ", " + what + ": " + e.what());
  }
}

void Seat::open() {
  guard("joining", [this] { m_host->joined(); });
}

void Seat::receive(const Frame& request) {
  if (!m_answers.empty() && request == m_answered) {
    for (auto& answer : m_answers) send(answer);
    return;
  }
  m_request = request;
  m_isAsked = true;
  guard("request " + std::to_string(request.type), [&] {
    try {
      Message message(request);
      m_host->command(message);
    } catch (const Message::CutShort&) {
      m_host->cutShort(request.type);
      throw;
    }
  });
  m_isAsked = false;
}

void Seat::remember(Frame answer) {
  if (m_answered != m_request) m_answers.clear();
  m_answered = m_request;
  m_answers.push_back(answer);
  send(std::move(answer));
}

void Seat::send(Frame frame) {
  if (m_line.send && !m_isAsked && isOperator("twice") && m_game.kind != "Fish") m_line.send(frame);
  if (m_line.send) m_line.send(std::move(frame));
}

void Seat::expel(uint8_t reason) {
  if (m_line.expel) m_line.expel(reason);
}

void Seat::after(double secs, std::function<void()> work) { m_house.loop.after(secs, m_alive, std::move(work)); }

void Seat::every(double secs, std::function<void()> work) { m_house.every(secs, m_alive, std::move(work)); }

}  // namespace backend
