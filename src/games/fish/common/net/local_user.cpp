#include "games/fish/common/net/local_user.h"

#include <algorithm>
#include <utility>

#include "framework/game/client/game_link.h"
#include "games/fish/common/stage/debug.h"
#include "net/transport/line.h"

REGISTER_COMPONENT(fish::BD2Plus_LocalUser)

namespace fish {

void BD2Plus_LocalUser::onCreate() { m_Events->EVENT_LOCAL_PLAYER_CREDIT_CHANGED.add({this, &BD2Plus_LocalUser::add}); }

void BD2Plus_LocalUser::onUpdate() {
  constexpr double kCoinsFly = 3.5, kQuiet = 2;  // seconds
  if (m_BetTable.empty()) return;                // not in the room yet
  const int32_t servers = m_Link->money();
  if (std::exchange(m_servers, servers) < servers) m_lastMove = Clock::now();
  if (Line::isSilent(kQuiet)) m_lastMove += Clock::dt();  // it may keep back what changes the credit
  if (m_awaited == 0 && Clock::now() >= m_lastMove + kCoinsFly) m_purse.end();
  m_purse.begin();
  show();
}

void BD2Plus_LocalUser::show() {
  const int32_t shown = int32_t(m_purse.show()), before = std::exchange(Credit, shown);
  if (shown != before) onCreditChanged(shown, shown > before);
}

void BD2Plus_LocalUser::awaitWin(bool is) {
  m_awaited = std::max(m_awaited + (is ? 1 : -1), 0);
  m_lastMove = Clock::now();
}

void BD2Plus_LocalUser::AssignBetTable(std::vector<int32_t> table, int32_t minGate, int32_t maxGate, int32_t bet) {
  m_BetTable = std::move(table);
  const size_t chosen = size_t(std::ranges::find(m_BetTable, bet) - m_BetTable.begin());
  m_BetIndex = chosen < m_BetTable.size() ? chosen : 0;
  m_MinGate = minGate;
  m_MaxGate = maxGate;
}

void BD2Plus_LocalUser::SetBetIndex(size_t index) {
  if (!m_BetTable.empty()) m_BetIndex = std::min(index, m_BetTable.size() - 1);
}

void BD2Plus_LocalUser::stepBet(size_t by) {
  if (m_BetTable.empty()) return;
  m_BetIndex = (m_BetIndex + by) % m_BetTable.size();
  if (m_BetIndex + 1 == m_BetTable.size()) m_Sound->PlaySFX(Sfx::SFX_MAX_BET);
}

void BD2Plus_LocalUser::add(int32_t amount) {
  m_lastMove = Clock::now();
  if (amount < 0) m_purse.stake(-amount);
  if (::LocalServer* server = m_Link->localServer()) server->m_iLocalMoney += amount;  // it leaves that to the client
  // One that is told very late shows already.
  if (amount > 0) m_purse.count(std::clamp(m_Link->money() - Credit, 0, amount));
  show();
}

void BD2Plus_LocalUser::SyncUserCredit() {
  m_purse.end();
  m_purse.begin();
  show();
}

bool BD2Plus_LocalUser::CheckUserMoney(int32_t bets) const {
  if (Credit >= bets * Bet()) return true;
  Debug::Log(Debug::NONE, "LocalUser - Credit is below the bet: {0}/{1}", Credit, Bet());
  return false;
}

int32_t BD2Plus_LocalUser::CheckUserMoneyGate() const {
  if (Credit < m_MinGate) {
    Debug::Log(Debug::WARNING, "LocalUser - Credit is below gate: {0}/{1}", Credit, m_MinGate);
    return -1;
  }
  if (Credit > m_MaxGate) {
    Debug::Log(Debug::WARNING, "LocalUser - Credit is above gate: {0}/{1}", Credit, m_MaxGate);
    return 1;
  }
  return 0;
}

}  // namespace fish
