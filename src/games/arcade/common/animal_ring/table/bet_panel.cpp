#include "games/arcade/common/animal_ring/table/bet_panel.h"

#include <charconv>
#include <ranges>

#include "framework/game/round/bet_bar.h"
#include "games/arcade/common/animal_ring/stage/showing.h"

REGISTER_COMPONENT(animal_ring::BetBtnHnd)
REGISTER_COMPONENT(animal_ring::HistorySlot)
REGISTER_COMPONENT(animal_ring::BetPanelMgr)
REGISTER_COMPONENT(animal_ring::BetBarBtnMgr)

namespace animal_ring {
namespace {

constexpr Vec3 m_v3HidPos{0, 640, 0};
constexpr Color kGrey{0.5f, 0.5f, 0.5f, 1};

constexpr betting::BarLooks kBarLooks =
    betting::usualLooks({.rebet = -1, .undo = 0, .twice = -1, .confirm = 0, .chips = 0, .clear = -1});

}  // namespace

// --- a position

void BetBtnHnd::init(int betIndex, int32_t odds, Status status) {
  m_iBetIndex = betIndex;
  showSprite(*m_sptSymbol, betIndex < kMainBets ? GetAnimalSpriteName(4 - betIndex % 4, 1 + betIndex / 4)
                                                : GetPokerSpriteName(betIndex - kMainBets));
  setOdds(odds), setBet(0), setStatus(status);
}

void BetBtnHnd::setBet(int32_t money) {
  constexpr const char* kSprites[] = {"bet_red", "bet_green", "bet_yellow", "bet_blue"};
  m_hasBet = money > 0;
  m_txtBet->text = text::number(money);
  m_sptBg->show(m_hasBet ? kSprites[m_iBetIndex / 4] : "bet_gray");
}

void BetBtnHnd::setStatus(Status status) {
  constexpr Color DEF_COLOR_ODDS_DARK{0, 0.5f, 0.5f, 1},
      DEF_COLOR_RESULT_DARK{0.39215687f, 0.39215687f, 0.39215687f, 1};
  const bool isDark = status == LOCK_DARK || status == LOCK_RESULT;
  m_Btn->interactable = status == CAN_CLICK;
  m_sptBg->color = m_sptSymbol->color = m_txtBet->color = status == LOCK_RESULT ? DEF_COLOR_RESULT_DARK
                                                          : isDark              ? kGrey
                                                                                : Color{};
  m_txtOdds->color = isDark                       ? DEF_COLOR_ODDS_DARK
                     : status == LOCK_CHANGE_ODDS ? hueOf(COLOR_YELLOW)
                                                  : Color{0, 1, 1, 1};
}

void BetBtnHnd::press() {
  constexpr double kFirstWait = 0.4, kWait = 0.1;
  if (!m_Btn->interactable) return;
  nextTime = Clock::now() + (nextTime == 0 ? kFirstWait : kWait);
  m_cbOnBtnPressed();
}

void BetBtnHnd::onUpdate() {
  if (!m_Btn->held())
    nextTime = 0;
  else if (Clock::now() > nextTime)
    press();
}

// --- the panel

void HistorySlot::SetHistoryData(const HistoryItem& round) {
  const int times = round.m_prizeType == PRIZE_EXTRA_ODDS ? round.m_extraOddsPrizeOdds : 0;
  showSprite(*_animalSprite, historySpriteName(round));
  showSprite(*_poker, GetPokerSpriteName(round.m_pokerPrize));
  showSprite(*_odds, times >= 2 && times <= 4 ? text::number(times) + "x" : "");
  _freeCount->text = round.m_prizeType == PRIZE_FREE_RUN ? text::number(int(round.m_freeRunCounts)) : "";
}

void BetPanelMgr::SetHistory() {
  for (size_t i = 0; i < _historyItem.size(); ++i) {
    const bool isShown = i < _historyList.size() && !(m_bSkipsEmptyRounds && _historyList[i] == HistoryItem{});
    _historyItem[i]->object().setActive(isShown);
    if (isShown) _historyItem[i]->SetHistoryData(_historyList[i]);
  }
}

void BetPanelMgr::UpdateHistoryList(const HistoryItem& round) {
  if (!_historyList.empty()) _historyList.pop_back();
  _historyList.insert(_historyList.begin(), round);
}

void BetPanelMgr::ShowPanel(const Odds& odds, Callback<void()> isIn) {
  SetHistory();
  for (int bet = 0; bet < kBets; ++bet) m_vecBetBtn[size_t(bet)]->init(bet, odds.of(bet), BetBtnHnd::LOCK_DARK);
  tween::killOn(m_panelBetPanel);
  m_panelBetPanel->setPos(m_v3HidPos);
  m_panelBetPanel->setActive(true);
  tween::move(m_panelBetPanel, {}, DEF_SHOW_TIME).onDone(std::move(isIn));
}

void BetPanelMgr::ClosePanel() {
  tween::killOn(m_panelBetPanel);
  const auto hide = [this] { m_panelBetPanel->setActive(false); };
  tween::move(m_panelBetPanel, m_v3HidPos, DEF_FADE_OUT_TIME).ease(Ease::InQuad).onDone({this, hide});
}

void BetPanelMgr::setAllStatus(BetBtnHnd::Status status) {
  for (const auto& button : m_vecBetBtn) button->setStatus(status);
}

void BetPanelMgr::showStopBetting() {
  for (const auto& button : m_vecBetBtn)
    button->setStatus(button->hasBet() ? BetBtnHnd::LOCK_BRIGHT : BetBtnHnd::LOCK_DARK);
}

// --- the bar

std::vector<UnitType> BetBarBtnMgr::unitsOf(std::string_view unitBet, int32_t mainMinBet, int32_t ratio) {
  std::vector<UnitType> units;
  for (const auto piece : std::views::split(unitBet, ',')) {
    const std::string written = text::replaced(std::string(piece.begin(), piece.end()), " ", "");
    int32_t money = 0;
    std::from_chars(written.data(), written.data() + written.size(), money);
    if (money > 0) units.push_back({written, money});
  }
  if (!units.empty()) return units;
  for (const int32_t tenths :
       mainMinBet == 1 ? std::array{1, 5, 10, 50, 100, 500} : std::array{5, 10, 50, 100, 500, 1000})
    units.push_back({text::number(tenths * ratio / kTenths), tenths * ratio / kTenths});
  return units;
}

void BetBarBtnMgr::setBetUnit(const std::vector<UnitType>& units) {
  if (m_iBetUnit) return;  // joined anew: the bar has them
  m_TableGameBarMgr->SetChip(units);
  chooseUnit(units.front().UnitValue);
  pX_TableGameBar::Instance().UnitEvent.set(
      {this, [this](int32_t money) { SndMgr->Play("_Unit"), chooseUnit(money); }});
}

void BetBarBtnMgr::chooseUnit(int32_t money) {
  m_iBetUnit = money;
  m_txtBetUnit->text = "x" + text::number(money);
}

void BetBarBtnMgr::setStatus(betting::BarStatus status) {
  const betting::BarLook& look = kBarLooks[size_t(status)];
  const bool isOpen = look.chips == betting::ENABLE_TRUE__VISIBLE_TRUE;
  betting::showButtons(*m_TableGameBarMgr, look);
  m_TableGameBarMgr->SetUnitBtnDisable(!isOpen);
  m_TableGameBarMgr->SetTakeBtnActive(false);
  m_txtBetUnit->color = isOpen ? Color{} : kGrey;
}

void BetBarBtnMgr::offerTake() {
  setStatus(betting::BarStatus::UNABLE);
  m_TableGameBarMgr->SetTakeBtnDisable(false);
  m_TableGameBarMgr->SetTakeBtnActive(true);
}

}  // namespace animal_ring
