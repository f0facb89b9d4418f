/*
 * Holds the bets and odds of the table and moves the chips once the dice have fallen. SetOdds()
 * has to come first, since the index of a spot is also that of its odds and its area. ShowResult()
 * marks every area and then starts two routines that run side by side and are kept apart by their
 * delays alone. clear() brings the stack of the net win back for the next round.
 */
#include "games/table/common/sic_bo/sic_bo_board.h"

REGISTER_COMPONENT(table::SicBoBoard)

namespace table {

void SicBoBoard::SetOdds(SicBoSpots all, std::vector<int32_t> ofEach) {
  spots = std::move(all);
  odds = std::move(ofEach);
  // Spots without odds get 0 and surplus odds are dropped, so both lists can share an index.
  odds.resize(spots.size());
  for (size_t id = 0; id < spots.size(); ++id) area<SicBoArea>(id).m_OriOdds->text = oddsText(id);
}

std::string SicBoBoard::oddsText(size_t id) const {
  const int64_t once = odds.at(id);
  if (spots[id].kind != SicBoSpot::Single) return text::number(once) + ":1";
  return text::format("{0},{1},{2}:1", {once, once * SicBoSpot::kSingleTimes[2], once * SicBoSpot::kSingleTimes[3]});
}

void SicBoBoard::clear() {
  BetBoard::clear();
  m_WinBetCoinRoot->show(0);
  m_WinBetCoinRoot->goHome();
}

void SicBoBoard::ShowResult(int dice, int64_t totalWin) {
  // The marks must be set before the routines start: these tell winners from losers by m_bWin.
  for (size_t id = 0; id < spots.size(); ++id)
    spots[id].hits(Roll(dice)) ? m_vecBetBtn[id]->SetBetBtnFrameRewardMod() : area<SicBoArea>(id).lost();
  start(MoveLoseCoin(totalWin > 0 ? DEF_WAIT_MOVE_COIN_TIME_HAVE_WIN : DEF_WAIT_MOVE_COIN_TIME_NO_WIN));
  if (totalWin > 0) start(MoveWinCoin(totalWin));
}

Routine SicBoBoard::MoveLoseCoin(float delay) {
  co_await seconds(delay);
  bool hasLost = false;
  for (const auto& area : m_vecBetBtn) {
    if (area->m_bWin || area->m_iBet == 0) continue;
    area->m_BetCoinRoot->flyTo(m_CoinLoseMoveTarget, DEF_COIN_MOVE_TIME);
    hasLost = true;
  }
  if (hasLost && soundsEachMove) SndMgr->Play("_chipMove");
}

Routine SicBoBoard::MoveWinCoin(int64_t totalWin) {
  co_await seconds(DEF_WAIT_MOVE_WIN_COIN_TIME);
  // `totalWin` includes the stakes that won. With 100 on Big at 1:1 it is 200: the bank pays out a
  // stack of 100, while the bar is told 200.
  int64_t net = totalWin;
  for (const auto& area : m_vecBetBtn) net -= area->m_bWin ? area->m_iBet : 0;
  m_WinBetCoinRoot->show(std::max<int64_t>(net, 0));
  m_TableGameBarMgr->SetWinMoneyNow(int32_t(totalWin));
  SndMgr->Play("_chipMove");
  m_WinBetCoinRoot->flyTo(m_GiveCoinMoveTarget, DEF_COIN_MOVE_TIME);

  // With the default times the win leaves the bank at 3.5 s, lies at the edge from 4 s, and goes
  // to the player at 5 s.
  co_await seconds(DEF_COIN_MOVE_TIME + DEF_WAIT_MOVE_WIN_COIN_TIME_2);
  if (soundsEachMove) SndMgr->Play("_chipMove");
  SndMgr->Play("_coinCollect");
  m_WinBetCoinRoot->flyTo(m_CoinWinMoveTarget, DEF_COIN_MOVE_TIME);
  for (const auto& area : m_vecBetBtn)
    if (area->m_bWin) area->m_BetCoinRoot->flyTo(m_CoinWinMoveTarget, DEF_COIN_MOVE_TIME);
}

float PlayDiceResultSound(GameSoundMgr& sounds, int diceNum) {
  constexpr float kFirst = 1, kApart = 0.8f, kWord = 1;
  const std::string words[] = {"_one", "_two", "_three", "_four", "_five", "_six"};
  if (!isThrow(diceNum)) return 0;
  const Roll roll(sortedThrow(diceNum));
  const bool isTriple = roll.kind() == Roll::Triple;
  // A triple is one word, such as "_triple_four", and gives 1 + 1 = 2 s. Three faces start at 1,
  // 1.8 and 2.6 s, which gives 3.6.
  const size_t said = isTriple ? 1 : roll.faces.size();
  for (size_t die = 0; die < said; ++die)
    sounds.DelayPlay((isTriple ? "_triple" : "") + words[roll.faces[die] - 1], kFirst + kApart * float(die));
  return kFirst + kApart * float(said - 1) + kWord;
}

}  // namespace table
