/*
 * Shows one spin of an element's three reels from a finished answer. enter readies the panel and
 * slides it in; run spins, stops on the face before the change, puts in the final face if it
 * differs, and then shows a win, a combination without money, or nothing. What lights up stays
 * until the next clearResult, which both enter and run begin with.
 */
#include "games/slots/veltora/listen_panel.h"

#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(JQ_SingleListenSpinCtrl)

void JQ_SingleListenSpinCtrl::enter(const std::vector<int32_t>& odds) {
  constexpr float kOutside = 970, kSlideTime = 0.6f;
  constexpr int kFromTheLeft = 3;  // elements
  object().setActive(true);
  Clear();
  clearResult();
  SetEndFace(slot::Face(3, veltora::God2));
  // The table may be longer than the odds: combinations that pay no money have none, and their
  // rows are left as they are.
  for (size_t i = 0; i < m_vecWinCheck.size() && i < odds.size(); ++i)
    m_vecWinCheck[i]->find("Odds")->get<Label>()->text = "x" + text::number(odds[i]);
  // Elements 0 to 2 come from the left, the others from the right. The height stays as it is.
  object().setPos({m_ElementID < kFromTheLeft ? -kOutside : kOutside, object().pos().y, 0});
  tween::move(object(), {0, object().pos().y, 0}, kSlideTime).ease(Ease::OutQuad);
}

void JQ_SingleListenSpinCtrl::clearResult() {
  for (const Ref<Object>& each : m_vecWinCheck) each->find("Now")->setActive(false);
  for (const auto* all : {&m_vecSmoke, &m_vecExtraOdds})
    for (const Ref<Object>& part : *all) part->setActive(false);
  m_UILabel_WinValue->object().parent()->setActive(false);
}

Routine JQ_SingleListenSpinCtrl::run(const pX05_PKG_ListenSpinAck& ack, Callback<void()> won) {
  constexpr double kFreeTime = 0.78, kSmall = 0.33, kLarge = 2.17;
  const slot::Face before(ack.m_vecListenReelBefore.begin(), ack.m_vecListenReelBefore.end());
  const slot::Face after(ack.m_vecListenReelFace.begin(), ack.m_vecListenReelFace.end());
  const int32_t combination = ack.m_iOddsIndex, win = ack.m_iThisWin;
  clearResult();
  Spin();
  SndMgr->PlayBGM("HotSpining");
  co_await seconds(kFreeTime);
  Stop(before);
  co_await atRest();
  co_await seconds(m_fReelStopTime);
  if (after != before) co_await change(after);

  // A negative index stands for no combination, and no row lights up.
  if (combination >= 0) m_vecWinCheck.at(size_t(combination))->find("Now")->setActive(true);
  co_await seconds(0.05);
  if (win > 0) {
    // Combination 8 counts as large except for element 0, where it pays with the short wait and
    // without this sound.
    const bool isLarge = combination == 7 || (combination == 8 && m_ElementID != 0);
    m_UILabel_WinValue->text = text::number(inCents(win));
    m_UILabel_WinValue->object().parent()->setActive(true);
    if (combination < 7 || isLarge) SndMgr->Play({"HotLineWin", isLarge});
    won();
    co_await seconds(isLarge ? kLarge : kSmall);
  } else if (combination >= 0) {
    SndMgr->Play("ListenWinAllSame");
    co_await blink();
  } else {
    SndMgr->Play("ListenNoWin");
  }
  SndMgr->StopMusic();
}

Routine JQ_SingleListenSpinCtrl::change(const slot::Face& after) {
  // Compared while the old face still stands, so smoke rises just where a symbol will differ. The
  // new face follows once the smoke has had time to cover it.
  for (int reel = 0; reel < reels(); ++reel)
    m_vecSmoke.at(size_t(reel))->setActive(after[size_t(reel)] != face()[size_t(reel)]);
  SndMgr->Play("ListenChange");
  co_await seconds(0.33);
  SetEndFace(after);
  co_await seconds(0.42);
}

// The gods take turns.
Routine JQ_SingleListenSpinCtrl::blink() {
  // Turns 0, 1 and 2 each hide one reel, and turn 3 hides none. Eight turns make two passes, and
  // the last leaves all three visible.
  for (int turn = 0; turn < 8; ++turn) {
    for (int reel = 0; reel < reels(); ++reel) SetSymbolVisible(reel, turn % 4 != reel);
    co_await seconds(0.09);
  }
}

// A run of one god sounds higher with each reel.
void JQ_SingleListenSpinCtrl::onLand(int reel, How) {
  constexpr int kFirstChannel = 5;
  const uint8_t first = face()[0];
  bool isRun = first >= veltora::God1;
  // All reels up to this one have to match the first, and that has to be a god. Two alike and then
  // another symbol play on channels 5 and 6, and then the plain stop.
  for (int i = 0; i <= reel; ++i) isRun &= face()[size_t(i)] == first;
  if (isRun)
    SndMgr->playOn(kFirstChannel + reel, {"HotPreStop", reel});
  else
    SndMgr->playOn(1, "HotSpinStop");
  m_vecExtraOdds.at(size_t(reel))->setActive(face()[size_t(reel)] == veltora::Element);
}
