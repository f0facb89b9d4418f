#include "games/arcade/hollisk/panel/bottom_bar_ctrl.h"

#include <algorithm>

#include "app/sound/sound_manager.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "framework/game/ui/number_animation.h"
#include "games/arcade/hollisk/panel/bet_hint_ctrl.h"
#include "games/arcade/hollisk/panel/new_odds_table_ctrl.h"
#include "games/arcade/hollisk/panel/shiny_ctrl.h"
#include "games/arcade/hollisk/panel/signs.h"
#include "games/arcade/hollisk/race/horse_manager.h"
#include "games/arcade/hollisk/table/game_client.h"

REGISTER_COMPONENT(hollisk::BottomBarCtrl)

namespace hollisk {
namespace {

constexpr float kHintOut = 60, kHintIn = -19;
constexpr int32_t kRollChannel = 1;

struct Celebration {
  float above;  // times the bet
  const char* sound;
  double rolls;
};
constexpr Celebration kCelebrations[] = {{10, "BigWin", 3}, {50, "MegaWin", 3.5}, {100, "SuperWin", 4}};

}  // namespace

void BottomBarCtrl::onStart() {
  HideAllMsg();
  m_BetHintRootObj->setPos({m_BetHintRootObj->pos().x, kHintOut});
  m_StartBtn->click.add({this, &BottomBarCtrl::StartBtnClick});
  m_NewOddsBtn->click.add({this, &BottomBarCtrl::NewOddsBtnClick});
  m_SkipBtn->click.add({this, &BottomBarCtrl::SkipBtnClick});
  m_BetHintBtn->click.add({this, &BottomBarCtrl::SwichBetHint});
  m_WinAnim->SetFinishRollingCB({this, &BottomBarCtrl::OnWinNumRollingEnd});
  watchLeaders();
}

// --- messages and buttons

void BottomBarCtrl::HideAllMsg() {
  for (const auto& button : {m_StartBtn, m_NewOddsBtn, m_SkipBtn}) button->object().setActive(false);
  m_BetNowShiny->Stop();
  for (const auto& message : {m_BetNowMsg, m_FreeHorseMsg, m_JackpotMsg}) message->setActive(false);
}

void BottomBarCtrl::ActiveBetNowMsg() {
  HideAllMsg();
  m_BetNowMsg->setActive(true);
  m_BetNowShiny->Play(1, 1);
}

void BottomBarCtrl::ActiveStartBtn() {
  HideAllMsg();
  m_StartBtn->object().setActive(true);
}

void BottomBarCtrl::ActiveNewOddsBtn() {
  HideAllMsg();
  m_NewOddsBtn->object().setActive(true);
  if (table->isAuto()) invoke({this, &BottomBarCtrl::NewOddsBtnClick}, 4);
}

void BottomBarCtrl::ActiveFreeHorseMsg() {
  m_FreeHorseTxt->text = freeHorseText(0);
  m_FreeHorseMsg->setActive(true);
}

void BottomBarCtrl::ActiveJackpotMsg(int32_t odds) {
  m_JackpotTxt->text = jackpotText(odds);
  m_JackpotMsg->setActive(true);
}

void BottomBarCtrl::ActiveSkipBtn() {
  m_SkipBtn->object().setActive(true);
  const GameResult& result = client->m_GameResult;
  if (result.m_byteFreeHorse == 0 && result.m_iJackpotOdds <= 1) m_SkipShiny->Play(1, 1);
}

void BottomBarCtrl::StartBtnClick() {
  if (!m_StartBtn->object().activeSelf()) return;
  table->ActiveProtectObj(true);
  sounds->StopMusic();
  sounds->PlayOnce("StartBtn", 1);
  HideAllMsg();
  SetBetHintContent();
  purse.begin();
  client->send_Betting_Req(table->isFast(), table->isAuto());
}

void BottomBarCtrl::NewOddsBtnClick() {
  if (!m_NewOddsBtn->object().activeSelf()) return;
  sounds->StopMusic();
  sounds->PlayOnce("NormalBtn", 1);
  ActiveBetNowMsg();
  newOdds();
}

// --- coins and win

void BottomBarCtrl::onUpdate() { m_CoinTxt->text = text::number(purse.show(client->m_themeSetting.m_uwRatio)); }

bool BottomBarCtrl::AddCoin(int32_t value) {
  const int64_t money = int64_t(value) * client->m_themeSetting.m_uwRatio;
  if (purse.left() + money < 0) {
    TopViewModel::Tell(LocalizationSystem::GetLocalizedValue("id_refused_coin"));
    return false;
  }
  purse.stake(-money);
  return true;
}

void BottomBarCtrl::UpdateWinTxt(int32_t win, float animDuration) {
  if (win == 0 || animDuration == 0) return m_WinAnim->SetTargetNumberNow(win);
  m_WinAnim->SetRollingTime(animDuration);
  sounds->playOn(kRollChannel, "RollWinSlow", 0, true);
  m_WinAnim->SetTargetNumber(win);
}

void BottomBarCtrl::OnWinNumRollingEnd() {
  sounds->StopSoundByOrder(kRollChannel);
  sounds->PlayOnce("RollWinEnd", 1);
}

// --- the odds of the race

BetHintCtrl& BottomBarCtrl::hintOf(int32_t odds) const {
  const auto place = std::ranges::find(kPairOdds, odds) - kPairOdds.begin();
  return *m_BetHintAry.at(size_t(place));
}

void BottomBarCtrl::SetBetHintContent() {
  for (int pair = 0; pair < kPairs; ++pair) {
    const auto [lower, higher] = climb::pairOf(pair);
    BetHintCtrl& hint = hintOf(client->m_NewGameInfo.m_OddsList[size_t(pair)]);
    hint.Init(lower, higher);
    if (client->m_BetList[size_t(pair)] > 0) hint.ChangeToBetBg();
  }
  m_hasHints = true;
}

void BottomBarCtrl::watchLeaders() { invoke({this, &BottomBarCtrl::UpdateBetHintBingo}, 1, 0.5); }

void BottomBarCtrl::UpdateBetHintBingo() {
  if (!m_BetHintRootObj->activeSelf() || !m_hasHints) return;
  for (const auto& hint : m_BetHintAry) hint->ActiveBingoFrame(false);
  if (!horses->hasStarted()) return;
  const auto [first, second] = horses->GetFirstTwoHorse();
  hintOf(client->m_LastGameInfo.m_OddsList[size_t(climb::idOf(first, second))]).ActiveBingoFrame(true);
}

void BottomBarCtrl::SwichBetHint() {
  m_bBetHintShow = !m_bBetHintShow;
  const Vec3 pos = m_BetHintRootObj->pos();
  tween::move(m_BetHintRootObj, {pos.x, m_bBetHintShow ? kHintOut : kHintIn, pos.z}, 0.5f);
  m_BetHintArrow->setAngles({m_bBetHintShow ? 0.0f : 180.0f, 0, 0});
}

// --- the result

// What the player saw, if that is not the result: the first horse times ten, and the second.
uint8_t BottomBarCtrl::checkPlaces() {
  const auto [first, second] = horses->GetFirstTwoHorse();
  const ResultInfo& drawn = client->m_GameResult.winners();
  if (first == drawn.m_byteFirstHorse && second == drawn.m_byteSecoundHorse) return 0;
  log::write(log::Warning, text::format("PlaceWrong!!!! RealPlace1st = {0} RealPlace2nd = {1}",
                                        {drawn.m_byteFirstHorse, drawn.m_byteSecoundHorse}));
  horses->ForceResetHorseFinalPos();
  return uint8_t(10 * first + second);
}

void BottomBarCtrl::ShowRaceResult() { start(raceResult()); }

Routine BottomBarCtrl::raceResult() {
  ActiveBetHint(true);
  m_RaceResultMsg->setPos({});
  sounds->StopSound();  // the race's tune, too
  sounds->StopMusic();
  co_await seconds(1);
  client->send_Result_Req(checkPlaces());

  const GameResult& result = client->m_GameResult;
  const int32_t odds = result.winners().m_iOdds;
  sounds->PlayOnce(odds < 11 ? "EndMusic10" : odds < 101 ? "EndMusic100" : "EndMusic1000", 0.7f);
  cancelInvoke({this, &BottomBarCtrl::UpdateBetHintBingo});
  for (const auto& hint : m_BetHintAry) hint->ActiveBingoFrame(false);
  for (const ResultInfo& paid : result.m_ResultInfoList)
    if (paid.m_iOdds > 0) hintOf(paid.m_iOdds).ActiveBingoFrameAnim(true);
  m_FreeHorseTxt->text = freeHorseText(result.m_byteFreeHorse);
  m_RaceResultTxt->text = result.winners().GetHorseTxt();
  m_ResultOddsTxt->text = text::number(odds);
  ActiveResultMsg(true);
  hideBigWin();
  UpdateWinTxt(client->m_iTotalWin, 2);
  co_await seconds(2);
  ActiveSkipBtn();
  co_await seconds(1);

  const float ratio = float(client->m_iTotalWin) / float(std::max(client->m_iTotalBet, 1));
  if (ratio > kCelebrations[0].above) {
    tween::value(this, 0.7f, 0, 1, [](float volume) { plexaslib::SoundManager::Instance().SetSoundVolume(volume); });
    co_await seconds(0.5);
    tween::move(m_RaceResultMsg, {0, 280}, 0.5f);
    co_await seconds(1);
    co_await seconds(ActiveBigWinObj(ratio));
  } else {
    co_await seconds(6);
  }
  closeResult();
  s_ShowGameResultEndEvent();
}

void BottomBarCtrl::SkipBtnClick() {
  stop();
  UpdateWinTxt(client->m_iTotalWin, 0);
  s_ShowGameResultEndEvent();
}

void BottomBarCtrl::stop() {
  stopAll();
  tween::killOn(this);
  tween::killOn(m_RaceResultMsg);
  cancelInvokes();
  sounds->StopSound();  // a celebration goes on for longer than the player looks at it
  sounds->StopSoundByOrder(kRollChannel);
  closeResult();
}

void BottomBarCtrl::closeResult() {
  m_SkipShiny->Stop();
  hideBigWin();
  ActiveResultMsg(false);
  watchLeaders();
}

float BottomBarCtrl::ActiveBigWinObj(float odds) {
  size_t size = 0;
  while (size + 1 < std::size(kCelebrations) && odds > kCelebrations[size + 1].above) ++size;
  const Celebration& celebration = kCelebrations[size];
  sounds->PlayOnce(celebration.sound, 1);
  m_WinObjAry[size]->object().setActive(true);
  m_WinObjAry[size]->reset();
  m_WinObjAry[size]->play();
  PX_UNumberAnimation& number = *m_WinTxtAnimAry[size];
  number.SetRollingTime(celebration.rolls);
  number.SetTargetNumberNow(0);
  number.SetTargetNumber(client->m_iTotalWin);
  return std::max(sounds->lengthOf(celebration.sound), float(celebration.rolls));
}

void BottomBarCtrl::hideBigWin() {
  for (const auto& win : m_WinObjAry) win->object().setActive(false);
}

}  // namespace hollisk
