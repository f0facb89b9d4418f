#include "lobby/minigames/sicbo/bet_console.h"

#include <algorithm>

#include "app/config/common_string_table.h"
#include "lobby/minigames/sicbo/game_data.h"
#include "lobby/minigames/window.h"

REGISTER_COMPONENT(MGSicbo_BetConsoleCtrl)
REGISTER_COMPONENT(MGSicbo_BetInfoMgr)
REGISTER_COMPONENT(MGSicbo_BtnClickZoomIn)

static constexpr uint32_t kBothSidesText = 71022, kNoAmountText = 71024;

void MGSicbo_BetConsoleCtrl::startBet(sicbo::BetType lockOn) {
  const std::vector<int32_t>& levels = MGSicbo_GameData::Instance().m_vec_iBetLevel;
  for (size_t i = 0; i < m_txtChips.size(); ++i) {
    m_txtChips[i]->object().setActive(i < levels.size());
    if (i < levels.size()) m_txtChips[i]->text = MiniGame::MoneyToString(levels[i]);
  }
  m_lockOn = lockOn;
  m_bCanBet = true;
  setSelect(sicbo::NONE);
}

void MGSicbo_BetConsoleCtrl::endnBet() {
  m_bCanBet = false;
  setSelect(sicbo::NONE);
}

void MGSicbo_BetConsoleCtrl::setSelect(sicbo::BetType side) {
  constexpr float kLate = 1;
  m_select = side;
  if (side == sicbo::NONE && m_Console->activeSelf()) {
    m_Guard->setActive(true);  // the lobby's icons lie below the chips, and a late tap must not open one of them
    tween::call(m_Guard, kLate, {this, [this] { m_Guard->setActive(false); }});
  }
  m_Console->setActive(side != sicbo::NONE);
  for (const sicbo::BetType each : {sicbo::SMALL, sicbo::BIG}) {
    m_hints.at(each)->setActive(m_bCanBet && (m_lockOn == sicbo::NONE || m_lockOn == each));
    m_highLights.at(each)->setActive(each == side);
    m_inputFields.at(each)->object().setActive(each == side);
  }
  setBet(0);
}

void MGSicbo_BetConsoleCtrl::setBet(int64_t bet) {
  m_iBet = int32_t(std::clamp<int64_t>(bet, 0, INT32_MAX));
  if (m_select != sicbo::NONE) m_inputFields.at(m_select)->text = text::number(m_iBet);
  m_Clear->setActive(m_iBet != 0);
  m_Rebet->setActive(m_iBet == 0);
}

void MGSicbo_BetConsoleCtrl::betFieldClick(bool isBig) {
  m_Sounds->playByName("clickBetType");
  if (!m_bCanBet) return;
  const sicbo::BetType side = isBig ? sicbo::BIG : sicbo::SMALL;
  if (m_lockOn != sicbo::NONE && m_lockOn != side)
    return m_banner->showMsg(plexaslib::CommonStringTable::GetMsg(kBothSidesText));
  setSelect(side == m_select ? sicbo::NONE : side);
}

void MGSicbo_BetConsoleCtrl::chipClick(int32_t slot) {
  m_Sounds->playByName("clickChip");
  setBet(int64_t(m_iBet) + MGSicbo_GameData::Instance().m_vec_iBetLevel.at(size_t(slot)));
}

void MGSicbo_BetConsoleCtrl::numBoardClick() {
  m_Sounds->playByName("clickInputNum");
  m_inputFields.at(m_select)->focused = true;
}

void MGSicbo_BetConsoleCtrl::numInputEnd(const std::string& typed) {
  int64_t amount = m_iBet;
  text::parse(typed, amount);
  setBet(amount);
}

void MGSicbo_BetConsoleCtrl::doubleClick() {
  m_Sounds->playByName("clickDouble");
  setBet(int64_t(m_iBet) * 2);
}

void MGSicbo_BetConsoleCtrl::rebetClick() {
  m_Sounds->playByName("clickDouble");
  if (const std::vector<int32_t>& last = MGSicbo_GameData::Instance().m_vec_iMyBet; !last.empty()) setBet(last.back());
}

void MGSicbo_BetConsoleCtrl::clearClick() {
  m_Sounds->playByName("clickClear");
  setBet(0);
}

void MGSicbo_BetConsoleCtrl::betClick() {
  m_Sounds->playByName("clickBet");
  if (m_iBet < 1) return m_banner->showMsg(plexaslib::CommonStringTable::GetMsg(kNoAmountText));
  dgSendBetReq(m_iBet, m_select);
}

void MGSicbo_BetInfoMgr::updateTotalBetInfo() {
  const MGSicbo_GameData& data = MGSicbo_GameData::Instance();
  const auto show = [this](sicbo::BetType side, int32_t players, const std::string& total) {
    MiniGame::labelAt(*m_sides.at(side), "Players").text = text::number(players);
    MiniGame::labelAt(*m_sides.at(side), "Total").text = total;
  };
  m_RoundNum->text = text::format("#{0}", {data.m_uiRoundNum});
  show(sicbo::SMALL, data.totals.m_iTotalPlayerSmall, data.totals.m_strTotalBetSmall);
  show(sicbo::BIG, data.totals.m_iTotalPlayerBig, data.totals.m_strTotalBetBig);
}

void MGSicbo_BetInfoMgr::updateSelfBetInfo() {
  const MGSicbo_GameData& data = MGSicbo_GameData::Instance();
  for (const sicbo::BetType side : {sicbo::SMALL, sicbo::BIG})
    MiniGame::labelAt(*m_sides.at(side), "Mine").text = text::number(data.m_iBetType == side ? data.m_iTotalBet : 0);
}

void MGSicbo_BetInfoMgr::setSqueeze(bool isOn) { MGSicbo_GameData::Instance().m_bSqueezing = isOn; }

void MGSicbo_BtnClickZoomIn::onCreate() {
  object().get<Button>()->click.add({this, [this, rest = object().scale()] {
    tween::killOn(object());
    object().setScale(rest * 1.25f);
    tween::scale(object(), rest, m_fSec);
  }});
}
