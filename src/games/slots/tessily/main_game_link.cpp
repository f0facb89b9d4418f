#include "games/slots/tessily/free_game.h"
#include "games/slots/tessily/golden_jp_pool.h"
#include "games/slots/tessily/jp_game.h"
#include "games/slots/tessily/main_game.h"
#include "games/slots/tessily/rules/local_server.h"

// What Tessily's server says.
namespace TSL {

using enum TSL_Protocol::Command;

void TSL_MainGame::connect() {
  Link->rules.head = &CommandHead::withCounter;
  Link->on<int32_t, int32_t, TSL_ThemeSettings, TSL_GameSetting, TSL_RecoverData, TSL_JPSetting>(
          JOIN_LOBBY_COMPLETE, {this, &TSL_MainGame::Recv_JoinLobbyComplete})
      .head(&CommandHead::withResult);
  onAnswer<TSL_ReelInfo>(REEL_INFO, {this, [this](const TSL_ReelInfo& strips) {
    m_ReelInfo = strips;
    joinComplete();
  }});
  onAnswer<int32_t, TSL_MainGameData, TSL_FeatureGameData>(MAINGAME_SPIN, {this, &TSL_MainGame::Recv_MainSpinAck});
  onAnswer<int32_t, int32_t>(MAINGAME_SETTLE, {this, &TSL_MainGame::Recv_MainSettleAck});
  onAnswer<int32_t, int32_t>(FREEGAME_START, {this, [this](int32_t times, int32_t state) {
    play.m_iFreeGameTotalTimes = times;
    takeState(state);
  }});
  onAnswer<TSL_FreeGameData, TSL_FeatureGameData, int32_t>(FREEGAME_SPIN, {this, &TSL_MainGame::Recv_FreeSpinAck});
  onAnswer<int32_t, int32_t>(FREEGAME_SETTLE, {this, [this](int32_t state, int32_t picks) {
    JpGame->m_iTotalOpenTimes = picks;
    takeState(state);
  }});
  onAnswer<TSL_FeatureJPGameData>(FEATURE_JPGAME_SPIN, {this, [this](const TSL_FeatureJPGameData& step) {
    JpGame->take(step);
    answered();
  }});
  const auto pickSettled = [this](int32_t state, int32_t games, int32_t picks) {
    JpGame->m_iHitFeatureJpTimes = games;
    JpGame->m_iTotalOpenTimes = picks;
    takeState(state);
  };
  onAnswer<int32_t, int32_t, int32_t>(FEATURE_JPGAME_SETTLE, {this, pickSettled});
  Link->on<int32_t>(BROADCAST_RPIZEPOOL, {GoldenJpPool.get(), &TSL_GoldenJpPool::broadcast}).head(&CommandHead::none);
  Cheats->chosen.add({this, [this](int32_t key) { Link->send(CHEAT, key); }});
  open(TSL_Protocol::kGameID, TSL_Protocol::kGameName, std::make_unique<TSL_LocalServer>());
}

void TSL_MainGame::requestSpin() { ask(MAINGAME_SPIN, MAINGAME_SPIN, counter(), int32_t(uint16_t(play.m_iBet))); }
void TSL_MainGame::requestSettle() { ask(MAINGAME_SETTLE, MAINGAME_SETTLE, counter()); }

Routine TSL_MainGame::startFreeGames() {
  ask(FREEGAME_START, FREEGAME_START, counter(), FreeGame->m_WildMode);
  co_await answer();
}

void TSL_MainGame::requestFreeSpin() { ask(FREEGAME_SPIN, FREEGAME_SPIN, counter(), FreeGame->runTimes()); }

void TSL_MainGame::requestFreeSettle() { ask(FREEGAME_SETTLE, FREEGAME_SETTLE, counter()); }

void TSL_MainGame::Recv_JoinLobbyComplete(int32_t first, int32_t period, const TSL_ThemeSettings& theme,
                                          const TSL_GameSetting& setting, const TSL_RecoverData& recovery,
                                          const TSL_JPSetting& jackpot) {
  constexpr size_t kLevels = TSL_Protocol::COIN_NUM;
  if (setting.m_vec_iFeatureJPPrizeOdds.size() < kLevels || setting.m_vec_iPrizePoolLevel.size() < kLevels)
    throw Error("the jackpots' odds are missing");
  const slot::Face main = checked(slot::lastFace(recovery.m_stMainGameData.m_vec_iReelMatrix));
  const std::vector<uint8_t>& free = recovery.m_stFreeGameData.m_vec_iReelMatrix;
  std::vector<uint8_t> golden = recovery.m_vecGoldMatrix_Af;
  golden.resize(slot::kCells);
  m_vecCopyForMainFace_Golden = slot::ChangeReelMatrix(golden);
  play = {.m_iState = recovery.m_iState,
          .m_iRecoveredBet = recovery.m_iMainGameBet,
          .m_iTotalWin = recovery.m_iTotalWin,
          .m_vecReelMatrix = free.empty() ? main : checked(slot::lastFace(free)),
          .m_vecCopyForMainFace = main};
  room = {
      theme.m_iRatio,    theme.m_iMinBalance, theme.m_iMaxBalance,          withoutFirstZero(theme.m_vec_iLineBetLevel),
      jackpot.m_iJPMode, jackpot.m_pjpLevel,  jackpot.m_vecJPBroadcastValue};
  for (const TSL_SymbolOdds& row : setting.m_vecMainSymbolOdds)
    if (!row.m_vecOdds.empty()) m_iMaxOdds = std::max(m_iMaxOdds, row.m_vecOdds[0]);
  m_GameSetting = setting;
  m_iMainWin = recovery.m_stMainGameData.m_iMainWin;
  FreeGame->m_FreeGameData = recovery.m_stFreeGameData;
  FreeGame->m_WildMode =
      uint32_t(recovery.m_iFreeSelectIndex) < TSL_Protocol::Max ? recovery.m_iFreeSelectIndex : TSL_Protocol::Green;
  JpGame->join(recovery);
  beginCount(first, period);
  ask(REEL_INFO, REEL_INFO, counter());
}

void TSL_MainGame::takeSpin(const std::vector<uint8_t>& face, const std::vector<TSL_LineInfo>& wins,
                            const TSL_FeatureGameData& sent) {
  if (sent.m_iFeatureLine > slot::kReels || sent.m_iFeatureWin < 0) throw Error("the feature can't be");
  Feature feature{slot::ChangeReelMatrix(sent.m_vec_iGoldenMatrix_Before),
                  slot::ChangeReelMatrix(sent.m_vec_iGodenMatrix_After)};
  for (size_t reel = 0; reel < slot::kReels; ++reel) feature.m_vecHitWild[reel] = sent.m_vec_iHitWild.at(reel) == 1;
  feature.m_iFeatureLine = std::max(sent.m_iFeatureLine, 0);
  feature.m_iFeatureWin = sent.m_iFeatureWin;
  const auto first = std::ranges::find(sent.m_vec_iHitFeature, 1);
  feature.range = std::min(int(first - sent.m_vec_iHitFeature.begin()), slot::kReels - feature.m_iFeatureLine);
  play.m_vecReelMatrix = checked(slot::ChangeReelMatrix(face));
  play.m_vecLineInfo.assign(wins.begin(), wins.end());
  Reels->feature = feature;
}

// No spin wins more than the highest odds in all ways.
void TSL_MainGame::Recv_MainSpinAck(int32_t, const TSL_MainGameData& spin, const TSL_FeatureGameData& feature) {
  constexpr int64_t kWays = 243;
  takeSpin(spin.m_vec_iReelMatrix, spin.m_vec_stLineData, feature);
  const int64_t total = int64_t(spin.m_iMainWin) + feature.m_iFeatureWin;
  if (spin.m_iMainWin < 0 || total > INT32_MAX) throw Error("the win can't be");
  m_iMainWin = spin.m_iMainWin;
  play.m_vecCopyForMainFace = play.m_vecReelMatrix;
  m_vecCopyForMainFace_Golden = Reels->feature.m_vecGoldMatrix_Af;
  const bool isWithinBound = m_iMaxOdds < 0 || m_iMainWin <= kWays * m_iMaxOdds * (totalBet() / TSL_Protocol::kLines);
  takeWinIf(isWithinBound, int32_t(total), false);
}

void TSL_MainGame::Recv_MainSettleAck(int32_t state, int32_t picks) {
  JpGame->m_iTotalOpenTimes = picks;
  if (picks != 0 && state == TSL_Protocol::GAME_STU_FEATUREJP) ++JpGame->m_iHitFeatureJpTimes_;
  takeState(state);
}

void TSL_MainGame::Recv_FreeSpinAck(const TSL_FreeGameData& spin, const TSL_FeatureGameData& feature,
                                    int32_t coinGames) {
  const int64_t win = int64_t(spin.m_iFreeWin) + feature.m_iFeatureWin;
  if (spin.m_iFreeWin < 0 || win > INT32_MAX) throw Error("the win can't be");
  takeSpin(spin.m_vec_iReelMatrix, spin.m_vec_stLineData, feature);
  FreeGame->m_FreeGameData = spin;
  JpGame->m_iHitFeatureJpTimes_ = coinGames;
  takeFreeWin(int32_t(win));
}

// Only after a refused spin can play go on; its reels stop on what they last showed.
void TSL_MainGame::onRefused(int32_t code, uint8_t type) {
  if (type != MAINGAME_SPIN) return SlotRound::onRefused(code, type);
  _showError(code);
  Reels->feature = {m_vecCopyForMainFace_Golden};
  spinRefused();
}

}  // namespace TSL
