#include "games/table/common/roulette_table/bet_bar_btn_mgr.h"

#include <algorithm>
#include <charconv>
#include <map>

#include "framework/game/round/bet_bar.h"

REGISTER_COMPONENT(RL_BetBarBtnMgr)

namespace {

const std::map<int32_t, Chip::TypeColor> DEF_RIGHT_BET_VALUE{
    {5, Chip::COLOR_RED},      {10, Chip::COLOR_BLUE},     {50, Chip::COLOR_WATER},  {100, Chip::COLOR_BLACK},
    {500, Chip::COLOR_PURPLE}, {1000, Chip::COLOR_YELLOW}, {5000, Chip::COLOR_PINK}, {10000, Chip::COLOR_ORANGE}};

// The racetrack and the history go with the chips.
constexpr betting::BarLooks kBarLooks =
    betting::usualLooks({.rebet = -1, .undo = 0, .twice = 0, .confirm = 0, .chips = 0, .clear = -1});

}  // namespace

void RL_BetBarBtnMgr::onStart() {
  pX_TableGameBar::Instance().ChipEvent.set({this, &RL_BetBarBtnMgr::nextBetUnit});
  m_barMgr->SetOddsBtnActive(false);
  m_barMgr->SetClearBtnActive(false);
  setStatus(betting::BarStatus::UNABLE);
}

roulette_table::Numbers RL_BetBarBtnMgr::unitsOf(int32_t minBet, std::string_view betLevel) {
  if (betLevel.empty())
    return minBet == 10 ? roulette_table::Numbers{10, 50, 100, 500, 1000, 5000}
                        : roulette_table::Numbers{50, 100, 500, 1000, 5000, 10000};
  roulette_table::Numbers units;
  for (size_t from = 0, to; from <= betLevel.size(); from = to + 1) {
    to = std::min(betLevel.find(';', from), betLevel.size());
    std::from_chars(betLevel.data() + from, betLevel.data() + to, units.emplace_back(0));
  }
  return units;
}

void RL_BetBarBtnMgr::init(roulette_table::Numbers units) {
  if (!DEF_BET_UNIT.empty()) return;  // joined again: the bar has its chips
  DEF_BET_UNIT = std::move(units);
  m_iBetUnit = DEF_BET_UNIT.front();
  std::vector<Chip> chips;
  for (const int32_t unit : DEF_BET_UNIT)
    if (const auto colour = DEF_RIGHT_BET_VALUE.find(unit); colour != DEF_RIGHT_BET_VALUE.end())
      chips.push_back({betting::shortAmount(unit), colour->second, unit});
  if (!chips.empty()) m_barMgr->SetChip(chips);
}

void RL_BetBarBtnMgr::nextBetUnit(int32_t centUnit) {
  const size_t place = size_t(std::ranges::find(DEF_BET_UNIT, centUnit) - DEF_BET_UNIT.begin());
  SndMgr->Play(place < 2 || place == DEF_BET_UNIT.size() ? "SE_UNIT_LV1" : place < 4 ? "SE_UNIT_LV2" : "SE_UNIT_LV3");
  m_iBetUnit = centUnit;
}

void RL_BetBarBtnMgr::setStatus(betting::BarStatus stu, Take take) {
  betting::BarLook look = kBarLooks[size_t(stu)];
  if (take != Take::None) look.confirm = betting::ENABLE_FALSE__VISIBLE_FALSE;
  betting::showButtons(*m_barMgr, look);
  const bool isOpen = look.chips == betting::ENABLE_TRUE__VISIBLE_TRUE;
  track->button->interactable = history->button->interactable = isOpen;
  m_barMgr->SetChipBtnDisable(!isOpen);
  m_barMgr->SetTakeBtnActive(take != Take::None);
  m_barMgr->SetTakeBtnDisable(take != Take::CANTAKE);
  m_barMgr->SetTakeLightBtnActive(take == Take::CANTAKE);
}
