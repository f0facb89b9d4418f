#pragma once

#include <deque>
#include <optional>

#include "engine/core/json.h"
#include "engine/engine.h"

// A change of the player's money that the hosting page has to confirm.
struct AddClientMoneyItem {
  using AddMoneyCallBack = Callback<void(bool isSuccess, int64_t money, int64_t addMoney)>;
  int64_t val = 0;
  AddMoneyCallBack callbackFunc;
};

// The money side of the engine object, GameEngine, which derives from it: the credit in the top frame, from the server
// or from the page that hosts the client; notices of deposits and cash-outs; what the base server announces.
class EngineMoney : public Component {
 public:
  static constexpr uint32_t CLIENT_MONEY_CHANGE_TIMEOUT = 8000;  // ms

  void OnMoneyChanged(int64_t money);
  void OnServerMoneyChanged(int64_t) {}  // in client-money mode the host tells it
  void OnMoneyAdded(int64_t money, int64_t addMoney);
  void OnLiveMoneyAdded(int64_t money, int64_t addMoney);
  void updateClientMoney(int64_t val);
  void showUserPanel();

  int64_t addClientMoney(int64_t val, AddClientMoneyItem::AddMoneyCallBack);  // the new money; -1: it did not happen
  void addLobbyClientMoney(int64_t val, AddClientMoneyItem::AddMoneyCallBack);
  void _addClientMoneyAck(bool isSuccess, int64_t money);

  void onAddMoneyMsgShow(int64_t addMoney);
  void checkAddMoneyMsg();                   // the next notice, else the box goes
  void onAddMoneyMsgClose();                 // by the player
  void onLobbyAddMoneyMsgClose();            // by the host
  static inline Event<> s_GetDepositAction;  // a deposit screen while it is open: it closes for a notice

  void OnConnected();
  void getLobbyClientMoney();
  void resetLobby();
  void notifyLobbyTotalBetMoney(int64_t iCent);
  static inline Event<int32_t, std::string, std::string> toHost;  // data for the hosting page: its bridge adds itself

  void OnOtherCmd(uint8_t protocol, const std::string& args);
  void OnBroadcast(const std::string& msg, int32_t gameID, int32_t msgID, const std::string& msgData, bool bPromotion);
  // A game, a message and its data: the broadcasts add themselves.
  static inline Event<int32_t, int32_t, std::string> gameTicker;

  static inline Event<bool&> webViewOpen;  // true: a page covers the screen, so a notice waits

  virtual void Close() = 0;                        // ends the client
  virtual bool IsFinishLoadingConfig() const = 0;  // the splash waits for it
  bool IsClientMoneyMode() const { return m_isClientMoneyMode; }

 protected:
  void sendClientMoney();  // once a frame in client-money mode: the next change, when none is under way
  void stopClientMoneyTimer();

  virtual bool IsSingleMode() const = 0;
  virtual bool IsCardMode() const = 0;
  virtual bool IsNoMarqueeMode() const = 0;
  virtual void mfcGoTop() = 0;

  bool m_isClientMoneyMode = true;

 private:
  void onAddClientMoneyTimeout();
  void acknowledgeNotice();
  void gameTickerFrom(const std::string& args);
  int64_t shownMoney(int64_t money) const { return m_isClientMoneyMode ? m_nowClientMoney : money; }

  int64_t m_nowClientMoney = 0;
  std::deque<AddClientMoneyItem> m_AddClientMoneyQueue;
  std::optional<AddClientMoneyItem> m_now_AddClientMoneyItem;  // under way
  std::vector<std::string> m_AddMoneyMsgQueue;                 // the newest last
  std::string m_sShownNotice;
};
