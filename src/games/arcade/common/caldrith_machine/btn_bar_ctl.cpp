/*
 * Keeps the credit in step with the player's bets, and on each update decides from those bets and
 * the current screen which of the top bar's buttons work.
 */
#include "games/arcade/common/caldrith_machine/btn_bar_ctl.h"

#include "framework/game/bars/top_bar.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"

REGISTER_COMPONENT(caldrith_machine::BtnBarCtl)

namespace caldrith_machine {

void BtnBarCtl::onStart() {
  m_topBar->SetHomeBtnClickedCB({this, [this] { home(); }});
  m_topBar->SetInfoBtnClickedCB({this, [this] { info(); }});
  m_exitGameBtn->SetOnClick({this, [this] { m_data->m_beLeaveMainGameTriger = true; }});
}

// Only the difference to the bets laid before is staked, so it has to be worked out before the old
// ones are overwritten: at a ratio of 2, going from 30 to 50 stakes 40.
void BtnBarCtl::lay(const Bets& bets) {
  purse().stake((sumOf(bets) - sumOf(m_data->bet)) * m_data->theme().ratio());
  m_data->bet = bets;
}

Purse& BtnBarCtl::purse() const { return m_topBar->purse; }

void BtnBarCtl::payOut(int64_t money, float scrollTime) {
  m_topBar->SetMoneyRollingTime(scrollTime);
  purse().count(money, Purse::Rolling);
}

void BtnBarCtl::onUpdate() {
  // The lobby record must be there first, as beDirectJoinRoom() throws without it.
  if (!m_data->cmdJoinedLobbyCmp) return;
  const bool hasBets = sumOf(m_data->bet) > 0, inRooms = !m_data->beDirectJoinRoom();
  m_topBar->SetHomeBtnDisable(inRooms && !inMainGame ? m_data->beForceDisableHomeBtn : hasBets);
  if (inRooms) m_topBar->SetInfoBtnDisable(!inMainGame);
  m_exitGameBtn->object().setActive(inRooms && inMainGame);
  m_exitGameBtn->SetEnable(!hasBets);
}

}  // namespace caldrith_machine
