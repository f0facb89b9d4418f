#pragma once

#include "engine/engine.h"

// The message line of the newer bottom bar, in the place of the win: what a line has won, a hint, or the game's rules.
//
//   bar.MsgMgr->ShowWinMsg(line, win);   bar.MsgMgr->ShowHint("Choose an egg");   bar.MsgMgr->CloseMsg();
class PX_U_GameDownBarMsgMgr : public Component {
 public:
  ENUM(MsgType, int32_t, CLICK_TO_START, GOOD_LUCK, GAME_RULE, LINE_WIN, COSTOM_WIN, COSTOM_HINT, NONE)
  enum class HintType : int32_t { CLICK_TO_START, GOOD_LUCK, GAME_RULE };

  Ref<Label> m_WinTitalTxt, m_WinNumTxt, m_WinMsgTxt, m_HintMsgTxt;

  void InitSystemMsg();                              // by the bar: loads texts and rules
  void ChangeGameLabel(std::string_view SceneName);  // adds that game's rules

  void ShowWinMsg(int32_t lineIndex, int32_t winValue);  // counted from 0; below: closes the line
  void ShowWinMsg(std::string_view winMsg);
  void SetWinMsgPrefix(std::string_view msg);  // of an amount that rolls there
  void ShowHint(HintType);
  void ShowHint(std::string_view msg);
  void CloseMsg();  // back to the win
  MsgType GetNowMsgType() const { return m_NowMsgType; }

  FIELDS(m_WinTitalTxt, m_WinNumTxt, m_WinMsgTxt, m_HintMsgTxt)

 private:
  void show(MsgType, std::string_view winMsg, std::string_view hint);
  std::string m_sClickSpinToStart, m_sGoodLuck, m_sLineWin;
  std::vector<std::string> m_GameInfoMsg;  // the rules
  MsgType m_NowMsgType = NONE;
};
