/*
 * A click picks a new level, checks the credit against base bet times play label, and writes the
 * result to the slot bar and the labels before the owner's callback runs. SetBaseForce ends in the
 * same label update but runs no callback. changeTo keeps the index from before the change, which
 * GetJpOpenClose and the plus button's warning rely on. The buttons start disabled, and their
 * clicks are bound only by SetEventListener.
 */
#include "games/slots/gravona/slot_bar_cover.h"

#include <algorithm>

#include "app/config/common_string_table.h"
#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "framework/game/bars/react.h"
#include "framework/game/bars/slot_bar.h"
#include "framework/game/core/cmd_sender.h"
#include "games/slots/gravona/client.h"
#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/rules/game_data.h"

REGISTER_COMPONENT(GV_SlotBarCover)

namespace {

const std::vector<int32_t>& baseBets() { return GV_GameData::Instance().m_ThemeInfo.m_vecBaseBetRange; }

void warnNoCoins() {
  using plexaslib::GameErrorCode;
  TopViewModel::Instance().ShowMessageUI(TopViewModel::MessageUI_Priority::Warning,
                                         TopViewModel::MessageUI_BtnType::OnlyConfirm,
                                         GameErrorCode::GetMsg(GameErrorCode::ERRORID_COIN_NOT_ENOUGH));
}

}  // namespace

void GV_SlotBarCover::onStart() {
  using plexaslib::CommonStringTable;
  GlobalRes = GV_GlobalRes::Instance();
  SetGoldPosiNegaBtnsDisable(true);
  if (!pX_cmdSender::Instance().isLocalMode())
    m_uilGoldSymWord->text = CommonStringTable::GetMsg(CommonStringTable::PMBC_GOLD_SYMBOL);
}

void GV_SlotBarCover::SetEventListener() {
  m_btnGoldSymPositive->click.set({this, &GV_SlotBarCover::OnGoldSymPosiBtnClicked});
  m_btnGoldSymNegative->click.set({this, &GV_SlotBarCover::OnGoldSymNegaBtnClicked});
}

void GV_SlotBarCover::SetGoldPosiNegaBtnsDisable(bool bDisable) {
  react(m_btnGoldSymPositive, !bDisable);
  react(m_btnGoldSymNegative, !bDisable);
}

int32_t GV_SlotBarCover::GetNowBase() const { return baseBets().at(size_t(m_iCurrentBaseLevelIndex)); }

// Also runs when the level stays the same; both indices are then equal and GetJpOpenClose is
// false.
void GV_SlotBarCover::changeTo(size_t level) {
  m_iPreBaseLevelIndex = m_iCurrentBaseLevelIndex;
  m_iCurrentBaseLevelIndex = int32_t(level);
}

// The line bet is read from the play label. With a base bet of 88 and a line bet of 2, the credit
// must reach 176.
bool GV_SlotBarCover::pays(int64_t credit, size_t level) const {
  double lineBet = 0;
  text::parse(m_uilPlay->text, lineBet);
  return double(credit) >= baseBets().at(level) * lineBet;
}

void GV_SlotBarCover::SetBaseForce(int32_t iBase) {
  // What a low credit allows at a line bet of 1, whatever the theme's own base bets are.
  static constexpr int32_t allowed[] = {48, 68, 88, 108, 128};
  const int32_t credit = Gravona::GV_Client::Money();
  // A credit of 100 reaches 88 but not 108, so level 2 and base bet 88 replace iBase. Below 68 it
  // stays at level 0.
  size_t level = 0;
  while (level < 4 && credit >= allowed[level + 1]) ++level;
  if (level < 4) {
    iBase = allowed[level];
    changeTo(level);
  } else if (!baseBets().empty()) {
    // From a credit of 128 on, iBase stands and the index goes to the last bet not above it, which
    // needs ascending bets.
    const auto above = std::find_if(baseBets().begin(), baseBets().end(), [=](int32_t bet) { return bet > iBase; });
    changeTo(size_t(std::max<ptrdiff_t>(above - baseBets().begin() - 1, 0)));
  }
  SetGoldSymAndTotalPlayLabel(iBase);
}

void GV_SlotBarCover::OnGoldSymPosiBtnClicked() {
  if (baseBets().empty()) return;
  constexpr int32_t localCredit = 50'000;
  const int32_t credit = pX_cmdSender::Instance().isLocalMode() ? localCredit : Gravona::GV_Client::Money();
  const size_t level = size_t(m_iCurrentBaseLevelIndex) + 1;
  const bool known = level < baseBets().size();
  changeTo(known && pays(credit, level) ? level : 0);
  // Both indices are 0 only if the click began at level 0 and stayed there, so falling back from a
  // higher level shows no message.
  if (known && m_iCurrentBaseLevelIndex == 0 && m_iPreBaseLevelIndex == 0) warnNoCoins();
  SetGoldSymAndTotalPlayLabel(GetNowBase());
  if (m_actPosiBtnCB) m_actPosiBtnCB();
}

void GV_SlotBarCover::OnGoldSymNegaBtnClicked() {
  if (baseBets().empty()) return;
  const int32_t credit = Gravona::GV_Client::Money();
  // Level 0 wraps to the last: with five bets, 5 - 1 = 4. The loop then goes down to a level that
  // can be paid, or to 0.
  size_t level = size_t(m_iCurrentBaseLevelIndex ? m_iCurrentBaseLevelIndex : int32_t(baseBets().size())) - 1;
  while (level > 0 && !pays(credit, level)) --level;
  if (!pays(credit, level)) warnNoCoins();
  changeTo(level);
  SetGoldSymAndTotalPlayLabel(GetNowBase());
  if (m_actNegaBtnCB) m_actNegaBtnCB();
}

void GV_SlotBarCover::SetGoldSymAndTotalPlayLabel(int32_t GoldSymNum) {
  GlobalRes->m_SlotBar->m_iLines = GoldSymNum;
  m_uilGoldSymbol->text = text::number(GoldSymNum);
  m_uilTotalPlay->text = text::number(GlobalRes->m_SlotBar->GetNowTotalBet());
}
