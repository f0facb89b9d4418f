#include "framework/game/round/bet_bar.h"

#include "app/sound/sound_manager.h"
#include "framework/game/chips/table_game_bar.h"
#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(betting::BetBar)

namespace betting {
namespace {

using Bar = pX_TableGameBarManager;

constexpr float kChosenScale = 1.1f, kRestingScale = 0.88f;

template <class Show, class Lock>
void apply(int stu, Show show, Lock lock) {
  if (stu != ENABLE_IGNORE__VISIBLE_IGNORE && stu != ENABLE_FALSE__VISIBLE_IGNORE)
    show(stu != ENABLE_FALSE__VISIBLE_FALSE);
  if (stu >= ENABLE_FALSE__VISIBLE_IGNORE) lock(stu != ENABLE_TRUE__VISIBLE_TRUE);
}

}  // namespace

void showButtons(Bar& bar, const BarLook& look, bool isLocked) {
  const auto set = [&](int stu, void (Bar::*show)(bool), void (Bar::*lock)(bool)) {
    apply(stu, [&](bool on) { (bar.*show)(on); }, [&](bool on) { (bar.*lock)(on || isLocked); });
  };
  set(look.rebet, &Bar::SetRebetBtnActive, &Bar::SetRebetBtnDisable);
  set(look.clear, &Bar::SetClearBtnActive, &Bar::SetClearBtnDisable);
  set(look.confirm, &Bar::SetConfirmBtnActive, &Bar::SetConfirmBtnDisable);
  set(look.twice, &Bar::SetDoubleBtnActive, &Bar::SetDoubleBtnDisable);
  set(look.undo, &Bar::SetUndoBtnActive, &Bar::SetUndoBtnDisable);
}

void BetBar::onStart() {
  m_TableGameBarMgr->m_WinMoneyAnimation->SetRollingCB({this, &BetBar::RollingSnd});
  setStatus(_Status);
}

void BetBar::RollingSnd() {
  if (!_winCount2 || Clock::now() < m_rollHeard) return;
  m_rollHeard = Clock::now() + _winCount2->length / 2;
  auto& sounds = plexaslib::SoundManager::Instance();
  sounds.PlaySoundByOrder(_winCount2, -sounds.GetSoundVolume() / 2);
}

void BetBar::setCoinUnitSent(const std::vector<int32_t>& levels) {
  const size_t room = m_vecChip.size() - 2;
  if (levels.size() > room) log::write(log::Warning, "There are too many bet levels to show");
  m_kinds.clear();
  for (size_t i = 0; i < room; ++i) {
    Object& chip = m_vecChip[i + 1]->object();
    chip.setActive(i < levels.size());
    if (i >= levels.size()) continue;
    m_kinds.push_back(
        {levels[i], chip.get<Image>()->picture, (cutsFractions ? wholeThousands : shortAmount)(levels[i])});
    chip.find("Label")->get<Label>()->text = m_kinds.back().label;
  }
  if (!m_vecChip.at(size_t(m_iBetUnitIndex))->object().activeSelf()) m_iBetUnitIndex = int(m_kinds.size());
  ChangeChipFocus();
}

int32_t BetBar::chosenLevel() const {
  if (m_iBetUnitIndex == 0) return kRemove;
  return size_t(m_iBetUnitIndex) > m_kinds.size() ? kMax : int32_t(m_kinds[size_t(m_iBetUnitIndex - 1)].value);
}

int64_t BetBar::amountFor(const BetBook& book, int area, int64_t money) const {
  const int32_t level = chosenLevel();
  return level == kRemove ? -book.bet(area)
         : level == kMax  ? book.mostFor(area, m_kinds.empty() ? 0 : m_kinds[0].value, money)
                          : int64_t(level) * worth / 100;
}

void BetBar::OnChip(int index) {
  if (m_kinds.empty()) return;
  m_iBetUnitIndex = index;
  const size_t place = std::min(size_t(index), m_kinds.size() + 1);
  if (!_changeBetUnit.empty())
    plexaslib::SoundManager::Instance().PlaySound(_changeBetUnit[std::min(place / 2, _changeBetUnit.size() - 1)]);
  ChangeChipFocus();
  pX_TableGameBar::Instance().ChipEvent(chosenLevel());
}

void BetBar::ChangeChipFocus() {
  for (size_t i = 0; i < m_vecChip.size(); ++i) {
    Object& chip = m_vecChip[i]->object();
    const bool isChosen = int(i) == m_iBetUnitIndex;
    const float scale = isChosen ? kChosenScale : kRestingScale;
    chip.find("focus")->setActive(isChosen);
    tween::killOn(chip);
    tween::scale(chip, {scale, scale, 1}, 0.15f).ease(Ease::OutBack);
  }
}

void BetBar::setStatus(BarStatus stu) {
  _Status = stu;
  const BarLook& look = looks.at(size_t(stu));
  showButtons(*m_TableGameBarMgr, look, AutoOn);
  apply(look.chips, [this](bool on) { ChipObject->setActive(on); }, [this](bool isLocked) {
    for (const auto& chip : m_vecChip) chip->interactable = !isLocked;
  });
}

void BetBar::setAutoStatus(bool isAutoing) {
  AutoOn = isAutoing;
  setStatus(_Status);
}

void BetBar::setTotalBet(int64_t total) { m_TableGameBarMgr->SetTotalBet(int32_t(total)); }

void BetBar::clear() {
  setStatus(BarStatus::UNABLE);
  setTotalBet(0);
  m_TableGameBarMgr->SetWinMoneyNow(0);
}

}  // namespace betting
