/*
 * Keeps the lotto round in step with its service and tells the pages what changed. The launcher
 * hands over each command; values are read whole before the state is replaced, and events fire
 * after it, so that listeners see the new round. Wagers come from two sources, the answer to a bet
 * and the list of records, and are merged by their CountID. A join ends in the event that makes
 * the launcher build the window.
 */
#include "lobby/minigames/lotto/game_data.h"

#include <algorithm>

#include "entry/download/lobby_ab_loader.h"
#include "framework/game/core/command_type.h"
#include "lobby/minigames/window.h"

REGISTER_COMPONENT(MiniLotto_Launcher)

using MiniGame::take;

static constexpr auto kLottoService = Va2::Types::ServiceType::PX_MINIGAME_MINILOTTO_SERVICE;
// The constant serves only to run its initialiser at program start, which hands both flags to
// followVersionList.
[[maybe_unused]] static const bool followsList =
    MiniGame::followVersionList("ShowMiniLottoNew", MGLotto_Data::ShowNewIcon) &&
    MiniGame::followVersionList("ShowMiniLotto", MGLotto_Data::CanShowMiniLotto);

void MGLotto_Data::Send_Bet(int32_t bet, int32_t number, lotto::BetType type, lotto::Kind kind) const {
  MiniGame::send(kLottoService, commandOf(lotto::U2MGML_BET_REQ, RoundNumber, type, bet, number, kind));
}

void MGLotto_Data::GetBetRecord() {
  // Old entries must go, because addWager leaves a known CountID as it is and would not take over
  // a newer win.
  BetRecordList.clear();
  awaitsRecords = true;
  MiniGame::send(kLottoService, commandOf(lotto::U2MGML_BET_RECORD_REQ, RoundNumber));
}

int64_t MGLotto_Data::total(int32_t lotto::BetRecord::* amount) const {
  // The sum has 64 bits, as several 32-bit amounts together may exceed 32.
  int64_t sum = 0;
  for (const lotto::BetRecord& wager : BetRecordList) sum += wager.*amount;
  return sum;
}

void MGLotto_Data::OnCommand(Command& command) {
  switch (command.type()) {
    case lotto::MGML2U_JOIN_COMPLETE:
      return Recv_JoinLobbyComplete(command);
    case lotto::MGML2U_G2U_UPDATE_NONE_STATE: {
      // The round waits in a local until the time is read too; a command that ends between them
      // changes neither.
      const auto round = take<uint32_t>(command);
      RemainTime = take<int32_t>(command);
      RoundNumber = round;
      return timeTold();
    }
    case lotto::MGML2U_GAME_LOTTO_START:
      RoundNumber = take<std::array<uint32_t, 2>>(command)[0];
      // Must precede dgLottoStart: the tabs open the page of bets only if isBetting already holds.
      GameSetState = lotto::GAMESET_STATE_LOTTO_START;
      NumberDataList.clear();
      WinDataList.clear();
      BetRecordList.clear();
      // An answer still under way belongs to the former round and will be ignored, so nothing is
      // left to wait for.
      awaitsRecords = false;
      dgLottoStart();
      return betsChanged();
    case lotto::MGML2U_GAME_LOTTO_END:
    case lotto::MGML2U_GAME_DRAWING:
    case lotto::MGML2U_GAME_RESULTING:
    case lotto::MGML2U_UPDATE_LOTTO_STATE:
    case lotto::MGML2U_UPDATE_RESULT_STATE:
      return onRoundBlock(command);
    case lotto::MGML2U_BET_ACK:
      return Recv_BetAck(command);
    case lotto::MGML2U_G2U_BET_RECORD_ACK:
      return Recv_BetRecordAck(command);
    default:
      return;
  }
}

void MGLotto_Data::Recv_JoinLobbyComplete(Command& command) {
  constexpr int32_t kUsualBonusBet = 500;
  const auto join = take<lotto::JoinComplete>(command);
  RoundNumber = join.RoundNumber;
  GameSetState = join.GameSetState;
  OddsTable = join.OddsTable;
  BetLevel = join.BetLevel;
  TotalNumber = join.TotalNumber;
  NumberDataList = join.NumberDataList;
  RemainTime = join.RemainTime;
  // A service that names no bonus stake sends 0, which stands for 500 here.
  BonusBet = join.BonusBet ? join.BonusBet : kUsualBonusBet;
  // The request carries RoundNumber and so has to follow its assignment above.
  GetBetRecord();
  dgJoinLobbyComplete();
}

void MGLotto_Data::onRoundBlock(Command& command) {
  const uint8_t type = command.type();
  const bool tellsTime = type == lotto::MGML2U_UPDATE_LOTTO_STATE || type == lotto::MGML2U_UPDATE_RESULT_STATE;
  auto block = take<lotto::RoundBlock>(command);
  std::vector<lotto::WinData> wins;
  // In these two types the time is the last value, so storing it at once can't leave a command
  // half applied.
  if (tellsTime) RemainTime = take<int32_t>(command);
  if (type == lotto::MGML2U_GAME_RESULTING) {
    MiniGame::takeText(command);  // the award number and the total win are worked out here
    take<int32_t>(command);
    wins = take<std::vector<lotto::WinData>>(command);
  }
  // Replaces the inherited part alone: round number, total and list of numbers. Wagers, state and
  // time stay.
  static_cast<RoundBlock&>(*this) = std::move(block);

  if (type == lotto::MGML2U_GAME_LOTTO_END) {
    GameSetState = lotto::GAMESET_STATE_LOTTO_END;
    return;
  }
  // While numbers are still being collected there is no award to work out.
  if (type != lotto::MGML2U_UPDATE_LOTTO_STATE) findAwardNumber();
  if (tellsTime) return timeTold();
  if (type == lotto::MGML2U_GAME_DRAWING) {
    GameSetState = lotto::GAMESET_STATE_DRAWING;
    dgLottoDrawing();
  } else {
    // The wins are entered before the state changes and the events fire, so that the pages show
    // the wagers as settled.
    takeWins(std::move(wins));
    GameSetState = lotto::GAMESET_STATE_RESULTING;
    dgLottoResulting();
  }
  betsChanged();
}

// The award is the total less the number at kSubtracted: a total of 98765 and a number of 12345
// give 86420. With too few numbers, or a total that can't be parsed, the total itself stands as
// the award.
void MGLotto_Data::findAwardNumber() {
  AwardNumber = TotalNumber;
  if (isUnfinished()) return unfinished();
  if (int64_t sum = 0; text::parse(TotalNumber, sum))
    AwardNumber = text::number(sum - NumberDataList[lotto::kSubtracted].InputNumber);
}

void MGLotto_Data::takeWins(std::vector<lotto::WinData> wins) {
  WinDataList = std::move(wins);
  // A win whose wager isn't in the list stays in WinDataList but adds no record.
  for (const lotto::WinData& win : WinDataList)
    if (const auto wager = std::ranges::find(BetRecordList, win.BetCount, &lotto::BetRecord::CountID);
        wager != BetRecordList.end())
      wager->Win = win.Win;
  // Highest win first, equal wins by CountID: wagers 3, 5 and 7 with wins 0, 0 and 1800 end up as
  // 7, 3, 5. The cast comes before the minus, since the lowest 32-bit value has no positive
  // counterpart.
  std::ranges::sort(BetRecordList, {},
                    [](const lotto::BetRecord& wager) { return std::pair{-int64_t(wager.Win), wager.CountID}; });
}

void MGLotto_Data::Recv_BetAck(Command& command) {
  if (const auto result = take<int32_t>(command); result != lotto::Taken)
    return refused(result == lotto::TooLate ? "TimeOut" : result == lotto::NoCredit ? "NotEnoughMoney" : "WrongData");
  // A wager of another round isn't listed, nor is a number sent for the draw, but dgBetAck fires
  // for both, as the request has been answered.
  if (take<uint32_t>(command) == RoundNumber)
    if (const auto bet = take<lotto::BetRecord>(command); bet.type == lotto::BetType::Bet) addWager(bet);
  dgBetAck();
  betsChanged();
}

void MGLotto_Data::addWager(const lotto::BetRecord& wager) {
  // The same wager may come with its own answer and again with the records; the first entry is
  // kept.
  if (!std::ranges::count(BetRecordList, wager.CountID, &lotto::BetRecord::CountID)) BetRecordList.push_back(wager);
}

void MGLotto_Data::Recv_BetRecordAck(Command& command) {
  if (take<uint32_t>(command) != RoundNumber) return;
  // Three values that aren't used here; they have to be read to reach the text behind them.
  take<std::array<int32_t, 3>>(command);
  std::vector<lotto::BetRecord> wagers;
  for (const std::string& record : text::split(MiniGame::takeText(command), ";")) {
    const auto fields = text::split(record, ",");
    if (fields.size() < 7) continue;  // as after the last separator
    // A record reads CountID, stake, win, number, title, mode, time: 7,40,0,5,3,6,10:21:33 is
    // wager 7 with 40 staked on 5. A field that is no number throws, and as the wagers are still
    // in a local list, none is added.
    const auto at = [&](size_t i) { return std::stoi(fields[i]); };
    wagers.push_back(
        {at(0), lotto::BetType::Bet, at(1), at(3), {lotto::BetTitle(at(4)), lotto::BetMode(at(5))}, fields[6], at(2)});
  }
  for (const lotto::BetRecord& wager : wagers) addWager(wager);
  awaitsRecords = false;
  betsChanged();
  recordsCame();
}

// --- the launcher

MiniLotto_Launcher::MiniLotto_Launcher() : PX_MiniGameLauncher(kLottoService) {}

void MiniLotto_Launcher::onCommand(Command& command) {
  if (!MGLotto_Data::CanShowMiniLotto) return;
  // Set before the command is handled, because a join fires the event from within OnCommand. It is
  // set anew with each command, as the data and its events are released when the session closes.
  MGLotto_Data::Instance().dgJoinLobbyComplete.set({this, &MiniLotto_Launcher::SetupPrefab});
  MGLotto_Data::Instance().OnCommand(command);
}

void MiniLotto_Launcher::loadTemplates(LobbyABLoader& loader, Callback<void(const Templates&)> loaded) {
  loader.LoadMiniLotto(loaded);
}
