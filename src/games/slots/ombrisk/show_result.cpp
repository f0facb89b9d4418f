/*
 * Presents a spin's wins in two stages. ShowLineResult shows all lines together with their sounds
 * and comes to an end; LoopShowLIne then starts a routine that goes through the lines one by one,
 * with the message below in step, and has no end of its own. Both get their own copy of the win,
 * since they live on across many frames. ShowScatterBingoEff is separate and lights up the
 * scatters.
 */
#include "games/slots/ombrisk/show_result.h"

#include <algorithm>

#include "games/slots/common/rules/bets.h"
#include "games/slots/common/rules/window.h"
#include "games/slots/ombrisk/can_message.h"
#include "games/slots/ombrisk/rules/records.h"

REGISTER_COMPONENT(Ombrisk_ShowResultMgr)

using enum Ombrisk_Protocol::Symbol;

constexpr float kVoice = 0.7f, kQuietMusic = 0.1f;
// From this many bets on, the loop uses the message for higher wins and leaves out the sounds of
// single symbols.
constexpr int32_t kBannerTimes = 10;

static std::vector<uint8_t> symbolsOf(const Slot_LineInfo& line, const slot::Face& face) {
  // The positions in a line are counted in a window without the flag that kWindow has, so they
  // must pass through this one before they can index the face.
  constexpr slot::Window kOfLines{Ombrisk_Protocol::kWindow.rows};
  std::vector<uint8_t> symbols;
  for (const uint8_t position : line.m_vec_ucLinePosition)
    symbols.push_back(face.at(size_t(kOfLines.entryOf(position))));
  return symbols;
}

Routine Ombrisk_ShowResultMgr::Show_5_of_Kind(Win win, bool stopsMusic) {
  const bool isThere = std::ranges::any_of(win.lines, [](const Slot_LineInfo& line) {
    // Here m_iLineNum is how many cells the line has, not which line it is; that is m_iLineID.
    return line.m_iLineNum == slot::kReels && line.m_iSymbolIndex <= SYMBOL_ORANGE;
  });
  if (!isThere) co_return;
  if (stopsMusic) SndMgr->StopMusic();
  SndMgr->PlayOnce("_5_OF_KIND", kVoice);
  m_5ofAKind->setActive(true);
  co_await seconds(1.5);
  m_5ofAKind->setActive(false);
}

void Ombrisk_ShowResultMgr::hideFramesBeforePanda(const Win& win) {
  constexpr slot::Window kOfLines{Ombrisk_Protocol::kWindow.rows};
  for (const Slot_LineInfo& line : win.lines)
    for (const uint8_t position : line.m_vec_ucLinePosition) {
      const int entry = kOfLines.entryOf(position);
      // Ends the whole walk, not just this line: the frames of later lines stay even if they hold
      // no panda.
      if (win.face.at(size_t(entry)) == SYMBOL_PANDA) return;
      cell(entry).HideWinFrame();
    }
}

Routine Ombrisk_ShowResultMgr::ShowLineResult(Win win, bool isByHand, bool isFree) {
  // Must be over before the lines appear. It asks for the music to stop just for auto spin in the
  // main game, and returns at once if no line qualifies.
  co_await Show_5_of_Kind(win, !isByHand && !isFree);
  showOnly(win.face, win.lines);
  const bool hasPanda = std::ranges::any_of(win.lines, [&win](const Slot_LineInfo& line) {
    return std::ranges::count(symbolsOf(line, win.face), SYMBOL_PANDA) > 0;
  });
  if (isByHand) hideFramesBeforePanda(win);
  if (!isByHand) SndMgr->SetMusicVolume(kQuietMusic);  // else it has faded out
  if (hasPanda) {
    SndMgr->PlayOnce("PANDA_SYMBOL", kVoice);
    co_await seconds(3.2);
  }
  if (isFree) co_return;
  static constexpr const char* clips[] = {"SE_WIN_SMALL_ODDS", "SE_WIN_MIDDLE_ODDS", "SE_WIN_BIG_ODDS", "SE_YOU_WIN",
                                          "SE_BIG_WIN"};
  // The five bounds belong to the five clips in order, so a new step needs an entry in both lists.
  SndMgr->PlayOnce(clips[slot::tierOf(float(win.times), {0, 1, 5, 10, 20})], kVoice);
}

void Ombrisk_ShowResultMgr::LoopShowLIne(Win win, bool isFirst) { start(DelaytLoopShowLine(std::move(win), isFirst)); }

Routine Ombrisk_ShowResultMgr::DelaytLoopShowLine(Win win, bool isFirst) {
  constexpr double kFirstTime = 2, kLineTime = 3;
  const bool isSmall = win.times < kBannerTimes;
  // A win of 7 times waits 4 seconds, one of 3 or of 12 times waits 2. The pause below comes on
  // top of that.
  if (isFirst) co_await seconds(kFirstTime + (isSmall && win.times >= 5 ? 2 : 0));
  // Symbols are heard in the first round alone, and not at all if the loop begins with isFirst
  // false. With two lines a round takes 1.3 + 2 * 3 + 0.5 + 1.5 = 9.3 seconds.
  for (bool isNew = isFirst;; isNew = false) {
    co_await seconds(1.3);
    for (const Slot_LineInfo& line : win.lines) {
      m_CanMessageHnd->ResultEachLine(line.m_iLineWin, line.m_iLineID);
      showOnly(win.face, {line});
      if (isNew && isSmall) playSymbols(line, win.face);
      co_await seconds(kLineTime);
    }
    co_await seconds(0.5);
    isSmall ? m_CanMessageHnd->ResultWin(win.total) : m_CanMessageHnd->ResultNormalWinHigher(win.total);
    showOnly(win.face, win.lines);
    HideWinFrame();
    co_await seconds(1.5);
  }
}

// Each of the high symbols once.
void Ombrisk_ShowResultMgr::playSymbols(const Slot_LineInfo& line, const slot::Face& face) {
  static constexpr const char* clips[] = {"PANDA_SYMBOL", "SYMBOL_JADE", "SYMBOL_DRUM", "SYMBOL_RED_POCKET",
                                          "SYMBOL_ORANGE"};
  const std::vector<uint8_t> symbols = symbolsOf(line, face);
  // Goes through the symbols and not through the cells, so three pandas give one sound. The clips
  // must stay in the order of the enum.
  for (int symbol = SYMBOL_PANDA; symbol <= SYMBOL_ORANGE; ++symbol)
    if (std::ranges::count(symbols, symbol) > 0) SndMgr->PlayOnce(clips[symbol - SYMBOL_PANDA], kVoice);
}

void Ombrisk_ShowResultMgr::ShowScatterBingoEff(const slot::Face& face) {
  SndMgr->PlayOnce("FREE_SYMBOL", 0.6f);
  // All cells go dark first, and then the scatters are taken out again; the other way round they
  // would be dark too.
  WheelMgr->_SymbolAllSetDark(true);
  for (int entry = 0; entry < int(face.size()); ++entry) {
    if (face[size_t(entry)] != SYMBOL_SCATER) continue;
    SetDarkReel(entry, false);
    cell(entry).ShowWinFrame();
  }
  cheer(face, SYMBOL_SCATER);
}
