#include "app/main/engine_money.h"

#include "app/config/game_config.h"
#include "app/config/game_error_code.h"
#include "app/main/game_app.h"
#include "app/main/host_code.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/core/world.h"
#include "net/client/user_client.h"

using plexaslib::GameErrorCode;

namespace {

void note(std::string_view pattern, std::initializer_list<text::Value> values) {
  log::write(log::Info, text::format(pattern, values));
}

std::string now() {
  const Date d = Clock::local(Clock::unixMs());
  const auto two = [](int v) { return text::number(v, "D2"); };
  return text::number(d.year, "D4") + "-" + two(d.month) + "-" + two(d.day) + " " + two(d.hour) + ":" + two(d.minute) +
         ":" + two(d.second);
}

}  // namespace

// --- the money that is shown

void EngineMoney::OnMoneyChanged(int64_t money) {
  if (money < 0 || money > UINT32_MAX) return note("money {0} can't be shown", {money});
  if (!TopViewModel::Instance().islockMoneyAndCredit()) TopViewModel::Instance().SetMoney(uint32_t(money));
  if (!m_isClientMoneyMode) m_nowClientMoney = money;
}

void EngineMoney::OnMoneyAdded(int64_t money, int64_t addMoney) {
  note("GameEngine:OnServerMoneyAdded:money={0}, addMoney={1}", {money, addMoney});
  onAddMoneyMsgShow(addMoney);
  OnMoneyChanged(shownMoney(money));
}

void EngineMoney::OnLiveMoneyAdded(int64_t money, int64_t addMoney) {
  note("GameEngine:OnLiveMoneyAdded:money={0}, addMoney={1}", {money, addMoney});
  OnMoneyChanged(shownMoney(money));
}

void EngineMoney::updateClientMoney(int64_t val) {
  m_nowClientMoney = val;
  if (m_isClientMoneyMode) OnMoneyChanged(val);
}

void EngineMoney::showUserPanel() {
  TopViewModel::Instance().ShowHideTopFrame(true);
  const auto* user = GameApp::user();
  const int64_t money = user ? user->money() : 0;
  note("GameEngine:showUserPanel:m_nowClientMoney={0},m_userClient.money = {1}", {m_nowClientMoney, money});
  OnMoneyChanged(shownMoney(money));
}

void EngineMoney::getLobbyClientMoney() { toHost(HostCode::G2P_GET_CLIENT_MONEY, "", ""); }
void EngineMoney::OnConnected() { toHost(HostCode::G2P_GET_ACCOUNT_DONE, "", ""); }
void EngineMoney::resetLobby() { toHost(HostCode::G2P_REQ_RESET_LOBBY, "", ""); }
void EngineMoney::notifyLobbyTotalBetMoney(int64_t iCent) {
  toHost(HostCode::G2P_CONFIRMED_BET, text::number(iCent), "");
}

// --- changes that the host confirms

int64_t EngineMoney::addClientMoney(int64_t val, AddClientMoneyItem::AddMoneyCallBack done) {
  note("GameEngine::addClientMoney = {0}", {val});
  const auto tell = [&](bool success) {
    if (done) done(success, m_nowClientMoney, val);
  };
  if (val == 0) {
    tell(true);
    return m_nowClientMoney;
  }
  if (!m_isClientMoneyMode) {
    tell(true);
    return -1;
  }
  if (m_nowClientMoney + val < 0) {
    tell(false);
    return -1;
  }
  m_nowClientMoney += val;
  addLobbyClientMoney(val, std::move(done));
  return m_nowClientMoney;
}

void EngineMoney::addLobbyClientMoney(int64_t val, AddClientMoneyItem::AddMoneyCallBack done) {
  note("GameEngine::addLobbyClientMoney:value={0}", {val});
  m_AddClientMoneyQueue.push_back({val, std::move(done)});
}

void EngineMoney::sendClientMoney() {
  if (m_now_AddClientMoneyItem || m_AddClientMoneyQueue.empty()) return;
  m_now_AddClientMoneyItem = m_AddClientMoneyQueue.front();
  m_AddClientMoneyQueue.pop_front();
  invoke({this, &EngineMoney::onAddClientMoneyTimeout}, CLIENT_MONEY_CHANGE_TIMEOUT / 1000.0);
  note("GameEngine::_addLobbyClientMoney:Value={0}", {m_now_AddClientMoneyItem->val});
  toHost(HostCode::G2P_ADD_CLIENT_MONEY, text::number(m_now_AddClientMoneyItem->val), "");
}

void EngineMoney::_addClientMoneyAck(bool isSuccess, int64_t money) {
  note("GameEngine::_addClientMoneyAck:Success={0}", {isSuccess});
  stopClientMoneyTimer();
  const auto item = std::exchange(m_now_AddClientMoneyItem, {});
  if (item && item->callbackFunc) item->callbackFunc(isSuccess, money, item->val);
}

void EngineMoney::stopClientMoneyTimer() { cancelInvoke({this, &EngineMoney::onAddClientMoneyTimeout}); }

void EngineMoney::onAddClientMoneyTimeout() {
  note("GameEngine::onAddClientMoneyTimeout", {});
  auto failed = std::exchange(m_AddClientMoneyQueue, {});
  if (m_now_AddClientMoneyItem) failed.push_front(*std::exchange(m_now_AddClientMoneyItem, {}));
  for (const AddClientMoneyItem& item : failed)
    if (item.callbackFunc) item.callbackFunc(false, m_nowClientMoney, item.val);
  TopViewModel::Instance().showLeavingMessageUI(TopViewModel::MessageUI_BtnType::OnlyConfirm,
                                                GameErrorCode::GetMsg(GameErrorCode::ADD_CLIENT_MONEY_TIMEOUT),
                                                {this, &EngineMoney::Close});
  if (GameApp::Session()) GameApp::Session()->DoLogout();
  mfcGoTop();
}

// --- notices of deposits and cash-outs

void EngineMoney::onAddMoneyMsgShow(int64_t addMoney) {
  if (addMoney == 0) return;
  const bool grouped = plexaslib::GameConfig_PX::GetEnableScoreCurrencyStyle() == 1;
  const std::string words =
      LocalizationSystem::GetLocalizedValue(addMoney > 0 ? "id_deposit_success" : "id_cashout_success");
  m_AddMoneyMsgQueue.push_back(text::format(words, {text::number(std::abs(addMoney), grouped ? "#,0" : "F0"), now()}));
  checkAddMoneyMsg();
}

void EngineMoney::checkAddMoneyMsg() {
  while (!m_AddMoneyMsgQueue.empty() && (IsSingleMode() || IsCardMode())) acknowledgeNotice();
  // A notice gives way to the next one without an answer, which would take another one off the queue.
  TopViewModel& top = TopViewModel::Instance();
  if (!m_sShownNotice.empty() && top.IsShowMessageUI(m_sShownNotice)) top.DefaultBtn_CloseWindow();
  m_sShownNotice.clear();
  if (m_AddMoneyMsgQueue.empty()) return;
  bool covered = false;
  webViewOpen(covered);
  if (covered && !s_GetDepositAction) return;
  s_GetDepositAction();
  m_sShownNotice = m_AddMoneyMsgQueue.back();
  TopViewModel::Tell(m_sShownNotice, {this, &EngineMoney::onAddMoneyMsgClose});
}

void EngineMoney::acknowledgeNotice() {
  attempt(this, "onAddMoneyMsgClose", [&] { toHost(HostCode::G2P_CLOSE_ADD_MONEY_MSG, "", ""); });
  if (!m_AddMoneyMsgQueue.empty()) m_AddMoneyMsgQueue.pop_back();
}

void EngineMoney::onAddMoneyMsgClose() {
  acknowledgeNotice();
  checkAddMoneyMsg();
}

void EngineMoney::onLobbyAddMoneyMsgClose() {
  if (!m_AddMoneyMsgQueue.empty()) m_AddMoneyMsgQueue.pop_back();
  checkAddMoneyMsg();
}

// --- what the base server announces

void EngineMoney::OnOtherCmd(uint8_t protocol, const std::string& args) {
  static const std::map<int, std::string> names = {{36, "B2U_GAME_SEND_PROCLAIM"},
                                                   {39, "B2U_LOBBY_VERSION_ACK"},
                                                   {40, "B2U_JACKPOT_ACK"},
                                                   {41, "B2U_BROADCAST_JACKPOT"}};
  if (protocol == 201) return gameTickerFrom(args);
  const auto known = names.find(protocol);
  note("OnOtherCmd---{0}---- args:{1}", {known == names.end() ? "default" : known->second, args});
}

void EngineMoney::gameTickerFrom(const std::string& args) {
  const auto parts = text::split(args, ";;");
  if (parts.size() != 3)
    return log::write(
        log::Warning,
        text::format("_OnOtherFunc B2U_BROADCAST_GAME_TICKER args length error(must be 3):{0}", {parts.size()}));
  int64_t game = 0, message = 0;
  if (text::parse(parts[0], game) && text::parse(parts[1], message))
    gameTicker(int32_t(game), int32_t(message), parts[2]);
}

void EngineMoney::OnBroadcast(const std::string& msg, int32_t gameID, int32_t /*msgID*/, const std::string& /*msgData*/,
                              bool bPromotion) {
  if (!IsNoMarqueeMode()) TopViewModel::Instance().AddBroadcastMessage(msg, gameID, bPromotion);
}
