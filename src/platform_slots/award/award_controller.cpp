/*
 * Turns one spin's result into a sequence of shows. Init gathers the award data, DoStart runs a
 * routine that goes through win frames, win effect, alarm and special symbols, and Reset breaks it
 * off. The frame controllers and the platform report back through events that only set flags, and
 * the routines look at these flags frame by frame. Init must come before DoStart, since it clears
 * the flags of the award before.
 */
#include "platform_slots/award/award_controller.h"

#include "platform_slots/award/frame_controller.h"
#include "platform_slots/core/scene_host.h"
#include "platform_slots/core/slot_audio_manager.h"
#include "platform_slots/reels/wheel_block_controller.h"

REGISTER_COMPONENT(QEB_GAME_EX::AwardControllerEx)

namespace QEB_GAME_EX {

void AwardControllerEx::onStart() { m_heard.add(gdk().Event_ClickChangeBet, {this, &AwardControllerEx::HideAllAward}); }

// Without a win or a coming special game m_AwardData stays empty; DoStart then skips the shows but
// still announces the end.
void AwardControllerEx::Init(const SpinResultExArgs& args, float frameStayTime) {
  m_bIsShowFirstBingoFrameEnd = m_bIsShowBingoWinEnd = m_areFramesUp = m_hasEnded = false;
  m_AwardData.reset();
  const SceneHost& host = sceneHost();
  if (args.ThisWin <= 0 && !host.IsReadyToEnterSG()) return;

  // A win of 200 at a total bet of 50 gives odds of 4; a bet of zero gives 0 instead of a division
  // by zero.
  const double bet = SlotGameDataEx::s_dTotalBetValue;
  m_AwardData = {.m_bIsEnterSpecialGame = host.IsReadyToEnterSG(),
                 .m_bIsSpecialGame = host.GetNowPlayMode() == GamePlayMode::SpecialGame,
                 .m_dThisWin = args.ThisWin,
                 .m_dTotalWin = args.TotalWin,
                 .m_WinType = args.ThisWinType,
                 .m_fWinOdds = bet > 0 ? float(args.ThisWin / bet) : 0,
                 .m_bNeedBingoAlarm = host.IsNeedBingoAlarm(),
                 .m_fBingoFrameStayTime = frameStayTime};
  for (const WheelBlockResultArgs& block : args.WheelResultArgsList) {
    // Keeps objOf within m_ShowFrameObj for the entries stored here; a negative index turns into a
    // huge one by the cast and is skipped too.
    if (!block.hasWinLists || size_t(block.WheelCtrlIndex) >= m_ShowFrameObj.size()) continue;
    m_AwardData->m_BingoDataList.push_back({block.WheelCtrlIndex, block.BingoArgsList, block.ScatterAry});
    m_AwardData->m_bHaveSpSymobolWin |= !block.ScatterAry.empty();
  }
}

void AwardControllerEx::DoStart() { start(show()); }

Routine AwardControllerEx::show() {
  if (m_AwardData) gdk().Event_ShowAwardStart(m_AwardData->m_WinType);
  if (m_fStartShowDelay > 0.001f) co_await seconds(m_fStartShowDelay);
  const bool hasWon = m_AwardData && m_AwardData->m_dThisWin > 0;
  if (hasWon) {
    co_await showBingoFrames();
    co_await showWin();
  }
  if (m_AwardData && m_AwardData->m_bNeedBingoAlarm) co_await playBingoAlarm();
  if (m_AwardData && m_AwardData->m_bHaveSpSymobolWin) co_await showSpecialSymbols();
  stopListening();
  m_hasEnded = true;

  // Who hears of the end may reset this controller and begin the next award: that must not be inside this routine.
  invoke({this,
          [hasWon] {
    // hasWon was taken along by value, because m_AwardData may be gone by now.
    gdk().Event_ShowAwardFinished(hasWon);
    s_FinishEvent();
  }},
         0);
}

Routine AwardControllerEx::showBingoFrames() {
  s_StartShowBingoEvent();
  // Must be in place before InitAndStart, which may raise this event before it returns, as
  // FrameControllerEx does.
  m_heard.add(gdk().Event_BingoFrameEnd, {this, [this] { m_areFramesUp = true; }});
  // Only wins from BigWin to SuperWin wait here, 1.5 seconds by default.
  if (!m_AwardData->m_BingoDataList.empty()) co_await seconds(GetShowWinDelay(m_AwardData->m_WinType));
  bool hasLines = false;
  for (const auto& entry : m_AwardData->m_BingoDataList) {
    if (!entry.m_BingoList.empty()) {
      hasLines = true;
      FrameControllerExBase& frames = *objOf(entry).m_FrameControllerEx;
      frames.m_OneBingoLineShowFinish.add({this, &AwardControllerEx::onFirstPassEnd});
      frames.InitAndStart(entry.m_BingoList, objOf(entry).m_WheelBlockControllerEx, *m_AwardData);
    }
    s_StartShowBingoDataEvent(entry.m_BingoList);
  }
  // With no lines no frame controller will report, and the loop below and the one in showWin could
  // wait forever.
  if (!hasLines) m_areFramesUp = m_bIsShowFirstBingoFrameEnd = true;
  while (!m_areFramesUp) co_await frame();
}

Routine AwardControllerEx::showWin() {
  // A copy, so that a listener that clears m_AwardData does not take the data away from the calls
  // below.
  const AwardData award = *m_AwardData;
  if (award.m_dTotalWin > 0) gdk().Event_ShowWinAnimCount(award.m_dTotalWin, award.m_fWinLabelAniTime());
  // With no listener there is nobody to report the end of the effect, so it counts as ended at
  // once.
  m_bIsShowBingoWinEnd = !gdk().Event_PlayWinEffect;
  if (m_bIsShowBingoWinEnd) log::write(log::Warning, "Nobody plays the win effect");
  m_heard.add(gdk().Event_WinEffectIsDespawn, {this, [this] { m_bIsShowBingoWinEnd = true; }});
  co_await frame();
  gdk().Event_PlayWinEffect(award);

  // The first pass of the frames has to finish only when an alarm or special symbols follow, or
  // within a special game. Otherwise the award ends with the win effect while the frames go on
  // repeating.
  const bool waitsForFrames = award.m_bNeedBingoAlarm || award.m_bHaveSpSymobolWin || award.m_bIsSpecialGame;
  while (!m_bIsShowBingoWinEnd || (waitsForFrames && !m_bIsShowFirstBingoFrameEnd)) co_await frame();
}

Routine AwardControllerEx::playBingoAlarm() {
  // Stops the repeating lines first, so that the frames set below stand alone around the special
  // symbols.
  HideBingoFrame();
  s_BeforeDoBingoAlarm();
  co_await seconds(1);
  ResetWinEffect();
  for (const auto& entry : m_AwardData->m_BingoDataList)  // what it rings for
    if (!entry.m_SpSymbolBingoList.empty())
      objOf(entry).m_FrameControllerEx->frame(entry.m_SpSymbolBingoList, objOf(entry).m_WheelBlockControllerEx);
  // Lasts as long as the sound; if none is held there is no wait.
  if (const audio::Source alarm = audio::held("bingo_alarm")) co_await seconds(alarm->sound->length);
}

Routine AwardControllerEx::showSpecialSymbols() {
  s_DoShowSGSymbolAnim();
  // Works on a copy: the full list is still needed by HideBingoFrame for blocks without special
  // symbols.
  auto entries = m_AwardData->m_BingoDataList;
  std::erase_if(entries, [](const auto& entry) { return entry.m_SpSymbolBingoList.empty(); });
  for (const auto& entry : entries)
    objOf(entry).m_FrameControllerEx->ShowSymbolAnim(entry.m_SpSymbolBingoList, objOf(entry).m_WheelBlockControllerEx,
                                                     true);
  // With the default delay of 2 the symbols play for 2 seconds, or 4 after an alarm.
  co_await seconds(m_fShowSGSymbolDelay * (m_AwardData->m_bNeedBingoAlarm ? 2 : 1));
  for (const auto& entry : entries) objOf(entry).m_FrameControllerEx->StopSymbolAnim(entry.m_SpSymbolBingoList, true);
}

// Drops what was subscribed for one award and leaves the bet listener from onStart in place. Both
// the end of show and Reset come through here.
void AwardControllerEx::stopListening() {
  m_heard.remove(gdk().Event_BingoFrameEnd);
  m_heard.remove(gdk().Event_WinEffectIsDespawn);
  for (const ShowFrameObj& obj : m_ShowFrameObj)
    if (obj.m_FrameControllerEx)
      obj.m_FrameControllerEx->m_OneBingoLineShowFinish.remove({this, &AwardControllerEx::onFirstPassEnd});
}

// The order matters: stopping the frames raises m_OneBingoLineShowFinish, so listening ends first,
// and HideBingoFrame needs m_AwardData, so that goes last. Cancelling the invokes also drops an
// end not yet announced, so s_FinishEvent does not follow.
void AwardControllerEx::Reset() {
  stopListening();
  StopBingoEffect();
  stopAll();
  cancelInvokes();
  m_AwardData.reset();
}

void AwardControllerEx::HideBingoFrame() {
  if (!m_AwardData) return;
  for (const auto& entry : m_AwardData->m_BingoDataList)
    if (const auto frames = objOf(entry).m_FrameControllerEx) frames->AllStop();
}

void AwardControllerEx::HideAllAward() {
  s_ForceHideAllAward();
  // While the award still runs the frames belong to its routine, so they are hidden only once it
  // has ended.
  if (m_AwardData && m_hasEnded && m_AwardData->m_dThisWin > 0) HideBingoFrame();
}

void AwardControllerEx::OnEnterSpGameBtnClick() {
  if (!m_AwardData) return;
  for (const auto& entry : m_AwardData->m_BingoDataList)
    if (!entry.m_SpSymbolBingoList.empty()) objOf(entry).m_FrameControllerEx->StopSGSymbolAnim();
}

}  // namespace QEB_GAME_EX
