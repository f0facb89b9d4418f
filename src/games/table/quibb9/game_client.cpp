#include "games/table/quibb9/game_client.h"

#include "app/config/game_error_code.h"
#include "app/text/localization_system.h"
#include "entry/visit.h"

REGISTER_COMPONENT(Quibb9::Q9_GameClient)

namespace Quibb9 {

using P = Q9_Protocol;

Q9_GameClient::Staked Q9_GameClient::s_staked;

static int32_t checkedSeat(int32_t seat) {
  if (seat < 0 || seat >= P::kSeats) throw std::out_of_range("there is no such seat");
  return seat;
}

const PlayerCallInfo* Q9_GameData::GetOwnPokeCallInfo() const {
  const auto own = m_CallStateData.m_PlayerCallInfoDic.find(m_iMySeatId);
  return own == m_CallStateData.m_PlayerCallInfoDic.end() ? nullptr : &own->second;
}

const PlayerInfo* Q9_GameData::playerAt(int32_t seat) const {
  const auto player = std::ranges::find(m_PlayerInfoList, seat, &PlayerInfo::m_iSeatID);
  return player == m_PlayerInfoList.end() ? nullptr : &*player;
}

// --- what comes

void Q9_GameClient::onCreate() {
  m_link = object().get<GameLink>();
  m_link->rules.head = &CommandHead::none;
  // The table speaks to all who sit there, also to whom the answer with his seat is still under way.
  m_link->admits = {this, [this](uint8_t type) { return data.m_iMySeatId >= 0 || type <= P::JOIN_ROOM; }};
  m_link->refused.add({this, [this](int32_t code, uint8_t) {
    m_link->leaveWith(text::format(LocalizationSystem::GetLocalizedValue(P::joinErrorId(code)), {code}));
  }});
  listen();
  m_link->open(P::kGameID, P::kGameName);
}

void Q9_GameClient::listen() {
  GameLink& link = *m_link;
  link.on<ThemeSetting>(P::JOIN_LOBBY_COMPLETE, {this, &Q9_GameClient::onJoinLobby}).head(&CommandHead::withResult);
  link.onAnswer<uint32_t, int32_t, int32_t, int32_t, int32_t, std::vector<PlayerInfo>>(
          P::JOIN_ROOM, {this, &Q9_GameClient::onJoinRoom})
      .head(&CommandHead::withResult);
  link.on<uint32_t, std::vector<PlayerInfo>>(P::PLAYER_UPDATE,
                                             {this, [this](uint32_t round, const std::vector<PlayerInfo>& all) {
    data.m_uiRoundNo = round;
    takePlayers(all);
    s_cbPlayerUpdate();
  }});
  link.on<uint32_t, int32_t>(P::GAME_BETTING, {this, [this](uint32_t round, int32_t left) {
    data.m_uiRoundNo = round;
    data.m_fLeftBetTime = float(left) / 1000;
    m_bIsBetFree = true;
    s_cbBetting();
  }});
  link.onAnswer<uint32_t, int32_t, int32_t, int32_t>(
      P::GAME_BET, {this, [this](uint32_t, int32_t amount, int32_t result, int32_t) { onBetAck(amount, result); }});
  link.on<uint32_t, int32_t>(P::CHANGE_SEAT, {this,
                                              [this](uint32_t round, int32_t seat) {
    checkedSeat(seat);
    data.m_uiRoundNo = round;
    s_cbChangeSeat(seat);
  }})
      .head(&CommandHead::withResult)
      .refused({this, [this](int32_t code) { changeSeatRefused(code); }});
  link.on<uint32_t, int32_t, std::vector<PlayerInfo>>(
      P::BET_UPDATE, {this, [this](uint32_t round, int32_t left, const std::vector<PlayerInfo>& all) {
    data.m_uiRoundNo = round;
    data.m_fLeftBetTime = float(left) / 1000;
    takePlayers(all);
    s_cbBetUpdate();
  }});
  link.on<uint32_t, int32_t, int32_t, Hand, std::vector<PlayerInfo>, std::vector<PlayerCallInfo>>(
      P::GAME_STOP_BETTING, {this, &Q9_GameClient::onStopBetting});
  link.on<uint32_t, int32_t, uint8_t>(P::GAME_CALL, {this, [this](uint32_t, int32_t, uint8_t card) {
    const auto own = data.m_CallStateData.m_PlayerCallInfoDic.find(data.m_iMySeatId);
    if (own != data.m_CallStateData.m_PlayerCallInfoDic.end()) own->second.m_PlayerPoke[2] = card;
  }});
  link.on<uint32_t, int32_t, int32_t, std::vector<PlayerCallInfo>>(
      P::GAME_CALL_UPDATE,
      {this, [this](uint32_t round, int32_t left, int32_t awaited, const std::vector<PlayerCallInfo>& calls) {
    data.m_uiRoundNo = round;
    takeCalls(left, awaited, calls);
    s_cbCallUpdate();
  }});
  link.on<uint32_t, Hand, std::vector<PlayerCallInfo>, std::vector<PlayerDrawInfo>>(
      P::GAME_DRAWING, {this, [this](uint32_t round, const Hand& banker, const std::vector<PlayerCallInfo>& calls,
                                     const std::vector<PlayerDrawInfo>& draws) {
    data.m_uiRoundNo = round, data.m_BankerInfo = banker;
    data.m_BankerInfo.cards.resize(3, kNoCard);
    takeCalls(0, 0, calls);
    onDrawing(draws);
  }});
}

void Q9_GameClient::onJoinLobby(const ThemeSetting& theme) {
  if (theme.m_BetLevelList.empty()) throw std::runtime_error("a hall without stakes");
  data.m_ThemeSetting = theme;
  const auto& ladder = data.m_iChipLevelList;
  const auto first = std::ranges::find(ladder, theme.m_BetLevelList[0]);
  if (first != ladder.end()) data.m_iBetChipIdGap = int32_t(first - ladder.begin());
  s_cbJoinLobbyComplete();
}

void Q9_GameClient::onJoinRoom(uint32_t round, int32_t, int32_t, int32_t, int32_t seat,
                               const std::vector<PlayerInfo>& all) {
  data.m_iMySeatId = checkedSeat(seat);
  data.m_uiRoundNo = round;
  takePlayers(all);
  s_cbJoinRoom();
}

void Q9_GameClient::onStopBetting(uint32_t round, int32_t left, int32_t awaited, const Hand& banker,
                                  const std::vector<PlayerInfo>& all, const std::vector<PlayerCallInfo>& calls) {
  data.m_uiRoundNo = round, data.m_BankerInfo = banker;
  takePlayers(all);
  takeCalls(left, awaited, calls);
  s_cbStopBetting();
}

void Q9_GameClient::takePlayers(std::vector<PlayerInfo> all) {
  for (PlayerInfo& player : all) --player.m_iFace;  // from now on 255 is none
  data.m_PlayerInfoList = std::move(all);
}

void Q9_GameClient::takeCalls(int32_t leftTime, int32_t awaited, const std::vector<PlayerCallInfo>& calls) {
  CallStateData state{awaited - 1, float(leftTime) / 1000, {}};
  if (state.m_iNowCall >= P::kSeats) throw std::out_of_range("there is no such seat");
  for (const PlayerCallInfo& info : calls) {
    PlayerCallInfo& call = state.m_PlayerCallInfoDic[checkedSeat(info.m_iSeatID)];
    call = info;
    call.m_PlayerPoke.resize(3, kNoCard);
  }
  data.m_CallStateData = std::move(state);
}

void Q9_GameClient::onBetAck(int32_t amount, int32_t result) {
  if (result == P::BET_RESULT_SUCCESS) {
    data.m_iBetAmt = amount / P::kRisk;
    if (const PlayerInfo* own = data.playerAt(data.m_iMySeatId))
      s_staked = {Visit::number(), data.m_uiRoundNo, own->m_iSeatID, own->m_sName};
    return s_cbBetAck();
  }
  m_bIsBetFree = true;
  if (result == P::BET_RESULT_GATE_LIMIT) {  // the hall has two limits
    using plexaslib::GameErrorCode;
    const ThemeSetting& hall = data.m_ThemeSetting;
    return m_link->leaveWith(m_link->money() < hall.m_iMinGate
                                 ? GameErrorCode::GetMsg(GameErrorCode::JOINGAME_MONEY_IS_BELOW_MINIMUM)
                                 : LocalizationSystem::GetLocalizedValue("id_quibb9_too_rich"));
  }
  betRefused(result);
}

const PlayerInfo* Q9_GameClient::oldStake() const {
  const bool isOfThisRound = s_staked.visit == Visit::number() && s_staked.round == data.m_uiRoundNo;
  const PlayerInfo* player = isOfThisRound ? data.playerAt(s_staked.seat) : nullptr;
  return player && player->m_sName == s_staked.name && player->m_iBet > 0 ? player : nullptr;
}

void Q9_GameClient::onDrawing(const std::vector<PlayerDrawInfo>& draws) {
  data.m_PlayerDrawInfoDic.clear();
  data.m_iPlayerWinCnt = data.m_iPlayerCnt = 0;
  for (const PlayerDrawInfo& draw : draws) {
    data.m_PlayerDrawInfoDic[checkedSeat(draw.m_iSeatID)] = draw;
    data.m_iPlayerCnt += draw.m_iBet >= 1;
    data.m_iPlayerWinCnt += draw.totalWin() >= 1;
  }
  s_cbDrawing();
}

// --- what goes

bool Q9_GameClient::isRepeated(P::Command type) {
  if (m_link->lastRequest() != type) return false;
  log::write(log::Warning, text::format("Send return!  m_iPre = {0}", {int(type)}));
  return true;
}

void Q9_GameClient::SendJoinRoomReq() {
  constexpr int32_t kMajorVersion = 10;
  m_link->request(P::JOIN_ROOM, kMajorVersion).resent();
}

void Q9_GameClient::SendBetReq(int32_t bet) {
  if (!std::exchange(m_bIsBetFree, false) && isRepeated(P::GAME_BET)) return;
  m_link->request(P::GAME_BET, data.m_uiRoundNo, P::kRisk * bet, int32_t(P::Final)).resent();
}

void Q9_GameClient::SendCallReq(P::ActType act) {
  if (!isRepeated(P::GAME_CALL)) m_link->request(P::GAME_CALL, data.m_uiRoundNo, int32_t(act)).resent();
}

void Q9_GameClient::SendGameDrawingAck() {
  if (isRepeated(P::GAME_DRAWING)) return;
  m_link->request(P::GAME_DRAWING, data.m_uiRoundNo);
  m_link->stopWaiting();  // nothing answers it
}

void Q9_GameClient::SendCheatReq(const std::vector<int8_t>& values) {
  Va2::Common::Command request(P::CHEAT);
  request.WriteArray(values);
  m_link->send(request);
}

}  // namespace Quibb9
