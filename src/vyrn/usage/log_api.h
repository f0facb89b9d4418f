#pragma once

#include <cmath>
#include <optional>

#include "vyrn/usage/vyrn_log.h"

namespace Vyrn {

// What games report to the platform's usage log. First who plays, then what happens; nothing is kept over starts but
// the reports themselves:
//
//   VyrnLog::API& log = VyrnLog::API::Inst();
//   log.SetChannel("GooglePlay");
//   log.Stage.Start(12);
//   log.CoinChange(kCredits, -50, balance, kBet);
//   log.Stage.End(VyrnLog::API::ClassStage::Result::Success, 3);
//
// Numbers out of range and texts that are too long are mended, with a line in the log, and reported all the same.
class VyrnLog::API : public Thing {
  struct Player {
    int32_t stage, level, vipLevel, roleId;
  };

 public:
  static API& Inst();

  void SetUserId(std::string userId) { m_userId = std::move(userId); }  // each login at the platform sets it
  void SetChannel(std::string_view channel);                            // to 20 signs
  void SetPublishVer(std::string_view publishVer);                      // to 20 signs
  void SetDistributor(LogCodes::Distributor d) { m_distributor = d; }
  void SetCurrencyName(std::string currencyName) { m_currencyName = std::move(currencyName); }
  void SetRoleId(int32_t roleId) { m_roleId = roleId; }
  void SetLevel(int32_t level) { m_level = level; }
  void SetVipLevel(int32_t vipLevel) { m_vipLevel = vipLevel; }

  // Once for each installation. fromId: the player at where the sign-in came from, and its type by
  // VyrnLog::GetOpenType().
  void FirstStart(int32_t openType, std::string fromId, std::string_view nickName, std::string_view openNickName,
                  LogCodes::Gender, int32_t birthdate, Json extraData = Json::object());
  Json GetAccountCreateData(int32_t openType, std::string fromId, std::string_view nickName,
                            std::string_view openNickName, LogCodes::Gender, int32_t birthdate,
                            Json extraData = Json::object()) const;
  void AppStart(Json extraData = Json::object());

  // Coins and items have the platform's codes. A change is what came (above 0) or went.
  void CoinBalance(int32_t coinBackendId, double num);
  void ItemBalance(int32_t itemBackendId, double num);
  void CoinChange(int32_t coinBackendId, double changeNum, double resultBalance, int32_t reason);
  void ItemChange(int32_t itemBackendId, double changeNum, double resultBalance, int32_t reason,
                  int32_t consumeCoinCode = 0, double consumeCoinNum = 0, int32_t extendId = 0,
                  std::string_view userMemo = "");
  void ItemUpgrade(int32_t itemBackendId, int32_t itemSn, int32_t itemLv);
  void GameLog(const std::string& coll, Json doc);

  // What a purchase brought, by its order.
  class ClassGameConsume {
   public:
    void GetItem(int32_t itemBackendId, double gainValue, double resultBalance, Json extraData = Json::object()) const;
    void GetCoin(int32_t coinBackendId, double gainValue, double resultBalance, Json extraData = Json::object()) const;

   protected:
    friend API;
    void gain(const std::string& kind, int32_t code, double num, std::optional<double> gift, double balance,
              Json extraData) const;
    double m_createTime = 0;
    std::string m_orderId;
    int32_t m_chargePoint = 0;
  };
  ClassGameConsume GameConsume(std::string_view orderId, std::string_view venderOrderId, int32_t chargePoint,
                               std::string_view saleCode, double buyNumberActual, std::string_view userMemo = "",
                               Json extraData = Json::object());

  // The same where the game's own server reports the purchase: GetLog() is for it, and the order comes from there.
  class ClassServerGameConsume : ClassGameConsume {
   public:
    const Json& GetLog() const { return m_logData; }
    void SetOrderParam(double createTime, std::string orderId);
    void GetItem(int32_t itemBackendId, double gainValue, double resultBalance, double giftValue,
                 Json extraData = Json::object()) const;
    void GetCoin(int32_t coinBackendId, double gainValue, double resultBalance, double giftValue,
                 Json extraData = Json::object()) const;

   private:
    friend API;
    Json m_logData;
  };
  ClassServerGameConsume ServerGameConsume(int32_t chargePoint, std::string_view saleCode, double buyNumberActual,
                                           std::string_view userMemo = "", Json extraData = Json::object());

  // From the player's coming to the going.
  class ClassSession {
   public:
    void Start();
    void End(Json extraData = Json::object());

   private:
    int64_t m_startMs = 0;
    Player m_start{};
    bool m_started = false;
  } Session;

  // One stage of a game; what is bought in it counts as spent there.
  class ClassStage {
   public:
    enum class Result : int32_t { Unknown, Success, Fail, Abort };
    enum class ContinueType : int32_t { Unknown, NotContinuing, ConsumeItem, Pay };
    void Start(int32_t stageCode, ContinueType stageContinueType = ContinueType::Unknown);
    void End(Result result, double grades, Json extraData = Json::object());

    int32_t StageCode = 0;  // the last one's, once it has ended
    double AccumulativeSpend = 0;

   private:
    int64_t m_startMs = 0;
    Player m_start{};
    ContinueType m_continueType = ContinueType::Unknown;
    bool m_started = false;
  } Stage;

  // Events with numbers of the game's own: log.CustomEvent[7].Start(); ... log.CustomEvent[7].End(1.5f, "left");
  class ClassCustomEvent {
   public:
    class CustomEvent {
     public:
      // A value that is not given stays as it was.
      void Start(float stat = NAN, const std::optional<std::string>& diff = {});
      void SetValue(float stat, const std::optional<std::string>& diff = {});
      void End(float stat = NAN, const std::optional<std::string>& diff = {});  // the event is gone afterwards
      void Log(float stat = NAN, const std::optional<std::string>& diff = {}) { End(stat, diff); }
      bool Remove();  // without a report; it is gone afterwards

     private:
      friend ClassCustomEvent;
      int32_t m_eventKey = 0;
      int64_t m_startMs = 0;  // 0: not started
      float m_statValue = 0;
      std::string m_diffValue;
    };
    CustomEvent& operator[](int32_t eventKey);

   private:
    friend CustomEvent;
    std::map<int32_t, CustomEvent> m_eventPool;
  } CustomEvent;

 private:
  API() = default;
  Player player() const { return {Stage.StageCode, m_level, m_vipLevel, m_roleId}; }
  void addContext(Json&) const;
  void addDevice(Json&) const;
  static void addLevels(Json&, const Player&, const std::string& prefix = "");
  void balance(const std::string& kind, int32_t code, double num) const;  // kind: "Coin", "Item"
  Json change(const std::string& kind, int32_t code, double changeNum, double resultBalance, int32_t reason) const;
  Json getGameConsumeData(int32_t chargePoint, std::string_view saleCode, double buyNumberActual,
                          std::string_view userMemo, Json extraData);

  std::string m_userId = "999999", m_channel, m_publishVer, m_currencyName;
  LogCodes::Distributor m_distributor = LogCodes::Distributor::Unknown;
  int32_t m_roleId = 0, m_level = 0, m_vipLevel = 0;
  LogCodes::Intervals m_appStartInterval = LogCodes::Intervals::Unknown;
};

}  // namespace Vyrn
