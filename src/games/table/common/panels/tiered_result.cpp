/*
 * Reports a round's win and picks how large its show is. The amount paid goes to the bar and the
 * display, while the tier depends on what exceeds the stake; a win that gains nothing, or whose
 * stake is unknown, gets only a hint.
 */
#include "games/table/common/panels/tiered_result.h"

namespace table {

TieredResult::Size TieredResult::_ShowResult() {
  const int32_t win = round().m_uiTotalWin;
  // Widened before subtracting, so that the difference can't overflow 32 bits.
  const int64_t net = int64_t(win) - round().m_iTotalBet;
  if (win < 1) return You;
  m_TableGameBarMgr->SetWinMoneyRollingTime(0.8);
  m_TableGameBarMgr->SetWinMoney(win);
  const bool isStakeKnown = !round().m_bWaitNextRound || round().m_hasOldBet;
  if (net <= 0 || !isStakeKnown) return m_MessageHint->showWin(win, hintColor, hintBand), You;

  // The limits themselves belong to the lower tier: a net of 10000 is Big, 10001 is Mega. Up to
  // 3000 the display still runs, without a tier sound.
  const Size size = net > 30000 ? Super : net > 10000 ? Mega : net > 3000 ? Big : You;
  winDisplay->ShowMoneyRoll(size, win, {.coins = size >= Mega, .flowers = size == Super});
  const std::vector<const char*> sounds[] = {{}, {"_bigWin"}, {"_sprayGold", "_megaWin"}, {"_sprayGold", "_superWin"}};
  for (const char* sound : sounds[size]) SndMgr->Play(sound);
  SndMgr->Play("_winCount");
  return size;
}

void TieredResult::shown() {
  SndMgr->SetMusicVolume(SndMgr->DEF_BGM_VOLUME);
  m_TableGameBarMgr->SetTotalBet(0);
}

}  // namespace table
