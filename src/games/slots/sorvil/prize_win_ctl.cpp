/*
 * Plays the wins of a spin over the reels. SetFace has to come first, because the later steps read
 * the face and the flags that it stores, one flag for each cell. A cell can show the reel's own
 * symbol or the overlay from m_symbols, and the steps hide the first where the second takes over.
 * The routines wait on times from Config, while the loop of ways runs by itself until Reset, which
 * also puts the cells back.
 */
#include "games/slots/sorvil/prize_win_ctl.h"

#include <algorithm>

#include "games/slots/sorvil/game_config.h"
#include "games/slots/sorvil/symbol_ctl.h"

namespace Sorvil {

REGISTER_COMPONENT(Sorvil::PrizeWinCtl)

void PrizeWinCtl::onStart() {
  m_reelFaceCtl->scatterLanded.add({this, [this](int entry) { m_symbols.at(size_t(entry))->WildLightUp(); }});
}

void PrizeWinCtl::SetFace(Face face, std::vector<uint8_t> winFlags) {
  m_face = std::move(face);
  m_winFlags = std::move(winFlags);
}

std::vector<int> PrizeWinCtl::scatters() const {
  std::vector<int> cells;
  for (int entry = 0; entry < slot::kCells; ++entry)
    if (m_face.before[size_t(entry)] == SYMBOL_Scatter) cells.push_back(entry);
  return cells;
}

// --- single cells

void PrizeWinCtl::split(int entry) {
  m_reelFaceCtl->SetSymbolVisible(entry, false);
  m_symbols[size_t(entry)]->ShowExpandSymbol(m_reelFaceCtl->picture(m_face.before[size_t(entry)]),
                                             m_reelFaceCtl->picture(m_face.after[size_t(entry)]));
}

void PrizeWinCtl::PlaySymbolAnime(int entry) {
  const uint8_t symbol = m_face.before[size_t(entry)];
  m_reelFaceCtl->_SymbolSetDark(entry, false);
  m_reelFaceCtl->SetSymbolVisible(entry, false);
  m_symbols[size_t(entry)]->PlayWinSymbol(m_reelFaceCtl->SpriteStorage->_SetWinPrefix(symbol, false),
                                          m_reelFaceCtl->picture(symbol), NO_FRAME_SYMBOL_ID(symbol) <= SYMBOL_A);
}

void PrizeWinCtl::PlayWinSymbol(int entry, uint8_t winFlag) {
  SymbolCtl& over = *m_symbols[size_t(entry)];
  over.ShowGoldFrame(true);
  m_face.isSplit(entry) ? over.playWinSplit(winFlag) : PlaySymbolAnime(entry);
}

void PrizeWinCtl::SetGrayState(int entry) {
  SymbolCtl& over = *m_symbols[size_t(entry)];
  over.stopWin();
  // The reel's own symbol stays hidden under a split cell, so only the overlay is dimmed; going on
  // would show both at once.
  if (m_face.isSplit(entry)) return over.setSplitColors(0);
  m_reelFaceCtl->SetSymbolVisible(entry, true);
  m_reelFaceCtl->_SymbolSetDark(entry, true);
}

// --- the arrows

void PrizeWinCtl::RecoverReelFace() {
  for (int entry = 0; entry < slot::kCells; ++entry) {
    if (!m_face.isSplit(entry)) continue;
    split(entry);
    m_symbols[size_t(entry)]->setSplitColors(m_winFlags[size_t(entry)]);
    m_symbols[size_t(entry)]->PlayShootingArrowAnime("Loop");
  }
}

Routine PrizeWinCtl::PlayExpandModeA(bool beFreeGame) {
  constexpr double kArrival = 0.3;  // of an arrow in its cell
  std::vector<int> cells;
  for (int entry = 0; entry < slot::kCells; ++entry)
    if (m_face.isSplit(entry)) cells.push_back(entry);
  if (cells.empty()) co_return;

  if (!beFreeGame)
    for (const int entry : scatters()) PlaySymbolAnime(entry);
  for (int entry = 0; entry < slot::kCells; ++entry) {
    // Cells count reel by reel, so the division gives the reel: with three rows, entries 3 to 5
    // are reel 1. One split cell is enough for the framed symbols of its whole reel to play.
    const bool shoots = std::ranges::any_of(cells, [entry](int c) { return c / slot::kRows == entry / slot::kRows; });
    if (shoots && IS_SYMBOL_HAS_FRAME(m_face.before[size_t(entry)])) m_symbols[size_t(entry)]->PlayArrowFrameAnime();
  }
  SndMgr->DelayPlay("SD_FEATURE", float(Config->scatterSoundDelayPlayTime) / 1000);
  co_await GameConfig::ms(Config->playArrowFrameAnimeDelayFinMs);
  for (const int entry : cells) {
    SndMgr->Play("SD_ArrowFlyBy", Config->expandShootArrowVolume - 1);
    m_symbols[size_t(entry)]->PlayShootingArrowAnime();
    // The split runs on its own timer, so a wave delay below 0.3 s launches the next arrow before
    // this one arrives. Reset drops the splits still pending.
    invoke({this, [this, entry] { split(entry); }}, kArrival);
    co_await GameConfig::ms(entry == cells.back() ? Config->shootArrowFinDelayTimeMs : Config->shootArrowWaveDelayMs);
  }
}

// --- the wins

Routine PrizeWinCtl::PlayTotalWinLineSound(float winRate) {
  constexpr float kSmall = 3, kMiddle = 5;
  if (winRate <= 0) co_return;
  const auto setMusic = [this](float from, float to) {
    return tween::value(this, from, to, Config->bgmTweenTime,
                        {this, [this](float volume) { SndMgr->SetBGMVolOrResume(volume); }});
  };
  // Set before the fade starts, so that a Reset at any point until the volume is back knows that
  // it has to restore the music.
  m_isMusicSmall = true;
  setMusic(1, Config->bgmSmallVolume);
  // A rate of 3 still takes the first sound and 5 the second; 5.1 takes the third.
  const int sound = winRate <= kSmall ? 0 : winRate <= kMiddle ? 1 : 2;
  SndMgr->Play({"SD_Smallsound", sound}, 0, false, GameSoundMgr::kAnyChannel, false);
  const int32_t durations[] = {Config->smallSound1Duration, Config->smallSound2Duration, Config->smallSound3Duration};
  co_await GameConfig::ms(durations[sound]);
  co_await setMusic(Config->bgmSmallVolume, 1);
  m_isMusicSmall = false;
}

Routine PrizeWinCtl::PlayTotalWinLine() {
  // With no winning cell it ends at once, and nothing is grayed.
  if (std::ranges::count(m_winFlags, 0) == slot::kCells) co_return;
  for (int entry = 0; entry < slot::kCells; ++entry) {
    const uint8_t flag = m_winFlags[size_t(entry)];
    flag ? PlayWinSymbol(entry, flag) : SetGrayState(entry);
  }
  co_await GameConfig::ms(Config->PrizeWin_showAllLineMS);
}

void PrizeWinCtl::showGroup(const WinLineData& group, bool goesOn) {
  for (int entry = 0; entry < slot::kCells; ++entry) {
    const bool isPart = std::ranges::count(group.indexes, entry) > 0;
    // Graying a cell also stops its win, so a cell of the group starts over. With goesOn the
    // group's cells skip this and keep moving from the show of all wins.
    if (!isPart || !goesOn) SetGrayState(entry);
    if (isPart) PlayWinSymbol(entry, m_face.flagsFor(entry, group.targetSymbol));
  }
}

void PrizeWinCtl::showBanner(int ofAKind) {
  m_winLine4->setActive(ofAKind == 4);
  m_winLine5->setActive(ofAKind == 5);
  if (ofAKind) SndMgr->Play("SD_5_OF_A_KIND");
}

Routine PrizeWinCtl::PlayWinLineFirst() {
  bool isFirst = true;  // its symbols go on as they move
  for (const WinLineData& group : winLines(m_face, 4)) {
    showGroup(group, std::exchange(isFirst, false));
    // Off first, so that two groups of the same length in a row switch the banner off and on
    // again. After the last group it stays until PlayScattor or Reset.
    showBanner(0);
    showBanner(group.lineLen);
    co_await GameConfig::ms(Config->PrizeWin_showWinLineMS);
  }
}

void PrizeWinCtl::PlayWinLineLoop() {
  // A single group would only repeat itself, so a loop needs two.
  if (std::vector<WinLineData> groups = winLines(m_face, 3); groups.size() >= 2)
    m_playLineWinLoopJob = start(loop(std::move(groups)));
}

Routine PrizeWinCtl::loop(std::vector<WinLineData> groups) {
  for (size_t i = 0;; i = (i + 1) % groups.size()) {
    // Gives up a frame in each lap, so the endless loop lets the game run whatever the configured
    // time is.
    co_await frame();
    showGroup(groups[i], false);
    co_await GameConfig::ms(Config->PrizeWin_showWinLineLoopMS);
  }
}

Routine PrizeWinCtl::PlayScattor() {
  showBanner(0);
  for (int entry = 0; entry < slot::kCells; ++entry) SetGrayState(entry);
  for (const int entry : scatters()) {
    m_symbols[size_t(entry)]->ShowGoldFrame(true);
    m_symbols[size_t(entry)]->setSplitColors(OWN_WINS);
    m_reelFaceCtl->_SymbolSetDark(entry, false);
  }
  SndMgr->Play("SD_RRRRRR");
  co_await GameConfig::ms(Config->delayTimeForRRRR);
  for (const int entry : scatters()) PlayWinSymbol(entry, OWN_WINS);
  SndMgr->Play("SD_SCATTERTRI");
  co_await GameConfig::ms(Config->PrizeWin_showScattorMS);
}

void PrizeWinCtl::Reset(bool beClearExpandFace) {
  m_playLineWinLoopJob.stop();
  cancelInvokes();
  // The flag is still set only while PlayTotalWinLineSound has yet to finish. The fade is killed
  // before the volume is set, or its next step would write over the 1.
  if (std::exchange(m_isMusicSmall, false)) {
    tween::killOn(this);
    SndMgr->SetBGMVolOrResume(1);
  }
  m_winLine4->setActive(false);
  m_winLine5->setActive(false);
  for (int entry = 0; entry < slot::kCells; ++entry) {
    SymbolCtl& over = *m_symbols[size_t(entry)];
    over.Reset(beClearExpandFace);
    m_reelFaceCtl->_SymbolSetDark(entry, false);
    // Asked after the overlay's own Reset, which may have cleared the split: a cell that is still
    // split keeps its reel symbol hidden.
    m_reelFaceCtl->SetSymbolVisible(entry, !over.isSplit());
  }
}

}  // namespace Sorvil
