#include "games/slots/common/shells/round.h"

#include <algorithm>

#include "app/config/common_string_table.h"
#include "app/config/game_error_code.h"
#include "app/version.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/downbar/game_down_bar.h"
#include "framework/game/downbar/game_down_bar_msg_mgr.h"
#include "games/slots/common/reels/symbol_ctrl.h"
#include "games/slots/common/rules/error_codes.h"
#include "games/slots/common/shells/free_game.h"
#include "games/slots/common/shells/pick.h"
#include "games/slots/common/shells/rules/local_server.h"

ShellRound::ShellRound(const shells::Game& game) : m_game(game) {
  using namespace shells;
  rules.freeStartState = BONUSGAME, rules.freeState = FREEGAME, rules.jackpotState = JPGAME;
  rules.jackpot = {JPGAME_START, JPGAME_SPIN, JPGAME_SETTLE, JPGAME_START, JPGAME_SPIN, JPGAME_SETTLE, BROADCAST_JP};
  rules.turboWait = 0;
  rules.freeWait = 2;
  rules.winRollTime = 0.3f;
  m_seat.pagesClear = false;
  refusals = {.others = &slot::errorText};
}

// --- the protocol

void ShellRound::connect() {
  using namespace shells;
  Link->rules.head = &CommandHead::withCounter;
  Link->on<JoinData>(JOIN_LOBBY_COMPLETE, {this, &ShellRound::Recv_JoinLobbyComplete}).head(&CommandHead::withResult);
  onAnswer<MainSpinAck>(MAIN_SPIN, {this, &ShellRound::Recv_SpinAck});
  onAnswer<FreeSpinAck>(FREE_SPIN, {this, &ShellRound::Recv_FreeSpinAck});
  onAnswer<BounsSpinAck>(BONUS_SPIN, {this, [this](const BounsSpinAck& ack) {
    Pick->take(ack);
    answered();
  }});
  onAnswer<int32_t>(MAIN_SETTLE, {this, &ShellRound::takeState});
  onAnswer<int32_t>(BONUS_SETTLE, {this, [this](int32_t) { answered(); }});
  onAnswer<int32_t>(FREE_SETTLE, {this, [this](int32_t state) {  // the number that is left says whether they go on
    takeState(FreeGame->remaining() > 0 ? FREEGAME : state == FREEGAME ? MAINGAME : state);
  }});
  onAnswer<ChargeFailedAck>(CHARGE_FAILED, {this, &ShellRound::Recv_ChargeFailed}).head(&CommandHead::withResult);
  Cheats->chosen.add({this, [this](int32_t key) {
    if (!takeScreenKey(key)) Link->send(CHEAT, key, counter());
  }});
  m_seat.autoSpinTurned.add({this, [this](bool isOn) {
    if (!isOn) Wins->endWait();
  }});
  m_seat.stop.add({this, [this] { SndMgr->Play("SE_DO_STOP"); }});
  Wins->alone.add({this, &ShellRound::tellLine});
  Pick->items = m_game.items;
  open(m_game.id, m_game.name, std::make_unique<ShellLocalServer>());
}

void ShellRound::requestSpin() {
  ask(shells::MAIN_SPIN, shells::MAIN_SPIN, play.m_iBet, counter())
      .answeredBy({shells::MAIN_SPIN, shells::CHARGE_FAILED});
}

void ShellRound::requestFreeSpin() {
  ask(shells::FREE_SPIN, shells::FREE_SPIN, counter()).answeredBy({shells::FREE_SPIN, shells::CHARGE_FAILED});
}

void ShellRound::requestFreeSettle() { ask(shells::FREE_SETTLE, shells::FREE_SETTLE, counter()); }
void ShellRound::requestSettle() { ask(shells::MAIN_SETTLE, shells::MAIN_SETTLE, counter()); }

void ShellRound::Recv_JoinLobbyComplete(const shells::JoinData& join) {
  const shells::ThemeSettings& theme = join.m_themeSetting;
  m_recoverData = join.m_recoverData;
  const int32_t state = m_recoverData.m_iState;
  const bool goesOn = state == shells::BONUSGAME || state == shells::FREEGAME;
  const slot::Face face = checked(m_recoverData.m_vecReelFace);
  play = {.m_iState = goesOn ? state : int32_t(shells::MAINGAME),
          .m_iRecoveredBet = m_recoverData.m_iCurLineBet,
          .m_iTotalWin = m_recoverData.m_iTotalWin,
          .m_vecReelMatrix = face,
          .m_vecCopyForMainFace = face};
  room = {theme.m_iRatio, theme.m_iMinBalance, theme.m_iMaxBalance,       theme.m_vecBetLevel,
          join.m_iJpMode, theme.m_pjpLevel,    join.m_vecJPBroadcastValue};
  m_vecMainGameReel = join.m_ReelInfo.m_vecMainGameReel;
  std::vector<std::vector<int32_t>> pages;
  for (const shells::OddsTable& table : join.m_gameSetting.m_vecSymbolOddsTable)
    pages.emplace_back(table.m_vecOdds.rbegin(), table.m_vecOdds.rend());
  InfoMgr->SetInfoOdds(pages);
  beginCount(join.m_iIniCommandCnt, join.m_iResetCommandCnt);
  joinComplete();
}

void ShellRound::Recv_SpinAck(const shells::MainSpinAck& ack) {
  play.m_vecReelMatrix = checked(ack.m_vecReelFace);
  play.m_iState = ack.m_iState;
  FreeGame->win(ack.m_iBaseSpinesNum);
  takeLines(ack.m_vecWinLineInfo, ack.m_vecScatterSpace, ack.m_iScatterWin);
  takeWin(ack.m_iTotalWin, -1, false);
}

void ShellRound::Recv_FreeSpinAck(const shells::FreeSpinAck& ack) {
  play.m_vecReelMatrix = checked(ack.m_vecReelFace);
  FreeGame->take(ack);
  takeLines(ack.m_vecWinLineInfo, ack.m_vecScatterSpace, ack.m_iScatterWin);
  takeFreeWin(ack.m_iFreeThisWin);
}

void ShellRound::takeLines(std::vector<shells::WinLine> lines, const std::vector<uint8_t>& scatters,
                           int32_t scatterWin) {
  if (!scatters.empty()) lines.push_back({shells::kOfScatters, scatterWin, scatters});
  for (const shells::WinLine& line : lines)
    if (line.m_cLineIndex >= shells::kLines ||
        std::ranges::any_of(line.m_vecWinPos, [](uint8_t entry) { return entry >= slot::kCells; }))
      throw Error("there is no such line");
  m_vecWinLineInfo = std::move(lines);
}

void ShellRound::Recv_ChargeFailed(const shells::ChargeFailedAck& failed) {
  chargeFailed(checked(failed.m_vecReelFace), errorText(failed.m_iReason));
}

// --- the round

void ShellRound::setUp() {
  constexpr int32_t kPick = 9, kWheel = 11;
  if (m_imgQMR) m_imgQMR->setActive(room.m_iJPMode == kPick);
  m_imgFortune->setActive(room.m_iJPMode == kWheel);
  rules.stopWait = m_fWheelStopTime;
  Bars->bottom().SetWinMoneyRollingTime(rules.winRollTime);
  Bars->SetMoneyRollingTime(rules.winRollTime);
  WheelMgr->SetReelChain(m_vecMainGameReel);
  FreeGame->reset();
  if (play.m_iState != shells::MAINGAME) FreeGame->resume(m_recoverData);
}

PX_U_GameDownBarMsgMgr& ShellRound::messages() const { return *dynamic_cast<PX_U_GameDownBar&>(Bars->bottom()).MsgMgr; }

void ShellRound::tellLine(const shells::WinLine& line) {
  using Texts = plexaslib::CommonStringTable;
  if (step() == SHOW_FREE_GAME) return;  // there the bar has the spin's win
  if (line.m_cLineIndex == shells::kOfScatters)
    messages().ShowWinMsg(
        text::replaced(Texts::GetMsg(Texts::MQ_SCATTER_WIN), "%Num", text::number(inCents(line.m_iLineWin))));
  else if (line.m_vecWinPos.size() == slot::kReels)
    messages().ShowWinMsg(Texts::GetMsg(Texts::MQ_5OfAKind));
  else
    messages().ShowWinMsg(line.m_cLineIndex, inCents(line.m_iLineWin));
}

void ShellRound::onRest() {
  if (!m_showsWin && !isAutoSpin()) messages().ShowHint(PX_U_GameDownBarMsgMgr::HintType::CLICK_TO_START);
}

void ShellRound::onBetChanged() {
  m_showsWin = false;
  onRest();
  const bool isHighest = !room.m_vecBetLevel.empty() && play.m_iBet == room.m_vecBetLevel.back();
  SndMgr->Play(isHighest ? "MaxBet" : "Bet");
}

void ShellRound::onSpin() {
  m_showsWin = false;
  messages().ShowHint(PX_U_GameDownBarMsgMgr::HintType::GOOD_LUCK);
  constexpr int kTunes = 3;
  SndMgr->Play("Spin");  // free ones begin in silence
  SndMgr->playOn(kTuneChannel, {"SpinTune", MainBgmClipNum});
  MainBgmClipNum = (MainBgmClipNum + 1) % kTunes;
}

void ShellRound::onStopped() {
  SndMgr->StopSoundByOrder(kTuneChannel);
  messages().CloseMsg();
  if (!plexaslib::VersionEx::IS_RELEASE_VERSION) checkFace();
}

void ShellRound::checkFace() {
  const slot::Face& face = play.m_vecReelMatrix;
  std::string symbols;
  bool isRight = true;
  for (int entry = 0; entry < int(face.size()); ++entry) {
    const uint8_t symbol = face[size_t(entry)];
    symbols += text::number(symbol) + ", ";
    isRight &= WheelMgr->cell(entry).image().picture == WheelMgr->picture(symbol);
  }
  log::write(log::Debug, "強制同步前盤面 = " + symbols);
  if (isRight) return;
  log::write(log::Failure, "ReelFaceError!!");
  WheelMgr->SetEndFace(face);
}

Routine ShellRound::conclude() {
  requestSettle();
  onStopped();
  co_await answer();
  co_await seconds(isAutoSpin() ? m_fAutoDelayToResult : m_DelayToResultTime);
  if (play.m_iTotalWin > 0) co_await showSpin(play.m_iTotalWin);
  if (play.m_iState == shells::BONUSGAME) {
    co_await seconds(rules.freeWait);
    co_await playFreeGames(false);
  } else {
    co_await showYouWin();
    co_await Wins->lineOK();
    _updUsrMoney();
    m_showsWin = play.m_iTotalWin > 0;
  }
  if (play.m_iState != shells::JPGAME) releaseBet();
}

Routine ShellRound::showSpin(int32_t win) {
  const Run rolling = start(roll(win));
  co_await showLines(win);
  co_await rolling;
}

Routine ShellRound::showLines(int32_t win) {
  const bool isFree = step() == SHOW_FREE_GAME;
  return Wins->ShowLine({.face = play.m_vecReelMatrix,
                         .lines = m_vecWinLineInfo,
                         .odds = win / std::max(play.m_iTotalBet, 1),
                         .isManual = !isFree && !isAutoSpin(),
                         .isFast = Bars->isTurboMode(),
                         .startsBonus = !isFree && play.m_iState == shells::BONUSGAME});
}

Routine ShellRound::roll(int32_t win) {
  constexpr double kRollTime = 0.3;
  Bars->bottom().AddWinMoney(win);
  co_await seconds(kRollTime);
  Bars->count(win, Purse::Rolling);
  co_await seconds(kRollTime);
}

Routine ShellRound::freeGames(bool isRecovered) { return FreeGame->play(isRecovered); }

void ShellRound::clearShow() {
  SlotRound::clearShow();
  Wins->Clear();
  messages().CloseMsg();
}
