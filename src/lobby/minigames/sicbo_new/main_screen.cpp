/*
 * Shows the second game's round: bets and totals, dice, result, the automatic bet, the menu and
 * the record pages. Events of the game data drive it, and onEnable draws the present state for a
 * window that opens in mid-round. The state itself lives in the data singleton and in the window's
 * automatic bet; the screen keeps little more than the chosen number of times. A draw enters the
 * data when the dice start, but the main history waits for them to stop.
 */
#include "lobby/minigames/sicbo_new/main_screen.h"

#include <algorithm>

#include "lobby/minigames/sicbo_new/game_data.h"

REGISTER_COMPONENT(FireAnimation)
REGISTER_COMPONENT(UIMainRaduDovev)
REGISTER_COMPONENT(UIRecordPage)

Routine FireAnimation::fire() {
  // Half the size to either side of the middle, so the fireworks spread over the whole field.
  const Vec2 reach = object().size() * 0.5f;
  for (const Ref<Object>& firework : object().children()) {
    firework->setPos({Random::global().range(-reach.x, reach.x), Random::global().range(-reach.y, reach.y)});
    firework->get<Particles>()->play();
    m_Sounds->playByName("Firework");
    co_await seconds(0.3);
  }
}

void UIMainRaduDovev::onCreate() {
  MGSicbo_New_GameData& data = MGSicbo_New_GameData::Instance();
  const auto on = [this](Event<>& event, auto handler) { MiniGame::whileShown(*this, event, handler); };
  on(data.dgBetting, &UIMainRaduDovev::onBetting);
  on(data.dgUpdateBetInfo, &UIMainRaduDovev::UpdateBetInfo);
  on(data.dgUpdateBetInfo, &UIMainRaduDovev::SetupBetButtonEnable);
  on(data.dgBetAck, &UIMainRaduDovev::UpdateBetInfo);
  on(data.dgBetAck, &UIMainRaduDovev::AutoButtonEnable);
  on(data.dgStopBetting, &UIMainRaduDovev::SetupBetButtonEnable);
  // Only the dice move here. The record is already in the list, and showing the history now would
  // give the draw away.
  on(data.dgDrawing,
     [](UIMainRaduDovev& screen) { screen.m_DiceCtrl->rollDice(MGSicbo_New_GameData::Instance().m_newRecord); });
  on(data.dgResulting, &UIMainRaduDovev::ShowResultMoney);
  on(m_DiceCtrl->dgFinishRoll, &UIMainRaduDovev::ShowResultFire);
  m_chips->packChosen.set({this, &UIMainRaduDovev::showAutoTime});
}

void UIMainRaduDovev::onEnable() {
  UpdateBetInfo();
  m_History->showRecord(MGSicbo_New_GameData::Instance().m_vec_Record);
  // Needed as well as the next call, which clears an old result only while bets are open.
  clearResult();
  SetupBetButtonEnable();
  AutoButtonDisable();
  m_MenuBtn->interactable = true;  // the window may have closed while the menu moved
}

void UIMainRaduDovev::onBetting() {
  m_DiceCtrl->fadeOutDice();
  SetupBetButtonEnable();
  AutoButtonDisable();
}

void UIMainRaduDovev::UpdateBetInfo() {
  const MGSicbo_New_GameData& data = MGSicbo_New_GameData::Instance();
  const auto show = [this](sicbo::BetType side, const std::string& total, int32_t players, int32_t own) {
    const Object& field = *m_sides.at(side);
    // A total that is no number leaves the label as it was.
    if (int64_t amount = 0; text::parse(total, amount))
      MiniGame::labelAt(field, "Total").text = text::number(amount, "N0");
    MiniGame::labelAt(field, "Players").text = text::format("( {0:N0} )", {players});
    MiniGame::labelAt(field, "Mine").text = text::number(own, "N0");
  };
  m_RoundNumText->text = text::format("#{0}", {data.m_uiRoundNum});
  show(sicbo::SMALL, data.totals.m_strTotalBetSmall, data.totals.m_iTotalPlayerSmall, data.TotalBet_Small);
  show(sicbo::BIG, data.totals.m_strTotalBetBig, data.totals.m_iTotalPlayerBig, data.TotalBet_Big);
}

void UIMainRaduDovev::ShowResultFire() {
  const sicbo::Records& all = MGSicbo_New_GameData::Instance().m_vec_Record;
  m_History->showRecord(all);
  coverLoser();
  // The newest record is the draw just rolled, and its side serves as the index: false is small,
  // true is big.
  if (!all.empty()) m_sides.at(all.back().m_bIsBig)->first<FireAnimation>()->ShowFire();
}

void UIMainRaduDovev::ShowResultMoney() {
  m_TotalWinMoneyText->object().parent()->setActive(true);
  m_TotalWinMoneyText->text = text::number(MGSicbo_New_GameData::Instance().m_iTotalWin, "N0");
  // Covers the loser once more for a window opened after the roll, which had no dgFinishRoll to do
  // it.
  coverLoser();
}

void UIMainRaduDovev::coverLoser() {
  const sicbo::Records& all = MGSicbo_New_GameData::Instance().m_vec_Record;
  if (all.empty()) return;
  m_sides.at(sicbo::SMALL)->find("Dark")->setActive(all.back().m_bIsBig);
  m_sides.at(sicbo::BIG)->find("Dark")->setActive(!all.back().m_bIsBig);
}

void UIMainRaduDovev::clearResult() {
  for (const Ref<Object>& side : m_sides) side->find("Dark")->setActive(false);
  m_TotalWinMoneyText->object().parent()->setActive(false);
}

void UIMainRaduDovev::SetupBetButtonEnable() {
  const bool isBetting = MGSicbo_New_GameData::Instance().isBetting();
  for (const Ref<Object>& side : m_sides) side->get<Button>()->interactable = isBetting;
  // Runs with each update too, so the old result goes as soon as bets are open.
  if (isBetting) clearResult();
}

// --- the automatic bet

void UIMainRaduDovev::showAuto(bool isRunning, bool canChoose) {
  m_StopAuto->object().setActive(isRunning);
  m_AddAutoTime->interactable = m_MinusAutoTime->interactable = canChoose;
  m_chips->offerPacks(canChoose);
  // Reads AutoTimeTmp, so callers that change the number must do so before they call this.
  m_StartAuto->interactable = canChoose && AutoTimeTmp > 0;
}

// Choosing a pack leads straight to showAutoTime; a number set from elsewhere comes through here,
// so that no pack stays chosen beside it.
void UIMainRaduDovev::setAutoTime(int32_t times) {
  m_chips->dropPack();
  showAutoTime(times);
}

void UIMainRaduDovev::showAutoTime(int32_t times) {
  AutoTimeTmp = times;
  m_AutoTimeText->text = text::number(times);
  m_StartAuto->interactable = times > 0;
}

// With 3 times left it shows 3 and the stop button. setAutoTime enables the start button for a
// number above 0, so showAuto has to come after it to switch that off again.
void UIMainRaduDovev::AutoButtonDisable() {
  const int32_t left = m_window->GetAutoBetInfo().BetCurrentTimes;
  setAutoTime(std::max(left, 0));
  showAuto(left > 0, false);
}

void UIMainRaduDovev::AutoButtonEnable() {
  // The stop button's visibility is the screen's record of whether the automatic bet runs. If it
  // does, the choices stay closed after an ack.
  const bool isRunning = m_StopAuto->object().activeSelf();
  showAuto(isRunning, !isRunning);
}

void UIMainRaduDovev::StartAuto() {
  const MGSicbo_New_GameData& data = MGSicbo_New_GameData::Instance();
  showAuto(true, false);
  // Repeats the amounts the service has confirmed for this round, which is why the choices open
  // with the ack.
  m_window->SetUpAutoBet(data.TotalBet_Small, data.TotalBet_Big, AutoTimeTmp);
  MiniGame::logUse(MiniGame::Usage::RADUDOVEV_AUTOBET_START);
}

void UIMainRaduDovev::StopAuto() {
  m_window->StopAuto();
  // The number is 0 before showAuto looks at it, so starting again needs a new choice.
  setAutoTime(0);
  showAuto(false, true);
}

// Items move one at a time. Of three, opening sends them to 1, 2 and 3 steps; closing begins with
// the last and sends them to 2, 1 and 0, hiding each once it has arrived. The button is off
// meanwhile, or a second run would move the same items the other way.
Routine UIMainRaduDovev::moveMenu() {
  constexpr float kSecs = 0.1f;
  m_window->m_Sounds->playByName("clickBtn");
  m_MenuBtn->interactable = false;
  m_HasShowMenu = !m_HasShowMenu;
  for (size_t step = 0; step < m_MenuItemList.size(); ++step) {
    const size_t i = m_HasShowMenu ? step : m_MenuItemList.size() - 1 - step;
    m_MenuItemList[i]->setActive(true);
    tween::move(m_MenuItemList[i], m_MenuStep * float(m_HasShowMenu ? i + 1 : i), kSecs).ease(Ease::Linear);
    co_await seconds(kSecs);
    m_MenuItemList[i]->setActive(m_HasShowMenu);
  }
  m_MenuBtn->interactable = true;
}

// --- the pages

void UIRecordPage::onCreate() {
  MiniGame::whileShown(*this, MGSicbo_New_GameData::Instance().dgDrawing, &UIRecordPage::UpdateUI);
}

void UIRecordPage::UpdateUI() {
  const sicbo::Records& all = MGSicbo_New_GameData::Instance().m_vec_Record;
  for (const Ref<sicbo::Road>& road : object().below<sicbo::Road>()) road->showRecord(all);
  // The newest draw begins a column if it is the first or its side differs from the one before.
  // The view is then reset; within a run it stays where the player has scrolled it.
  const bool beginsColumn = all.size() < 2 || all.back().m_bIsBig != all[all.size() - 2].m_bIsBig;
  if (m_TopBoardScrollRect && beginsColumn) m_TopBoardScrollRect->place = {0, 1};
  // A page without these two labels has nothing further to update.
  if (!m_BigCountText || !m_SmallCountText) return;
  // Counts the whole list and not what the roads have room for: 12 big of 20 give ":12" and "8:".
  const auto big = std::ranges::count(all, true, &sicbo::Record::m_bIsBig);
  m_BigCountText->text = text::format(":{0}", {big});
  m_SmallCountText->text = text::format("{0}:", {std::ssize(all) - big});
}
