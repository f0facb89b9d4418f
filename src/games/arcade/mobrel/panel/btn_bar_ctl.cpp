/*
 * Turns clicks into one remembered press, which the game's flow collects with pressed(), and shows
 * the bet, the win and the rules. SetBtnStates() keeps a string with a letter for each button and
 * hands it to the table; onUpdate() then combines the letters for the two spin buttons with the
 * credit and the second tap. A newer click replaces one that has not been collected, so presses do
 * not queue up.
 */
#include "games/arcade/mobrel/panel/btn_bar_ctl.h"

#include "app/text/localization_system.h"
#include "framework/game/bars/react.h"
#include "games/arcade/mobrel/table/sounds.h"

REGISTER_COMPONENT(mobrel::PXBtnBarCtl)

namespace mobrel {

void PXBtnBarCtl::onStart() {
  m_topBar->SetHomeBtnClickedCB({app->link.get(), &GameLink::leaveForLobby});
  m_topBar->SetInfoBtnClickedCB({this, [this] { info->OnInfoToggle(); }});
  info->opened.add({this, [this] {
    sounds::play("SD_NEWBD", 0.55f);
    fillRules();
  }});
  info->closed.add({this, [] { sounds::play("SD_011"); }});
  m_totalWin->SetRollingTime(PXSlotBarTotalWinScrollTime);
  for (const Btn btn : {SPIN, STOP, TAKE, START, MAX_SPIN, EXTRA_SPIN})
    m_table->btn(btn).SetOnClick({this, [this, btn] { press(btn); }});
  m_table->btn(ADD).SetOnClick({this, [this] { changeBet(ADD, 1); }});
  m_table->btn(MINUS).SetOnClick({this, [this] { changeBet(MINUS, -1); }});
  SetBtnStates(STATE_NONE);
}

void PXBtnBarCtl::fillRules() {
  const auto from = [this](const Ref<Label>& label, int32_t bet) {
    label->text =
        text::format(LocalizationSystem::GetLocalizedValue("id_rule_from"), {text::number(app->inMoney(bet), "N0")});
  };
  const Cmd_JoinedLobbyComplete& table = app->m_joinedLobbyCmp;
  for (size_t corner = 0; corner < m_cornerOdds.size(); ++corner)
    from(m_cornerOdds[corner], table.m_iSpecialBet[corner]);
  // The two lists may differ in length, and a tier needs both values: with 3 bets and 2
  // percentages, tiers 0 and 1 are filled and the rows from 2 on are hidden.
  const size_t tiers = std::min(table.m_sBonus.m_iBet.size(), table.m_sBonus.m_iPercent.size());
  for (size_t tier = 0; tier < m_bonusTotalBet.size(); ++tier) {
    m_bonusTotalBet[tier]->object().parent()->setActive(tier < tiers);
    if (tier >= tiers) continue;
    from(m_bonusTotalBet[tier], table.m_sBonus.m_iBet[tier]);
    // The percentage comes in hundredths, so 1500 is shown as 15%.
    m_bonusPercent[tier]->text = text::number(table.m_sBonus.m_iPercent[tier] / 100) + "%";
  }
}

void PXBtnBarCtl::SetBtnStates(std::string_view states) { m_table->SetBtnStates(m_states = states); }

void PXBtnBarCtl::onUpdate() {
  const bool isReady = app->gameState == GameApp::FST_READY,
             isFree = isReady || (app->gameState == GameApp::SND_READY && app->totalWin < 1);
  // MAX_SPIN needs credit for the highest bet on all fields, whatever level is chosen at the
  // moment.
  const bool paysMax = app->link->money() >= app->inMoney(kFields * kBetLevels.back());
  react(m_table->btn(MAX_SPIN), m_states.at(MAX_SPIN) == 'O' && paysMax);
  // press() begins to expect a second tap on STOP and TAKE; until that is over SPIN stays shut, so
  // a quick double tap does not start a roll.
  react(m_table->btn(SPIN), m_states.at(SPIN) == 'O' && !m_second.isExpected());
  m_fingerStart->setActive(m_table->btn(START).object().active() && m_table->btn(START).beEnable());
  m_fingerAddBet->setActive(m_beShowFingerAddBet && m_table->btn(ADD).beEnable());
  m_topBar->SetAllBtnsDisable(!isFree);
  m_totalBet->text = text::number(app->inMoney(app->totalBet()));
}

// --- the player's steps

void PXBtnBarCtl::press(Btn btn) {
  if (btn == STOP || btn == TAKE) m_second.expect();
  if (btn == MAX_SPIN) {
    m_beShowFingerAddBet = false;
    app->beSkipCornerLightup = false;
  }
  m_pressed = btn;
}

void PXBtnBarCtl::changeBet(Btn btn, int step) {
  m_beShowFingerAddBet = false;
  app->beSkipCornerLightup = false;
  const int level = app->curBetLevelIndex;
  // A button held down stops repeating at the end of the levels, before it sounds or counts as a
  // press.
  if (m_table->btn(btn).bePressHold() && (step > 0 ? level >= app->highestLevel() : level <= 0)) return;
  // The press is kept before the bet is tried, so readySnd() settles on ADD or MINUS even if the
  // change is refused.
  m_pressed = btn;
  if (!app->tryBet(kBetLevels[0])) return sounds::play("SD_008");
  sounds::play("SD_Bet2");
  app->setBetLevel(level + step);
}

void PXBtnBarCtl::SetSlotBarWinMoney(int32_t money, bool beNow) {
  beNow ? m_totalWin->SetTargetNumberNow(money) : m_totalWin->SetTargetNumber(money);
}

}  // namespace mobrel
