#include "games/slots/common/shells/pick.h"

#include <algorithm>

REGISTER_COMPONENT(ShellPick)

int32_t ShellPick::spins() const { return int32_t(m_numAniSpines->GetNumber()); }
int32_t ShellPick::multiplier() const { return int32_t(m_numAniMultiplier->GetNumber()); }

// --- how it begins

void ShellPick::begin(int32_t spins, int32_t multiplier) {
  openAll();
  m_iRemaining = shells::kPicks;
  m_numAniSpines->SetTargetNumberNow(spins);
  m_numAniMultiplier->SetTargetNumberNow(multiplier);
}

void ShellPick::resume(const shells::RecoverData& data) {
  begin(data.m_cRemainingFreeTimes, data.m_iFreeExtraOdds);
  m_iRemaining = std::clamp<int32_t>(data.m_cRemainingBonusTimes, 0, shells::kPicks);
  const size_t shell = size_t(data.m_cBonusSelectLoc), item = size_t(data.m_cBonusSelectItem);
  if (m_iRemaining == shells::kPicks || shell >= m_vecShell.size() || item >= items.size()) return;
  m_isOpen[shell] = true;
  std::erase(m_vecLeftItems, item);
  m_vecItem[shell]->text = items[item].label;
  m_vecShell[shell]->play("Opened");
}

void ShellPick::openAll() {
  close();
  m_goBonus->setActive(true);
  m_vecLeftItems.clear();
  for (size_t i = 0; i < m_vecShell.size(); ++i) {
    m_vecLeftItems.push_back(i);
    m_vecItem[i]->text = "";
    m_vecShell[i]->play("Closed");
  }
}

void ShellPick::close() {
  stopAll();
  m_isOpen.fill(false);
  m_iSelectIndex = -1;
  m_goBox->setActive(false);
  m_goBonus->setActive(false);
}

// --- the picks

std::vector<size_t> ShellPick::closed() const {
  std::vector<size_t> all;
  for (size_t i = 0; i < m_vecShell.size(); ++i)
    if (!m_isOpen[i]) all.push_back(i);
  return all;
}

void ShellPick::offer(bool is) {
  for (size_t shell = 0; shell < m_vecShell.size(); ++shell) {
    m_vecShell[shell]->object().first<Button>()->interactable = is && !m_isOpen[shell];
    if (!m_isOpen[shell]) m_vecShell[shell]->play(is ? "Ready" : "Closed");
  }
}

void ShellPick::onPick(int32_t shell) {
  if (m_iSelectIndex < 0 && m_iRemaining > 0 && !m_isOpen.at(size_t(shell))) m_iSelectIndex = shell;
}

void ShellPick::onBox() {
  if (!m_bTaken) Round->SndMgr->Play("BoxTaken");
  m_bTaken = true;
}

void ShellPick::take(const shells::BounsSpinAck& ack) {
  if (size_t(ack.m_cFreeItem) >= items.size()) throw Error("no shell hides such an item");
  m_iItem = size_t(ack.m_cFreeItem);
  m_iRemaining = std::min<int32_t>(m_iRemaining - 1, ack.m_iRemainingBonusTimes);
}

Routine ShellPick::play() {
  while (m_iRemaining > 0) co_await pick();
  co_await showBox();
}

Routine ShellPick::pick() {
  offer(true);
  co_await until({this, [this] { return m_iSelectIndex >= 0; }});
  const int32_t shell = m_iSelectIndex;
  offer(false);
  m_isOpen[size_t(shell)] = true;
  Round->ask(shells::BONUS_SPIN, shells::BONUS_SPIN, shell, Round->counter());
  Round->SndMgr->Play("ShellPick");
  picked(shell);
  m_vecShell[size_t(shell)]->play("Open");
  co_await seconds(m_vecShell[size_t(shell)]->lengthOf("Open"));
  co_await Round->answer();

  const shells::Item& item = items[m_iItem];
  std::erase(m_vecLeftItems, m_iItem);
  m_vecItem[size_t(shell)]->text = item.label;
  m_vecShell[size_t(shell)]->play("Opened");
  Round->SndMgr->Play("ShellItem");
  bring ? bring(shell, item) : count(item);
  Round->ask(shells::BONUS_SETTLE, shells::BONUS_SETTLE, Round->counter());
  co_await Round->answer();
  m_iSelectIndex = -1;
}

void ShellPick::count(const shells::Item& item) {
  (item.multiplies ? m_numAniMultiplier : m_numAniSpines)->AddTargetNumber(item.value);
}

// What the player has missed lies in the other shells as chance has it.
Routine ShellPick::showBox() {
  co_await seconds(m_fDelayToShowNoSelect);
  std::vector<size_t> hiding = closed();
  for (const size_t item : m_vecLeftItems) {
    if (hiding.empty()) break;
    const auto place = hiding.begin() + Random::global().range(0, int32_t(hiding.size()));
    m_vecItem[*place]->text = items[item].label;
    m_vecShell[*place]->play("Missed");
    hiding.erase(place);
  }
  Round->SndMgr->StopMusic();
  Round->SndMgr->Play("SE_BONUS_TO_FREE");
  co_await seconds(m_fDelayToShowBox);
  m_textTotalFreeSpines->text = text::number(spins());
  m_textTotalMultiplier->text = text::number(multiplier());
  m_bTaken = false;
  m_goBox->setActive(true);
  boxed();
  co_await until({this, [this] { return m_bTaken; }});
}
