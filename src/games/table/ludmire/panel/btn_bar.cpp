/*
 * Keeps a tap on a stage button in m_pressed until the game's stage asks for it, while the bet and
 * automatic play are changed in GameApp directly. The stage hands in a string with one letter for
 * each button, in the order of Btn. Each frame onUpdate follows the automatic play first, then
 * narrows those states by what bet and money allow, and refreshes the total.
 */
#include "games/table/ludmire/panel/btn_bar.h"

#include <algorithm>
#include <array>

#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "framework/game/bars/react.h"
#include "games/table/ludmire/table/sounds.h"

REGISTER_COMPONENT(ludmire::PXBtnBar)

namespace ludmire {

void PXBtnBar::onStart() {
  constexpr std::array AUTO_SPIN_BTN_COUNTERS{10, 30, 50, 100};
  m_topBar->SetHomeBtnClickedCB({app->link.get(), &GameLink::leaveForLobby});
  m_topBar->SetInfoBtnClickedCB({this, [this] { info->OnInfoToggle(); }});
  info->opened.add({this, [this] {
    sounds::play("SD_E_OPENCARD");
    fillRules();
  }});
  info->closed.add({this, [] { sounds::play("SD_008"); }});
  m_dealBtn->SetOnClick({this, &PXBtnBar::deal});
  m_dealBtn->heldLong.add({this, [this] {
    if (!app->beGamePlaying) ShowAutoSpinPanel(!m_autoSpinPanel->shown());
  }});
  // Only remembered: a later press replaces an earlier one that nobody has asked for yet.
  for (const Btn btn : {COLLECT, HALF, WUP, DOUBLE})
    m_table->btn(btn).SetOnClick({this, [this, btn] { m_pressed = btn; }});
  m_table->btn(ADD).SetOnClick({this, [this] { changeBet(ADD, 1); }});
  m_table->btn(MINUS).SetOnClick({this, [this] { changeBet(MINUS, -1); }});
  // Stop lies where the deal button is, so a second tap meant for it could start a round; onUpdate
  // keeps Deal shut while such a tap is expected.
  m_table->btn(STOP).SetOnClick({this, [this] { m_second.expect(), app->beAutoPlay = false; }});
  for (size_t i = 0; i < AUTO_SPIN_BTN_COUNTERS.size(); ++i)
    m_autoSpinBtns.at(i)->SetOnClick({this, [this, games = AUTO_SPIN_BTN_COUNTERS[i]] { startAutoPlay(games); }});
  SetBtnStates(STATE_NONE);
}

void PXBtnBar::fillRules() {
  const auto& table = app->table;
  m_fivebarBet->text = text::format(LocalizationSystem::GetLocalizedValue("id_rule_each_credit_your_bet"),
                                    {text::number(app->inMoney(table.mOddsGate), "N0")});
  // The shortest of the three lists sets the limit, so none is read past its end.
  const size_t prizes = std::min({m_infoOdds.size(), table.mOddsTable1.size(), table.mOddsTable2.size()});
  for (size_t prize = 0; prize < prizes; ++prize) {
    const uint32_t usual = table.mOddsTable1[prize], better = table.mOddsTable2[prize];
    // The labels begin with the best hand and the odds with the lowest: of 11 labels, prize 0
    // fills number 10. Odds of 5 and 6 read "5 (6)", equal ones just "5".
    m_infoOdds[m_infoOdds.size() - 1 - prize]->text =
        text::number(usual, "N0") + (better == usual ? "" : " (" + text::number(better, "N0") + ")");
  }
}

void PXBtnBar::SetBtnStates(std::string_view states) {
  // During automatic play the stage's states are only stored, so that followAutoPlay can show the
  // latest ones when it ends.
  if (states != STATE_AUTO_PLAYING) {
    m_preAutoPlayBtnStates = states;
    if (m_beAutoplaying) return;
  }
  m_btnStates = states;
  m_table->SetBtnStates(states);
}

void PXBtnBar::onUpdate() {
  followAutoPlay();
  react(m_dealBtn, m_btnStates[DEAL] == 'O' && app->curBetLevelIndex != kNoBet && !m_second.isExpected());
  if (m_btnStates == STATE_TAKE_OR_DOUBLE)
    for (const SEL sel : {SEL_HALF, SEL_NORMAL, SEL_DOUBLE})
      react(Ref<Button>(m_table->btn(size_t(int(HALF) + sel))), app->means().offers(sel, app->win));
  const bool isIdle = !app->beAutoPlay && !app->beGamePlaying;
  m_topBar->SetAllBtnsDisable(!isIdle);
  // Fades only on a change; otherwise the fade would be started anew in each frame.
  if (const bool hints = isIdle && !m_autoSpinPanel->shown(); hints != m_autoSpinTip->shown())
    m_autoSpinTip->fade(hints);
  m_totalBet->text = text::number(app->inMoney(m_stake > 0 ? m_stake : app->bet()));
}

// --- the player's steps

void PXBtnBar::deal() {
  // With the panel open, a tap closes it and deals nothing.
  if (m_autoSpinPanel->shown()) return ShowAutoSpinPanel(false);
  m_pressed = DEAL;
}

void PXBtnBar::changeBet(Btn btn, int step) {
  const int before = app->curBetLevelIndex, highest = app->means().highestLevel(app->levels);
  // A button kept down stops at the highest or the lowest bet, while a single tap there still goes
  // on to levelFor.
  if (m_table->btn(size_t(btn)).bePressHold() && (step > 0 ? highest != kNoBet && before >= highest : before == 0))
    return;
  const int next = levelFor(before + step, highest);
  // The bet is checked before it is set. A level below 0 is checked as level 0, so betAt is not
  // asked for a negative one.
  if (const Refusal refusal = app->means().ofBet(app->betAt(std::max(next, 0)))) {
    sounds::play("SD_008");
    return TopViewModel::Tell(refusal.text(), {this, [this] { app->curBetLevelIndex = kNoBet; }});
  }
  app->setBetLevel(next);
  const auto rises = [&](uint32_t minBet) {
    // True only for the step that reaches the limit: with a limit of 50, going from 40 to 50
    // counts, but 50 to 60 does not. Coming from no bet does not count either.
    return before != kNoBet && app->betAt(before) < int64_t(minBet) && app->bet() >= int64_t(minBet);
  };
  sounds::play(rises(app->info.mMinBetForKioskJP) || rises(app->info.mMinBetForLocalJP) ? "SD_BIGBtn" : "SD_coin");
}

// --- rounds that go by themselves

void PXBtnBar::ShowAutoSpinPanel(bool be) {
  sounds::play(be ? "SD_autoSpin_panelExpand" : "SD_autoSpin_panelClose");
  m_autoSpinPanel->fade(be);
}

void PXBtnBar::startAutoPlay(int games) {
  m_autoSpinPanel->fade(false);
  app->beAutoPlay = true;
  // The counter holds the rounds left after the first one, so a choice of 10 shows 9.
  app->autoSpinCounter = games - 1;
  sounds::play("SD_autoSpin_panelClickItem");
}

void PXBtnBar::followAutoPlay() {
  m_autoSpinCounter->text = text::number(app->autoSpinCounter);
  if (m_beAutoplaying == app->beAutoPlay) return;
  // Has to change before SetBtnStates is called, which would otherwise only store the stage's
  // states and leave Stop on show.
  m_beAutoplaying = app->beAutoPlay;
  SetBtnStates(m_beAutoplaying ? std::string(STATE_AUTO_PLAYING) : m_preAutoPlayBtnStates);
}

// --- money

void PXBtnBar::SetSlotBarWinMoney(int64_t money) {
  // The exchange comes first in the condition, so m_win is kept up to date even when the sound is
  // switched off.
  if (std::exchange(m_win, money) != money && bePlaySlotBarWinScrollSound) sounds::playUnlessHeard("SD_SP120take_M_");
  m_totalWin->text = text::number(money);
}

void PXBtnBar::showStake(SEL sel, int32_t stake) {
  constexpr const char* kWords[]{"", "id_rule_half", "id_ludmire_all", "id_bar_double"};
  m_stake = stake;
  m_dealWord->setActive(sel == SEL_NONE);
  // SEL_NONE is -1 and takes word 0, SEL_DOUBLE takes word 3. The table ends there, so SEL_TAKE
  // must not be passed.
  m_stakeWord->text = LocalizationSystem::GetLocalizedValue(kWords[sel + 1]);
}

}  // namespace ludmire
