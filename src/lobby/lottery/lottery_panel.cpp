#include "lobby/lottery/lottery_panel.h"

#include <algorithm>
#include <chrono>

#include "app/config/game_config.h"
#include "app/config/resource_load.h"
#include "app/sound/sound_manager.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "lobby/bars/lobby_event_manager.h"
#include "lobby/lottery/lottery_control.h"
#include "lobby/pages/operator_time.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(LotteryAudioMgr)

using plexaslib::SoundManager;

void LotteryAudioMgr::Play(SoundIndex index) {
  SoundManager::Instance().SetSoundVolume(1);
  SoundManager::Instance().PlaySound(m_vecSound.at(index));
}

void LotteryAudioMgr::click() {
  SoundManager::Instance().playSoundFromDic(PX_ResourceLoad::SOUND_SYSTEM_DEF_BTN_CLICKED);
}

void LotteryPanel::onCreate() {
  LobbyEventManager::Instance().OnAnySceneLoadCallBack.add({this, &LotteryPanel::CloseLotteryUI});
}

void LotteryPanel::setBusy(bool is) {
  m_Mask->setActive(is);
  m_Loading->setActive(is);
}

void LotteryPanel::DeQueue(LotteryControl& control) {
  if (GetPrize_queue.empty() || m_bisGetPrize) return;
  control.m_cbLotteryGetPrizeAck = {this, &LotteryPanel::GetPrizeResultCb};
  control.SendLotteryPrizeReq(GetPrize_queue.front());
  GetPrize_queue.pop_front();
  m_bisGetPrize = true;
  awaitAnswer();
}

void LotteryPanel::GetPrizeResultCb(int32_t iDrawNumber, int32_t iLotteryTicketNumber, int32_t iResult, int32_t) {
  answered();
  m_bisGetPrize = false;
  setBusy(false);
  if (iResult != kLotteryDone) log::write(log::Info, "Get Prize Failed & Result = " + std::to_string(iResult));
  m_isRefused |= iResult != kLotteryDone;
  onPrize({iDrawNumber, iLotteryTicketNumber}, iResult == kLotteryDone);
  if (GetPrize_queue.empty() && std::exchange(m_isRefused, false))
    TopViewModel::Tell(LocalizationSystem::GetLocalizedValue("id_lottery_prize_refused"));
}

void LotteryPanel::awaitAnswer() {
  setBusy(true);
  m_patience.stop();
  m_patience = start(bePatient());
}

Routine LotteryPanel::bePatient() {
  co_await seconds(kLotteryTimeout);
  GetPrize_queue.clear();
  m_bisGetPrize = false;
  giveUp();
  onSilence();
  ClientNetwork::doubtCredit();
}

void LotteryPanel::fetchDraws(LotteryControl& control) {
  m_hasSettings = m_hasInfos = m_hasGivenUp = false;
  control.settingsCame.set({this, [this] { m_hasSettings = true; }});
  control.infosCame.set({this, [this] { m_hasInfos = true; }});
  stopFetchingDraws();
  m_fetchingDraws = start(keepFetchingDraws(control));
}

Routine LotteryPanel::keepFetchingDraws(Ref<LotteryControl> control) {
  constexpr double kPatience = kLotteryTimeout / kLotteryTries;
  const auto haveCome = [this] { return m_hasSettings && m_hasInfos; };
  for (int tried = 0; tried < kLotteryTries; ++tried) {
    control->askForDraws();
    for (const double end = Clock::now() + kPatience; !haveCome() && Clock::now() < end;) co_await frame();
    if (!haveCome()) continue;
    if (tried > 0) onLateDraws();
    co_return;
  }
  if (!m_hasGivenUp) giveUp();
}

void LotteryPanel::giveUp() {
  m_hasGivenUp = true;
  setBusy(false);
  TopViewModel::Tell(LocalizationSystem::GetLocalizedValue("id_lottery_silent"));
}

static bool takes(const LotteryCall& call, const Http& request) try {
  call.take(jsonOf(request));
  return true;
} catch (const std::exception&) {
  return false;  // its words may quote the reply, and so a player's bank details
}

Routine askLotteryApi(LotteryCall call, bool* succeeded) {
  *succeeded = false;
  for (int tried = 0; tried < kLotteryTries && !*succeeded; ++tried) {
    if (tried > 0) co_await seconds(kLotteryPause);
    const Http request = postForm(call.url, call.fields,
                                  {{"merchantName", plexaslib::GameConfig_PX::GetAPImerchantName()}}, kLotteryTimeout);
    co_await request;
    *succeeded = takes(call, request);
    log::write(log::Debug, "Get Lottery " + call.topic + " API " + (*succeeded ? "Success" : "failed"));
  }
}

std::string lotteryAccountId() {
  const auto& user = ClientNetwork::Instance().m_userClient;
  return std::to_string(user ? user->accountId().id : 0);
}

std::string countdownText(double secs, std::string_view separator) {
  const auto all = int64_t(std::max(secs, 0.0));
  return text::format("{1:00}{0}{2:00}{0}{3:00}{0}{4:00}",
                      {separator, all / 86400, all / 3600 % 24, all / 60 % 60, all % 60});
}

std::string serviceTimeText(const std::string& written, std::string_view pattern, int64_t movedBySecs) try {
  namespace chrono = std::chrono;
  const chrono::sys_seconds time{chrono::seconds(readTime(written) + movedBySecs)};
  const chrono::sys_days midnight = chrono::floor<chrono::days>(time);
  const chrono::year_month_day date(midnight);
  const int64_t secs = (time - midnight).count();
  return text::format(pattern, {int(date.year()), unsigned(date.month()), unsigned(date.day()), secs / 3600,
                                secs / 60 % 60, secs % 60});
} catch (const Error&) {
  return "";
}

std::string drawText(int32_t number, std::string_view pattern) {
  return text::format(pattern, {number / 10000, number % 10000 / 100, number % 100});
}

std::string ticketTimeText(const std::string& time) { return text::replaced(time.substr(0, 16), "T", " "); }
