#include "games/arcade/ravelock/effect_ctrl.h"

#include <algorithm>

#include "app/config/common_string_table.h"
#include "app/text/localization_system.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "framework/game/ui/shake_effect.h"
#include "games/arcade/ravelock/board/ravel_client.h"

REGISTER_COMPONENT(ravelock::EffectCtrl)

namespace ravelock {
namespace {

using Strings = plexaslib::CommonStringTable;
constexpr Color kWhite, kRed{1, 0.3f, 0.25f, 1}, kYellow{1, 0.9f, 0.2f, 1};

}  // namespace

void EffectCtrl::onCreate() {
  m_wordPlace = ReadyGoObj1->object().pos();
  SetTimerActive(false);
  ClearAllInfo();
}

void EffectCtrl::ClearAllInfo() { RoomInfoLabel->text = RoundNoLabel->text = m_TestInfo->text = ""; }

void EffectCtrl::UpdateRoomInfo() {
  RoomInfoLabel->text = text::format(
      "{0}: {1} - {2}", {LocalizationSystem::GetLocalizedValue("id_rule_room"), client->mRoomID, client->mMachineID});
  RoundNoLabel->text =
      text::replaced(Strings::GetMsg(Strings::RAVEL_ROUND_NO_TEXT), "%Num", text::number(client->mRound.mRoundNo));
}

void EffectCtrl::UpdateGameBetInfo() {
  if (!debugShowInfo) return;
  m_TestInfo->text =
      text::format("BGPicNo.{0}\nFrameIdx:{1}", {client->mRound.mBackGroundPicNo, client->mRound.mFrameNum});
}

void EffectCtrl::UpdateGameDrawInfo() {
  const GameDrawing& drawn = client->mDrawing;
  if (!debugShowInfo) return;
  m_TestInfo->text = text::format("ResultFish: {0}\nResultShark: {1}\nSharkOdds:\n<K>{2}<G>{3}<S>{4}\nFrameIdx:{5}",
                                  {drawn.mResultFish, drawn.mResultShark, drawn.mOddsKingShark, drawn.mOddsGoldenShark,
                                   drawn.mOddsSilverShark, drawn.mFrameNum});
}

void EffectCtrl::UpdateGameResultInfo() {
  if (!debugShowRank) return;
  m_TestInfo->text = "====== Rank ======";
  const GameResult& result = client->mResult;
  for (size_t i = 0; i < std::min(result.mListRankName.size(), result.mListRankWin.size()); ++i)
    m_TestInfo->text += text::format("\n{0}. {1} - {2}", {i, result.mListRankName[i], result.mListRankWin[i]});
}

void EffectCtrl::SetMapIndex(uint32_t index) { BGTexture->picture = BGChoiceArray[index % BGChoiceArray.size()]; }

void EffectCtrl::fade(float from, float to, float time) {
  tween::killOn(TABlackScreen);
  TABlackScreen->color.a = from;
  tween::fade(TABlackScreen, to, time);
}

void EffectCtrl::SetRemainTimerNow(int32_t time) {
  constexpr int32_t kHurry = 5;
  TimeLabel->color = time > kHurry ? kWhite : kRed;
  TimeLabel->text = text::number(time);
  if (TimeBG->activeSelf() && time <= kHurry) sounds->PlayOnce(time == 0 ? "TimeUp" : "TimePre", 0.5f);
}

// --- the messages

void EffectCtrl::SetMsgBoardInfo(MsgType type) {
  if (prevMsgType == BET_SENT_FAILED && type != PLACE_BET) return;
  MsgBoard->alpha = MinBet->alpha = 0;
  WaitNextTime->object().setActive(false);
  prevMsgType = type;
  if (type == BET_SENT_SUCCESS) showNote(Strings::RAVEL_BET_SENT_SUCCESS_MSG, kYellow);
  if (type == BET_SENT_FAILED) showNote(Strings::RAVEL_BET_SENT_FAILED_MSG, kRed);
  if (type != WAIT_NEXT && type != PLACE_BET) return;
  stopAll();
  tween::killOn(MsgBoard);
  MsgBoard->alpha = 1;
  start(type == WAIT_NEXT ? ieWaitNextMsg() : iePlaceYourBet());
}

void EffectCtrl::showNote(uint32_t textCode, Color color) {
  MinBet->alpha = 1;
  MinBetInfo->color = color;
  MinBetInfo->text = Strings::GetMsg(textCode);
}

void EffectCtrl::SetMinBetMsg(bool isActive, uint32_t minNumber) {
  showNote(Strings::RAVEL_MINBET_LIMIT_MSG, kWhite);
  MinBetInfo->text = text::replaced(MinBetInfo->text, "%Num", text::number(minNumber));
  MinBet->alpha = isActive;
}

Routine EffectCtrl::ieWaitNextMsg() {
  WaitNextTime->object().setActive(true);
  for (int32_t count = 60;; --count) {
    WaitNextTime->object().setActive(count >= 0);
    WaitNextTime->text = text::number(count);
    WaitNextTime->color = count > 5 ? kWhite : kRed;
    for (size_t dots = 0; dots < 4; ++dots) {
      m_Message->text = Strings::GetMsg(Strings::RAVEL_WAIT_NEXT_ROUND_MSG) + std::string(dots, '.');
      co_await seconds(0.25);
    }
  }
}

Routine EffectCtrl::iePlaceYourBet() {
  m_Message->text = Strings::GetMsg(Strings::RAVEL_PLACE_YOUR_BET_MSG);
  co_await seconds(1);
  tween::fade(MsgBoard, 0, 0.5f);
}

// --- before the hunt

Routine EffectCtrl::ieWord(Ref<Image> word, std::string sound) {
  constexpr float kDrop = 400;
  word->color.a = 1;
  word->object().setActive(true);
  word->object().setPos(m_wordPlace + Vec3{0, kDrop});
  tween::move(word->object(), m_wordPlace, 0.6f);
  co_await seconds(0.45);
  sounds->PlayOnce(sound, 0.5f);
  co_await seconds(0.45);
  tween::fade(word, 0, 0.4f);
}

Routine EffectCtrl::ieReadyGo() {
  co_await seconds(0.65);
  co_await ieWord(ReadyGoObj1, "Ready");
  co_await seconds(0.4);
  co_await ieWord(ReadyGoObj2, "Go");
  co_await seconds(0.5);
  for (const auto& word : {ReadyGoObj1, ReadyGoObj2}) word->object().setActive(false);
}

void EffectCtrl::StartSharkRushOutEffect(uint32_t sharkResult, double delay) {
  if (sharkResult == RESULT_SHARK_NONE) return;
  start(ieShakeEffect());
  start(ieSharkRushOut(kindOf(sharkResult), delay));
}

Routine EffectCtrl::ieShakeEffect() {
  for (int i = 0; i < 6; ++i) {
    pX_ShakeEffect::Instance()->doShake(8, 10);
    co_await seconds(0.25);
  }
}

Routine EffectCtrl::ieSharkRushOut(uint32_t kind, double delay) {
  co_await seconds(delay);
  Object& shark = SharkRushOutAni->object();
  SharkRushOutAni->picture = m_RushOut.at(kind - 1);
  shark.setScale({0.05f, 0.05f, 1});
  shark.setActive(true);
  tween::scale(shark, {1, 1, 1}, 0.6f).ease(Ease::InQuad);
  co_await seconds(0.6);
  pX_ShakeEffect::Instance()->doShake(8, 10);
  WindowBreak->setActive(true);
  co_await seconds(0.6);
  WindowBreak->setActive(false);
  shark.setActive(false);
}

}  // namespace ravelock
