#include "games/slots/common/round/slot_round.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/config/refusal.h"
#include "app/top/top_view_model.h"
#include "games/slots/common/reels/symbol_ctrl.h"
#include "games/slots/common/rules/error_codes.h"
#include "lobby/news/ticker.h"

using plexaslib::GameErrorCode;

SlotRound::SlotRound() {
  using enum slot::ErrorCode;
  refusals = {.messages = {{int32_t(PLAYER_BET_OUT_OF_RANGE), GameErrorCode::BET_ERROR_DATA},
                           {int32_t(PLAYER_BET_LEVEL), GameErrorCode::BET_ERROR_DATA},
                           {int32_t(PLAYER_MONEY_NOT_ENOUGH_BET), GameErrorCode::ERRORID_COIN_NOT_ENOUGH},
                           {int32_t(PLAYER_BANKRUPTCY), GameErrorCode::ERRORID_COIN_NOT_ENOUGH},
                           {int32_t(PLAYER_MONEY_OVER_MAXGATE), GameErrorCode::JOINGAME_MONEY_IS_ABOVE_MAXIMUM},
                           {int32_t(PLAYER_DOUBLE_OVER_MAXGATE), GameErrorCode::JOINGAME_MONEY_IS_ABOVE_MAXIMUM},
                           {int32_t(PLAYER_MONEY_UNDER_MINGATE), GameErrorCode::JOINGAME_MONEY_IS_BELOW_MINIMUM}},
              .others = [](int32_t code) { return refusalText(slot::ErrorCode(code)); }};
}

void SlotRound::beginCount(int32_t first, int32_t period) {
  stopAll();
  Link->stopWaiting();
  Link->count.begin(first, period);
}

void SlotRound::tellOutOfStep(int32_t messageCode) {
  TopViewModel::Tell(GameErrorCode::GetMsg(messageCode), {this, [this] { Bars->SetAllBtnsDisable(false); }});
}

bool SlotRound::takeScreenKey(int32_t key) const {
  constexpr int32_t kHideKeys = -1, kHideNews = -2, kShowNews = -3;
  if (key == kHideKeys)
    Cheats->object().find("CheatBtn")->get<Image>()->color = {0, 0, 0, 1.f / 255};  // it can still be touched
  else if (const Ref<TopViewBroadCast> ticker = TopViewBroadCast::Instance())
    if (key == kHideNews || key == kShowNews) ticker->object().setActive(key == kShowNews);
  return key < 0;
}

void SlotRound::takeState(int32_t state) {
  play.m_iState = state;
  answered();
}

static uint8_t symbolShownAt(const ReelSet& reels, int entry) {
  const Ref<Picture> shown = reels.cell(entry).image().picture;
  for (uint8_t symbol = 0; shown && symbol < slot::kNoCell; ++symbol)
    if (reels.picture(symbol) == shown) return symbol;
  return 0;
}

slot::Face SlotRound::checked(slot::Face face) const {
  const auto isKnown = [this](uint8_t symbol) { return bool(WheelMgr->picture(symbol)); };
  if (face.size() == WheelMgr->face().size() && std::ranges::all_of(face, isKnown)) return face;
  if (step() != WAIT_JOIN_COMPLETE) throw Error("the reels have no such face");

  // Who joins may get no face, or a part of one: the other cells stay as the reels have opened.
  face.resize(WheelMgr->face().size(), slot::kNoCell);
  for (int entry = 0; entry < int(face.size()); ++entry)
    if (uint8_t& symbol = face[size_t(entry)]; !isKnown(symbol)) symbol = symbolShownAt(*WheelMgr, entry);
  return face;
}

void SlotRound::takeWin(int32_t win, int64_t maxOdds, bool isFree) {
  takeWinIf(maxOdds < 0 || win <= maxOdds * Bars->bottom().GetNowTotalBet(), win, isFree);
}

void SlotRound::takeWinIf(bool isPossible, int32_t win, bool isFree) {
  if (win < 0) throw Error("a win is below 0");
  play.m_iTotalWin = win;
  isPossible ? answered() : Link->leaveWith(wrongWinText(isFree));
}

void SlotRound::takeFreeWin(int32_t win, int64_t maxOdds) {
  const int64_t total = int64_t(play.m_iTotalWin) + win;
  if (total > INT32_MAX) throw Error("the free games have won too much");
  takeWin(win, maxOdds, true);
  play.m_iFreeWin = win;
  play.m_iTotalWin = int32_t(total);
}

std::string SlotRound::wrongWinText(bool isFree) {
  const int32_t code =
      isFree ? GameErrorCode::SERVER_DATA_ERROR_FREEGAME_SPIN_ACK : GameErrorCode::SERVER_DATA_ERROR_MAINGAME_SPIN_ACK;
  return GameErrorCode::withNumber(code);
}

std::vector<int32_t> SlotRound::withoutFirstZero(std::vector<int32_t> levels) {
  if (const auto zero = std::ranges::find(levels, 0); zero != levels.end()) levels.erase(zero);
  return levels;
}

std::string SlotRound::errorText(int32_t code) const {
  const auto found = refusals.messages.find(code);
  const std::string words = found != refusals.messages.end()
                                ? text::format(refusals.withMessage, {GameErrorCode::GetMsg(found->second), code})
                                : refusals.others(code);
  return text::format(refusals.withAny, {words, code});
}

void SlotRound::_showError(int32_t code, Callback<void()> confirmed) const {
  TopViewModel::warn(errorText(code), std::move(confirmed));
}

// For want of money nobody has to go: the bar lowers the bet. After any other refusal the round can't go on, and its
// reels stop behind the message.
void SlotRound::onRefused(int32_t code, uint8_t) {
  if (step() == WAIT_SPIN_ACK && lacksMoney()) return chargeFailed(play.m_vecReelMatrix);
  Link->leaveWith(errorText(code));
  spinRefused();
}
