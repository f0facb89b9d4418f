#pragma once

#include <deque>
#include <optional>

#include "app/engine/login_info.h"
#include "app/main/host_code.h"
#include "engine/core/json.h"
#include "engine/engine.h"

struct JSDataItem {  // one message, on its way in or out
  enum Kind : uint8_t {
    DATA_OTHER,
    DATA_TEANSFER_SEND,
    DATA_TEANSFER_RECIEVE,
    DATA_COMMAND_SEND,
    DATA_COMMAND_RECIEVE
  };
  Kind m_type = DATA_OTHER;
  int32_t m_key = 0;
  std::string m_arg1, m_arg2;  // of DATA_OTHER: the page's function
};

// The client's line to the program that it runs in. All messages, of both ways, wait in one queue that is worked off
// once a frame. In a browser the host is the page: the client calls functions of the page through `page`, and the page
// calls those methods of "MainEntry" that METHODS lists, each with one text. Elsewhere it is a desktop program, behind
// MFCSendData, which knows data but no commands.
class JSCommandCode : public Component, public HostCode {
 public:
  static Ref<JSCommandCode> Instance();  // none in a game that runs on its own

  // A function of the page, and what it gets: a text, a number, or none. The browser's start-up adds itself.
  static inline Event<std::string, Json> page;

  void JSSendData(int32_t key, const std::string& first, const std::string& second);
  void mfcJSSendCmd(int32_t key, const std::string& val);          // to a page only
  void JSSendOther(int32_t key, const std::string& functionName);  // to a page only
  void JSRecieveData(int32_t key, const std::string& val);

  // Asks the host who plays, for up to 22 seconds; who asks meanwhile gets the same answer. None: it can't be read.
  using LoginInfoEvent = Event<const std::optional<LoginInfo>&>;
  void getAccountInfo(LoginInfoEvent::Handler);

  void setJSReady(const std::string& isReady);
  void setQuendarPara(const std::string& sParams);
  void JSRecieveCmdStr(const std::string& allstring);
  void JSRecieveDataStr(const std::string& allstring);
  void JSResize(const std::string& allstring);
  void RightClick(const std::string& allstring);
  METHODS(setJSReady, setQuendarPara, JSRecieveCmdStr, JSRecieveDataStr, JSResize, RightClick)

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  void workOff(bool inPage);
  void handle(const JSDataItem&, bool inPage);
  void onCommand(int32_t key, const std::string& val);
  void onData(int32_t key, const std::string& val);
  void keepAlive();
  void onHostWindow(int32_t command);
  void askForLogin();
  void getAccountTimeout();
  void onGetAccountInfo(const std::string& record);
  void answerAccount(const std::optional<LoginInfo>&);

  std::deque<JSDataItem> m_DataQueue;
  bool isJsConnect = false;  // the page was ready once
  float QuendarAliveTimer = 0;
  LoginInfoEvent cb_getLoginInfoEvent;
  int32_t getAccountRetry = 0;
};
