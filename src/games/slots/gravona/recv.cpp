/*
 * Connects the server's replies to the game data they fill and to the callbacks that report them.
 * When a reply comes, its route stores the values in the shared GV_GameData, runs a check if it
 * has one, and then calls the listener, which so finds the data in place. A failed check throws
 * before the listener is reached. Replies of the shared jackpot go unread to its own manager, and
 * a refusal makes the link leave with a text.
 */
#include "games/slots/gravona/recv.h"

#include "framework/game/client/game_link.h"
#include "framework/game/core/array_to_string.h"
#include "framework/game/jackpot/jp_ctrl_mgr.h"
#include "games/slots/gravona/rules/game_data.h"

using Va2::Common::Command;

namespace {

// Gives this game's wording for the codes it knows, several of which share a text, and leaves the
// rest to GameLink.
std::string errorText(int32_t code) {
  using enum GV_Protocol::ErrorCode;
  switch (code) {
    case ERR_SPIN_FAILED_UNKNOWN:
      return "Player Error State.";
    case ERR_SPIN_FAILED_OVER_MAXBET:
      return "Player Bet Value Out Of Range.";
    case ERR_SPIN_FAILED_MINUS_BET:
    case ERR_CHARGE_FAILED_UNKNOWN:
      return "Player Bet Value Wrong.";
    case ERR_CHARGE_FAILED_INSUFFICIENT_CREDIT:
      return "Player Money Not Enough.";
    case ERR_CHARGE_FAILED_OVER_MAXGATE:
    case ERR_CHARGE_FAILED_UNDER_MINGATE:
      return "Player Money Out Of Range.";
    case ERR_JOIN_LOBBY_FAILED_UNFINISHED_BONUS_GAME_WITH_INCORRECT_THEMEID:
      return "Player Has Incomplete Bonus Game.";
    default:
      return GameLink::errorText(code);
  }
}

// Guards the code that indexes the face by reel and row: at least five reels, each with at least
// three cells, and no cell outside 0 to DEF_SYMBOL_MAX - 1. Longer faces pass, but their extra
// cells must be symbols too.
void checkFace(const std::vector<GV_ReelFace>& face) {
  const auto isSymbol = [](const GV_FaceData& cell) {
    return cell.m_iSymbol >= 0 && cell.m_iSymbol < GV_Protocol::SymbolNum::DEF_SYMBOL_MAX;
  };
  const auto isReel = [&](const GV_ReelFace& reel) {
    return reel.m_vecFaceData.size() >= 3 && std::ranges::all_of(reel.m_vecFaceData, isSymbol);
  };
  if (face.size() < 5 || !std::ranges::all_of(face, isReel)) throw Error("these are not five reels of symbols");
}

void checkMainFace() { checkFace(gravona::data().m_vecMainReelFace); }
void checkFreeFace() { checkFace(gravona::data().m_vecFreeReelFace); }

// Throws on a state the game has no branch for, before a listener could act on it.
void checkNextStatus() {
  using enum GV_Protocol::PlayerState;
  constexpr int32_t known[] = {PLAYER_STATE_MAINGAME, PLAYER_STATE_FREEGAME, PLAYER_STATE_JPGAME,
                               PLAYER_STATE_FREEGAME_START, PLAYER_STATE_GARVONA_JP};
  if (!std::ranges::count(known, gravona::data().m_iNextStatus)) throw Error("there is no such state");
}

// Calls whoever listens when the reply comes.
Callback<void()> tell(const Callback<void()>& listener, void (*check)() = nullptr) {
  // The listener is held by reference, because components set their callbacks after listen has
  // run; a copy would stay empty. It must therefore live as long as the route, which the members
  // of the static GV_Recv do. The check goes first, so its exception keeps the listener from
  // seeing bad data.
  return [&listener, check] {
    if (check) check();
    if (listener) listener();
  };
}

void listenToJoin(GameLink& link) {
  GV_GameData& d = gravona::data();
  constexpr auto type = GV_Protocol::GV_G2U_JOIN_LOBBY_COMPLETE;
  // Both forms fill the same four structures; a link that is not local also delivers the first
  // count and the period ahead of them.
  GameLink::Route& join = link.isLocal()
                              ? link.store(type, d.m_ThemeInfo, d.m_GameSettings, d.m_recoverData, d.m_JPInfomation)
                              : link.store(type, link.count.first, link.count.period, d.m_ThemeInfo, d.m_GameSettings,
                                           d.m_recoverData, d.m_JPInfomation);
  join.head(&CommandHead::withResult).then([&link, &d] {
    // Counting starts from the value that has just been stored, and the jackpot mode is likewise
    // read from the fresh data, so both belong after the store.
    link.count.now = link.count.first;
    d.m_bJoinLobbyComplete = true;
    pX_JpCtrlMgr::Instance().JpMode(d.m_JPInfomation.m_iJPMode);
  });
}

}  // namespace

GV_Recv& GV_Recv::Instance() {
  static GV_Recv instance;
  return instance;
}

// The callbacks may still be empty here, since each is looked up when its reply arrives.
void GV_Recv::listen(GameLink& link) {
  using enum GV_Protocol::GameToUser;
  GV_GameData& d = gravona::data();
  // The handler keeps a reference to the link, not a copy.
  link.refused.add([&link](int32_t code, uint8_t) { link.leaveWith(errorText(code)); });
  listenToJoin(link);
  link.store(GV_G2U_REEL_INFO_ACK, d.m_vecMainGameReel).then(tell(cbReelInfoAck));
  link.store(GV_G2U_FREE_REEL_INFO_ACK, d.m_vecFreeGameReelD, d.m_vecFreeGameReelP, d.m_vecFreeGameReelT,
             d.m_vecFreeGameReelH, d.m_vecFreeGameReelM)
      .then(tell(cbFreeReelInfoAck));
  link.store(GV_G2U_CHARGE_FAILED, d.m_iReason, d.m_iCurBaseBet, d.m_iCurLineBet, d.m_iTotalBet, d.m_iCurCredit)
      .then(tell(cbChargeFailedAck));
  // The face is checked before cbSpinAck, whose listener can then take five reels of three rows
  // for granted.
  link.store(GV_G2U_MAINGAME_SPIN_ACK, d.m_iTotalWin, d.m_iScatterWin, d.m_vecMainReelFace, d.m_vecWinSymbol,
             d.m_iGravonaLevel)
      .then(tell(cbSpinAck, &checkMainFace));
  link.store(GV_G2U_MAINGAME_SETTLE_ACK, d.m_iNextStatus).then(tell(cbSpinSettleAck, &checkNextStatus));

  link.store(GV_G2U_FREEGAME_START_ACK, d.m_iFreeTotalTimes).then(tell(cbFreeStartAck));
  link.store(GV_G2U_FREEGAME_SPIN_ACK, d.m_iTotalWin, d.m_iScatterWin, d.m_vecFreeReelFace, d.m_vecFreeReelExtraFace,
             d.m_cHaveExtraFreeReelFace, d.m_vecWinSymbol, d.m_iFreeTotalTimes, d.m_iFreeTimes, d.m_iAddFreeTimes,
             d.m_iFreeAccumulateWin, d.m_iGravonaLevel)
      .then(tell(cbFreeSpinAck, &checkFreeFace));
  link.store(GV_G2U_FREEGAME_SETTLE_ACK, d.m_iNextStatus).then(tell(cbFreeSettleAck, &checkNextStatus));

  link.store(GV_G2U_GRAVONA_JPGAME_SPIN_ACK, d.m_iJPSelectIndex, d.m_iThisChickenNum, d.m_iJpWin, d.m_iJpBonusWin,
             d.m_iCoin0, d.m_iCoin1, d.m_iCoin2, d.m_iCoin3, d.m_iCoin4, d.m_iJpWinType)
      .then(tell(cbJpSpinAck));
  link.store(GV_G2U_GRAVONA_JPGAME_SETTLE_ACK, d.m_iNextStatus).then(tell(cbJpSettleAck, &checkNextStatus));
  // Handled by its own lambda instead of tell, so that the values are also logged, after the
  // listener has had them.
  link.store(GV_G2U_BROADCAST_GRAVONA_JP_ACK, d.m_vecGVJPBoardValues).head(&CommandHead::none).then([this, &d] {
    if (cbBroadcastGVJpAck) cbBroadcastGVJpAck();
    log::write(log::Debug, "Tree jackpot: " + pX_ArrayToString::toString(d.m_vecGVJPBoardValues));
  });

  // These handlers get the raw command, as the jackpot manager does its own reading.
  link.onRaw(GV_G2U_JPGAME_START_ACK, [](Command& c) { pX_JpCtrlMgr::Instance().Recv_JpStartAck(c); });
  link.onRaw(GV_G2U_JPGAME_SPIN_ACK, [](Command& c) { pX_JpCtrlMgr::Instance().Recv_JpSpinAck(c); });
  link.onRaw(GV_G2U_JPGAME_SETTLE_ACK, [](Command& c) { pX_JpCtrlMgr::Instance().Recv_JpSettleAck(c); });
  link.onRaw(GV_G2U_BROADCAST_JP_ACK, [](Command& c) { pX_JpCtrlMgr::Instance().Recv_BroadcastJpAck(c); });

  // The result arrives first but is printed last: result 0 for key 7 gives "Test key 7: 0".
  const auto note = [](int32_t result, int32_t key) {
    log::write(log::Debug, text::format("Test key {1}: {0}", {result, key}));
  };
  link.on<int32_t, int32_t>(GV_G2U_CHEAT_ACK, note).head(&CommandHead::none);
}
