#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/device/debug_console.h"
#include "app/top/top_view_model.h"
#include "games/slots/harrowind/bonus_kitchen_stage.h"
#include "games/slots/harrowind/bonus_lion_stage.h"
#include "games/slots/harrowind/bonus_xmas_stage.h"
#include "games/slots/harrowind/fever_game_stage.h"
#include "games/slots/harrowind/rules/local_server.h"
#include "games/slots/harrowind/slot_mgt.h"

// What Harrowind asks its server, and what it makes of the answers.

namespace Harrowind {

using enum Protocol::Command;
using plexaslib::GameErrorCode;

void MainGameStage::connect() {
  Link->rules.head = &CommandHead::none;
  onAnswer<CMD_MainSpinAck>(MAIN_SPIN, {this, &MainGameStage::takeSpin});
  onAnswer<CMD_FeverSpinAck>(FEVER_SPIN, {m_stageFeverGame.get(), &FeverGameStage::take});
  onAnswer<CMD_BonusXmasOddsAck>(BONUS_XMAS_ODDS, {m_stageBonusXmas.get(), &BonusXmasStage::takeOdds});
  onAnswer<CMD_BonusXmasSpinAck>(BONUS_XMAS_SPIN, {m_stageBonusXmas.get(), &BonusXmasStage::takeSpin});
  onAnswer<CMD_BonusLionStartInfoAck>(BONUS_LION_START_INFO, {m_stageLion.get(), &BonusLionStage::takeStartInfo});
  onAnswer<CMD_BonusLionSpinAck>(BONUS_LION_SPIN, {m_stageLion.get(), &BonusLionStage::takeSpin});
  onAnswer<CMD_BonusKitchenSpinAck>(BONUS_KITCHEN_SPIN, {m_stageKitchen.get(), &BonusKitchenStage::takeSpin});
  Link->on<CMD_JoinLobbyComplete>(JOIN_LOBBY_COMPLETE, {this, &MainGameStage::takeJoin});
  m_seat.cleared.add({this, [this] { _initShow(false); }});
  Cheats->chosen.add({this, &MainGameStage::cheat});
  open(Protocol::kGameID, Protocol::kGameName, std::make_unique<Local>());
}

// Throws at what the special rounds could not show later.
void MainGameStage::checkJoin(const CMD_JoinLobbyComplete& join) const {
  const CMD_GameSetting& odds = join.m_gameSetting;
  const CMD_RecoverData& last = join.m_recoverData;
  if (odds.m_bonusXmasOdds.size() < Define::kGifts || odds.m_bonusLionOdds.size() < Define::kPrizes ||
      odds.m_bonusKitchenOdds.size() < Define::kFoods)
    throw Error("the odds of a bonus game are missing");
  switch (last.m_recoverState) {
    case Define::RECOVER_FEVER_GAME:
      checked(last.m_feverReelFace);
      if (!isPicture(last.m_feverSymbol)) throw Error("there is no fever with this symbol");
      break;
    case Define::RECOVER_BONUS_XMAS:
      if (last.m_recoverBonusXmas.m_bonusXmasState == Define::RECOVER_BONUS1_SPIN_REQ)
        BonusXmasStage::check(last.m_recoverBonusXmas.m_bonusXmasPanelList,
                              last.m_recoverBonusXmas.m_bonusXmasHitItemIndex);
      break;
    case Define::RECOVER_BONUS_LION:
      if (last.m_recoverBonusLion.m_bonusLionPosition >= Define::kSquares) throw Error("the lion is beside the board");
      break;
    case Define::RECOVER_BONUS_KITCHEN:
      for (const int32_t food : last.m_recoverBonusKitchen.m_bonusKitchenItem)
        if (food < 0 || food > Define::kFoods) throw Error("there is no such food");
      if (last.m_recoverBonusKitchen.m_bonusKitchenItem.size() != Define::kDishes) throw Error("a dish is missing");
  }
}

void MainGameStage::takeJoin(const CMD_JoinLobbyComplete& join) {
  checkJoin(join);
  const CMD_RecoverData& last = join.m_recoverData;
  const CMD_ThemeInfo& theme = join.m_themeInfo;
  play = {.m_iRecoveredBet = last.m_curLineBet,
          .m_iTotalWin = last.m_curTotalWin,
          .m_vecReelMatrix = checked(last.m_mainReelFace)};
  room = {.m_iRatio = theme.m_ratio,
          .m_iMinBalance = theme.m_minGate,
          .m_iMaxBalance = theme.m_maxGate,
          .m_vecBetLevel = {theme.m_betLevel.begin(), theme.m_betLevel.end()}};
  m_cmdJoinLobbyComplete = join;
  joinComplete();
}

void MainGameStage::requestSpin() {
  Bars->stake(play.m_iTotalBet);
  ask(MAIN_SPIN, MAIN_SPIN, CMD_MainSpinReq{.m_lineBet = uint16_t(play.m_iTotalBet / Define::SLOT_LINES)});
}

void MainGameStage::requestSettle() { settle(MAIN_SETTLE); }

void MainGameStage::takeSpin(const CMD_MainSpinAck& ack) {
  using enum Define::ChargeResult;
  if (ack.m_chargeResult != CODE_SUCCESS) {
    const bool isOfBet =
        ack.m_chargeResult == CODE_BASE_SERVER_CHARGE_FAILED || ack.m_chargeResult == CODE_MONEY_NOT_ENOUGH_BET;
    const int32_t code = isOfBet ? GameErrorCode::BET_ERROR : GameErrorCode::SERVER_DATA_ERROR_MAINGAME_SPIN_ACK;
    play.m_vecReelMatrix = {1, 2, 3, 4, 5, 6, 7, 8, 3, 2, 1, 4, 5, 5, 6};
    if (lacksMoney()) return chargeFailed(play.m_vecReelMatrix);
    TopViewModel::warn(GameErrorCode::GetMsg(code));
    return spinRefused();
  }
  const slot::Face face = checked(ack.m_mainReelFace);
  std::vector<CMD_LineInfo> lines = linesOf(ack.m_lineInfo);
  if (ack.m_prizeType == Define::PRIZE_FEVER_GAME && !isPicture(ack.m_feverSymbol))
    throw Error("there is no fever with this symbol");
  m_cmdMainSpinAck = ack;
  m_cmdMainSpinAck.m_lineInfo = std::move(lines);
  play.m_vecReelMatrix = face;
  takeWin(ack.m_totalWin, -1, false);
}

// A full board may pay without one: line 0.
std::vector<CMD_LineInfo> MainGameStage::linesOf(std::vector<CMD_LineInfo> wins) {
  std::erase_if(wins, [](const CMD_LineInfo& win) { return win.m_lineNo == 0; });
  for (const CMD_LineInfo& line : wins)
    if (line.m_lineNo > Define::LINE_DEF.size() || line.m_lineLen > slot::kReels) throw Error("there is no such line");
  return wins;
}

void MainGameStage::cheat(int32_t key) {
  if (key == Define::SHOW_HIDE_LOG_WINDOW)
    DebugConsole::IsOpen(!DebugConsole::IsOpen());
  else if (key == Define::ON_OFF_AUTO_BONUS)
    m_beBonusAutoPlay = !m_beBonusAutoPlay;
  else
    Link->send(DEBUG_CHEAT, key);
}

}  // namespace Harrowind
