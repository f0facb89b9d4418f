#include "framework/game/downbar/game_down_bar_msg_mgr.h"

#include "app/config/common_string_table.h"
#include "app/download/download_label.h"
#include "entry/visit.h"
#include "framework/game/core/cmd_sender.h"
#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(PX_U_GameDownBarMsgMgr)

using plexaslib::CommonStringTable;

void PX_U_GameDownBarMsgMgr::InitSystemMsg() {
  CloseMsg();
  const bool isLocal = pX_cmdSender::Instance().isLocalMode();
  m_sClickSpinToStart =
      isLocal ? "CLICK SPIN TO START" : CommonStringTable::GetMsg(CommonStringTable::MQ_CLICK_TO_START);
  m_sGoodLuck = isLocal ? "GOOD LUCK" : CommonStringTable::GetMsg(CommonStringTable::MQ_GOOD_LUCK);
  m_sLineWin = CommonStringTable::GetMsg(CommonStringTable::MQ_LINE_WIN);
  m_GameInfoMsg.clear();
  ChangeGameLabel(Visit::sceneName());
}

void PX_U_GameDownBarMsgMgr::ChangeGameLabel(std::string_view SceneName) {
  for (const Xml& game : DownloadLabel::loadingXml().all("/LoadingLabel/Game")) {
    if (game.get("Name") != SceneName) continue;
    for (const char* name : {"M0", "M1", "M2", "M3", "M4"}) {
      const Xml piece = game.find(name);
      if (!piece || piece.text() == "0") continue;
      if (piece.get("start") == "1")
        m_GameInfoMsg.push_back(piece.get("text"));
      else if (!m_GameInfoMsg.empty())
        m_GameInfoMsg.back() += " " + piece.get("text");
    }
    return;
  }
}

// A hint takes the whole line, a text about a win only the place of its caption.
void PX_U_GameDownBarMsgMgr::show(MsgType type, std::string_view winMsg, std::string_view hint) {
  m_NowMsgType = type;
  m_WinTitalTxt->setEnabled(winMsg.empty() && hint.empty());
  m_WinNumTxt->setEnabled(hint.empty());
  m_WinMsgTxt->setEnabled(!winMsg.empty());
  m_HintMsgTxt->setEnabled(!hint.empty());
  if (!winMsg.empty()) m_WinMsgTxt->text = winMsg;
  if (!hint.empty()) m_HintMsgTxt->text = hint;
}

void PX_U_GameDownBarMsgMgr::CloseMsg() { show(NONE, "", ""); }

void PX_U_GameDownBarMsgMgr::ShowWinMsg(int32_t lineIndex, int32_t winValue) {
  if (lineIndex < 0 || winValue < 0) return CloseMsg();
  std::string msg = m_sLineWin;
  for (const auto& [place, value] : {std::pair<std::string_view, int32_t>{"%Num", winValue}, {"%Line", lineIndex + 1}})
    if (const size_t at = msg.find(place); at != msg.npos) msg.replace(at, place.size(), text::number(value));
  show(LINE_WIN, msg, "");
}
void PX_U_GameDownBarMsgMgr::ShowWinMsg(std::string_view winMsg) {
  show(winMsg.empty() ? NONE : COSTOM_WIN, winMsg, "");
}
void PX_U_GameDownBarMsgMgr::SetWinMsgPrefix(std::string_view msg) {
  if (const auto number = m_WinMsgTxt->object().get<PX_UNumberAnimation>()) number->m_sPrefixMsg = msg;
}

void PX_U_GameDownBarMsgMgr::ShowHint(HintType type) {
  if (type == HintType::GOOD_LUCK)
    show(GOOD_LUCK, "", m_sGoodLuck);
  else if (type == HintType::GAME_RULE && !m_GameInfoMsg.empty())
    show(GAME_RULE, "", m_GameInfoMsg[0]);
  else
    show(CLICK_TO_START, "", m_sClickSpinToStart);
}
void PX_U_GameDownBarMsgMgr::ShowHint(std::string_view msg) { show(msg.empty() ? NONE : COSTOM_HINT, "", msg); }
