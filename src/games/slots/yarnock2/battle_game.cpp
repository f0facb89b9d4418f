#include "games/slots/yarnock2/battle_game.h"

#include "app/config/game_error_code.h"
#include "games/slots/yarnock2/main_game.h"
#include "games/slots/yarnock2/odds_table.h"
#include "games/slots/yarnock2/wheel_mgr.h"

namespace YK2 {

REGISTER_COMPONENT(YK2_BattleGame)

void YK2_BattleGame::_StartBattle(const Kinds& board) {
  m_vecEnemyNumNow = board;
  Kinds odds{};
  for (size_t kind = 0; kind < kKinds; ++kind) odds[kind] = groupOdds(Odds.at(kind), board[kind]);
  m_BattleUI->setUp(board, odds);
  OddsTable->ReSetOddsTable(board[0]);
}

void YK2_BattleGame::_EndBattleInit() {
  m_vecEnemyNumNow = {};
  m_BattleUI->_Clear();
}

Routine YK2_BattleGame::fight(YK2_BattleInfo battle, slot::Face face, int32_t winSoFar) {
  WheelMgr->dimOrdinary(true);
  for (int entry = 0; entry < slot::kCells; ++entry) {
    const uint8_t symbol = face.at(size_t(entry));
    if (symbol < YK2_Protocol::Demon || symbol > YK2_Protocol::Yarnock) continue;
    m_BattleUI->_CreatReelEnemy(WheelMgr->cell(entry), symbol);
  }
  co_await join(Kinds::ofServer(battle.m_vecEnemyRun));
  co_await (m_vecEnemyNumNow.sum() > kRoom ? fall() : attack(battle, winSoFar));
  m_BattleUI->_Init();
  WheelMgr->dimOrdinary(false);
}

Routine YK2_BattleGame::join(Kinds newcomers) {
  Kinds& board = m_vecEnemyNumNow;
  for (size_t kind = 0; kind < kKinds; ++kind) {
    for (int32_t i = 0; i < newcomers[kind] && board.sum() <= kRoom; ++i) {
      ++board[kind];
      if (kind == 0) OddsTable->ReSetOddsTable(board[0]);
      co_await m_BattleUI->_AddEnemy(int(kind), board, groupOdds(Odds.at(kind), board[kind]));
    }
  }
}

Routine YK2_BattleGame::attack(YK2_BattleInfo battle, int32_t money) {
  Kinds& board = m_vecEnemyNumNow;
  const Kinds wins = Kinds::ofServer(battle.m_vecEnemyWin);
  const bool beganAlike = _CompareReel(Kinds::ofServer(battle.m_vecEnemyReel), false);
  int32_t attacksLeft = battle.m_iBattleTimes;
  for (; attacksLeft > 0 && board.sum() > 0; --attacksLeft) {
    const size_t kind = size_t(board.nearest());
    co_await m_BattleUI->_PlayerAttackAnim(board[kind]);
    money += wins[kind];
    co_await m_BattleUI->_EnemyDead(int(kind), board[kind], wins[kind],
                                    {this, [this, money] { Round->Bars->bottom().SetWinMoney(money); }});
    board[kind] = 0;
  }
  co_await seconds(1);
  if (!beganAlike || !_CompareReel(Kinds::ofServer(battle.m_vecEnemyLastReel), true))
    co_await until([] { return false; });  // the player leaves by the message
  if (board.sum() > 0) co_return;
  Round->SndMgr->StopMusic();
  Round->SndMgr->Play("VOICE_WIN", 0.5f);
  m_BattleUI->cheer();
  if (attacksLeft > 0) co_await seconds(3.5);
}

Routine YK2_BattleGame::fall() {
  co_await m_BattleUI->_MonkeyFall();
  co_await seconds(1);
  Round->SndMgr->StopMusic();
  Round->SndMgr->Play("VOICE_LOSE", 0.5f);
  co_await seconds(1.5);
}

bool YK2_BattleGame::_CompareReel(Kinds ofServer, bool afterAttack) {
  using plexaslib::GameErrorCode;
  const auto [theirs, ours] = std::ranges::mismatch(ofServer, m_vecEnemyNumNow);
  if (theirs == ofServer.end()) return true;
  const char* words = afterAttack ? "Error!! 攻擊後資料錯誤!! Server: {1}, Client: {2}"
                                  : "Error!! 補牌後資料錯誤!! 第幾個敵人: {0}, Server: {1}, Client: {2}";
  log::write(log::Warning, text::format(words, {int32_t(theirs - ofServer.begin()), *theirs, *ours}));
  Round->Link->leaveWith(GameErrorCode::GetMsg(GameErrorCode::LEAVEGAME_MASTER_KICK));
  return false;
}

}  // namespace YK2
