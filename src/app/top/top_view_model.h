#pragma once

#include "engine/engine.h"

// The message box and the top frame, above every scene for the whole run. What the player must read takes one line, a
// question a little more:
//
//   TopViewModel::Tell(GameErrorCode::GetMsg(GameErrorCode::LOBBY_GAME_LOCKED));
//
//   using Top = TopViewModel;
//   Top::Instance().ShowMessageUI(Top::MessageUI_Priority::Critical, Top::MessageUI_BtnType::YesNo, text,
//                                 {this, &Board::onYes}, {this, &Board::onNo});
//
// A less important box than the open one is dropped; any other takes its place, and the old one is answered "no", or
// confirmed if it only told something. Every answer closes the box before its callback runs, which may open the next.
class TopViewModel : public Component {
 public:
  enum class MessageUI_Priority : int32_t { Critical, Warning, Common, None };
  enum class MessageUI_BtnType : int32_t { OnlyConfirm, YesNo, None };  // None: only the back key or the time answers
  using delegateDef = Callback<void()>;

  static TopViewModel& Instance();  // a game that runs on its own gets one, too

  // With a countdown of seconds, every %s in the text is what is left of them, and at the end the box closes.
  void ShowMessageUI(MessageUI_Priority, MessageUI_BtnType, std::string_view text, delegateDef ok = {},
                     delegateDef cancel = {}, int countDownSecond = 0, delegateDef timeOut = {});
  // For a critical box whose answer logs out or ends the client, "no" and the only button included. Nobody but the
  // player answers it: when another box takes its place it comes back after that one, unless login has opened by then.
  void showLeavingMessageUI(MessageUI_BtnType, std::string_view text, delegateDef ok = {}, delegateDef cancel = {});
  // The commonest of both: something to be read, and one button. Warn gives way to a critical box, Mention to any.
  static void Tell(std::string_view text, delegateDef ok = {});
  static void warn(std::string_view text, delegateDef ok = {});
  static void mention(std::string_view text, delegateDef ok = {});
  static void tellLeaving(std::string_view text, delegateDef ok);
  bool IsShowMessageUI() const;
  bool IsShowMessageUI(std::string_view text) const { return IsShowMessageUI() && m_box.text == text; }
  void close(std::string_view text);  // the box that says this, unanswered; any other stays
  void SetMessageUILabelText(std::string_view);
  void ButtonClickMessageUI(const std::string& button);  // has "_OK", "_NO" or "_Confirm" in its name
  void ExecuteDefaultCB();                               // as the back key answers
  void DefaultBtn_CloseWindow();
  void dropAnswers();  // the player is elsewhere: a box whose answer would do something closes, plain news stay

  void ShowHideTopFrame(bool);
  void SetMoneyMode(int mode) { m_iMoneyMode = mode == 2 ? 2 : 1; }
  void SetMoney(uint32_t money) { m_nowMoney = money; }
  uint32_t GetMoney() const { return m_nowMoney; }
  float GetRealMoney() const { return float(m_nowMoney / 100.0); }
  uint32_t GetCredit() const;
  std::string GetMoneyText() const;  // what a credit is worth: "1 = $1"
  void SetChangeRate(float moneyForCredit) { m_ChangeRate = moneyForCredit; }
  void SetMoneyCanChange(bool can) { m_bCanChangeMoney = can; }
  bool islockMoneyAndCredit() const { return false; }

  void SetLockTipText(std::string_view text) { m_sLockTipText = text; }
  void LockHover(Ref<Object>, bool over) { m_sCurrentTipText = over ? m_sLockTipText : ""; }

  // A text in the servers' markup, for all tickers: each adds itself to `broadcasts` and gets the text in square
  // markup.
  void AddBroadcastMessage(std::string_view msg, int gameID, bool bPromotion);
  static inline Event<std::string, int, bool> broadcasts;  // text, game, whether it is a promotion

  delegateDef dgOnTopModelView;  // after every box that has opened
  bool m_bStopGetKey = false;    // the key that led to a box is not for the game

  FIELDS(View, MessageUIPanel, MessageUILabel, MessageUIConfirmButton, MessageUIOKButton, MessageUINOButton, m_rtWindow,
         m_rtTip, m_textTip)
  METHODS(ButtonClickMessageUI)

 protected:
  void onCreate() override;
  void onStart() override;
  void onUpdate() override;
  void onLate() override;

 private:
  struct Box {
    MessageUI_Priority priority = MessageUI_Priority::None;
    MessageUI_BtnType buttons = MessageUI_BtnType::None;
    std::string text;
    delegateDef ok, cancel, timeOut;
    int seconds = 0;
    bool leaves = false;
  };
  void show(Box);
  void open(Box);
  void replaceOpenBox();
  void fitWindow(const std::string& text);
  void answer(const delegateDef&);  // closes the box first: it may open the next
  std::string textNow() const;      // with what is left of the seconds
  void countDown();
  void swallowKeys();
  void onScene(const std::string& name);

  static inline Ref<TopViewModel> m_Instance;
  Ref<Object> View, MessageUIPanel, MessageUIConfirmButton, MessageUIOKButton, MessageUINOButton, m_rtWindow, m_rtTip;
  Ref<Label> MessageUILabel, m_textTip;

  Box m_box;                   // the open one
  std::vector<Box> m_waiting;  // those that come back, the next one last
  float m_secondsLeft = 0;

  uint32_t m_nowMoney = 0;
  float m_ChangeRate = 100;
  int m_iMoneyMode = 1;
  bool m_bCanChangeMoney = false;
  std::string m_sCurrentTipText, m_sLockTipText;
};
