/*
 * Shows the wins over the resting reels: wilds grow, lines light up, bonus symbols cheer, and
 * later the lines come round one by one. The wild objects tie these steps together: showWild turns
 * them on and covers the cells beneath, call makes the active ones shine, and hideWilds puts them
 * away and uncovers the cells.
 */
#include "games/slots/kolvastine/show_result.h"

#include <algorithm>

#include "engine/motion/animator.h"
#include "games/slots/kolvastine/rules/safari.h"

REGISTER_COMPONENT(Kolvast_ShowResultMgr)

using enum Kolvast_Protocol::Symbol;

void Kolvast_ShowResultMgr::onStart() {
  Slot_LineWinShow::onStart();
  hideWilds();
}

void Kolvast_ShowResultMgr::hideWilds() {
  for (const Ref<Object>& wild : m_WildAni) wild->setActive(false);
  uncoverAll();
}

Routine Kolvast_ShowResultMgr::showWild(slot::Face face) {
  SndMgr->Play("WILD_ANI");
  float longest = 0;
  for (int reel = 0; reel < slot::kReels; ++reel) {
    if (!kolvastine::isWild(face, reel)) continue;
    // The list needs an entry for each reel, the outer ones too, because call looks up the reel of
    // every winning cell and at() throws when there is none.
    const Ref<Object> wild = m_WildAni.at(size_t(reel));
    wild->setActive(true);
    const Ref<Animator> grows = wild->get<Animator>();
    grows->play("Grow");
    longest = std::max(longest, grows->lengthOf("Grow"));
    for (int row = 0; row < slot::kRows; ++row) cover(reel * slot::kRows + row);
  }
  // The animations run side by side, so waiting for the longest covers them all.
  co_await seconds(longest);
}

void Kolvast_ShowResultMgr::light(const Lines& lines) {
  SndMgr->Play("LINE_WIN");
  for (const Slot_LineInfo& line : lines) m_Lines->Light(line.m_iLineID);
}

Routine Kolvast_ShowResultMgr::ShowLineResult(Lines lines) {
  light(lines);
  co_await seconds(1.1);
  showNone();
  co_await seconds(0.5);
}

void Kolvast_ShowResultMgr::loopWinLines(slot::Face face, Lines lines) {
  // Runs beside the round without being awaited, so the routine gets its own face and lines.
  start(loop(std::move(face), std::move(lines)));
}

Routine Kolvast_ShowResultMgr::loop(slot::Face face, Lines lines) {
  constexpr double kOneTime = 1.3, kAllTime = 1.6, kPause = 0.1;
  // Has no end of its own and goes on until it is stopped from outside. Three lines take 3 * 1.4 +
  // 1.7 = 5.9 seconds a pass; the waits after the inner loop also keep an empty list from spinning
  // without a pause.
  for (;;) {
    for (const Slot_LineInfo& line : lines) {
      showOnly(face, {line});
      call(face, line);
      co_await seconds(kOneTime);
      showNone();
      co_await seconds(kPause);
    }
    light(lines);
    co_await seconds(kAllTime);
    showNone();
    co_await seconds(kPause);
  }
}

// The animal of its first cell; and the wilds that take part shine once more.
void Kolvast_ShowResultMgr::call(const slot::Face& face, const Slot_LineInfo& line) {
  static constexpr const char* kCalls[] = {"MAIN_LION", "MAIN_ELEPHANT", "MAIN_RHINOCEROS", "MAIN_ZEBRA",
                                           "MAIN_OSTRICH"};
  for (const uint8_t position : line.m_vec_ucLinePosition) {
    const int entry = slot::ChangeReel(position);
    const uint8_t symbol = face.at(size_t(entry));
    // Entries below kRows lie on the first reel. A wild there has no call; a zebra, symbol 4,
    // takes kCalls[3].
    if (entry < slot::kRows && symbol >= MAIN_SYMBOL_LION && symbol <= MAIN_SYMBOL_OSTRICH)
      SndMgr->Play(kCalls[symbol - MAIN_SYMBOL_LION]);
    const Ref<Object> wild = m_WildAni.at(size_t(entry / slot::kRows));
    if (wild->active()) wild->get<Animator>()->play("Shine");
  }
}

Routine Kolvast_ShowResultMgr::showBonus(slot::Face face) {
  constexpr double kOnePass = 1;
  SndMgr->Play("BONUS_ANI");
  cheer(face, MAIN_SYMBOL_BONUS);
  co_await seconds(2 * kOnePass);
}
