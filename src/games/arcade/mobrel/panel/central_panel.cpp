/*
 * Shows the bets, odds, winning frames, backgrounds and hold buttons from the app's state.
 * playWinEffect() clears the old marks before it sets new ones, while Recover() brings back just
 * the odds and the flashing of a round that was left. The flashing is a job of its own, which ends
 * either in ClearWinEffect() or, with the winning fields left lit, after fixBetFieldFlash().
 */
#include "games/arcade/mobrel/panel/central_panel.h"

#include "app/text/localization_system.h"

REGISTER_COMPONENT(mobrel::CentralPanel)

namespace mobrel {

void CentralPanel::onUpdate() {
  for (const auto& field : m_fields) field->setBet(app->inMoney(app->singleBet()));
}

void CentralPanel::showBg(PANEL_BG bg) {
  // The enum's value serves as the index, so m_panelBg must be in the order of PANEL_BG.
  for (size_t i = 0; i < m_panelBg.size(); ++i) m_panelBg[i]->setActive(i == size_t(bg));
}

void CentralPanel::showExtraLogo(bool be) {
  m_footLogobet->setActive(!be);
  m_footLogoExtra->setActive(be);
  const std::string price = text::number(app->inMoney(app->totalBet()), "N0");
  m_footLogoExtra->get<Label>()->text =
      text::format(LocalizationSystem::GetLocalizedValue("id_mobrel_hold_reels"), {price});
}

void CentralPanel::flashSlotBg() { m_slotBg->setActive(true); }

// --- the win

void CentralPanel::playWinEffect() {
  ClearWinEffect();
  const Str_WinInfo& wins = app->rollAck().m_sChanceWinInfo;
  for (size_t reel = 0; reel < kReels; ++reel) {
    m_winFrame[reel]->setActive(wins.m_cIsLineWin[reel] > 0);
    m_winCircleFrame[reel]->setActive(wins.m_cIsPairWin[reel] > 0);
  }
  showOdds();
  m_flashBetFieldJob = start(flashBetFields());
}

void CentralPanel::Recover() {
  showOdds();
  m_flashBetFieldJob = start(flashBetFields());
}

void CentralPanel::showOdds() {
  const Str_WinInfo& wins = app->rollAck().m_sChanceWinInfo;
  const Str_OddsShow& odds = wins.m_sWhereIsOdds[app->m_roll];
  for (size_t reel = 0; reel < kReels; ++reel) {
    // Slot 0 decides for the lines of all reels at once; the colour then sets the reels of the
    // winning line apart from the others.
    m_line[reel]->object().setActive(odds.m_sNum[0] > 0);
    m_line[reel]->color = wins.m_cIsLineWin[reel] > 0 ? winLineColor : otherLineColor;
  }
  for (size_t field = 0; field < kFields; ++field) m_fields[field]->showOdds(odds.m_sOdds[field], odds.m_sNum[field]);
}

void CentralPanel::ClearWinEffect() {
  m_flashBetFieldJob.stop();
  m_slotBg->setActive(false);
  for (size_t reel = 0; reel < kReels; ++reel)
    for (const auto& mark : {m_winFrame[reel], m_winCircleFrame[reel], Ref<Object>(m_line[reel]->object())})
      mark->setActive(false);
  for (const auto& field : m_fields) {
    field->showOdds(0, 0);
    field->light(false);
  }
}

Routine CentralPanel::flashBetFields() {
  // This is a copy, so the loop keeps its odds across the waits even if the app's answer changes.
  const std::vector<uint16_t> odds = app->rollAck().m_sChanceWinInfo.m_sWhereIsOdds[app->m_roll].m_sOdds;
  m_beFixed = false;
  for (bool isLit = true;; isLit = !isLit) {
    for (size_t field = 0; field < kFields; ++field)
      if (odds[field] > 0) m_fields[field]->light(isLit || m_beFixed);
    // A fix made during the wait is noticed after it: that pass lights the winning fields whatever
    // isLit says, and the job ends here.
    if (m_beFixed) co_return;
    co_await seconds(flashBetFieldTime);
  }
}

void CentralPanel::fixBetFieldFlash() { m_beFixed = true; }

// --- the hold buttons

void CentralPanel::showHoldBtns(bool be) {
  for (const auto& button : m_holdBtn) button->show(be);
}

void CentralPanel::enableHoldBtns(bool be) {
  for (const auto& button : m_holdBtn) button->enable(be);
}

void CentralPanel::markWinners() {
  // During the second roll a winning reel is marked only if it was held. If reels 0 and 1 win and
  // just reel 1 is held, reel 1 alone is marked; in the other states both are.
  for (size_t reel = 0; reel < kReels; ++reel)
    m_holdBtn[reel]->markWin(app->rollAck().m_sChanceWinInfo.takesPart(reel) &&
                             (app->gameState != GameApp::SND_PLAYING || app->m_holds[reel] == 1));
}

}  // namespace mobrel
