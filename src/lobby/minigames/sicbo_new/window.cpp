#include "lobby/minigames/sicbo_new/window.h"

#include <cmath>

#include "app/text/localization_system.h"
#include "lobby/minigames/sicbo_new/game_data.h"
#include "lobby/web/call_webview.h"

REGISTER_COMPONENT(MGSicbo_New_Timer)
REGISTER_COMPONENT(MiniGame::MGSicbo)
REGISTER_COMPONENT(MiniGame::UIBetManager)

void MGSicbo_New_Timer::setTime(float sec) {
  m_end = Clock::now() + sec;
  oldSec = INT32_MAX;
}

void MGSicbo_New_Timer::updateBetTime(int32_t ms) {
  if (const float told = float(ms) / 1000; std::abs(m_end - Clock::now() - told) > 1) setTime(told);
}

void MGSicbo_New_Timer::onUpdate() {
  constexpr int32_t kUrgentBelow = 6;
  const auto sec = int32_t(std::floor(m_end - Clock::now()));
  if (sec == std::exchange(oldSec, sec)) return;
  m_Calm->text = m_Urgent->text = text::number(sec);
  m_Calm->setEnabled(sec >= kUrgentBelow);
  m_Urgent->setEnabled(sec >= 0 && sec < kUrgentBelow);
  if (!m_Urgent->enabled()) return;
  tween::killOn(m_Urgent);
  m_Urgent->object().setScale({});
  m_Urgent->color.a = 1;
  tween::scale(m_Urgent->object(), {1, 1, 1}, 0.5f).ease(Ease::Linear);
  tween::fade(Ref<Widget>(m_Urgent), 0, 0.5f).ease(Ease::Linear).delay(0.5f);
}

namespace MiniGame {

void MGSicbo::onCreate() {
  PX_MiniGame::onCreate();
  MGSicbo_New_GameData& data = MGSicbo_New_GameData::Instance();
  data.dgBetting.add({this, &MGSicbo::OnBetting});
  data.dgBetting.add({this, &MGSicbo::AutoBet});
  data.dgUpdateBetInfo.add({this, &MGSicbo::UpdateBetTime});
  data.dgBetAck.add({this, &MGSicbo::stopAwaiting});
  data.refused.add({this, &MGSicbo::onRefused});
}

void MGSicbo::onStart() {
  JoinGameComplete();
  if (MGSicbo_New_GameData::Instance().isBetting()) OnBetting();
  SetNew(MGSicbo_New_GameData::ShowNewIcon);
}

void MGSicbo::onPlatformGame() {
  StopAuto();
  CloseMainUI();
}

void MGSicbo::OnBetting() {
  const int32_t secs = MGSicbo_New_GameData::Instance().m_iBetTime;
  m_Timer->setTime(float(secs));
  setIconTime(int32_t(secs * int64_t(1000)));
}

void MGSicbo::UpdateBetTime() {
  m_Timer->updateBetTime(MGSicbo_New_GameData::Instance().m_iLeftTime);
  setIconTime(MGSicbo_New_GameData::Instance().m_iLeftTime);
}

void MGSicbo::SetUpAutoBet(int32_t small, int32_t big, int32_t times) {
  SetAutoRing(true);
  m_AutoBetInfo = {small, big, times};
}

void MGSicbo::StopAuto() {
  SetAutoRing(false);
  m_AutoBetInfo = {};
}

void MGSicbo::AutoBet() {
  constexpr double kForNews = 1;  // after a silence several rounds come at once, of which only the last is open
  auto& [small, big, times] = m_AutoBetInfo;
  if (times < 0) return;
  if (times < 1 || money() < int64_t(small) + big) return StopAuto();
  --times;
  cancelInvoke({this, &MGSicbo::sendAutoBet});
  invoke({this, &MGSicbo::sendAutoBet}, kForNews);
}

void MGSicbo::sendAutoBet() {
  const auto& [small, big, times] = m_AutoBetInfo;
  if (times < 0 || !MGSicbo_New_GameData::Instance().isBetting()) return;
  logUse(Usage::RADUDOVEV_BET);
  MGSicbo_New_GameData::Instance().Send_Bet(small, big);
  awaitBetAck();
  if (MainUI->active()) m_Sounds->playByName("clickBet");
}

void MGSicbo::onRefused(int32_t result) {
  stopAwaiting();
  const auto tell = [this](const std::string& key, const char* suffix) {
    m_banner->showMsg(LocalizationSystem::GetLocalizedValue("id_RaduDovev_" + key) + suffix);
  };
  if (result == sicbo::NoCredit) tell("NotEnoughMoney", "(1)");
  if (result == sicbo::BothSides) tell("NoDoubleSideBet", " (2)");
  if (result == sicbo::NotNow) tell("BetInvalid", " (3)");
  if (result == sicbo::Invalid) tell("BetInvalid", " (4)");
  if (result == sicbo::NoCreditAtBase) tell("NotEnoughMoney", " (99)");
}

void MGSicbo::ShowBetLogPage() {
  m_Sounds->playByName("clickPageBtn");
  CallWebview::Instance().GameHistoryWebview(CallWebview::MGSicboNew);
}

// --- the chips

void UIBetManager::onStart() {
  const std::vector<int32_t>& levels = MGSicbo_New_GameData::Instance().m_vec_iBetLevel;
  for (size_t i = 0; i < m_ChipsList.size(); ++i) {
    m_ChipsList[i]->setActive(i < levels.size());
    if (i < levels.size()) m_ChipsList[i]->first<Label>()->text = MoneyToString(levels[i]);
  }
  for (size_t i = 0; i < m_PackChipsList.size(); ++i)
    m_PackChipsList[i]->object().first<Label>()->text = text::number(m_PackTimes.at(i));
}

void UIBetManager::SelectChips(int32_t index) {
  m_window->m_Sounds->playByName("clickChip");
  m_CurrentChipIndex = size_t(index);
  m_CircleRing->setPos(m_ChipsList.at(m_CurrentChipIndex)->pos());
}

void UIBetManager::SelectPackChips(int32_t index) {
  m_window->m_Sounds->playByName("clickChip");
  if (index == m_CurrentPackIndex) return dropPack(), packChosen(0);
  m_CurrentPackIndex = index;
  m_RectRing->setPos(m_PackChipsList.at(size_t(index))->object().pos());
  m_RectRing->setActive(true);
  packChosen(m_PackTimes.at(size_t(index)));
}

void UIBetManager::offerPacks(bool isOffered) {
  for (const Ref<Button>& pack : m_PackChipsList) pack->interactable = isOffered;
}

void UIBetManager::dropPack() {
  m_CurrentPackIndex = -1;
  m_RectRing->setActive(false);
}

void UIBetManager::Bet(int32_t side) {
  const MGSicbo_New_GameData& data = MGSicbo_New_GameData::Instance();
  if (m_AnimationChip->object().activeSelf() || !data.isBetting() || m_CurrentChipIndex >= data.m_vec_iBetLevel.size())
    return;
  const int32_t amount = data.m_vec_iBetLevel[m_CurrentChipIndex];
  if (amount >= money())
    return m_window->m_banner->showMsg(LocalizationSystem::GetLocalizedValue("id_RaduDovev_NotEnoughMoney"));
  logUse(Usage::RADUDOVEV_BET);
  data.Send_Bet(side == sicbo::SMALL ? amount : 0, side == sicbo::BIG ? amount : 0);
  m_window->awaitBetAck();
  fly(side);
  m_window->m_Sounds->playByName("clickBet");
}

void UIBetManager::fly(int32_t side) {
  const Object& chip = *m_ChipsList[m_CurrentChipIndex];
  const Vec3 from = chip.pos(), to = m_FinishPointList.at(size_t(side))->pos(), bend = m_FinishPointList.at(2)->pos();
  m_AnimationChip->picture = chip.get<Image>()->picture;
  m_AnimationChip->object().setPos(from);
  m_AnimationChip->object().setActive(true);
  const auto move = [=, this](float t) {
    m_AnimationChip->object().setPos(lerp(lerp(from, bend, t), lerp(bend, to, t), t));
  };
  tween::value(this, 0, 1, 0.5f, {this, move}).onDone({this, [this] { m_AnimationChip->object().setActive(false); }});
}

}  // namespace MiniGame
