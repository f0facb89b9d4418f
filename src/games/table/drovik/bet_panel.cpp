/*
 * Shows the betting side of the table: the frames of the areas, the chip bar, two clocks and the
 * hand at the confirm button. setCoinUnitSent() has to run before the bar is used, because
 * BetUnit() and nextBetUnit() need a filled m_chips. The clocks leave the counting to
 * betting::CountDown and only draw what remaining() and total() tell them.
 */
#include "games/table/drovik/bet_panel.h"

#include "app/sound/sound_manager.h"

REGISTER_COMPONENT(Drovik_BetBtnHnd)
REGISTER_COMPONENT(Drovik_BetBarBtnMgr)
REGISTER_COMPONENT(Drovik_CountDownHnd)
REGISTER_COMPONENT(Drovik_WaitCountDown)
REGISTER_COMPONENT(Drovik_ConfirmPoint)

namespace {

constexpr Color kGreen{0.3f, 1, 0.35f, 1}, kOrange{1, 0.65f, 0.1f, 1}, kRed{1, 0.2f, 0.12f, 1};
constexpr float DEF_SHOW_TIMER_TIME = 0.5f, DEF_SHOW_NUM_TIME = 0.4f;

}  // namespace

// --- an area

void Drovik_BetBtnHnd::init() {
  SicBoArea::init();
  m_NoWinBG->setActive(false);
}

void Drovik_BetBtnHnd::ChangeAndShowCoin(int64_t bet) {
  SicBoArea::ChangeAndShowCoin(bet);
  // Green has to be set again here, as a win leaves the frame red.
  m_Frame->color = kGreen;
  rest(m_Frame, bet > 0);
}

void Drovik_BetBtnHnd::SetBetBtnFrameRewardMod() {
  // SicBoBoard reads this flag when it moves the chips; without it the winning stake would fly to
  // the bank as lost.
  m_bWin = true;
  m_Frame->color = kRed;
  rest(m_Frame, true);
  blink(m_Frame, 0, 0.5f);
}

// --- the bar

std::vector<Chip> Drovik_BetBarBtnMgr::chipsOf(const pX24_ThemeInfo& theme) {
  // Only levels from this list become chips. The colour goes by the place in the theme's own list,
  // so a level that is left out still uses one up: 10, 20, 50 give a blue 10 and a black 50.
  static constexpr int32_t DEF_BET_RANGE[] = {10, 50, 100, 500, 1000, 5000, 10000};
  static constexpr Chip::TypeColor kColors[] = {Chip::COLOR_BLUE,   Chip::COLOR_WATER,  Chip::COLOR_BLACK,
                                                Chip::COLOR_PURPLE, Chip::COLOR_YELLOW, Chip::COLOR_PINK,
                                                Chip::COLOR_ORANGE};
  std::vector<Chip> chips;
  const auto add = [&](int32_t value, size_t place) {
    chips.push_back({betting::wholeThousands(value), kColors[std::min<size_t>(place, 6)], value});
  };
  for (size_t place = 0; place < theme.m_vec_iBetLevel.size(); ++place)
    if (std::ranges::count(DEF_BET_RANGE, theme.m_vec_iBetLevel[place])) add(theme.m_vec_iBetLevel[place], place);
  if (!chips.empty()) return chips;
  // If no level fits, six neighbours are taken: 10 to 5000 when the least total is 10, else 50 to
  // 10000. Starting at 1 just reaches the end of the list.
  for (size_t place = theme.m_iMinTotalBet == 10 ? 0 : 1; chips.size() < 6; ++place) add(DEF_BET_RANGE[place], place);
  return chips;
}

void Drovik_BetBarBtnMgr::setCoinUnitSent(const pX24_ThemeInfo& theme) {
  // In hundredths, as BetUnit() divides by 100: a ratio of 100 makes a chip of 50 count as 50.
  m_ratio = theme.m_iMoneyRatio;
  m_txtMinBet->text = betting::wholeThousands(theme.m_iMinTotalBet);
  m_txtMaxBet->text = betting::wholeThousands(theme.m_iMaxTotalBet);
  BetLimitRoot->setActive(true);
  // A later theme still renews the ratio and the limits above, but keeps the first chips and their
  // click handler.
  if (!m_chips.empty()) return;  // the bar can only be given more
  m_TableGameBarMgr->SetChip(m_chips = chipsOf(theme));
  pX_TableGameBar::Instance().ChipEvent.set({this, [this](int32_t) { nextBetUnit(); }});
}

std::vector<betting::ChipKind> Drovik_BetBarBtnMgr::kinds() const {
  std::vector<betting::ChipKind> all;
  for (const Chip& chip : m_chips)
    all.push_back({chip.ChipValue, m_TableGameBarMgr->AllChip.at(size_t(chip.ChipColor))->get<Image>()->picture});
  return all;
}

void Drovik_BetBarBtnMgr::nextBetUnit() {
  m_iBetUnitIndex = (m_iBetUnitIndex + 1) % m_chips.size();
  // Two chips share a sound: index 0 and 1 play number 1, 2 and 3 number 2, and all later ones
  // number 3.
  SndMgr->Play("_changeBetUnit" + text::number(std::min<size_t>(m_iBetUnitIndex / 2, 2) + 1));
}

void Drovik_BetBarBtnMgr::setStatus(betting::BarStatus stu) {
  static constexpr betting::BarLooks kLooks =
      betting::usualLooks({.rebet = -1, .undo = 0, .twice = -1, .confirm = 0, .chips = 0, .clear = -1});
  const betting::BarLook& look = kLooks.at(size_t(stu));
  betting::showButtons(*m_TableGameBarMgr, look);
  m_TableGameBarMgr->SetChipBtnDisable(look.chips != betting::ENABLE_TRUE__VISIBLE_TRUE);
}

// --- the clocks

void Drovik_CountDownHnd::begin(int32_t cdTime, Callback<void()> callback) {
  m_txtNum->text = "";
  m_CountDownBG->color = kGreen;
  // The fade of hide() may still be running and would work against this one.
  tween::killOn(face);
  tween::fade(face, 1, DEF_SHOW_TIMER_TIME);
  startCD(cdTime, std::move(callback));
}

void Drovik_CountDownHnd::show() {
  const int32_t left = remaining();
  m_txtNum->text = text::number(left);
  m_txtNum->color = m_CountDownBG->color = left >= 10 ? kGreen : left >= 5 ? kOrange : kRed;
  // After the shared colour is set, so that the number alone starts invisible and fades in anew
  // while the background stays.
  m_txtNum->color.a = 0;
  tween::fade(m_txtNum, 1, DEF_SHOW_NUM_TIME);
  // Seconds 4 to 1 have one sound and 0 has the other.
  if (left < 5) plexaslib::SoundManager::Instance().PlaySound(left > 0 ? _countDown_5s : _countDown_0s);
}

void Drovik_CountDownHnd::hide() {
  m_txtNum->text = "";
  tween::killOn(face);
  tween::fade(face, 0, DEF_SHOW_TIMER_TIME);
}

void Drovik_WaitCountDown::show() {
  constexpr float kLength = 200;
  // The share of the wait that has passed: with 4 of 10 seconds left the bar is at 0.6 and the
  // marker at 120. total() must not be 0.
  Bar->fill = float(total() - remaining()) / float(total());
  BarStar->setPos({Bar->fill * kLength, 0, 0});
}

void Drovik_ConfirmPoint::StartCD(float delay) {
  // The flag stays set after the hand has appeared, so further calls change nothing until clear().
  if (!std::exchange(m_isPending, true)) invoke({this, [this] { m_PointHand->setActive(true); }}, delay);
}

void Drovik_ConfirmPoint::clear() {
  // Without this a hand still waiting for its delay would appear after the clearing.
  cancelInvokes();
  m_isPending = false;
  m_PointHand->setActive(false);
}
