/*
 * Leads the screen from the main game into the free game and back. ShowFreeTitle grows the large
 * title; FreeBGChange then fades the backgrounds and moves the words into the counting line, or
 * undoes this. Each change runs as a routine, and GetFreeChangeOk turns true at its end. Starting
 * a change or clearing stops the routines before it.
 */
#include "games/slots/common/bowl/free_eft.h"

REGISTER_COMPONENT(BowlFreeEft)

namespace {

constexpr Color kFreeClear{1, 1, 1, 0};
constexpr float kAboveScreen = 1000, kFadeTime = 0.3f;

// With the pad "0", 7 becomes "07" and 12 stays "12".
std::string padded(int32_t number, const std::string& pad) { return (number < 10 ? pad : "") + text::number(number); }

}  // namespace

void BowlFreeEft::FreeObjActive(bool bAct) {
  for (const Ref<Image>& image : m_imgFreeChange) image->object().setActive(bAct);
  m_goFreeTitleRoot->setActive(bAct);
}

void BowlFreeEft::Clear() {
  stopAll();
  FreeObjActive(false);
  for (const Ref<Image>& image : m_imgMainChange) image->setEnabled(true);
  m_rtFreeWordGroupAgain->setActive(false);
  if (m_blackCover) m_blackCover->setActive(false);
}

void BowlFreeEft::setCounts(int32_t played, int32_t total, bool isResumed) {
  FreeNumText(played);
  m_txtTotalNum->text = padded(total, isResumed ? m_sPad : m_sTitlePad);
}

void BowlFreeEft::FreeNumText(int32_t played) { m_txtFreeNum->text = padded(played, m_sPad); }

void BowlFreeEft::ShowFreeTitle() {
  m_bFreeChangeOK = false;
  for (const Ref<Image>& image : m_imgFreeChange) image->color = kFreeClear;
  for (const Word& w : m_vecWord) {
    w.word->setScale({1, 1, 1});
    w.word->setPos(w.from);
    // Words that start at 1000 or higher stay hidden until they move into the line.
    w.word->setActive(w.from.y < kAboveScreen);
  }
  m_imgFreeTitleBG->color = {};
  FreeObjActive(true);
  // Ends a pulse left from an earlier title, which would otherwise go on scaling the group.
  tween::killOn(m_rtFreeWordGroup);
  m_rtFreeWordGroup->setScale({0, 0, 0});
  m_rtFreeWordGroup->setPos({});
  tween::scale(m_rtFreeWordGroup, {1, 1, 1}, m_fGrowTime).ease(m_eGrow).onDone({this, &BowlFreeEft::FreeWordGroupLoop});
}

void BowlFreeEft::FreeWordGroupLoop() {
  if (m_blackCover)
    m_blackCover->setActive(true);
  else
    tween::scale(m_rtFreeWordGroup, {1.1f, 1.1f, 1}, 1).ease(Ease::OutCubic).loops(-1, true);
}

void BowlFreeEft::FreeBGChange(bool bIsToFree) {
  m_bFreeChangeOK = false;
  stopAll();
  start(bIsToFree ? intoFree() : backToMain());
}

// Fades in from first to last and out from last to first. Unless they go in turn, all start
// together and only the last is awaited, which is enough as they take equally long.
Routine BowlFreeEft::fadeBackgrounds(bool in) {
  Tween fade;
  for (size_t i = 0, all = m_imgFreeChange.size(); i < all; ++i) {
    fade = tween::color(m_imgFreeChange[in ? i : all - 1 - i], in ? Color{} : kFreeClear, kFadeTime).ease(Ease::Linear);
    if (m_bInTurn || i + 1 == all) co_await fade;
  }
}

Routine BowlFreeEft::intoFree() {
  co_await fadeBackgrounds(true);
  // Only now do the free backgrounds cover these fully; switched off earlier, they would leave a
  // gap. The way back turns them on before the fade for the same reason.
  for (const Ref<Image>& image : m_imgMainChange) image->setEnabled(false);
  co_await FreeWordChange();
  m_bFreeChangeOK = true;
}

Routine BowlFreeEft::FreeWordChange() {
  if (m_blackCover) m_blackCover->setActive(false);
  tween::killOn(m_rtFreeWordGroup);
  tween::color(m_imgFreeTitleBG, kFreeClear, kFadeTime).ease(Ease::Linear);
  for (const Word& w : m_vecWord) {
    w.word->setActive(true);
    tween::scale(w.word, {w.scale, w.scale, 1}, w.scaleTime).ease(Ease::Linear);
    tween::move(w.word, w.to, w.moveTime).ease(Ease::Linear);
  }
  // Also takes back what the pulse had added. Only this tween is awaited, so a word with a longer
  // time than m_fSettleTime would still be moving when the change is reported as done.
  co_await tween::scale(m_rtFreeWordGroup, {1, 1, 1}, m_fSettleTime).ease(Ease::Linear);
}

Routine BowlFreeEft::backToMain() {
  for (const Ref<Image>& image : m_imgMainChange) image->setEnabled(true);
  const Tween leaving = tween::move(m_rtFreeWordGroup, {0, kAboveScreen}, m_fLeaveTime).ease(Ease::Linear);
  // If they don't go in turn, the words leave while the backgrounds fade.
  if (m_bInTurn) co_await leaving;
  co_await fadeBackgrounds(false);
  FreeObjActive(false);
  m_bFreeChangeOK = true;
}

Routine BowlFreeEft::ShowFreeTitleAgain(int32_t added, int32_t total) {
  constexpr int32_t kMostSteps = 100;  // whatever a server says, the game goes on
  m_rtFreeWordGroupAgain->setScale({0, 0, 0});
  m_txtFreeNumAgain->text = padded(added, m_sTitlePad);
  m_rtFreeWordGroupAgain->setActive(true);
  co_await tween::scale(m_rtFreeWordGroupAgain, {1, 1, 1}, kFadeTime).ease(Ease::Linear);
  co_await seconds(1);
  // For 5 more spins and a total of 15 the labels run 4 and 11, 3 and 12, down to 0 and 15. With
  // 250 more, counting starts at 99, so it takes ten seconds at most.
  for (int32_t left = std::min(added, kMostSteps); left-- > 0;) {
    m_txtFreeNumAgain->text = padded(left, m_sPad);
    m_txtTotalNum->text = padded(total - left, m_sPad);
    co_await seconds(0.1);
  }
  m_txtTotalNum->text = padded(total, m_sTitlePad);
  co_await seconds(0.5);
  // Not awaited: the routine ends while the title is still shrinking.
  tween::scale(m_rtFreeWordGroupAgain, {0, 0, 0}, kFadeTime).ease(Ease::Linear).onDone({this, [this] {
    m_rtFreeWordGroupAgain->setActive(false);
  }});
}
